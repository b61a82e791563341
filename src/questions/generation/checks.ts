/** What automated checks may ask of the generation. */
import type { GenerationChecks, QuestionWindow } from '../contract';
import { yearAskMode } from '../year-tier';
import { loadCorpusLib } from './corpus-library';
import { resolveRealN } from './material-count';
import type { Materials } from './materials';
import { renderQuestions } from './question-cards';
import type { Run } from './run';
import { subjFilterOf } from './search-query';
import { yearStatusText } from './year-sentence';

export const createChecks = (
  page: QuestionWindow,
  materials: Materials,
  lastRun: Run['last'],
): GenerationChecks => ({
  renderQuestions: (questions, noLocal) => renderQuestions(page.questionArea, questions, noLocal),
  corpus: payload => materials.request(payload ?? {}),
  async corpusStat() {
    try {
      return (await loadCorpusLib()).stat();
    } catch (fault) {
      return { ok: false, err: (fault as Error)?.message || '语料模块不可用' };
    }
  },
  corpusErr: () => lastRun().failure,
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
    const { year: searched, yearNote: note } = lastRun();
    if (!searched) return null;
    const { year, hit, pool, matched, available, fallback, archiveYear, range, reason } = searched;
    return { year, hit, pool, matched, available, fallback, archiveYear, range, reason, note };
  },
});
