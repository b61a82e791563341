/** The figures were worked out apart from the models. */
import { expect, test } from '@playwright/test';
import { context, observe, textOf } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { Conditions, Reaction } from '../lesson';

const ALL = REACTIONS.filter(({ group }) => group === '物质检验·分离·定量');
const reaction = (id: string): Reaction => ALL.find(one => one.id === id)!;

/** `vb`: mL that the burette has let out before */
const MEASURED: readonly [id: string, Conditions, vb: number, measures: Record<string, unknown>][] = [
  ['flame-test', {}, 0, { bright: 44.8, dur: 9, color: '黄色', naInterf: 0.4 }],
  ['flame-test', { metal: 'k', wash: 'none' }, 0, { color: '黄色（钾的紫色被钠的黄光掩盖）', naInterf: 175 }],
  ['flame-test', { metal: 'k' }, 0, { color: '黄中略带紫，不能确认' }],
  ['flame-test', { metal: 'k', glass: 'cobalt' }, 0, { color: '紫色' }],
  ['iron-ion-test', { sample: 'fe3' }, 0, { color: 46.5, cFlask: '2.00×10⁻⁴', blue: 0, brown: 11.2 }],
  ['iron-ion-test', { oxidation: 0.5 }, 0, { blue: 39, brown: 34.5 }],
  // 0.2 mmol of BaSO4; nitric acid would bring down 12 % more from SO3(2−)
  ['anion-test', {}, 0, { mass: 46.68, falseMass: 0, pH: 0.85 }],
  ['anion-test', { acid: 'hno3' }, 0, { mass: 46.68, falseMass: 5.6 }],
  ['anion-test', { anion: 'cl', acid: 'hno3' }, 0, { mass: 28.66, falseMass: 0 }],
  ['iodine-starch', {}, 0, { E: 98.8, cW: 0.000116 }],
  // half of the acid is left in 20 + 10 mL: 1/30 mol/L
  ['acid-base-titration', {}, 9.5, { vb: 10, pH: 1.48, indV: 20 }],
  ['acid-base-titration', {}, 19.5, { vb: 20, pH: 7 }],
  ['acid-base-titration', { indicator: 'methyl' }, 0, { indV: 19.96, relErr: -0.2 }],
  ['acid-base-titration', { indicator: 'litmus' }, 0, { indV: null, relErr: null }],
  ['kmno4-titration', {}, 19.5, { vb: 20, nMn: 0.4, nFe: 2, cFe: 0.1001, rate: 28, relErr: 0.1 }],
  ['kmno4-titration', {}, 24.5, { vb: 25, nMn: 0.4 }],
  // three electrons instead of five
  ['kmno4-titration', { acid: 'none' }, 9.5, { nMn: 0.2, nFe: 0.6 }],
  ['gas-collection', {}, 0, { purity: 91.3, vol: 63, match: 97 }],
  ['gas-collection', { method: 'water' }, 0, { match: 92.4 }],
  ['gas-collection', { gas: 'nh3', method: 'water' }, 0, { match: 46.9 }],
  // an option that doesn't exist counts as the standard one
  ['gas-collection', { gas: 'ar', method: 'side', tail: 'none' }, 0, { purity: 91.3, match: 97 }],
  ['anion-test', { anion: 'br', acid: 'h2so4' }, 0, { mass: 46.68, falseMass: 0 }],
  // Ka1 of H2SO3 1.4×10⁻²
  ['so2-properties', {}, 0, { fade: 52.8, absorb: 0.767, pH: 1.51, litmus: 48 }],
];

for (const [id, changed, vb, measures] of MEASURED) {
  test(`${id} ${JSON.stringify(changed)} ${vb}`, () => {
    expect(observe(reaction(id), changed, { ...context(0), before: { vb } }).measures).toMatchObject(
      measures,
    );
  });
}

const SAID: readonly [id: string, Conditions, said: string, unsaid?: string][] = [
  ['flame-test', { metal: 'k', glass: 'cobalt', wash: 'none' }, '黄光已被钴玻璃滤去', '干扰'],
  ['iron-ion-test', { test: 'kscn' }, '溶液不变红', 'KSCN ⇌'],
  ['iron-ion-test', { test: 'ferri', oxidation: 1 }, '全部 Fe²⁺', '一部分'],
  ['iron-ion-test', { test: 'chlorine' }, '试样含有 Fe²⁺，不含 Fe³⁺'],
  ['iron-ion-test', { sample: 'fe3', test: 'ferri' }, '没有蓝色沉淀', 'FeSO4 +'],
  ['iron-ion-test', { sample: 'fe3', test: 'chlorine' }, 'FeCl3 + 3KSCN', '+ 3Cl2'],
  ['anion-test', {}, '沉淀不溶解', '有气泡冒出'],
  ['anion-test', { anion: 'co3', acid: 'none' }, '没有气泡', 'CO2↑'],
  ['anion-test', { anion: 'cl', acid: 'hcl' }, '稀盐酸自己带来了 Cl⁻'],
  ['iodine-starch', { c0: 0.05, ratio: 0.2 }, '水层略带黄色'],
  ['acid-base-titration', {}, '酚酞不变色', '显无色'],
  // 0.02 × 15 / 0.2 isn't quite 1.5 in floating point
  ['acid-base-titration', { ca: 0.02, va: 15, cb: 0.2, step: 1.5 }, '恰好完全反应', '过量'],
  // methyl orange is orange before the titration is stopped
  [
    'acid-base-titration',
    { indicator: 'methyl', ca: 0.02, va: 10, cb: 0.2, step: 0.99 },
    '显橙色，颜色还在变化',
    '再加半滴就变',
  ],
  ['kmno4-titration', { acid: 'hcl' }, '8H+', 'H2SO4'],
  ['gas-collection', { gas: 'nh3', method: 'water', tail: 'water' }, '不能用排水法'],
  ['gas-collection', { gas: 'cl2', tail: 'vent' }, '应当用 NaOH 溶液吸收'],
  ['gas-collection', { gas: 'h2', method: 'down', tail: 'vent' }, '尾气直接排入空气', '应当'],
  ['gas-collection', { tail: 'water' }, 'CO₂ 没有毒', '不能用水吸收'],
  ['gas-collection', { time: 10 }, '空气还没有排净', '已收集满'],
  ['gas-collection', { gas: 'h2', tail: 'burn' }, '点燃会爆炸'],
  // 89 % of the colour is gone
  ['so2-properties', { conc: 0.3 }, '明显变浅', '褪为无色'],
  ['so2-properties', { reagent: 'litmus', humid: 0 }, '干燥的 SO₂ 不显酸性', '⇌'],
  ['so2-properties', { reagent: 'naoh' }, '= NaHSO3', 'Na2SO3'],
  ['so2-properties', { reagent: 'naoh', conc: 0.02 }, 'Na2SO3', '= NaHSO3'],
];

for (const [id, changed, said, unsaid] of SAID) {
  test(`${id} ${JSON.stringify(changed)} says ${said}`, () => {
    const text = textOf(reaction(id), changed);
    expect(text).toContain(said);
    if (unsaid) expect(text).not.toContain(unsaid);
  });
}
