import { expect, test } from '@playwright/test';
import { type Spot, traceContour } from './contour';
import { evenly } from './trace';

/** The pieces of F(x, y) = 0 from −5 to 5. */
function contourOf(f: (x: number, y: number) => number): [Spot, Spot][] {
  const pieces: [Spot, Spot][] = [];
  traceContour(
    evenly(-5.01, 5.02, 100),
    evenly(5.01, -5.02, 100),
    (x, y, values) => {
      for (let i = 0; i < values.length; i++) values[i] = f(x[i], typeof y === 'number' ? y : y[i]);
    },
    (from, to) => pieces.push([from, to]),
  );
  return pieces;
}

test('a circle closes, and every piece of it lies on it', () => {
  const pieces = contourOf((x, y) => x * x + y * y - 9);
  const ends = pieces.flat();
  expect(ends.every(({ x, y }) => Math.abs(Math.hypot(x, y) - 3) < 1e-4)).toBe(true);
  expect(new Set(ends.map(({ x, y }) => `${x} ${y}`)).size).toBe(pieces.length);
});

test('a curve runs beside its pole to the edge, and never across it', () => {
  const curves: [(x: number, y: number) => number, number][] = [
    [(x, y) => Math.tan(x) - 2 * y, 4.9],
    [(x, y) => 1 / x - y * y, 4.9],
    // a half circle ends on the axis
    [(x, y) => Math.sqrt(16 - x * x) + y, -0.11],
  ];
  for (const [f, highest] of curves) {
    const ends = contourOf(f).flat();
    expect(Math.max(...ends.map(({ y }) => y))).toBeGreaterThan(highest);
    // F is steep near a pole: a place is right when F changes its sign around it
    const isZero = ({ x, y }: Spot) => {
      const around = [f(x - 0.02, y), f(x + 0.02, y), f(x, y - 0.02), f(x, y + 0.02)];
      return (
        Math.min(...around.filter(Number.isFinite)) <= 0 && Math.max(...around.filter(Number.isFinite)) >= 0
      );
    };
    expect(ends.filter(end => !isZero(end))).toEqual([]);
  }
  expect(contourOf(x => Math.floor(x) - 0.5)).toEqual([]);
});
