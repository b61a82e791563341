/** The mechanics experiments against values worked out by hand; readings may differ by their stated error. */
import { expect, test } from '@playwright/test';
import type { DataRow } from '../../contract';
import { defaultParams } from '../../params';
import { createContext } from '../../random';
import type { Experiment } from '../lesson';
import { FORCE_COMPOSITION } from './force-composition/lesson';
import { HOOKE_LAW } from './hooke-law/lesson';
import { LINEAR_MOTION } from './linear-motion/lesson';
import { MECH_ENERGY } from './mech-energy/lesson';
import { MOMENTUM } from './momentum/lesson';
import { NEWTON_SECOND } from './newton-second/lesson';
import { noise } from './noise';
import { PROJECTILE } from './projectile/lesson';
import { SIMPLE_PENDULUM } from './simple-pendulum/lesson';

const context = createContext(1);

interface Expected {
  experiment: Experiment;
  settings?: Record<string, number>;
  /** column, its values over one series, and how far a reading may be off */
  columns: Record<string, { values: number[]; within: number }>;
  conclusion: { value: number; within: number; text: string };
}

const SERIES: Record<string, Expected> = {
  'x = ½at² with a = 0.45 m/s²': {
    experiment: LINEAR_MOTION,
    columns: {
      n: { values: [1, 2, 3, 4, 5, 6, 7, 8], within: 0 },
      x: { values: [0.225, 0.9, 2.025, 3.6, 5.625, 8.1, 11.025, 14.4], within: 0.066 },
      v: { values: [0.045, 0.09, 0.135, 0.18, 0.225, 0.27, 0.315, 0.36], within: 0.0066 },
    },
    conclusion: { value: 0.45, within: 0.02, text: '倾斜的直线' },
  },
  'a = (mg − f)/(M + m)': {
    experiment: NEWTON_SECOND,
    columns: {
      m: { values: [0.01, 0.0119, 0.0138, 0.0157, 0.0176, 0.0195], within: 1e-9 },
      F: { values: [0.098, 0.117, 0.135, 0.154, 0.172, 0.191], within: 1e-9 },
      a: { values: [0.1529, 0.1887, 0.2243, 0.2596, 0.2946, 0.3294], within: 0.0125 },
    },
    conclusion: { value: 0.528, within: 0.05, text: 'm 远小于 M' },
  },
  'parallelogram of forces': {
    experiment: FORCE_COMPOSITION,
    settings: { F1: 3, F2: 2.5, th: 60, err: 0 },
    columns: {
      th: { values: [60, 68.4, 76.8, 85.2, 93.6, 102], within: 1e-9 },
      F: { values: [4.77, 4.558, 4.321, 4.063, 3.783, 3.483], within: 1e-9 },
      phi: { values: [27, 30.7, 34.3, 37.8, 41.3, 44.6], within: 1e-9 },
      Fexp: { values: [4.784, 4.571, 4.334, 4.075, 3.794, 3.493], within: 1e-9 },
    },
    conclusion: { value: 1.003, within: 1e-9, text: '平均相对偏差 0.30%，最大 0.30%' },
  },
  'F = kx with k = 25 N/m': {
    experiment: HOOKE_LAW,
    columns: {
      F: { values: [0.49, 0.98, 1.47, 1.96, 2.45, 2.94], within: 1e-9 },
      L: { values: [14.35, 16.31, 18.27, 20.23, 22.19, 24.15], within: 0.09 },
      x: { values: [1.96, 3.92, 5.88, 7.84, 9.8, 11.76], within: 0.05 },
    },
    conclusion: { value: 25, within: 0.25, text: '过原点的直线' },
  },
  'x = v₀t, y = ½gt² with v₀ = 1.605 m/s': {
    experiment: PROJECTILE,
    columns: {
      x: { values: [16.05, 32.1, 48.15, 64.2, 80.25, 96.3], within: 0.16 },
      y: { values: [5.04, 19.88, 44.52, 78.96, 123.2, 177.24], within: 0.16 },
    },
    conclusion: { value: 1.602, within: 0.008, text: '1.605 m/s 相比' },
  },
  'mgh and ½mv² with a = 9.667 m/s²': {
    experiment: MECH_ENERGY,
    columns: {
      n: { values: [3, 4, 5, 6, 7, 8, 9, 10], within: 0 },
      h: { values: [0.0077, 0.0174, 0.0309, 0.0483, 0.0696, 0.0947, 0.1237, 0.1566], within: 0.0004 },
      v: { values: [0.387, 0.58, 0.773, 0.967, 1.16, 1.353, 1.547, 1.74], within: 0.016 },
    },
    conclusion: { value: 9.667, within: 0.15, text: '机械能守恒' },
  },
  'sliders that stay together lose 40 % of their energy and no momentum': {
    experiment: MOMENTUM,
    settings: { m1: 0.3, m2: 0.2, v1: 0.5, e: 0 },
    columns: {
      v1: { values: [0.5, 0.58, 0.66, 0.74, 0.82, 0.9], within: 0.011 },
      v1a: { values: [0.3, 0.348, 0.396, 0.444, 0.492, 0.54], within: 0.0066 },
      v2a: { values: [0.3, 0.348, 0.396, 0.444, 0.492, 0.54], within: 0.0066 },
      p2: { values: [0.15, 0.174, 0.198, 0.222, 0.246, 0.27], within: 0.0034 },
      loss: { values: [40, 40, 40, 40, 40, 40], within: 3 },
    },
    conclusion: { value: 1, within: 0.04, text: '完全非弹性碰撞' },
  },
  'T² = 4π²L/g': {
    experiment: SIMPLE_PENDULUM,
    columns: {
      L: { values: [0.81, 0.89, 0.97, 1.05, 1.13, 1.21], within: 1e-9 },
      T: { values: [1.8072, 1.8944, 1.9777, 2.0576, 2.1346, 2.2088], within: 0.0121 },
    },
    conclusion: { value: 9.791, within: 0.35, text: '过原点的直线' },
  },
};

