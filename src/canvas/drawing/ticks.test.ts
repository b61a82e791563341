import { expect, test } from '@playwright/test';
import { clipParamLine } from './clip';
import { tickDigits, tickStep, ticks } from './ticks';

test('the numbers beside an axis have room and tell themselves apart', () => {
  const steps: [number, number, number][] = [
    [42, 2, 0],
    [46, 1, 0],
    [100, 0.5, 1],
    [250, 0.2, 1],
    [1e7, 5e-6, 6],
    [1e-6, 5e7, 0],
  ];
  for (const [scale, step, digits] of steps) {
    expect(tickStep(scale)).toBeCloseTo(step, 12);
    expect(tickDigits(step)).toBe(digits);
  }
  for (const scale of [0, -1, Number.NaN, Number.POSITIVE_INFINITY]) expect(tickStep(scale)).toBe(1);
  expect(ticks(-7.1, 7.1, 2)).toEqual([-6, -4, -2, 2, 4, 6]);
  expect(ticks(0.25, 0.9, 0.1).map(value => value.toFixed(1))).toEqual([
    '0.3',
    '0.4',
    '0.5',
    '0.6',
    '0.7',
    '0.8',
    '0.9',
  ]);
  expect(ticks(0, 1e9, 1e-9).length).toBeLessThanOrEqual(4000);
});

test('a line is cut to what can be seen of it', () => {
  const rect = { xmin: -1, xmax: 1, ymin: -1, ymax: 1 };
  const cut = (x: number, y: number, dx: number, dy: number, from: number, to: number) => {
    const seen = clipParamLine({ x, y, dx, dy }, from, to, rect);
    return seen && [seen.x0, seen.y0, seen.x1, seen.y1];
  };
  expect(cut(0, 0, 1, 0, -1e7, 1e7)).toEqual([-1, 0, 1, 0]);
  expect(cut(0, 0, 1, 1, 0, 1e7)).toEqual([0, 0, 1, 1]);
  expect(cut(-2, 0.5, 1, 0, 0, 2)).toEqual([-1, 0.5, 0, 0.5]);
  expect(cut(2, 0, 0, 1, -1e7, 1e7)).toBeUndefined();
  expect(cut(2, 2, 1, 1, 0, 1e7)).toBeUndefined();
  expect(cut(Number.NaN, 0, 1, 1, 0, 1)).toBeUndefined();
});
