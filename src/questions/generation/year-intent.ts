/** The year that a run is asked for, and what the archive held for it. */
import type { SearchedYear, YearIntent, YearReport } from '../contract';
import type { Batch } from './batch';
import { loadCorpusLib } from './corpus-library';
import { resolveRealN } from './material-count';

/** From the search words themselves; none when they name no year. */
function yearOfWords({ query, searchWords, target }: Batch): YearIntent | null {
  const { mode, year, topic, word } = query;
  if (mode === 'none' || !year) return null;
  return {
    hit: true,
    year,
    mode,
    query: query.query,
    topic,
    intent: '真题',
    word,
    ignoredPoint: Boolean(target.p),
    raw: searchWords,
  };
}

/** The desktop host recognises years in its own search; else the corpus module is asked. Never fails. */
async function yearOfText(text: string, hasHost: boolean): Promise<YearIntent | null> {
  try {
    if (hasHost && !window.YCCorpus) return null;
    const intent = (await loadCorpusLib()).yearIntent?.(text);
    return intent?.hit ? intent : null;
  } catch {
    return null; // the run goes on as without a year
  }
}

export interface SettledYear {
  asked: YearIntent | null;
  /** questions that should come from materials */
  realN: number;
  /** the year raised that number */
  raised: boolean;
}

export async function settleYear(batch: Batch, hasHost: boolean): Promise<SettledYear> {
  const { searchWords, query, requested } = batch;
  const asked = yearOfWords(batch) ?? (await yearOfText(`${searchWords} ${query.query}`, hasHost));
  const { realN, raised } = resolveRealN(requested, asked);
  return { asked, realN, raised };
}

function missingReason({ mode, year }: YearIntent, report: YearReport | null, failure: string): string {
  if (!report) return failure;
  if (report.fallback) return `本机档案里没有 ${year} 年的题`;
  if (report.matched) return '';
  return mode === 'yearOnly' ? '该年份素材与检索式对不上' : '该年份素材与本次知识点/关键词对不上';
}

/** The year with what the archive search reported for it. */
export function searchedYear(asked: YearIntent, report: YearReport | null, failure: string): SearchedYear {
  const { pool = 0, matched = 0, fallback = false, archiveYear = 0, range = null } = report ?? {};
  const available = pool > 0 && matched > 0;
  const reason = missingReason(asked, report, failure);
  return { ...asked, pool, matched, fallback, archiveYear, range, available, reason };
}
