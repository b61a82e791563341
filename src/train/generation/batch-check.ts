/** Accepts or rejects a batch as a whole; nothing is repaired but the notation of the answers. */
import type { Question } from '../contract';
import { hasOptions } from './question-types';

const LONGEST_TEXT = 12000;
const OPTION_COUNTS: Readonly<Record<string, readonly number[]>> = { 单选: [4], 多选: [4, 5] };
const LETTERS = 'ABCDE';
const LABEL = /^\s*([A-E])[.．、:：)）\s]+/;

export const withoutSpaces = (text: string): string => text.replace(/\s/g, '');

const isText = (value: unknown): value is string => typeof value === 'string';

function optionsFault(options: unknown, jsonType: string): string {
  if (!Array.isArray(options) || !OPTION_COUNTS[jsonType].includes(options.length)) return '选项数量错误';
  const seen = new Set<string>();
  for (const [position, option] of options.entries()) {
    if (!isText(option)) return '选项格式错误';
    const label = option.match(LABEL)?.[1];
    if (label && label !== LETTERS[position]) return '选项标号或顺序错误';
    const text = withoutSpaces(option.replace(LABEL, ''));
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
  const isBeyond = [...letters].some(letter => LETTERS.indexOf(letter) >= optionCount);
  return isRepeated || isBeyond ? '答案选项越界或重复' : '';
}

function questionFault(
  question: Question,
  jsonType: string,
  difficulty: number,
  earlierStems: Set<string>,
): string {
  if (!question || typeof question !== 'object' || Array.isArray(question)) return '格式无效';
  if (question.type !== jsonType || question.difficulty !== difficulty) return '题型或难度与选择不一致';
  for (const field of ['stem', 'answer', 'analysis'] as const) {
    const text: unknown = question[field];
    if (!isText(text) || !text.trim() || text.length > LONGEST_TEXT) return `${field}为空或格式无效`;
  }
  const stem = withoutSpaces(question.stem);
  if (earlierStems.has(stem)) return '题干重复';
  earlierStems.add(stem);

  const { options } = question;
  if (!hasOptions(jsonType)) {
    const hasNone = options === null || options === undefined || (Array.isArray(options) && !options.length);
    return hasNone ? '' : '此题型不应有选项';
  }
  const letters = lettersOf(question.answer);
  const fault = optionsFault(options, jsonType) || answerFault(letters, jsonType, options!.length);
  if (!fault) question.answer = letters;
  return fault;
}

/** The first fault in words that both the user and the AI service can read; empty when the batch passes. */
export function validateBatch(
  questions: unknown,
  jsonType: string,
  difficulty: number,
  count: number,
): string {
  if (!Array.isArray(questions) || questions.length !== count) return `必须恰好返回 ${count} 道题`;
  const stems = new Set<string>();
  for (const [position, question] of questions.entries()) {
    const fault = questionFault(question, jsonType, difficulty, stems);
    if (fault) return `第 ${position + 1} 题:${fault}`;
  }
  return '';
}
