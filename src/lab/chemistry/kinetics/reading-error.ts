/** How far a reading lies from what the model says. */
import type { BenchContext } from '../../contract';
import { createContext } from '../../random';

/** for calls without a bench: the same errors after every start */
const own = createContext(1);

/** Normally distributed about 0. */
export function readingError(ctx: Partial<BenchContext> | undefined, sigma: number): number {
  try {
    const error = ctx?.noise?.(sigma);
    if (Number.isFinite(error)) return error!;
  } catch {}
  return own.noise(sigma);
}
