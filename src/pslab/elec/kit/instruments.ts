/**
 * The instruments of the electricity experiments, and how a reading comes out.
 * `range` full scale, `step` the smallest amount that is read, `resistance` in Ω
 */
import type { BenchContext } from '../../../bench/contract';
import type { Params } from '../../../bench/params';
import { createContext } from '../../../bench/random';
import { clamp } from '../../kit/numbers';

/** V */
export const VOLTMETER = { range: 3, step: 0.01, resistance: 3000 };
/** A */
export const AMMETER = { range: 0.6, step: 0.01, resistance: 0.1 };
/** mm */
export const MICROMETER = { step: 0.001 };
/** m */
export const RULER = { step: 1e-4 };

/** standard deviation of a reading, in steps of its instrument */
const READING_NOISE = 0.3;

export const quant = (value: number, step: number): number => Math.round(value / step) * step;

const ownContext = createContext();

/** Who measures without a bench gets random numbers too. */
export const noiseOf = (ctx: BenchContext | null | undefined, sigma: number): number =>
  sigma > 0 ? (ctx ?? ownContext).noise(sigma) : 0;

/** What the student reads when the true value is `value`. */
export const readOf = (value: number, { step }: { step: number }, ctx?: BenchContext | null): number =>
  quant(value + noiseOf(ctx, READING_NOISE * step), step);

/** A parameter as a model takes it, within the bounds in which its formulas hold. */
export function setting(
  p: Params | undefined,
  key: string,
  fallback: number,
  low: number,
  high: number,
): number {
  const value = p?.[key];
  return clamp(typeof value === 'number' && Number.isFinite(value) ? value : fallback, low, high);
}

/** The number of a choice from 0 to `last`. */
export const choice = (p: Params | undefined, key: string, fallback: number, last: number): number =>
  Math.round(setting(p, key, fallback, 0, last));
