/** What the texts and records of all ionic reactions share. */
import type { BenchContext } from '../../contract';
import { seeded } from '../../random';

/** Reading errors: the same observation of the same mixture always has the same ones. */
export const readingErrors = (ctx: BenchContext, factor: number, mixture: number): (() => number) =>
  seeded(ctx.index * factor + mixture);

/** Closes a conclusion from the second observation on. */
export const countText = (count: number): string => (count > 1 ? ` 已记录 ${count} 次观察。` : '');

/** The sentences that apply, one after the other. */
export const paragraph = (...sentences: readonly (string | false)[]): string =>
  sentences.filter(text => text !== false).join('');
