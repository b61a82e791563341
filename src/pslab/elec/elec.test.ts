import { expect, test } from '@playwright/test';
import type { DataRow, ExperimentSpec } from '../../bench/contract';
import type { Params } from '../../bench/params';
import { createContext } from '../../bench/random';
import { sci } from '../kit/numbers';
import { EMF_INTERNAL } from './emf-internal/emf-internal';
import { emfSolve } from './emf-internal/model';
import { fitLine, fx, pct } from './kit/numbers';
import { dialAngle, dialStep, ohmSolve } from './multimeter/model';
import { MULTIMETER } from './multimeter/multimeter';
import { resSolve } from './resistivity/model';
import { RESISTIVITY } from './resistivity/resistivity';
import { vaSolve } from './va-characteristic/model';
import { VA_CHARACTERISTIC } from './va-characteristic/va-characteristic';

/** One measurement at each value of a parameter, and what the experiment concludes from them. */
function series(
  spec: ExperimentSpec<Params>,
  key: string,
  values: readonly number[],
  others: Params = {},
  earlier: readonly DataRow[] = [],
) {
  const ctx = createContext(20260101);
  const rows = [...earlier, ...values.map(value => spec.measure({ ...others, [key]: value }, ctx))];
  const { value, text, errors } = spec.conclude!(rows, { ...others, [key]: values.at(-1)! }, ctx)!;
  return { rows, value: value as number, text: text!, errors: errors as string[] };
}

const steps = (from: number, to: number, count: number) =>
  Array.from({ length: count }, (_, i) => from + ((to - from) * i) / (count - 1));

const closeTo = (value: number, expected: number, share = 1e-4) =>
  expect(Math.abs(value - expected), `${value} for ${expected}`).toBeLessThanOrEqual(
    Math.abs(expected) * share,
  );

test('the circuits have the voltages and currents of a separate calculation', () => {
  // [value, expected]; the expected values come from the formulas worked out apart from this code
  const cases: [number, number][] = [
    [resSolve().R20, 2.31305],
    [resSolve().warming, 16.654],
    [resSolve().U, 0.694535],
    [resSolve({ conn: 1 }).U, 0.725071],
    [resSolve({ mat: 0 }).U, 0.0109621],
    [resSolve({ L: 1, d: 0.2, I: 0.6 }).U, 22.61],
    [emfSolve().U, 1.37477],
    [emfSolve().R, 5.3991],
    [emfSolve({ conn: 1 }).U, 1.35],
    [emfSolve({ conn: 1 }).R, 5.40976],
    [vaSolve().T, 1968.5],
    [vaSolve().R, 5.45998],
    [vaSolve().I, 0.183484],
    [vaSolve({ conn: 1 }).lampU, 0.981865],
    [vaSolve({ U: 2.5 }).lampI, 0.3],
    [vaSolve({ U: 3, bulb: 2 }).lampI, 0.82737],
    [ohmSolve().D, 30],
    [ohmSolve({ Rx: 150, range: 1 }).f, 0.5],
    [ohmSolve({ Rx: 30, range: 1, zero: 0 }).D, 4.5],
    [ohmSolve({ E: 1.2 }).D, 37.5],
  ];
  for (const [value, expected] of cases) closeTo(value, expected);
});

test('resistivity: the slope gives the table value for both connections', () => {
  const lengths = steps(0.2, 1, 9);
  closeTo(series(RESISTIVITY, 'L', lengths, { I: 0.5 }).value, 1.09e-6, 0.04);
  const inside = series(RESISTIVITY, 'L', lengths, { I: 0.5, conn: 1 });
  closeTo(inside.value, 1.09e-6, 0.04);
  closeTo(fitLine(inside.rows.map(row => ({ x: Number(row.L), y: Number(row.R) })))!.intercept, 0.1, 0.4);
  expect(series(RESISTIVITY, 'L', [0.6]).text).toMatch(/^各组的接入长度 L 都是 0\.600 m/);
  const copper = series(RESISTIVITY, 'L', lengths, { mat: 0 }, inside.rows);
  expect(copper.text).toContain('另一根金属丝');
  expect(inside.text).not.toContain('另一根金属丝');
});

test('EMF: connection 甲 gives E and r, connection 乙 adds the ammeter to r', () => {
  const currents = steps(0.1, 0.5, 9);
  for (const [conn, r] of [
    [0, 0.5],
    [1, 0.6],
  ] as const) {
    const { rows, value, text } = series(EMF_INTERNAL, 'I', currents, { conn });
    closeTo(value, 1.5, 0.01);
    closeTo(-fitLine(rows.map(row => ({ x: Number(row.I), y: Number(row.U) })))!.slope, r, 0.08);
    expect(text).toContain('（9 组数据）');
  }
  expect(series(EMF_INTERNAL, 'I', [0.25, 0.25]).text).toContain('作不出 U–I 图线');
});

test('lamp: the resistance grows with the voltage, and a reading without current has none', () => {
  const { value, text } = series(VA_CHARACTERISTIC, 'U', [0, ...steps(0.25, 2.5, 10)]);
  const quiet = { ...createContext(1), noise: () => 0 };
  expect(VA_CHARACTERISTIC.measure({ U: 0 }, quiet)).toEqual({ U: 0, I: 0, R: null, P: 0 });
  closeTo(value, 8.33, 0.05);
  expect(text).toMatch(/^灯丝电阻从 U = 0\.2\d V .*增大到 U = 2\.\d\d V 时的 8\./);
  expect(series(VA_CHARACTERISTIC, 'U', [1]).text).toContain('再记录几组');
  expect(series(VA_CHARACTERISTIC, 'U', [1, 2]).text).not.toContain('直线拟合');
});

test('multimeter: the pointer, the best range and the faults of zeroing and battery', () => {
  expect([0, 15, 1e9].map(value => Math.round(dialAngle(value)))).toEqual([10, 90, 170]);
  expect([-1, 2, 10, 15, 29, 999, 1000].map(dialStep)).toEqual([0.2, 0.2, 0.5, 1, 1, 50, 100]);
  const right = series(MULTIMETER, 'Rx', steps(10, 60, 11));
  closeTo(fitLine(right.rows.map(row => ({ x: Number(row.Rx), y: Number(row.R) })))!.slope, 1, 0.1);
  const at30 = series(MULTIMETER, 'Rx', [30, 30, 30]);
  expect(at30.text).toContain('最合适的倍率是 ×1（相对不确定度 1.8%），而 ×1k 挡高达 50.0%');
  expect(series(MULTIMETER, 'Rx', [30], { range: 1, zero: 0 }).text).toMatch(/读数系统性偏大 15\.0 Ω。$/);
  expect(series(MULTIMETER, 'Rx', [30], { E: 1.2 }).errors[1]).toContain('读数已偏大 25.0%');
  expect(series(MULTIMETER, 'Rx', [5], { range: 3 }).rows[0]).toMatchObject({ dial: 0.2, R: 200 });
});

test('numbers are written without a negative zero and with a whole mantissa', () => {
  expect([fx(-0.004), fx(0.125), fx(Infinity)]).toEqual(['0.00', '0.13', '—']);
  expect([sci(1.09e-6), sci(-2500, 1), sci(9.999e-7), sci(0)]).toEqual([
    ...['1.09×10⁻⁶', '-2.5×10³', '1.00×10⁻⁶', '0'],
  ]);
  expect([pct(0), pct(-12.34)]).toEqual(['+0.0%', '-12.3%']);
  expect(fitLine([1, 2, 3].map(x => ({ x, y: 4 })))).toEqual({ slope: 0, intercept: 4, r2: null });
});
