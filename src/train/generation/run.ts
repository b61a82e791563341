/** One run: from the press of the button to four checked questions, or to a reason why not. */
import { isNarrow } from '../../kit/narrow-screen';
import type { Question, QuestionWindow } from '../contract';
import { gateRun, isPickedTarget, targetLabel } from '../target';
import { makeQuestions } from './attempts';
import { type Batch, takeBatch } from './batch';
import type { Materials } from './materials';
import { renderQuestions } from './question-cards';
import { findMaterials, type RunYear } from './retrieval';
import { AI_MADE } from './source-check';
import { yearOfWords } from './year-intent';

export interface Run {
  runGen(): Promise<void>;
  /** of the last run */
  year: RunYear;
}

function announce(page: QuestionWindow, { target, searchWords, query }: Batch): void {
  const subject = page.live().subjectName || page.knowledgeBase()?.subjectName || '';
  const hasYear = query.mode !== 'none';
  const basis = hasYear ? searchWords : targetLabel(target, searchWords);
  const bias =
    !hasYear && searchWords && isPickedTarget(target)
      ? `本批范围由你的输入决定,知识点「${target.p!.name}」只作偏向。`
      : '';
  page.setStatus(`正在出题:${subject} · ${basis},上一批题目暂时保留。${bias}`);
}

/** The closing line: how long it took, how many sources were proven, and what the user should know. */
function summarise(
  page: QuestionWindow,
  { realN, startedAt }: Batch,
  questions: readonly Question[],
  { intent, note }: RunYear,
  failure: string,
): void {
  const count = (kind: Question['_sourceKind']) => questions.filter(q => q._sourceKind === kind).length;
  const [local, web] = [count('local'), count('web')];
  const unproven = questions.filter(q => q._sourceKind === 'unverified' && q.source !== AI_MADE).length;
  const isShort = realN > local + web;
  const text = [
    `完成 — ${Math.round((Date.now() - startedAt) / 1000)} 秒,共4题;本地原文匹配 ${local} 道,联网原文匹配 ${web} 道`,
    unproven ? `,来源待核实 ${unproven} 道` : '',
    note ? ` ${note}` : '。',
    isShort ? '素材匹配未达目标,其余题不作为已核实真题。' : '答案与解析仍需核对。',
    failure && `(⚠ ${failure})`,
  ].join('');
  const needsCare = isShort || unproven || failure || (note && !intent?.available);
  page.setStatus(text, needsCare ? 'warn' : '');
}

export function createRun(page: QuestionWindow, materials: Materials): Run {
  let busy = false;
  const year: RunYear = { intent: null, note: '' };

  function refuse(reason: string): null {
    page.setStatus(reason, 'warn');
    page.tag();
    return null;
  }

  /** Whether a run may start, and with what; else the user hears why not. */
  function enter(): Batch | null {
    page.tag('start');
    const gate = gateRun(Boolean(page.knowledgeBase()), page.currentTarget(), page.askKw());
    if (!gate.ok) return refuse(gate.msg);
    const key = page.keyState();
    if (key) return takeBatch(page, gate, key);
    page.focusKeyInput();
    return refuse('缺少 DeepSeek API Key:请在顶部填写并保存后重试');
  }

  async function generate(batch: Batch): Promise<void> {
    page.renderTarget(batch.target);
    page.tag('key');
    materials.clear();
    year.intent = yearOfWords(batch.query, batch.searchWords, Boolean(batch.target.p));
    year.note = '';
    announce(page, batch);

    const found = await findMaterials(page, batch, materials, year);
    const questions = await makeQuestions(page, batch, found, year.intent);
    renderQuestions(page.questionArea, questions);
    if (isNarrow()) page.questionArea.scrollIntoView({ behavior: 'smooth' });
    summarise(page, batch, questions, year, materials.matsErr);
    page.setSteps('题目格式检查通过 ✓');
    page.tag();
  }

  return {
    year,
    async runGen() {
      if (busy) return;
      const batch = enter();
      if (!batch) return;
      busy = true;
      page.setControlsDisabled(true);
      try {
        await generate(batch);
      } catch (fault) {
        page.setStatus(`${(fault as Error)?.message || '出题失败'} 请重试;原有题目未清空。`, 'err');
        page.setSteps('');
        page.tag('err');
      } finally {
        busy = false;
        page.setControlsDisabled(false);
      }
    },
  };
}
