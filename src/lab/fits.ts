/** Least-squares lines, with the share of the scatter that they explain. */
import { numberFrom } from '../kit/kinds-of-value';
import type { Cell, FitResult, GraphPoint } from './contract';

/** sums of squares and determinants below this count as zero */
export const EPS = 1e-12;

const sum = (points: readonly GraphPoint[], read: (point: GraphPoint) => number): number =>
  points.reduce((total, point) => total + read(point), 0);

/** sum of squared deviations of y from its mean */
export function ySpreadOf(points: readonly GraphPoint[]): number {
  const mean = sum(points, p => p.y) / points.length;
  return points.length < 2 ? 0 : sum(points, p => (p.y - mean) ** 2);
}

function withR2(points: readonly GraphPoint[], a: number, b: number): FitResult {
  const residual = sum(points, p => (p.y - a - b * p.x) ** 2);
  const spread = ySpreadOf(points);
  const r2 = spread < EPS ? Number(residual < EPS) : 1 - residual / spread;
  return { a, b, r2 };
}

/** y = a + b·x; nothing when the points determine no line */
export function fitLinear(points: readonly GraphPoint[]): FitResult | null {
  const n = points.length;
  const sx = sum(points, p => p.x);
  const sy = sum(points, p => p.y);
  const squares = n * sum(points, p => p.x * p.x);
  const determinant = squares - sx * sx;
  // with frequencies of 10¹⁴ Hz the rounding alone exceeds any fixed limit
  if (n < 2 || Math.abs(determinant) < EPS * Math.max(1, squares)) return null;
  /** what only rounding has left of a line's part in y is nothing */
  const unlessRounding = (value: number, reach: number) =>
    Math.abs(value * reach) < EPS * Math.abs(sy) ? 0 : value;
  const b = unlessRounding((n * sum(points, p => p.x * p.y) - sx * sy) / determinant, Math.sqrt(squares));
  return withR2(points, unlessRounding((sy - b * sx) / n, n), b);
}

/** b of y = b·x, also through a single point; 0 where there is none */
export function slopeOf(points: readonly GraphPoint[]): number {
  const squares = sum(points, p => p.x * p.x);
  return squares < EPS ? 0 : sum(points, p => p.x * p.y) / squares;
}

/** y = b·x */
export function fitOrigin(points: readonly GraphPoint[]): FitResult | null {
  if (points.length < 2 || sum(points, p => p.x * p.x) < EPS) return null;
  return withR2(points, 0, slopeOf(points));
}

/** Rows that may have a value under these keys. */
export type Rows<Key extends string> = readonly { readonly [One in Key]?: Cell }[];

const valuesOf = <Key extends string>(rows: Rows<Key>, key: Key): number[] =>
  rows.flatMap(row => numberFrom(row[key]) ?? []);

/** 0 without any value */
export function meanOf<Key extends string>(rows: Rows<Key>, key: Key): number {
  const values = valuesOf(rows, key);
  return values.length ? values.reduce((total, value) => total + value, 0) / values.length : 0;
}

/** Sample standard deviation; 0 for a single value. */
export function spreadOf<Key extends string>(rows: Rows<Key>, key: Key): number {
  const values = valuesOf(rows, key);
  const mean = meanOf(rows, key);
  const squares = values.reduce((total, value) => total + (value - mean) ** 2, 0);
  return values.length > 1 ? Math.sqrt(squares / (values.length - 1)) : 0;
}

/** Whether the rows have different values in one of these places. */
export const differ = <Key extends string>(rows: Rows<Key>, ...keys: Key[]): boolean =>
  keys.some(key => new Set(valuesOf(rows, key)).size > 1);

/** The rows that have both values, as points. */
export const pointsOf = <Key extends string>(rows: Rows<Key>, x: Key, y: Key): GraphPoint[] =>
  rows.flatMap(row => {
    const [px, py] = [numberFrom(row[x]), numberFrom(row[y])];
    return px === undefined || py === undefined ? [] : [{ x: px, y: py }];
  });
