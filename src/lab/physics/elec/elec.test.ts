import { expect, test } from '@playwright/test';
import type { DataRow } from '../../contract';
import { fitLinear, pointsOf } from '../../fits';
import { deviation, fixed, powerText } from '../../numbers';
import type { Params } from '../../params';
import { createContext } from '../../random';
import type { Experiment } from '../lesson';
import { type Settings, settingsOf, type Table } from '../settings';
import { EMF_INTERNAL } from './emf-internal/lesson';
import * as emf from './emf-internal/model';
import { MULTIMETER } from './multimeter/lesson';
import * as ohm from './multimeter/model';
import { RESISTIVITY } from './resistivity/lesson';
import * as wire from './resistivity/model';
import { VA_CHARACTERISTIC } from './va-characteristic/lesson';
import * as lamp from './va-characteristic/model';

/** The circuit at these settings, all others as they are at first. */
const at =
  <Own extends Table, Circuit>(table: Own, solve: (p: Settings<Own>) => Circuit) =>
  (changed: Params = {}): Circuit =>
    solve(settingsOf(table, changed));

const wireAt = at(wire.PARAMS, wire.circuitOf);
const voltageAt = at(emf.PARAMS, p => emf.terminalVoltage(p));
const rheostatAt = at(emf.PARAMS, emf.rheostatFor);
const lampAt = at(lamp.PARAMS, lamp.circuitOf);
const ohmmeterAt = at(ohm.PARAMS, ohm.ohmmeterOf);

/** One measurement at each value of a parameter, and what the experiment concludes from them. */
function series(
  { spec }: Experiment,
  key: string,
  values: readonly number[],
  others: Params = {},
  earlier: readonly DataRow[] = [],
) {
  const ctx = createContext(20260101);
  const rows = [...earlier, ...values.map(value => spec.measure({ ...others, [key]: value }, ctx))];
  const { value, text, errors } = spec.conclude!(rows, { ...others, [key]: values.at(-1)! }, ctx)!;
  return { rows, value: value as number, text: text, errors: errors as string[] };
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
    [wireAt().R20, 2.31305],
    [wireAt().warming, 16.654],
    [wireAt().U, 0.694535],
    [wireAt({ conn: 1 }).U, 0.725071],
    [wireAt({ mat: 0 }).U, 0.0109621],
    [wireAt({ L: 1, d: 0.2, I: 0.6 }).U, 22.61],
    [voltageAt(), 1.37477],
    [rheostatAt(), 5.3991],
    [voltageAt({ conn: 1 }), 1.35],
    [rheostatAt({ conn: 1 }), 5.40976],
    [lampAt().T, 1968.5],
    [lampAt().R, 5.45998],
    [lampAt().I, 0.183484],
    [lampAt({ conn: 1 }).lampU, 0.981865],
    [lampAt({ U: 2.5 }).lampI, 0.3],
    [lampAt({ U: 3, bulb: 2 }).lampI, 0.82737],
    [ohmmeterAt().D, 30],
    [ohmmeterAt({ Rx: 150, range: 1 }).f, 0.5],
    [ohmmeterAt({ Rx: 30, range: 1, zero: 0 }).D, 4.5],
    [ohmmeterAt({ E: 1.2 }).D, 37.5],
  ];
  for (const [value, expected] of cases) closeTo(value, expected);
});

test('resistivity: the slope gives the table value for both connections', () => {
  const lengths = steps(0.2, 1, 9);
  closeTo(series(RESISTIVITY, 'L', lengths, { I: 0.5 }).value, 1.09e-6, 0.04);
  const inside = series(RESISTIVITY, 'L', lengths, { I: 0.5, conn: 1 });
  closeTo(inside.value, 1.09e-6, 0.04);
  closeTo(fitLinear(pointsOf(inside.rows, 'L', 'R'))!.a, 0.1, 0.4);
  expect(series(RESISTIVITY, 'L', [0.6]).text).toMatch(/^各组的接入长度 L 都是 0\.600 m/);
  const copper = series(RESISTIVITY, 'L', lengths, { mat: 0 }, inside.rows);
  expect(copper.text).toContain('不同金属丝');
  expect(inside.text).not.toContain('不同金属丝');
  expect(inside.text).toMatch(/图线截距 0\.\d{3} Ω 来自接线柱与接触电阻。/);
});

