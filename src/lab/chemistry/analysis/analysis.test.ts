/** The figures were worked out apart from the models. */
import { expect, test } from '@playwright/test';
import { concludedFrom, conclusionOf, context, observe, textOf } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { ObservationRow } from '../contract';
import type { Conditions, Reaction } from '../lesson';
import { acidBaseTitration } from './acid-base-titration/lesson';
import { iodine } from './iodine/lesson';

const ALL = REACTIONS.filter(({ group }) => group === '物质检验·分离·定量');
const reaction = (id: string): Reaction => ALL.find(one => one.id === id)!;

/** `index`: observations before this one */
const MEASURED: readonly [id: string, Conditions, index: number, measures: Record<string, unknown>][] = [
  ['flame-test', {}, 0, { bright: 44.8, dur: 9, color: '黄色', naInterf: 0.4 }],
  ['flame-test', { metal: 'k', glass: 'none' }, 0, { color: '黄中略带紫，紫色不能确认' }],
  ['flame-test', { metal: 'k', wash: 'none' }, 0, { color: '紫色（透过蓝色钴玻璃观察）', naInterf: 175 }],
  ['iron-ion-test', {}, 0, { color: 0, cFlask: '0', blue: 78, brown: 0 }],
  ['iron-ion-test', { sample: 'fe3' }, 0, { color: 46.5, cFlask: '2.00×10⁻⁴', blue: 0, brown: 11.2 }],
  // 0.2 mmol of BaSO4, as much as nitric acid makes of sulfite
  ['anion-test', {}, 0, { mass: 46.678, falseMass: 0, pH: 0.85 }],
  ['anion-test', { acid: 'hno3' }, 0, { mass: 46.678, falseMass: 46.678 }],
  ['anion-test', { acid: 'none' }, 0, { falseMass: 11.203, pH: 7 }],
  ['anion-test', { anion: 'cl', acid: 'hno3' }, 0, { mass: 28.664, falseMass: 0 }],
  ['iodine-starch', {}, 0, { E: 98.8, cOrg: 0.0099, cW: 0.00012 }],
  ['iodine-starch', { c0: 0.001, ratio: 3 }, 0, { cW: 0.0000039 }],
  // half of the acid is left in 20 + 10 mL: 1/30 mol/L
  ['acid-base-titration', {}, 19, { vb: 10, pH: 1.48, indV: 20.001, relErr: 0.0071 }],
  ['acid-base-titration', {}, 39, { vb: 20, pH: 7 }],
  ['acid-base-titration', { indicator: 'methyl' }, 0, { indV: 19.685, relErr: -1.5761 }],
  ['acid-base-titration', { indicator: 'litmus' }, 0, { indV: 19.996, relErr: -0.02 }],
  ['kmno4-titration', {}, 39, { vb: 20, nMn: 0.4, nFe: 2, cFe: 0.1001, rate: 28, relErr: 0.1 }],
  ['kmno4-titration', {}, 49, { vb: 25, nMn: 0.4 }],
  ['kmno4-titration', { acid: 'hcl' }, 0, { cFe: 0.1001, relErr: 2.5 }],
  // it uses up iron(II), so the result is too small
  ['kmno4-titration', { acid: 'hno3' }, 0, { relErr: -0.8 }],
  ['gas-collection', {}, 0, { purity: 91.3, vol: 63, match: 97 }],
  ['gas-collection', { method: 'water' }, 0, { match: 92.4 }],
  ['gas-collection', { gas: 'nh3', method: 'water' }, 0, { match: 46.9, vol: 12.6 }],
  // an option that doesn't exist counts as the standard one
  ['gas-collection', { gas: 'ar', method: 'side', tail: 'none' }, 0, { purity: 91.3, match: 97 }],
  ['anion-test', { anion: 'br', acid: 'h2so4' }, 0, { mass: 46.678, falseMass: 0 }],
  // Ka1 of H2SO3 1.4×10⁻²
  ['so2-properties', {}, 0, { fade: 52.8, absorb: 766.7, pH: 1.51, litmus: 48 }],
];

for (const [id, changed, index, measures] of MEASURED) {
  test(`${id} ${JSON.stringify(changed)} ${index}`, () => {
    expect(observe(reaction(id), changed, context(index)).measures).toMatchObject(measures);
  });
}

