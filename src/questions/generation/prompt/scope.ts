/** What decides a batch's range and topic: the point, the user's words, or a year. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import type { QuestionTarget, SearchedYear } from '../../contract';
import { isPickedTarget } from '../../target';
import { contentOf } from '../../year-tier';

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
  // a topic typed beside a year sets the range too, unless the user has picked a point for it or it is a point's name
  const hasTopic =
    year?.mode === 'yearScope' && target.via !== 'picked' && year.query !== contentOf(point?.name ?? '');
  const wordsLead = Boolean(input) && (!year || hasTopic);
  const biasPoint = wordsLead && isPickedTarget(target);
  const keepPoint = Boolean(point) && !wordsLead;
  return { point, input, year, keepPoint, biasPoint };
}

export const quoted = (input: string): string => `「${input.slice(0, 80)}」`;
