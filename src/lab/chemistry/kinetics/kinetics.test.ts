/** The figures were worked out apart from the models. */
import { expect, test } from '@playwright/test';
import {
  concludedFrom,
  conclusionOf,
  context,
  everyChoice,
  observe,
  textOf,
} from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import { fitLinear, fitOrigin } from '../../fits';
import type { ObservationRow } from '../contract';
import type { Conditions, Reaction } from '../lesson';
import { activationEnergy } from './thiosulfate';

const ALL = REACTIONS.filter(({ group }) => group === '反应速率与化学平衡');
const [rateConcentration, rateTemperature, rateCatalyst] = ALL;
const [ironThiocyanate, nitrogenDioxide, aceticAcid] = ALL.slice(3);

const MEASURED: readonly [Reaction, Conditions, measures: Record<string, number | null>][] = [
  [rateConcentration, {}, { V: 10, cMix: 0.1, cAcid: 0.1, t: 45.5, rate: 21.978 }],
  [rateConcentration, { c1: 0.5 }, { cMix: 0.25, t: 18.2 }],
  [rateConcentration, { c1: 0.05, c2: 0.05, water: 10, temp: 10 }, { V: 20, cMix: 0.0125, t: 8838.6 }],
  [rateConcentration, { c1: 0.5, c2: 1, temp: 60 }, { t: 0.5, rate: 2000 }],
  [rateTemperature, {}, { invT: 3.354, t: 45.5, lnRate: 3.09, ratio: 1 }],
  [rateTemperature, { temp: 35 }, { t: 23, ratio: 1.978 }],
  [rateCatalyst, {}, { vO2: 3.2475, t20: 6.2, o2Total: 32.94, rateRel: 81.19, kRel: 0.8119 }],
  [rateCatalyst, { cat: 'fecl3' }, { vO2: 1.3657, t20: 14.6 }],
  [rateCatalyst, { cat: 'cuso4' }, { vO2: 0.9764, t20: 20.5 }],
  [rateCatalyst, { cat: 'none' }, { vO2: 0.016, t20: null, rateRel: 0.4 }],
  [rateCatalyst, { catAmt: 0 }, { vO2: 0.016, t20: 1250 }],
  // 2 mL of a 2 % solution hold less than 20 mL of oxygen
  [rateCatalyst, { cH2O2: 2 }, { o2Total: 13.18, t20: null }],
  [
    ironThiocyanate,
    {},
    { Vadd: 0.2, cCom: 1.143, abs: 0.708, absRef: 0.564, cFeFree: 3.317, cSCN: 7.01, shift: 1 },
  ],
  [ironThiocyanate, { op: 'kscn', drops: 8 }, { abs: 0.918, shift: 1 }],
  [ironThiocyanate, { op: 'naoh' }, { abs: 0.461, shift: -1 }],
  [ironThiocyanate, { op: 'naoh', drops: 8, cFe: 0.001 }, { abs: 0, cFeFree: 0, shift: -1 }],
  [ironThiocyanate, { op: 'water' }, { abs: 0.288, shift: -1 }],
  [ironThiocyanate, { op: 'heat', temp: 60 }, { abs: 0.468, absRef: 0.564, shift: -1, kc: 0.809 }],
  // a liquid can't be compressed
  [ironThiocyanate, { op: 'pressure' }, { abs: 0.564, absRef: 0.564, shift: 0 }],
  [
    nitrogenDioxide,
    {},
    { V: 24, invV: 41.667, cNO2: 20.72, cN2O4: 72.97, pTotal: 232.25, alpha: 87.57, abs: 1.643 },
  ],
  [nitrogenDioxide, { op: 'none' }, { abs: 1, cNO2: 12.61, pTotal: 98.26, alpha: 81.09, kc: 170 }],
  [nitrogenDioxide, { op: 'expand' }, { V: 108, abs: 0.719 }],
  [nitrogenDioxide, { op: 'cool' }, { temp: 5, abs: 0.463, kc: 893.4 }],
  [nitrogenDioxide, { op: 'heat' }, { temp: 50, abs: 2.104, kc: 28.52 }],
  [aceticAcid, {}, { lgN: 1, pH: 3.388, cH: 0.41, alpha: 4.097, nAc: 0.41, Ka: 1.75, shift: 1 }],
  [aceticAcid, { n: 1 }, { pH: 2.881, alpha: 1.314, shift: 0 }],
  [aceticAcid, { op: 'naac' }, { pH: 3.562, alpha: 0.274, shift: -1 }],
  [aceticAcid, { op: 'naoh' }, { pH: 3.912, nAc: 12.62, cAcid: 0.0875, shift: 1 }],
  // neutralised exactly, it is a solution of sodium acetate: c(OH−) = √(0.05·Kw/Ka)
  [aceticAcid, { op: 'naoh', c0: 0.05, m: 2 }, { pH: 8.728, alpha: 99.99 }],
  // 0.05 mol/L of base, a fifth of it used up
  [aceticAcid, { op: 'naoh', c0: 0.01, m: 2 }, { pH: 12.602, alpha: 100 }],
  [aceticAcid, { op: 'hcl' }, { pH: 1.859, alpha: 0.126, shift: -1 }],
  [aceticAcid, { op: 'heat', temp: 60 }, { Ka: 1.905, alpha: 1.371, shift: 1 }],
  // a few degrees hardly move it
  [aceticAcid, { op: 'heat', temp: 40 }, { alpha: 1.34, shift: 0 }],
  [aceticAcid, { op: 'heat', temp: 41 }, { shift: 1 }],
];

