/** Accepts or rejects a batch as a whole; nothing is repaired but the notation of the answers. */
import { isRecord, isText } from '../../kit/kinds-of-value';
import type { Question } from '../contract';
import { hasOptions, OPTION_LETTERS } from './question-types';

const LONGEST_TEXT = 12000;
const OPTION_COUNTS: Readonly<Record<string, readonly number[]>> = { 单选: [4], 多选: [4, 5] };
const BROKEN_FORMULA = '公式里的反斜杠没有双写(JSON 里应写成 \\\\frac)';
const LABEL = /^\s*([A-E])[.．、:：)）\s]+/;

export const withoutSpaces = (text: string): string => text.replace(/\s/g, '');

/** sometime and some time are two words, $x = 1$ and $x=1$ are the same. */
const SPACE_BETWEEN_NO_WORDS = /\B\s+|\s+\B/g;

/** `$5.` and, in another line, `$10` are no formula. */
const INLINE_FORMULA = /\$[^$]+\$(?!\d)/g;

/**
 * With one backslash, JSON reads `\frac` as a form feed and `\times` as a tab. Where the reply couldn't be mended,
 * the card would show "rac".
 */
function hasBrokenFormula(text: string): boolean {
  if (text.includes('\f') || text.includes('\b')) return true;
  const formulas = text.replace(/\$\$[^$]*\$\$/g, '').match(INLINE_FORMULA) ?? [];
  return formulas.some(formula => /[\t\n]/.test(formula));
}

function optionsFault(options: unknown, jsonType: string): string {
  if (!Array.isArray(options) || !OPTION_COUNTS[jsonType].includes(options.length)) return '选项数量错误';
  const seen = new Set<string>();
  for (const [position, option] of options.entries()) {
    if (!isText(option)) return '选项格式错误';
    const label = option.match(LABEL)?.[1];
    if (label && label !== OPTION_LETTERS[position]) return '选项标号或顺序错误';
    const text = option.replace(LABEL, '').replace(SPACE_BETWEEN_NO_WORDS, '');
    if (!text || seen.has(text)) return '选项为空或重复';
    seen.add(text);
  }
  return '';
}

const lettersOf = (answer: string): string => answer.toUpperCase().replace(/[\s,，、;；]/g, '');

function answerFault(letters: string, jsonType: string, optionCount: number): string {
  const hasRightCount = jsonType === '单选' ? letters.length === 1 : letters.length >= 2;
  if (!/^[A-E]+$/.test(letters) || !hasRightCount) return '答案必须为正确选项字母';
  const isRepeated = new Set(letters).size < letters.length;
  const isBeyond = [...letters].some(letter => OPTION_LETTERS.indexOf(letter) >= optionCount);
  return isRepeated || isBeyond ? '答案选项越界或重复' : '';
}

function questionFault(
  question: Question,
  jsonType: string,
  difficulty: number,
  earlierStems: Set<string>,
): string {
  if (!isRecord(question)) return '格式无效';
  if (question.type !== jsonType || question.difficulty !== difficulty) return '题型或难度与选择不一致';
  for (const field of ['stem', 'answer', 'analysis'] as const) {
    const text: unknown = question[field];
    if (!isText(text) || !text.trim() || text.length > LONGEST_TEXT) return `${field}为空或格式无效`;
  }
  const { options } = question;
  const texts = [
    question.stem,
    question.answer,
    question.analysis,
    ...(Array.isArray(options) ? options : []),
  ];
  if (texts.some(text => isText(text) && hasBrokenFormula(text))) return BROKEN_FORMULA;
  const stem = withoutSpaces(question.stem);
  if (earlierStems.has(stem)) return '题干重复';
  earlierStems.add(stem);

  if (!hasOptions(jsonType)) {
    const hasNone = options === null || options === undefined || (Array.isArray(options) && !options.length);
    return hasNone ? '' : '此题型不应有选项';
  }
  const letters = lettersOf(question.answer);
  return optionsFault(options, jsonType) || answerFault(letters, jsonType, options!.length);
}

/** The fault is put in words that both the user and the AI service can read. */
export type CheckedBatch = { questions: Question[]; fault?: undefined } | { fault: string };

export function checkBatch(
  questions: unknown,
  jsonType: string,
  difficulty: number,
  count: number,
): CheckedBatch {
  if (!Array.isArray(questions) || questions.length !== count) {
    return { fault: `必须恰好返回 ${count} 道题` };
  }
  const stems = new Set<string>();
  for (const [position, question] of questions.entries()) {
    const fault = questionFault(question, jsonType, difficulty, stems);
    if (fault) return { fault: `第 ${position + 1} 题:${fault}` };
  }
  const isChoice = hasOptions(jsonType);
  return { questions: questions.map(q => (isChoice ? { ...q, answer: lettersOf(q.answer) } : q)) };
}
