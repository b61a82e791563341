/**
 * A cart pulled with a constant force along a level board: a = (F − f) / M, x = v₀t + ½at²
 * M   mass of the cart, kg (0.20 to 1.00)
 * F   pull of the string, N (0.05 to 0.50)
 * f   friction, N (0 to 0.10): it stops a cart, and never drives it backwards
 * v₀  speed at the first counting point, m/s (0 to 0.30)
 * A ticker timer marks the tape every 0.02 s; every fifth dot is a counting point.
 */
import { TICK } from '../../../apparatus/mechanics';
import { clamp, rounded } from '../../../numbers';
import type { Settings } from '../../settings';
import { noise } from '../noise';

export const ID = 'linear-motion';

export const PARAMS = {
  M: { label: '小车质量 M', unit: 'kg', min: 0.2, max: 1, step: 0.05, value: 0.4 },
  F: { label: '牵引力 F（钩码重力）', unit: 'N', min: 0.05, max: 0.5, step: 0.01, value: 0.2 },
  f: { label: '阻力 f（未完全补偿）', unit: 'N', min: 0, max: 0.1, step: 0.005, value: 0.02 },
  v0: { label: '初速度 v₀', unit: 'm/s', min: 0, max: 0.3, step: 0.01, value: 0 },
};
export type Setup = Settings<typeof PARAMS>;

/** between two counting points, s */
export const T = 5 * TICK;
/** measurements before the tape starts again */
export const SERIES = 8;
/** usable length of tape, m */
export const TAPE = 0.6;
/** of a reading on the ruler, cm */
const READING_ERROR = 0.02;

/** m/s²: the slope of a smaller one can't be told from a level line */
export const LEVEL = 0.01;

/** m/s²: as far apart may both ways to the acceleration be because of the ruler */
export const AGREES = 0.05;

export const acceleration = ({ M, F, f }: Setup): number => (F - f) / M;

/** when friction has stopped the cart for good, s */
export function stopTime(p: Setup): number {
  const a = acceleration(p);
  if (a > 0 || (a === 0 && p.v0 > 0)) return Infinity;
  return a < 0 ? p.v0 / -a : 0;
}

/** distance from the first counting point after t seconds, m */
export function distance(p: Setup, t: number): number {
  const moving = Math.min(t, stopTime(p));
  return p.v0 * moving + 0.5 * acceleration(p) * moving ** 2;
}

/** How many counting points the tape holds when the cart starts from rest. */
const pointsOnTape = (p: Setup): number =>
  clamp(Math.floor(Math.sqrt((2 * TAPE) / Math.max(acceleration(p), 0.05)) / T), 4, SERIES);

export type Row = {
  n: number;
  t: number;
  /** null: the cart had stopped, and its dots lie on each other */
  x: number | null;
  dx: number | null;
  v: number | null;
  a: number | null;
  /** the five dots up to this counting point, cm */
  dots: readonly number[];
  kmax: number;
};

export function model(p: Setup, i: number): Row {
  const kmax = pointsOnTape(p);
  const n = (i % kmax) + 1;
  /** cm from the first point after t seconds, as read */
  const place = (t: number, channel: number) => 100 * distance(p, t) + noise(ID, 0, channel, READING_ERROR);
  const x = (k: number) => (k ? place(k * T, k) : 0);
  const legible = (k: number) => k * T <= stopTime(p) + 1e-9;
  // successive differences: the last three of six intervals against the first three
  const a = (x(6) - 2 * x(3)) / 100 / (9 * T ** 2);
  return {
    n,
    t: rounded(n * T, 2),
    x: legible(n) ? rounded(x(n), 2) : null,
    dx: legible(n) ? rounded(x(n) - x(n - 1), 2) : null,
    v: legible(n + 1) ? rounded((x(n + 1) - x(n - 1)) / 100 / (2 * T), 3) : null,
    a: legible(6) ? rounded(a, 3) : null,
    dots: [1, 2, 3, 4, 5].map(m => rounded(place((n - 1) * T + m * TICK, 5 * (n - 1) + m), 3)),
    kmax,
  };
}
