import { clamp } from '../../kit/numbers';

/** A degenerate view can ask for any number of marks. */
export const MAX_TICK_ITERS = 4000;
/** Room that a number beside an axis needs, px. */
export const TICK_SPACING = 46;

const usable = (value: number): boolean => Number.isFinite(value) && value > 0;

/** The smallest step of the form 1, 2 or 5 · 10^k that is at least `minPx` wide on the screen. */
export function niceStep(pxPerUnit: number, minPx: number): number {
  const raw = minPx / pxPerUnit;
  const decade = 10 ** Math.floor(Math.log10(raw));
  if (!usable(pxPerUnit) || !usable(raw) || !usable(decade)) return 1;
  const leading = [1, 2, 5].find(digit => raw / decade <= digit + 1e-6) ?? 10;
  return usable(leading * decade) ? leading * decade : 1;
}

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
