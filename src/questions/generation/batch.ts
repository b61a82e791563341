/** What a run keeps from its start to its end, whatever the user changes meanwhile. */
import type { KnowledgeBase } from '../../kit/knowledge';
import { clamp } from '../../kit/numbers';
import type { GateResult, QuestionTarget, QuestionWindow } from '../contract';
import { type TypeConfig, typeOf } from './question-types';
import { buildQuery, pointTextOf, type SearchQuery } from './search-query';

export const QUESTIONS_PER_BATCH = 4;
const DEFAULT_DIFFICULTY = 3;

export interface Batch {
  base: KnowledgeBase;
  subjectName: string;
  target: QuestionTarget;
  /** the search words alone are the basis */
  byAsk: boolean;
  searchWords: string;
  key: string;
  type: TypeConfig;
  difficulty: number;
  /** questions from materials, as chosen */
  requested: number;
  query: SearchQuery;
  /** ms since the epoch */
  startedAt: number;
}

const difficultyOf = (value: string): number => clamp(Number.parseInt(value, 10) || DEFAULT_DIFFICULTY, 1, 5);

export function takeBatch(
  page: QuestionWindow,
  base: KnowledgeBase,
  { t: target, byAsk }: GateResult & { ok: true },
  key: string,
): Batch {
  const { type, difficulty, materials } = page.choices();
  const searchWords = page.askKw();
  return {
    base,
    subjectName: page.live().subjectName || base.subjectName,
    target,
    byAsk,
    searchWords,
    key,
    type: typeOf(type),
    difficulty: difficultyOf(difficulty),
    requested: Number.parseInt(materials, 10),
    query: buildQuery(searchWords, pointTextOf(target.p)),
    startedAt: Date.now(),
  };
}
