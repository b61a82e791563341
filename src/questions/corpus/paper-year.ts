/** exam papers; everything else is review material */
const PAPERS = 'zt/';

const YEAR = /(?:^|\D)((?:19|20)\d\d)(?!\d)/;
const YEAR_RANGE = /(?:^|\D)(?:19|20)\d\d\s*[-—–~～至到]\s*(?:19|20)\d\d(?!\d)/g;

export const isPaper = (path: string): boolean => path.startsWith(PAPERS);

/**
 * The year of the paper that a path names: the nearest one to the file counts, and the years of a collection,
 * such as a folder 2008-2026, are nobody's own.
 */
export function paperYear(path: string): number | null {
  if (!isPaper(path)) return null;
  for (const part of path.split('/').reverse()) {
    const year = part.replace(YEAR_RANGE, ' ').match(YEAR)?.[1];
    if (year) return Number(year);
  }
  return null;
}
