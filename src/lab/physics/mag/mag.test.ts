/** The magnetism experiments against values worked out by hand. */
import { expect, test } from '@playwright/test';
import type { BenchLiveState } from '../../contract';
import { defaultParams } from '../../params';
import { createContext } from '../../random';
import { AMPERE_FORCE } from './ampere-force/lesson';
import { LENZ_LAW } from './lenz-law/lesson';
import { magnetNow } from './lenz-law/magnet';
import { TRANSFORMER } from './transformer/lesson';

const exact = { ...createContext(1), rnd: () => 0.5 };
const standard = ({ spec }: typeof LENZ_LAW) => defaultParams(spec.params);

const MEASURED: readonly [typeof LENZ_LAW, object, Record<string, unknown>][] = [
  // 200 turns · 2·10⁻⁵ Wb/m · 1 m/s = 4 mV, over 50 Ω
  [LENZ_LAW, {}, { trial: 1, fluxRate: -4, I: 0.08, needle: 0.2, sense: '向右偏' }],
  [LENZ_LAW, { act: 1 }, { fluxRate: 4, I: -0.08, sense: '向左偏' }],
  [LENZ_LAW, { dir: 1 }, { I: -0.08 }],
  [LENZ_LAW, { N: 50, v: 0.2, R: 200 }, { needle: 0, sense: '不偏' }],
  [LENZ_LAW, { N: 400, v: 2, R: 20 }, { I: 0.8, needle: 1.6 }],
  // 0.35 · 2 · 0.08 N = 56 mN, 5.71 g
  [AMPERE_FORCE, {}, { B: 0.35, F: 56, dm: 5.71, IL: 0.16, Fx: '↑ 竖直向上' }],
  [AMPERE_FORCE, { dir: 1, theta: 30 }, { F: 28, dm: 2.86, Fx: '↓ 竖直向下' }],
  [AMPERE_FORCE, { theta: 0 }, { F: 0, dm: 0, Fx: 0, note: 'B ∥ I，F = 0' }],
  [AMPERE_FORCE, { B: 0.05, I: 0.5, L: 0.02 }, { F: 0, note: '力小于天平分辨力' }],
  // 8 V · 0.5 · 0.97 − 0.0625 A · (0.35 Ω + 0.7 Ω · 2)
  [TRANSFORMER, {}, { U2: 3.77, k: 0.5, leak: 3, cu: 2.73, dev: 5.75, I2: 0.0625 }],
  [TRANSFORMER, { j: 0, core: 0.45 }, { U2: 1.8, cu: 0 }],
];

for (const [experiment, changed, expected] of MEASURED) {
  test(`${experiment.id} ${JSON.stringify(changed)}`, () => {
    expect(experiment.spec.measure({ ...standard(experiment), ...changed }, exact)).toMatchObject(expected);
  });
}

const series = (experiment: typeof LENZ_LAW, key: string, values: readonly number[], others = {}) => {
  const context = createContext(20260101);
  const p = { ...standard(experiment), ...others };
  const rows = values.map(value => experiment.spec.measure({ ...p, [key]: value }, context));
  return experiment.spec.conclude!(rows, p, context)!;
};

test('series of measurements give back the constants', () => {
  expect(Number(series(LENZ_LAW, 'v', [0.5, 1, 1.5, 2]).value) * 50).toBeCloseTo(1, 1);
  expect(Number(series(AMPERE_FORCE, 'I', [0.5, 1, 2, 3]).value)).toBeCloseTo(0.35, 2);
  expect(Number(series(TRANSFORMER, 'n2', [50, 100, 200, 400], { j: 0 }).value) / 8).toBeCloseTo(0.97, 1);
});

