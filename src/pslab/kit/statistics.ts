/** What the conclusions of optics and heat take from their rows. */
import type { DataRow } from '../../bench/contract';
import { coordOf } from '../../bench/fits';
import { meanOf, pointsOf } from './numbers';

/** Least-squares slope of a line that must pass through the origin: one row is enough. */
export function slopeThroughOrigin(rows: readonly DataRow[], x: string, y: string): number {
  const points = pointsOf(rows, x, y);
  const square = points.reduce((sum, point) => sum + point.x ** 2, 0);
  return square > 0 ? points.reduce((sum, point) => sum + point.x * point.y, 0) / square : 0;
}

/** Sample standard deviation; 0 for a single value. */
export function spreadOf(rows: readonly DataRow[], key: string): number {
  const values = rows.flatMap(row => coordOf(row[key]) ?? []);
  const mean = meanOf(rows, key);
  const squares = values.reduce((sum, value) => sum + (value - mean) ** 2, 0);
  return values.length > 1 ? Math.sqrt(squares / (values.length - 1)) : 0;
}
