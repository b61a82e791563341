import { clamp, niceStep } from '../../kit/numbers';

/** A degenerate view can ask for any number of marks. */
export const MAX_TICK_ITERS = 4000;
/** Room that a number beside an axis needs, px. */
const TICK_SPACING = 46;

/** The step from one number to the next at this scale, px per unit. */
export const tickStep = (scale: number): number => niceStep(TICK_SPACING / scale);

/** Decimals that tell the multiples of the step apart. */
export const tickDigits = (step: number): number =>
  step >= 1 ? 0 : clamp(Math.ceil(-Math.log10(step) - 1e-9), 0, 12);

/** The multiples of the step from lo to hi, without zero. */
export function ticks(lo: number, hi: number, step: number, most = MAX_TICK_ITERS): number[] {
  const values: number[] = [];
  const first = Math.ceil(lo / step);
  for (let i = 0; i < most; i++) {
    // never by repeated addition: far from the origin that drifts
    const value = (first + i) * step;
    if (!Number.isFinite(value) || value > hi + 1e-9) break;
    if (Math.abs(value) >= 1e-9) values.push(value);
  }
  return values;
}
