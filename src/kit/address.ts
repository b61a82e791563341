/** True when the page was opened with a query that holds this text directly after `?` or `&`. */
export const addressHas = (text: string): boolean =>
  window.location.search.includes(`?${text}`) || window.location.search.includes(`&${text}`);

/**
 * The query's name=value pairs; a later pair of the same name wins. A piece without `=` becomes part of the
 * next name. Nothing at all when a value's percent signs can't be read.
 */
export function addressPairs(): Map<string, string> | undefined {
  const pairs = [...window.location.search.matchAll(/[?&]([^=]+)=([^&]*)/g)];
  try {
    return new Map(pairs.map(([, name, value]) => [name, decodeURIComponent(value)]));
  } catch {
    return undefined;
  }
}
