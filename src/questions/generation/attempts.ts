/** The second half of a run: asks the AI service until a batch passes every check. */
import type { AiResult } from '../../ai/access/contract';
import type { Question, QuestionWindow, SearchedYear } from '../contract';
import { type Batch, QUESTIONS_PER_BATCH } from './batch';
import { type CheckedBatch, checkBatch } from './batch-check';
import { working } from './progress';
import type { FoundMaterials } from './prompt/material-blocks';
import { buildPrompt } from './prompt/prompt';
import { parseAI } from './reply';
import { withCheckedSource } from './source-check';

const ATTEMPTS_AT_MOST = 3;

/** tokens; English texts and worked answers are long */
const LONG_ANSWER = 8000;
const SHORT_ANSWER = 4000;

const CUT_OFF =
  'AI 这次的回答被输出长度上限截断了(整批作废,上一批题目仍保留)。请改用「单选题」或降低难度后重试;解答题请把知识点/问题范围缩小一些。';
const BAD_FORMAT = '输出格式无效,请返回完整 JSON 题目数组';

function checkReply(content: string, { type, difficulty }: Batch): CheckedBatch {
  try {
    return checkBatch(parseAI(content), type.jsonType, difficulty, QUESTIONS_PER_BATCH);
  } catch {
    return { fault: BAD_FORMAT };
  }
}

/** A failed call and an answer that was cut off would only be paid for again. */
function contentOf(result: AiResult | undefined): string {
  if (!result?.ok) throw new Error(result?.err || 'AI 请求失败');
  if (result.finish_reason === 'length') throw new Error(CUT_OFF);
  return result.content;
}

interface Wanted {
  year: SearchedYear | null;
  /** questions that should come from materials */
  realN: number;
}

function messagesOf(batch: Batch, materials: FoundMaterials, { year, realN }: Wanted, feedback: string) {
  const { base, subjectName, target, difficulty, type } = batch;
  const { system, user } = buildPrompt({
    target,
    materials,
    year,
    difficulty,
    type,
    available: Math.min(realN, materials.archive.length + materials.web.length),
    total: QUESTIONS_PER_BATCH,
    subjectName,
    boards: base.boards,
  });
  const order = `\n请输出恰好4道${type.label},难度均为${difficulty}。`;
  const correction = feedback && `\n上次格式未通过检查,请修正:${feedback}`;
  return [
    { role: 'system' as const, content: system },
    { role: 'user' as const, content: user + order + correction },
  ];
}

/** Four questions whose sources have been checked; each new attempt is told the fault of the one before. */
export async function makeQuestions(
  page: QuestionWindow,
  batch: Batch,
  materials: FoundMaterials,
  wanted: Wanted,
): Promise<Question[]> {
  let feedback = '';
  for (let attempt = 1; attempt <= ATTEMPTS_AT_MOST; attempt++) {
    const messages = messagesOf(batch, materials, wanted, feedback);
    page.setSteps(working(`AI 出题中(第 ${attempt} 次)…`));
    const isLong = batch.base.subject === 'eng' || batch.type.jsonType === '解答';
    const result = await page.dsAsk(messages, batch.key, isLong ? LONG_ANSWER : SHORT_ANSWER);
    const reply = checkReply(contentOf(result), batch);
    if (reply.fault === undefined) {
      return reply.questions.map(question => withCheckedSource(question, materials.archive, materials.web));
    }
    feedback = reply.fault;
  }
  throw new Error(`题目未通过检查:${feedback}。`);
}
