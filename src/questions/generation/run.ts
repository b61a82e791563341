/** One run: from the press of the button to four checked questions, or to a reason why not. */
import { adviceOn } from '../../kit/ai-advice';
import { isSmall } from '../../kit/narrow-screen';
import { escapeHtml } from '../../kit/study-text';
import type { QuestionWindow, SearchedYear } from '../contract';
import { keepBatch } from '../last-batch';
import { srcNames } from '../source-names';
import { gateRun } from '../target';
import { makeQuestions } from './attempts';
import { type Batch, takeBatch } from './batch';
import type { FoundInArchive, Materials } from './materials';
import { announcement, archiveResult, basisOf, summary, working, yearSearch } from './progress';
import { renderQuestions } from './question-cards';
import { findMaterials, findOnWeb } from './retrieval';
import { type SettledYear, searchedYear, settleYear } from './year-intent';
import { yearStatusText } from './year-sentence';

/** What stays readable after a run. */
interface RunRecord {
  year: SearchedYear | null;
  /** tells the user what was found for the year */
  yearNote: string;
  /** why a materials search failed, or empty */
  failure: string;
}

export interface Run {
  runGen(): Promise<void>;
  last(): RunRecord;
}

const SHOWN_SOURCES = 3;

export function createRun(page: QuestionWindow, materials: Materials): Run {
  let busy = false;
  let record: RunRecord = { year: null, yearNote: '', failure: '' };

  function refuse(reason: string): null {
    page.setStatus(reason, 'warn');
    page.tag();
    return null;
  }

  /** Whether a run may start, and with what; else the user hears why not. */
  function enter(): Batch | null {
    page.tag('start');
    const base = page.knowledgeBase();
    const gate = gateRun(Boolean(base), page.currentTarget(), page.askKw());
    if (!base || !gate.ok) return refuse(gate.msg);
    const key = page.keyState();
    if (key) return takeBatch(page, base, gate, key);
    page.focusKeyInput();
    return refuse('缺少 DeepSeek API Key:请在顶部填写并保存后重试');
  }

  /** Shows what the archive has, and returns what the rest of the run must know of it. */
  function tellFound(
    batch: Batch,
    { asked, realN, raised }: SettledYear,
    archive: FoundInArchive,
  ): RunRecord {
    const { hits, failure } = archive;
    const { names, total } = srcNames(hits, SHOWN_SOURCES);
    const year = asked && searchedYear(asked, archive.year, failure);
    const extras = { names, total, subj: archive.subject, raised };
    const yearNote = yearStatusText(year, archive.year, realN, hits.length, failure, extras);

    const { target, byAsk, searchWords } = batch;
    if (byAsk || year?.ignoredPoint) {
      page.lastSrc = { kw: target.kw || searchWords, names, total };
      page.renderTarget(target);
    }
    if (failure) page.setStatus(`⚠ ${failure}`, 'warn');
    const result = archiveResult(archive, { hasHost: page.hasHost, isSearched: realN > 0, yearNote });
    page.setSteps(escapeHtml(result));
    return { year, yearNote, failure };
  }

  async function generate(batch: Batch): Promise<void> {
    record = { year: null, yearNote: '', failure: '' };
    page.renderTarget(batch.target);
    page.tag('key');
    page.setStatus(announcement(batch));

    page.setSteps(working('① 识别查询里的年份意图…'));
    const settled = await settleYear(batch, page.hasHost);
    if (settled.asked) page.setStatus(yearSearch(settled.asked));

    page.setSteps(working('① 本机资料库检索中…'));
    const { archive, explanations } = await findMaterials(materials, batch, settled);
    record = tellFound(batch, settled, archive);
    const { year, yearNote, failure } = record;
    const { realN } = settled;
    page.tag(realN ? 'gk' : 'ds');
    const web = archive.hits.length < realN ? await findOnWeb(materials, batch) : [];
    if (web.length) {
      page.setSteps(
        `① 本地 ${archive.hits.length} 段(不足 ${realN}) → 🌐 联网命中 ${web.length} 条 | AI 出题中…`,
      );
    }

    const found = { archive: archive.hits, web, subject: explanations.hits };
    const questions = await makeQuestions(page, batch, found, { year, realN });
    renderQuestions(page.questionArea, questions);
    keepBatch({ basis: basisOf(batch), questions });

    const seconds = Math.round((Date.now() - batch.startedAt) / 1000);
    const hasYear = Boolean(year?.available);
    const { text, needsCare } = summary({ questions, seconds, realN, yearNote, hasYear, failure });
    page.setStatus(text, needsCare ? 'warn' : '');
    page.setSteps('题目格式检查通过 ✓');
    // after the texts above the questions, whose height has changed
    if (isSmall()) page.questionArea.scrollIntoView();
    page.tag();
  }

  return {
    last: () => record,
    async runGen() {
      if (busy) return;
      const batch = enter();
      if (!batch) return;
      busy = true;
      page.setBusy(true);
      try {
        await generate(batch);
      } catch (fault) {
        const reason = (fault as Error)?.message || '出题失败';
        page.setStatus(`${reason} 请重试;原有题目未清空。`, 'err', adviceOn(reason));
        page.setSteps('');
        page.tag('err');
      } finally {
        busy = false;
        page.setBusy(false);
      }
    },
  };
}