for (const [reaction, changed, expected] of MEASURED) {
  test(`${reaction.id} ${JSON.stringify(changed)}`, () => {
    const { measures } = observe(reaction, changed);
    for (const [key, value] of Object.entries(expected)) {
      const found = measures![key];
      if (value === null) expect(found, key).toBeNull();
      else
        expect(Math.abs(Number(found) - value), `${key} = ${found}`).toBeLessThan(
          1e-3 * (Math.abs(value) + 0.6),
        );
    }
  });
}

/** Reads as scattered as by eye, the same on every run. */
function unsteady() {
  let i = 0;
  const scatter = [0.6, -1.1, 0.3, 1.2, -0.7, -0.2, 0.9, -0.5];
  return { ...context(0), noise: (sigma?: number | null) => (sigma ?? 1) * scatter[i++ % scatter.length]! };
}

const sweep = (reaction: Reaction, key: string, values: readonly number[], others: Conditions = {}) => {
  const ctx = unsteady();
  return values.map(value => ({ measures: observe(reaction, { ...others, [key]: value }, ctx).measures! }));
};
const points = (rows: ReturnType<typeof sweep>, x: string, y: string) =>
  rows.map(({ measures }) => ({ x: Number(measures[x]), y: Number(measures[y]) }));

test('measured points give back the constants of the laws', () => {
  const rates = points(sweep(rateConcentration, 'c1', [0.1, 0.2, 0.3, 0.4, 0.5]), 'cMix', 'rate');
  expect(fitOrigin(rates)!.b / 220).toBeCloseTo(1, 1);
  expect(fitLinear(rates)!.r2).toBeGreaterThan(0.99);

  const warmed = sweep(rateTemperature, 'temp', [15, 25, 35, 45, 55]) as unknown as ObservationRow[];
  expect(Math.abs(activationEnergy(warmed)! / 1000 - 52)).toBeLessThan(2.5);
  expect(activationEnergy(warmed.slice(0, 1))).toBeNull();

  const acids = points(sweep(aceticAcid, 'n', [1, 10, 100]), 'lgN', 'pH');
  expect(fitLinear(acids)!.b).toBeCloseTo(0.513, 2);
});