test('EMF: connection 甲 gives E and r, connection 乙 adds the ammeter to r', () => {
  const currents = steps(0.1, 0.5, 9);
  for (const [conn, r] of [
    [0, 0.5],
    [1, 0.6],
  ] as const) {
    const { rows, value, text } = series(EMF_INTERNAL, 'I', currents, { conn });
    closeTo(value, 1.5, 0.01);
    closeTo(-fitLinear(pointsOf(rows, 'I', 'U'))!.b, r, 0.08);
    expect(text).toContain('（9 组数据）');
  }
  expect(series(EMF_INTERNAL, 'I', [0.25, 0.25]).text).toContain('作不出 U–I 图线');
});

test('lamp: the resistance grows with the voltage, and a reading without current has none', () => {
  const { value, text } = series(VA_CHARACTERISTIC, 'U', [0, ...steps(0.25, 2.5, 10)]);
  const quiet = { ...createContext(1), noise: () => 0 };
  expect(VA_CHARACTERISTIC.spec.measure({ U: 0 }, quiet)).toMatchObject({ U: 0, I: 0, R: 0, P: 0 });
  closeTo(value, 8.33, 0.05);
  expect(text).toMatch(/^灯丝电阻从 U = 0\.2\d V .*增大到 U = 2\.\d\d V 时的 8\./);
  expect(series(VA_CHARACTERISTIC, 'U', [1]).text).toContain('再记录几组');
  expect(series(VA_CHARACTERISTIC, 'U', [1, 2]).text).not.toContain('直线拟合');
});

test('multimeter: the pointer, the best range and the faults of zeroing and battery', () => {
  expect([0, 15, 1e9].map(value => Math.round(ohm.dialAngle(value)))).toEqual([10, 90, 170]);
  expect([-1, 2, 10, 15, 29, 999, 1000].map(ohm.dialStep)).toEqual([0.2, 0.2, 0.5, 1, 1, 50, 100]);
  const right = series(MULTIMETER, 'Rx', steps(10, 60, 11));
  closeTo(fitLinear(pointsOf(right.rows, 'Rx', 'R'))!.b, 1, 0.1);
  const at30 = series(MULTIMETER, 'Rx', [30, 30, 30]);
  expect(at30.text).toContain('最合适的倍率是 ×1（相对不确定度 1.8%），而 ×1k 挡高达 50.0%');
  closeTo(at30.value, 30, 0.1);
  closeTo(right.value, 35, 0.05);
  expect(series(MULTIMETER, 'Rx', [30], { range: 1, zero: 0 }).text).toMatch(/读数系统性偏大 15\.0 Ω。$/);
  expect(series(MULTIMETER, 'Rx', [30], { E: 1.2 }).errors[1]).toContain('读数已偏大 25.0%');
  expect(series(MULTIMETER, 'Rx', [30], { E: 1.6 }).errors[1]).toContain('读数已偏大 -6.3%');
  expect(series(MULTIMETER, 'Rx', [5], { range: 3 }).rows[0]).toMatchObject({ dial: 0.2, R: 200 });
});

test('numbers are written without a negative zero, and in sentences with a plain minus', () => {
  expect([fixed(-0.004, 2), fixed(-0.125, 2), fixed(Infinity, 2)]).toEqual(['0.00', '-0.13', '—']);
  expect([powerText(1.09e-6, 2), powerText(-2500, 1), powerText(9.999e-7, 2)]).toEqual([
    '1.09×10⁻⁶',
    '-2.5×10³',
    '1.00×10⁻⁶',
  ]);
  expect([deviation(0), deviation(-12.34)]).toEqual(['+0.0%', '-12.3%']);
});
