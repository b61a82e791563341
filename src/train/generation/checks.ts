/** What automated checks may ask of the generation. */
import type { GenerationChecks, QuestionWindow } from '../contract';
import { loadCorpusLib } from './corpus-library';
import { resolveRealN } from './material-count';
import type { Materials } from './materials';
import { renderQuestions } from './question-cards';
import type { RunYear } from './retrieval';
import { subjFilterOf } from './search-query';
import { yearStatusText } from './year-sentence';
import { yearAskMode } from './year-tier';

export const createChecks = (
  page: QuestionWindow,
  materials: Materials,
  year: RunYear,
): GenerationChecks => ({
  renderQuestions: (questions, noLocal) => renderQuestions(page.questionArea, questions, noLocal),
  corpus: payload => materials.matsReq(payload ?? {}),
  async corpusStat() {
    try {
      return (await loadCorpusLib()).stat();
    } catch (fault) {
      return { ok: false, err: (fault as Error)?.message || '语料模块不可用' };
    }
  },
  corpusErr: () => materials.matsErr,
  corpusState: () => window.YCCorpus?.state() ?? null,
  async yearIntent(text) {
    try {
      return (await loadCorpusLib()).yearIntent?.(text) ?? null;
    } catch {
      return null; // asked for exactly this case
    }
  },
  yearStatus: yearStatusText,
  resolveRealN,
  yearAskMode,
  subjFilter: subjFilterOf,
  lastYear() {
    if (!year.intent) return null;
    const { hit, pool, matched, available, fallback, archiveYear, range, reason } = year.intent;
    return {
      ...{ year: year.intent.year, hit, pool, matched, available, fallback, archiveYear, range, reason },
      note: year.note,
    };
  },
});