for (const [name, { experiment, settings = {}, columns, conclusion }] of Object.entries(SERIES)) {
  test(`${experiment.id}: ${name}`, () => {
    const { spec } = experiment;
    const standard = defaultParams(spec.params);
    const set = { ...standard, ...settings };
    const length = Object.values(columns)[0].values.length;
    const rows: DataRow[] = Array.from({ length }, () => spec.measure(set, context));
    for (const [key, { values, within }] of Object.entries(columns))
      values.forEach((value, i) => {
        expect(Math.abs(Number(rows[i]![key]) - value), `${key} of row ${i}`).toBeLessThanOrEqual(within);
      });
    const concluded = spec.conclude!(rows, set, context)!;
    expect(Math.abs(Number(concluded.value) - conclusion.value)).toBeLessThanOrEqual(conclusion.within);
    expect(concluded.text).toContain(conclusion.text);
    expect(spec.measure(set, context), 'the series starts again with the same readings').toEqual(rows[0]);
    expect(spec.conclude!(rows.slice(0, 1), set, context)!.text, 'one row makes no line').not.toContain('r²');
  });
}

test('friction stops a cart, and never drives it backwards', () => {
  const weak = { M: 0.4, F: 0.05, f: 0.1, v0: 0 };
  const row = LINEAR_MOTION.spec.measure(weak, context);
  expect(row).toMatchObject({ x: null, v: null, a: null });
  expect(LINEAR_MOTION.spec.conclude!([row], weak, context)).toMatchObject({ value: null });
  const light = { M: 0.5, m: 0.005, f: 0.15 };
  const resting = NEWTON_SECOND.spec.measure(light, context);
  expect(resting.a).toBeNull();
  expect(resting.T, 'a resting bucket hangs on the string with its whole weight').toBe(resting.F);
});

test('a setting that was changed between the rows is never told as one of them all', () => {
  const cases: [Experiment, settings: Record<string, number>[], says: RegExp][] = [
    [HOOKE_LAW, [{ k: 25 }, { k: 26 }], /^24 组数据若硬作一条直线.*不同弹簧的数据/],
    [NEWTON_SECOND, [{ M: 0.5 }, { M: 0.48 }], /与天平测得的平均值 0\.49 kg 相差.*不同小车质量/],
    // without resistance every weight falls alike
    [
      MECH_ENERGY,
      [
        { m: 0.3, fd: 0 },
        { m: 1, fd: 0 },
      ],
      /m = 0\.30~1\.00 kg）：v²–h 图线是一条过原点的直线/,
    ],
    [MOMENTUM, [{ e: 1 }, { e: 0.5 }], /恢复系数 e = 0\.50~1\.00/],
    [SIMPLE_PENDULUM, [{ n: 30 }, { n: 44 }, { n: 40 }], /n = 30~44 次全振动，球半径 r = 10 mm/],
  ];
  for (const [{ id, spec }, settings, says] of cases) {
    // whole series, wherever the last one has ended
    const rows = Array.from({ length: 24 }, (_, i) => spec.measure(settings[i % settings.length], context));
    expect(spec.conclude!(rows, {}, context)!.text, id).toMatch(says);
  }
});

test('points of two trajectories that make no rising line are told apart', () => {
  const { measure, conclude } = PROJECTILE.spec;
  const point = (k: number, H: number): DataRow => {
    const row = measure({ H }, context);
    return row.k === k ? row : point(k, H);
  };
  expect(conclude!([point(1, 0.4), point(2, 0.05)], {}, context)!.text).toContain('不同的轨迹');
});

test('a series near the top of its range ends there', () => {
  const lengths = Array.from({ length: 6 }, () => SIMPLE_PENDULUM.spec.measure({ L: 1.1 }, context).l);
  expect(Math.min(...lengths.map(Number))).toBe(0.8);
  expect(Math.max(...lengths.map(Number))).toBe(1.2);
});

test('reading errors scatter as stated', () => {
  const errors = Array.from({ length: 4000 }, (_, i) => noise('any', i % 50, Math.floor(i / 50), 2));
  const mean = errors.reduce((sum, error) => sum + error, 0) / errors.length;
  const spread = Math.sqrt(errors.reduce((sum, error) => sum + (error - mean) ** 2, 0) / errors.length);
  expect(Math.abs(mean)).toBeLessThan(0.15);
  expect(Math.abs(spread - 2)).toBeLessThan(0.15);
  expect(Math.max(...errors.map(Math.abs))).toBeLessThanOrEqual(6);
});
