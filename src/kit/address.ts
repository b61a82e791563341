/** True when the page was opened with a query that holds this text directly after `?` or `&`. */
export const addressHas = (text: string): boolean =>
  window.location.search.includes(`?${text}`) || window.location.search.includes(`&${text}`);
