/** What the magnetism experiments read off rows that share a law y = b·x. */
import type { FitResult } from '../../contract';
import { fitOrigin, pointsOf, type Rows } from '../../fits';

/** `r2`: share of the squares of y that the line explains; a line through the origin isn't compared with the mean. */
interface Proportion extends FitResult {
  count: number;
}

/** Nothing for a single row, or where every x or every y is 0. */
export function proportionOf<Key extends string>(rows: Rows<Key>, x: Key, y: Key): Proportion | null {
  const points = pointsOf(rows, x, y);
  const line = fitOrigin(points);
  if (!line?.b) return null;
  const squares = (read: (point: { x: number; y: number }) => number) =>
    points.reduce((sum, point) => sum + read(point) ** 2, 0);
  const whole = squares(point => point.y);
  const left = squares(point => point.y - line.b * point.x);
  return { ...line, r2: 1 - left / whole, count: points.length };
}
