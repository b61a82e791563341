import { expect, test } from '@playwright/test';
import { traceFunction } from './trace';

/** The pieces of a curve, each with its first and last point. */
function piecesOf(f: (x: number) => number, from = -5, to = 5): { start: number[]; end: number[] }[] {
  const pieces: number[][][] = [[]];
  traceFunction(
    (places, values) => values.set(places.map(f)),
    { from, to, intervals: 200, jump: 0.1 },
    (place, value) => pieces.at(-1)!.push([place, value]),
    () => pieces.push([]),
  );
  return pieces.filter(piece => piece.length > 0).map(piece => ({ start: piece[0], end: piece.at(-1)! }));
}

test('a half circle reaches the axis', () => {
  const [{ start, end }, ...others] = piecesOf(x => Math.sqrt(4.003 - x * x));
  const edge = Math.sqrt(4.003);
  expect(others).toEqual([]);
  expect(start[0]).toBeCloseTo(-edge, 4);
  expect(end[0]).toBeCloseTo(edge, 4);
  expect(start[1]).toBeLessThan(0.01);
});

test('a logarithm leaves the picture, however far one looks', () => {
  expect(piecesOf(Math.log10)[0].start[1]).toBeLessThan(-15);
});

test('branches end at their poles, and steps at their edges', () => {
  for (const f of [Math.tan, (x: number) => 0.01 / Math.cos(x)]) {
    const branches = piecesOf(f);
    expect(branches.length).toBe(5);
    for (const { end } of branches.slice(0, -1)) expect(Math.abs(end[1])).toBeGreaterThan(1);
  }
  const steps = piecesOf(x => Math.floor(x), -1.5, 1.5);
  expect(steps.map(({ start, end }) => [start[1], end[1]])).toEqual([
    [-2, -2],
    [-1, -1],
    [0, 0],
    [1, 1],
  ]);
  expect(steps[1].start[0]).toBeCloseTo(-1, 4);
});

test('a steep slope is no jump', () => {
  for (const f of [(x: number) => 1e5 * x, Math.cbrt, (x: number) => 50 * Math.sin(20 * x)])
    expect(piecesOf(f).length).toBe(1);
});
