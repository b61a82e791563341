/** What depends on how many observations of an ionic reaction there are. */
import type { BenchContext } from '../../contract';
import { seeded } from '../../random';
import { numberOf } from '../conditions';

/** Reading errors: the same observation of the same mixture always has the same ones. */
export const readingErrors = (
  ctx: BenchContext | undefined,
  factor: number,
  mixture: number,
): (() => number) => seeded(numberOf({ ...ctx }, 'index', 0) * factor + mixture);

/** Closes a conclusion from the second observation on. */
export const countText = (count: number) => count > 1 && ` 已记录 ${count} 次观察。`;
