/** Numbers as the electricity texts write them, and the line through measured points. */
import type { GraphPoint } from '../../../bench/contract';
import { EPS, fitLinear, ySpreadOf } from '../../../bench/fits';

export const meanOf = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** With exactly this many decimals; a rounded zero has no sign. */
export const fx = (value: number, decimals = 2): string =>
  Number.isFinite(value) ? value.toFixed(decimals).replace(/^-(?=[0.]*$)/, '') : '—';

/** A deviation in per cent, with its sign. */
export const pct = (percent: number, decimals = 1): string =>
  `${percent >= 0 ? '+' : ''}${fx(percent, decimals)}%`;

export interface Line {
  slope: number;
  intercept: number;
  /** null when all points have the same height */
  r2: number | null;
}

/** Null while the points determine no line. */
export function fitLine(points: readonly GraphPoint[]): Line | null {
  const fit = fitLinear(points);
  return fit && { slope: fit.b, intercept: fit.a, r2: ySpreadOf(points) > EPS ? fit.r2 : null };
}
