/** What the records of all ionic reactions share. */
import type { BenchContext } from '../../bench/contract';
import type { ReactionSpec } from '../contract';
import { numberOr, seeded } from '../kit/figures';

export const GROUP = '离子反应与溶液平衡';

/** The conditions as the bench hands them over, by key; a missing one takes the model's default. */
export type Conditions = Readonly<Record<string, unknown>>;
export type IonicReaction = ReactionSpec<Conditions>;

export interface Equations {
  equation: string;
  ionic: string;
}

/** Reading errors: the same observation of the same mixture always has the same ones. */
export const readingErrors = (ctx: BenchContext, factor: number, mixture: number): (() => number) =>
  seeded(numberOr(ctx?.index, 0) * factor + mixture);

/** Closes a conclusion from the second observation on. */
export const countText = (rows: readonly unknown[] | number): string => {
  const count = typeof rows === 'number' ? rows : rows.length;
  return count > 1 ? ` 已记录 ${count} 次观察。` : '';
};

/** The lines that apply. */
export const linesOf = (...lines: (string | false | null | undefined)[]): string[] =>
  lines.filter(line => typeof line === 'string' && line !== '') as string[];
