import { expect, test } from '@playwright/test';
import { fitLinear } from './fits';

test('points above one place have no line, however large the numbers', () => {
  const voltages = [0.592, 0.567, 0.58];
  const at = (frequencies: number[]) => fitLinear(frequencies.map((x, i) => ({ x, y: voltages[i] })));
  expect(at([687912937127123, 687912937127123, 687912937127123])).toBeNull();
  expect(at([2, 2, 2])).toBeNull();
  expect(fitLinear([5.2e14, 5.5e14, 6.9e14].map(x => ({ x, y: 4.14e-15 * x - 2.3 })))!.b).toBeCloseTo(
    4.14e-15,
    20,
  );
});

test('a line through the origin has no intercept, and a level one no slope, left over from rounding', () => {
  const fit = (...ys: number[]) => fitLinear(ys.map((y, i) => ({ x: (i + 1) / 10, y })))!;
  expect(fit(0.045, 0.09, 0.135, 0.18, 0.225).a).toBe(0);
  expect(fit(1.37, 1.37, 1.37).b).toBe(0);
});