test('the magnet goes in and out, stays at rest where the hand leaves it, and comes back for the next measurement', () => {
  const p = standard(LENZ_LAW);
  const { step, onPointer } = LENZ_LAW.spec;
  const state = { rows: [], running: true, t: 0, phase: 0, hover: null } as BenchLiveState &
    Record<string, unknown>;
  const run = (seconds: number) => {
    for (let i = 0; i < 20 * seconds; i++) step!(p, state, 0.05);
  };
  run(7);
  expect(state).toMatchObject({ dir: 1, live: { I: 0.08, chg: 1 } });
  expect(state.magnetPhase).toBeCloseTo(-0.35 + 0.18 * 7, 9);
  run(1);
  expect(state).toMatchObject({ dir: -1, live: { I: -0.08, chg: -1 } });

  state.running = false;
  const before = Number(state.magnetPhase);
  onPointer!({ type: 'move', x: 0, y: 0 }, p, state);
  expect(state.magnetPhase, 'nothing is pressed').toBe(before);
  onPointer!({ type: 'down', x: 0, y: 300 }, p, state);
  onPointer!({ type: 'move', x: 0, y: 300 - 0.11 * 560 }, p, state);
  expect(state.magnetPhase).toBeCloseTo(before - 0.5, 9);
  expect(state.live).toEqual({ I: -0.08, chg: -1 });

  const setup = { dir: 0, act: 0, N: 200, v: 1, R: 50 };
  const shown = (what: string) => magnetNow(setup, { ...state, shownFor: 'this' }, what);
  expect(shown('this').mA).toBe(-0.08);
  state.movedAt = Date.now() - 1000;
  expect(shown('this').mA, 'held still').toBe(0);
  onPointer!({ type: 'up', x: 0, y: 0 }, p, state);
  expect(state.live, 'at rest').toMatchObject({ I: 0 });
  expect(shown('this')).toEqual({ phase: state.magnetPhase, way: -1, mA: 0 });
  expect(shown('another')).toEqual({ phase: -0.35, way: 1, mA: undefined });

  onPointer!({ type: 'down', x: 0, y: 0 }, p, state);
  for (const [y, mA] of [
    [560, 0.08],
    [600, 0],
  ]) {
    onPointer!({ type: 'move', x: 0, y }, p, state);
    expect(shown('this').mA, 'moved to the deepest place, then pushed on there').toBe(mA);
  }
});

test('a load that takes up the whole voltage is named; it isn’t called a slight loss', () => {
  const { measure, conclude } = TRANSFORMER.spec;
  const heavy = { ...standard(TRANSFORMER), U1: 2, n1: 400, n2: 50, j: 100 };
  const { text } = conclude!([measure(heavy, exact)], heavy, exact)!;
  expect(text).toContain('有 1 组 U₂ = 0：负载太重');
  expect(text).not.toContain('铜损');
  expect(series(TRANSFORMER, 'n2', [100, 200]).text).toContain('总略小于匝数比');
  expect(series(TRANSFORMER, 'n2', [100, 200], { core: 0.45 }).text).toContain('总小于匝数比');
});

test('a single row gives no constant, and rows of other conditions are pointed out', () => {
  for (const [experiment, key, others] of [
    [LENZ_LAW, 'v', { R: 100 }],
    [AMPERE_FORCE, 'I', { B: 0.2 }],
    [TRANSFORMER, 'n2', { U1: 4 }],
  ] as const) {
    const { spec } = experiment;
    const rows = [100, 200].map(value =>
      spec.measure({ ...standard(experiment), [key]: value / (key === 'n2' ? 1 : 100) }, exact),
    );
    const concluded = (taken: typeof rows) => spec.conclude!(taken, standard(experiment), exact)!;
    expect(concluded(rows.slice(1)).value, experiment.id).toBeNull();
    expect(concluded(rows).text).toMatch(/成正比.*r² = (0\.99|1\.00)/);
    expect(concluded(rows).text).not.toContain('注意');
    const other = spec.measure({ ...standard(experiment), ...others }, exact);
    const { text } = concluded([...rows, other]);
    expect(text).toContain('注意：表中有不同');
    expect(text, 'none of the settings held for all').not.toMatch(/，R = |与标称值|与所加/);
  }
});