const SAID: readonly [id: string, Conditions, said: string, unsaid?: string][] = [
  // the glass would take away sodium's yellow
  ['flame-test', {}, '直接观察'],
  ['flame-test', { wash: 'none' }, '分不清黄光来自试样还是残留的钠盐', '可判定试样含钠'],
  ['flame-test', { metal: 'k', glass: 'none' }, '不能判定含钾', '可判定试样含钾'],
  ['iron-ion-test', {}, '溶液不变红（', '立即变成血红色'],
  ['iron-ion-test', { test: 'naoh' }, 'FeSO4 + 2NaOH', 'FeCl3 + 3NaOH'],
  ['iron-ion-test', { sample: 'fe3', test: 'ferri' }, '没有出现蓝色沉淀', '立即出现蓝色沉淀'],
  ['iron-ion-test', { sample: 'fe3', test: 'chlorine' }, '本来就变红 —— 证明原溶液含有 Fe³⁺', '顺序反了'],
  ['flame-test', { metal: 'k', conc: 0.1, wick: 12 }, '隐约可见紫色', '清晰可辨'],
  ['anion-test', { acid: 'none' }, '直接向试样中滴加 BaCl₂'],
  ['anion-test', { anion: 'cl', acid: 'hcl' }, '稀盐酸自己带来 Cl⁻', '→ 含有'],
  ['anion-test', { anion: 'co3', acid: 'none' }, 'CaSO₃', '钡盐'],
  ['iodine-starch', { c0: 0.05, ratio: 0.2 }, '水层颜色明显变浅', '几乎无色'],
  // 0.02 × 15 / 0.2 isn't quite 1.5 in floating point
  ['acid-base-titration', { ca: 0.02, va: 15, cb: 0.2, step: 1.5 }, '已到化学计量点附近', '尚未被完全中和'],
  ['kmno4-titration', { acid: 'none' }, '棕色沉淀', '几乎无色的 Mn²⁺\n'],
  ['kmno4-titration', { acid: 'none' }, '这次没有滴定终点', '终点以"浅紫红色半分钟不褪"为准'],
  ['kmno4-titration', { acid: 'hcl' }, '稀盐酸酸化', '稀硫酸酸化'],
  ['gas-collection', { gas: 'nh3', method: 'down' }, '尾气不能用', '尾气已处理'],
  ['gas-collection', { gas: 'cl2', tail: 'vent' }, '必须先处理尾气', '尾气已处理'],
  ['gas-collection', { tail: 'vent' }, '本次收集与检验成功'],
  ['gas-collection', { tail: 'burn' }, '二氧化碳 CO₂点不着', '尾气用点燃'],
  // 89 % of the colour is gone
  ['so2-properties', { conc: 0.3 }, '明显变浅', '完全褪为无色'],
  ['so2-properties', { reagent: 'litmus' }, '湿度不足时试纸变色慢'],
];

for (const [id, changed, said, unsaid] of SAID) {
  test(`${id} ${JSON.stringify(changed)} says ${said}`, () => {
    const text = textOf(reaction(id), changed) + conclusionOf(reaction(id), changed);
    expect(text).toContain(said);
    if (unsaid) expect(text).not.toContain(unsaid);
  });
}

test('portions of different titrations make no curve', () => {
  for (const [id, changed, warning] of [
    ['acid-base-titration', { ca: 0.2 }, '各点不在同一条 pH–V(NaOH) 曲线上。请清空数据'],
    // until the end, the points of any sample lie on one line
    ['kmno4-titration', { vs: 25 }, '它们不属于同一次滴定。请清空数据'],
  ] as const) {
    expect(concludedFrom(reaction(id), {}, { step: 2 })).not.toContain('请清空数据');
    expect(concludedFrom(reaction(id), {}, changed)).toContain(warning);
  }
});

test('the picture gives no result of a titration whose solutions were changed', () => {
  const shown = (ca: number) => {
    const look = { p: { ca }, rows: [], all: [{ ca: 0.1 }], t: 0, equation: '', ionic: '' };
    return JSON.stringify(acidBaseTitration.picture(look));
  };
  expect(shown(0.1)).toContain('"0.1000 mol/L"');
  expect(shown(0.2)).not.toContain('"0.2000 mol/L"');
});

test('reading and record give one concentration for the same water layer', () => {
  const rows = [observe(reaction('iodine-starch'))] as ObservationRow[];
  const sheet = iodine.picture({ p: {}, rows, all: [{}], t: 0, equation: '', ionic: '' });
  expect(JSON.stringify(sheet).match(/[\d.]+×10⁻⁴/g)).toEqual(['1.16×10⁻⁴', '1.16×10⁻⁴']);
});

const AT_THE_END: readonly [id: string, Conditions, index: number, said: string, unsaid: string][] = [
  ['acid-base-titration', {}, 40, '到达滴定终点', '酚酞仍为无色'],
  ['acid-base-titration', {}, 41, '半分钟内不褪色', '到达滴定终点'],
  // 2 mL before the end
  ['acid-base-titration', { step: 2 }, 8, '尚未被完全中和', '再加半滴'],
  // the portion leads from red over the whole range
  ['acid-base-titration', { indicator: 'methyl' }, 39, '已变黄（pH > 4.4） —— 到达滴定终点', '碱已过量'],
  ['kmno4-titration', { temp: 55 }, 38, '褪去明显变慢', '仍很快褪去'],
  ['kmno4-titration', {}, 41, '终点时过量', '迅速褪去'],
  ['kmno4-titration', { acid: 'none' }, 41, '不能把它当作滴定终点', '到达滴定终点'],
];

for (const [id, changed, index, said, unsaid] of AT_THE_END) {
  test(`${id} ${JSON.stringify(changed)} ${index} says ${said}`, () => {
    const text = [...observe(reaction(id), changed, context(index)).phenomena].join('\n');
    expect(text).toContain(said);
    expect(text).not.toContain(unsaid);
  });
}
