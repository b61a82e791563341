/** What the user reads while a batch is made, and at its end. */
import { escapeHtml } from '../../kit/study-text';
import type { Question, SubjectReport, YearIntent } from '../contract';
import { isPickedTarget, targetLabel } from '../target';
import { type Batch, QUESTIONS_PER_BATCH } from './batch';
import type { FoundInArchive } from './materials';
import { AI_MADE } from './source-check';

export const working = (text: string): string => `<span class="spinner"></span>${escapeHtml(text)}`;

/** The subject, and what decides the batch. */
export function basisOf({ subjectName, target, searchWords, query }: Batch): string {
  return `${subjectName} · ${query.mode === 'none' ? targetLabel(target, searchWords) : searchWords}`;
}

export function announcement(batch: Batch): string {
  const { target, searchWords, query } = batch;
  const isBiased = query.mode === 'none' && searchWords && isPickedTarget(target);
  const bias = isBiased ? `本批范围由你的输入决定,知识点「${target.p!.name}」只作偏向。` : '';
  return `正在出题:${basisOf(batch)},上一批题目暂时保留。${bias}`;
}

export function yearSearch({ mode, year, ignoredPoint }: YearIntent): string {
  if (mode !== 'yearOnly') return `识别到你要 ${year} 年真题:正在本机档案里检索 ${year} 年素材…`;
  const ignored = ignoredPoint ? '(已按年份检索,本次忽略当前知识点)' : '';
  return `识别到你要 ${year} 年的题:正在本机档案里取 ${year} 年整卷真题${ignored}…`;
}

function libraryName(hasHost: boolean, subject: SubjectReport | null): string {
  const name = hasHost ? '本地真题库' : '内置语料';
  if (!subject) return name;
  const years = subject.from ? `(${subject.from}-${subject.to})` : '';
  return `${name}·${subject.name || '数学'}档案${years}`;
}

export function archiveResult(
  { hits, subject, failure }: FoundInArchive,
  { hasHost, isSearched, yearNote }: { hasHost: boolean; isSearched: boolean; yearNote: string },
): string {
  if (failure) return `⚠ 本机资料库不可用:${failure} —— 本组不会有本地原文匹配的来源`;
  const note = yearNote && `${yearNote} | `;
  if (!isSearched) return `${note}素材偏好=AI 原创,不检索素材,AI 出题中…`;
  const library = libraryName(hasHost, subject);
  return `${note}① ${library}${hits.length ? `命中 ${hits.length} 段 ✓ | ` : '无命中,'}AI 出题中…`;
}

interface Outcome {
  questions: readonly Question[];
  seconds: number;
  /** questions that should have come from materials */
  realN: number;
  yearNote: string;
  /** the archive holds material of the asked year */
  hasYear: boolean;
  /** why a search failed, or empty */
  failure: string;
}

/** How long it took, how many sources were proven, and what the user should know. */
export function summary({ questions, seconds, realN, yearNote, hasYear, failure }: Outcome): {
  text: string;
  needsCare: boolean;
} {
  const count = (kind: Question['_sourceKind']) => questions.filter(q => q._sourceKind === kind).length;
  const [local, web] = [count('local'), count('web')];
  const unproven = questions.filter(q => q._sourceKind === 'unverified' && q.source !== AI_MADE).length;
  const isShort = realN > local + web;
  const text = [
    `完成 — ${seconds} 秒,共${QUESTIONS_PER_BATCH}题;本地原文匹配 ${local} 道,联网原文匹配 ${web} 道`,
    unproven ? `,来源待核实 ${unproven} 道` : '',
    yearNote ? ` ${yearNote}` : '。',
    isShort ? '素材匹配未达目标,其余题不作为已核实真题。' : '答案与解析仍需核对。',
    failure && `(⚠ ${failure})`,
  ].join('');
  return { text, needsCare: Boolean(isShort || unproven || failure || (yearNote && !hasYear)) };
}
