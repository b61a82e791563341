/** What decides a batch's range and topic: the point, the user's words, or a year. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import type { QuestionTarget, SearchedYear } from '../../contract';
import { isPickedTarget } from '../../target';

export interface PromptScope {
  point: KnowledgePoint | null;
  /** the search words */
  input: string;
  year: SearchedYear | null;
  /** the task is set around the point */
  keepPoint: boolean;
  /** a chosen point beside the user's words: it lends the angle, never the range */
  biasPoint: boolean;
}

export function scopeOf(target: QuestionTarget, intent: SearchedYear | null): PromptScope {
  const point = target.p;
  const input = String(target.kw ?? '').trim();
  const year = intent?.hit ? intent : null;
  return {
    point,
    input,
    year,
    keepPoint: Boolean(point) && (!input || year !== null),
    biasPoint: Boolean(input) && !year && isPickedTarget(target),
  };
}

export const quoted = (input: string): string => `「${input.slice(0, 80)}」`;
