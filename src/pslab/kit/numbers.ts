/** Numbers of the experiments: how they are written, readings out of rows, and the line through them. */
import type { DataRow } from '../../bench/contract';
import { coordOf, fitLinear } from '../../bench/fits';
import { powerText } from '../../bench/numbers';

/** gravitational acceleration behind every model, m/s² */
export const G = 9.8;

export const clamp = (value: number, low: number, high: number): number =>
  Math.min(high, Math.max(low, value));

/** As a table value; halves go up. */
export const round = (value: number, decimals: number): number =>
  Math.round(value * 10 ** decimals) / 10 ** decimals + 0;

/** As a text with exactly this many decimals; a rounded zero has no sign. */
export const fmt = (value: number, decimals: number): string =>
  (Number.isFinite(value) ? value : 0).toFixed(decimals).replace(/^-(?=[0.]*$)/, '');

/** 1.09×10⁻⁶ */
export function sci(value: number, decimals = 2): string {
  if (!Number.isFinite(value)) return '—';
  if (value === 0) return '0';
  return powerText(value, decimals);
}

export const radians = (degrees: number): number => (degrees * Math.PI) / 180;

const valuesOf = (rows: readonly DataRow[], key: string): number[] =>
  rows.flatMap(row => coordOf(row[key]) ?? []);

export function meanOf(rows: readonly DataRow[], key: string): number {
  const values = valuesOf(rows, key);
  return values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : 0;
}

/** Whether the rows were taken under different conditions. */
export const differ = (rows: readonly DataRow[], key: string): boolean =>
  new Set(valuesOf(rows, key)).size > 1;

export interface Line {
  slope: number;
  intercept: number;
  r2: number;
}

/** Least-squares line through the rows that have both values; null while they determine none. */
export function lineThrough(rows: readonly DataRow[], x: string, y: string): Line | null {
  const fit = fitLinear(pointsOf(rows, x, y));
  return fit && { slope: fit.b, intercept: fit.a, r2: fit.r2 };
}

export const pointsOf = (rows: readonly DataRow[], x: string, y: string) =>
  rows.flatMap(row => {
    const [px, py] = [coordOf(row[x]), coordOf(row[y])];
    return px === null || py === null ? [] : [{ x: px, y: py }];
  });