test('a conclusion finds a law where its quantity was changed, and that one alone', () => {
  const swept: readonly [Reaction, one: Conditions, other: Conditions, besides: Conditions][] = [
    [rateConcentration, { c1: 0.2 }, { c1: 0.4 }, { temp: 40 }],
    [rateTemperature, { temp: 25 }, { temp: 45 }, { c2: 0.5 }],
    [rateCatalyst, { cH2O2: 5 }, { cH2O2: 10 }, { cat: 'fecl3' }],
  ];
  for (const [reaction, one, other, besides] of swept) {
    expect(concludedFrom(reaction, one, one)).toContain('多测几次');
    expect(concludedFrom(reaction, one, other)).not.toMatch(/多测几次|表中有/);
    expect(concludedFrom(reaction, one, { ...other, ...besides })).toContain('表中有');
  }
});

test('what is seen follows from what is calculated', () => {
  expect(textOf(ironThiocyanate, {})).toContain('红色明显变深');
  expect(textOf(ironThiocyanate, { drops: 0 })).toContain('没有滴加试剂');
  expect(textOf(ironThiocyanate, { op: 'heat', temp: 10 })).toContain('降温平衡正向移动');
  expect(textOf(ironThiocyanate, { op: 'heat', temp: 23 })).toMatch(/基本不变\n.*相差不大\n.*看不出/);
  expect(textOf(ironThiocyanate, { op: 'pressure' })).toMatch(/颜色深浅：基本不变\n.*基本不变/);
  expect(textOf(nitrogenDioxide, { op: 'cool', temp: 0 })).toContain('温度不变，红棕色不变');
  expect(textOf(rateCatalyst, { cat: 'none' })).toContain('按此速率约需 21 min');
  expect(textOf(rateCatalyst, { catAmt: 0 })).not.toContain('大量气泡');
  expect(textOf(rateCatalyst, { cH2O2: 1 })).toContain('最多放出 6.6 mL');
  expect(textOf(aceticAcid, { n: 1 })).not.toContain('电离度增大');
  expect(textOf(aceticAcid, { n: 1, temp: 60 })).toContain('与 25 ℃ 时相比');
  expect(textOf(aceticAcid, { op: 'naoh', m: 0.1, c0: 1 })).toContain('pH = 2.5');
});

const CONCLUDED: readonly [Reaction, Conditions, said: string, unsaid: string][] = [
  [rateCatalyst, { cat: 'none', cH2O2: 20 }, '不加催化剂时只有少量气泡', '几乎看不到气泡'],
  [ironThiocyanate, { drops: 0 }, '没有滴加试剂', '红色变深'],
  [ironThiocyanate, { op: 'heat', temp: 10 }, '降温使平衡', '升温使平衡'],
  [nitrogenDioxide, { op: 'cool', temp: 0 }, '温度没有改变', '红棕色变浅'],
  [aceticAcid, { n: 1 }, '没有加水', '加水稀释时'],
  [aceticAcid, { op: 'heat', temp: 10 }, 'Ka 略减小', 'Ka 略增大'],
];

test('a conclusion speaks of what was seen', () => {
  for (const [reaction, changed, said, unsaid] of CONCLUDED) {
    const text = conclusionOf(reaction, changed);
    expect(text).toContain(said);
    expect(text).not.toContain(unsaid);
  }
});

test('under all conditions numbers are finite, and words agree with the shift', () => {
  const faults: string[] = [];
  for (const reaction of ALL) {
    for (const p of everyChoice(reaction)) {
      const { phenomena, measures = {} } = reaction.react(p, context(0));
      const told = [...phenomena].slice(1, 4).join();
      const fault =
        Object.entries(measures).find(([key, value]) => !Number.isFinite(value) && key !== 't20')?.[0] ||
        ('shift' in measures &&
          ((told.includes('平衡正向移动') && measures.shift !== 1) ||
            (told.includes('平衡逆向移动') && measures.shift !== -1)) &&
          told);
      if (fault) faults.push(`${reaction.id} ${JSON.stringify(p)}: ${fault}`);
    }
  }
  expect(faults).toEqual([]);
});
