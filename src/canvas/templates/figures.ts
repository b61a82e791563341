/** Geometry and sums that more than one template needs. */
import { lit } from './entries';
import type { Point } from './parameters';

export const mid2 = (a: Point, b: Point): Point => lit((a.x + b.x) / 2, (a.y + b.y) / 2);
export const len = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** Twice the signed area of a triangle below this counts as none: its corners lie on one line. */
const FLAT = 1e-9;

/** Centre of the circle through three points; none when they lie on one line. */
export function circumcenter(a: Point, b: Point, c: Point): Point | undefined {
  const d = 2 * (a.x * (b.y - c.y) + b.x * (c.y - a.y) + c.x * (a.y - b.y));
  if (Math.abs(d) < FLAT) return undefined;
  const [sa, sb, sc] = [a, b, c].map(p => p.x ** 2 + p.y ** 2);
  return lit(
    (sa * (b.y - c.y) + sb * (c.y - a.y) + sc * (a.y - b.y)) / d,
    (sa * (c.x - b.x) + sb * (a.x - c.x) + sc * (b.x - a.x)) / d,
  );
}

/** Points of an ellipse about the origin, the last one at the first. */
export function ellipsePts(rx: number, ry: number, steps = 96): Point[] {
  return Array.from({ length: steps + 1 }, (_, i) => {
    const t = (2 * Math.PI * i) / steps;
    return lit(rx * Math.cos(t), ry * Math.sin(t));
  });
}

/** Corners of an upright rectangle, from one to the opposite one; the first side goes up. */
export const barPts = (from: Point, to: Point): Point[] => [from, lit(from.x, to.y), to, lit(to.x, from.y)];

/** Samples of a function from a to b, both ends included. */
export const graphPts = (f: (x: number) => number, a: number, b: number, steps: number): Point[] =>
  Array.from({ length: steps + 1 }, (_, i) => {
    const x = a + ((b - a) * i) / steps;
    return lit(x, f(x));
  });

/** Binomial coefficient C(n, k). */
export function comb(n: number, k: number): number {
  if (k < 0 || k > n) return 0;
  let result = 1;
  for (let i = 1; i <= k; i++) result = (result * (n - k + i)) / i;
  return result;
}

/** Simpson's rule; exact for cubics. */
export function integrate(f: (x: number) => number, a: number, b: number, intervals = 200): number {
  if (a === b) return 0;
  const h = (b - a) / intervals;
  let sum = f(a) + f(b);
  for (let i = 1; i < intervals; i++) sum += (i % 2 ? 4 : 2) * f(a + i * h);
  return (sum * h) / 3;
}
