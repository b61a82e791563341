/** True when the page was opened with a query that holds this text directly after `?` or `&`. */
export const addressHas = (text: string): boolean =>
  window.location.search.includes(`?${text}`) || window.location.search.includes(`&${text}`);

/**
 * The query's name=value pairs; a later pair of the same name wins. A piece without `=` becomes part of the
 * next name. Throws when a value's percent signs can't be read.
 */
export const addressPairs = (query = window.location.search): Map<string, string> =>
  new Map([...query.matchAll(/[?&]([^=]+)=([^&]*)/g)].map(pair => [pair[1], decodeURIComponent(pair[2])]));
