/** The year that a run is asked for. */
import type { YearIntent } from '../contract';
import { loadCorpusLib } from './corpus-library';
import type { SearchQuery } from './search-query';

/** From the search words themselves; none when they name no year. */
export function yearOfWords(query: SearchQuery, searchWords: string, hasPoint: boolean): YearIntent | null {
  if (query.mode === 'none' || !query.year) return null;
  const { mode, year, topic, word } = query;
  return {
    ...{ hit: true, year, mode, query: query.query, topic },
    ...{ intent: '真题', word, ignoredPoint: hasPoint, raw: searchWords },
  };
}

/** The desktop host recognises years in its own search; else the corpus module is asked. Never fails. */
export async function resolveYearIntent(
  ofWords: YearIntent | null,
  text: string,
  hasHost: boolean,
): Promise<YearIntent | null> {
  if (ofWords) return ofWords;
  try {
    if (hasHost && !window.YCCorpus) return null;
    return (await loadCorpusLib()).yearIntent?.(text) ?? null;
  } catch {
    return null; // the run goes on as without a year
  }
}
