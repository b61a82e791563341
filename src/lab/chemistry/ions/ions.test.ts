/** Every model against figures worked out apart from it, and the graphs' slopes against their constants. */
import { expect, test } from '@playwright/test';
import { context, observe as observed, standard } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { Params } from '../../params';
import type { ObservationRow } from '../contract';
import { reactionGraph } from '../graph';
import type { Reaction } from '../lesson';

const IONIC_REACTIONS = REACTIONS.filter(({ group }) => group === '离子反应与溶液平衡');
const reactionOf = (id: string): Reaction => IONIC_REACTIONS.find(one => one.id === id)!;
const observe = (id: string, changes: Params, index = 0) => observed(reactionOf(id), changes, context(index));

/** reaction, changed conditions, expected measures */
const FIGURES: [string, Params, Record<string, number | null>][] = [
  [
    'agcl-precip',
    {},
    {
      nAg: 0.01,
      nX: 2.5,
      nPre: 0.01,
      mPre: 1.434,
      mLeft: 1.434,
      complete: 100,
      cAgLeft: 0,
      turb: 2.86,
    },
  ],
  ['agcl-precip', { sample: 'carbonate' }, { nLimit: 0.005, nPre: 0.005, mPre: 1.379, mLeft: 0, cAgLeft: 0 }],
  ['agcl-precip', { sample: 'carbonate', hno3: 0 }, { mLeft: 1.379, turb: 2.81 }],
  [
    'agcl-precip',
    { cAgNO3: 0.2, dropsAg: 20, cSample: 0.01, vSample: 1 },
    { nAg: 0.2, nX: 0.01, complete: 5, cAgLeft: 0.095 },
  ],
  [
    'baso4-precip',
    {},
    { nBa: 0.2, nSO4: 2.5, nPre: 0.2, mPre: 46.67, complete: 100, settle: 111, turb: 22.7 },
  ],
  ['baso4-precip', { cBaCl2: 0.2, vBaCl2: 10, cNa2SO4: 0.01, vNa2SO4: 1 }, { complete: 0.5, cBaLeft: 0.18 }],
  ['cuoh2-precip', {}, { nCu: 0.2, nOH: 0.5, nPre: 0.2, complete: 100, cCuLeft: 0, dec: 0 }],
  ['cuoh2-precip', { dropsNaOH: 4 }, { nPre: 0.1, complete: 50, cCuLeft: 0.045 }],
  ['cuoh2-precip', { temp: 100, time: 60 }, { dec: 63.2, blackPct: 63.2 }],
  ['cuoh2-precip', { temp: 80, time: 300 }, { dec: 49.7 }],
  ['hydrolysis', { dilute: 10 }, { c: 0.01, cOH: 2.39e-6, alpha: 0.0239, pKw: 14, pHpre: null }],
  ['hydrolysis', { temp: 50 }, { cOH: 1.85e-5, alpha: 0.0185, pKw: 13.22 }],
  ['hydrolysis', { add: 'hcl' }, { cOH: 1.12e-6, alpha: 0.0511 }],
  ['hydrolysis', { add: 'naoh' }, { cOH: 5.11e-5, alpha: 0.00112 }],
  ['hydrolysis', { add: 'salt' }, { cOH: 7.75e-6, alpha: 0.00738 }],
  ['hydrolysis', { salt: 'nh4cl' }, { cH: 7.45e-6, alpha: 0.00745 }],
  ['hydrolysis', { salt: 'nh4cl', add: 'naoh' }, { cH: 1.09e-6, alpha: 0.0511 }],
  ['hydrolysis', { salt: 'fecl3' }, { pH: null, cH: null, cOH: null, alpha: null, pHpre: 1.48 }],
  [
    'precipitate-convert',
    {},
    {
      nAgCl: 0.01,
      nX: 0.02,
      nConv: 0.01,
      alpha: 100,
      cCl: 4.35e-3,
      cX: 4.35e-3,
      cAg: 1.955e-14,
      ratio: 2.12e6,
    },
  ],
  ['precipitate-convert', { dropsAnion: 1 }, { alpha: 50, cCl: 4.65e-3, cAg: 3.87e-8, cX: 2.2e-9 }],
  ['precipitate-convert', { anion: 'kbr' }, { alpha: 100, cAg: 1.24e-10, ratio: 333 }],
  // in units of Ag₂S
  ['precipitate-convert', { anion: 'na2s' }, { nConv: 0.005, alpha: 100, cX: 6.52e-3, cAg: 3.11e-24 }],
  ['precipitate-convert', { anion: 'na2s', dropsAnion: 1 }, { alpha: 100, cAg: 5.01e-17, cX: 2.51e-17 }],
  // free silver takes the iodide, and the chloride stays as it is
  ['precipitate-convert', { cNaCl: 0.01, cAgNO3: 0.2, dropsAg: 8 }, { alpha: 0, cAg: 0.0154 }],
  // as much iodide as chloride, though 0.03 × 0.1 and 0.02 × 0.15 differ in the last bit
  [
    'precipitate-convert',
    { cAgNO3: 0.02, dropsAg: 3, cAnion: 0.03, dropsAnion: 2 },
    { alpha: 100, cAg: 9.22e-9, cX: 9.22e-9 },
  ],
  ['complex-ion', {}, { nN: 0.05, nLig: 0.3, ratio: 6, nCom: 0.05, cCom: 7.143, nFree: 0 }],
  ['complex-ion', { cKSCN: 0.005 }, { nCom: 0.003333, cCom: 0.4762 }],
  ['complex-ion', { sys: 'cuamm', cNH3: 0.5, dropsL: 1 }, { nCom: 0, cCom: 0, nFree: 0.05 }],
  ['complex-ion', { sys: 'cuamm', cNH3: 0.5, dropsL: 10 }, { nCom: 0.0375, cCom: 6.818 }],
  ['complex-ion', { sys: 'cuamm', cNH3: 0.5, dropsL: 12 }, { nCom: 0.05, cCom: 8.929 }],
];

test('quantities', () => {
  for (const [id, changes, expected] of FIGURES) {
    const { measures } = observe(id, changes);
    const found = Object.fromEntries(Object.keys(expected).map(key => [key, measures![key]]));
    for (const [key, value] of Object.entries(expected)) {
      const at = `${id} ${JSON.stringify(changes)} ${key}`;
      if (value === null) expect(found[key], at).toBeNull();
      // three significant figures, or nothing at all
      else
        expect(Math.abs(Number(found[key]) - value), at).toBeLessThanOrEqual(Math.abs(value) * 0.003 || 1e-3);
    }
  }
});

/** reaction, fixed conditions, the condition that varies and its values, slope with its tolerance, intercept */
const LINES: [string, Params, string, number[], number, number, number?][] = [
  ['agcl-precip', {}, 'dropsAg', [2, 6, 12, 20], 143.35, 0.05],
  ['agcl-precip', { sample: 'carbonate' }, 'dropsAg', [2, 6, 12, 20], 275.81, 0.1],
  ['baso4-precip', {}, 'vBaCl2', [1, 3, 6, 9], 233.36, 0.05],
  ['cuoh2-precip', {}, 'dropsNaOH', [1, 2, 3, 4], 97.57, 0.5],
  ['cuoh2-precip', { temp: 200, time: 300 }, 'dropsNaOH', [1, 2, 3, 4], 79.65, 0.5],
  ['hydrolysis', {}, 'dilute', [1, 3, 10, 50], 0.5, 0.02],
  ['hydrolysis', { salt: 'nh4cl' }, 'dilute', [1, 3, 10, 50], -0.5, 0.02],
  ['precipitate-convert', {}, 'dropsAnion', [1, 3, 6, 20], -1, 0.01, -16.07],
  ['precipitate-convert', { anion: 'na2s' }, 'dropsAnion', [2, 4, 8, 20], -0.5, 0.01, -24.6],
  ['complex-ion', {}, 'cM', [0.002, 0.006, 0.01, 0.02], 0.05, 0.0003],
];

test('the graphs show the constants', () => {
  for (const [id, fixed, key, values, slope, tolerance, intercept] of LINES) {
    const rows = values.map((value, i) => observe(id, { ...fixed, [key]: value }, i).measures!);
    const { fit, points } = reactionGraph(reactionOf(id) as never, rows);
    expect(points, id).toHaveLength(values.length);
    expect(Math.abs(fit!.b - slope), `${id} by ${key}: ${fit!.b}`).toBeLessThanOrEqual(tolerance);
    if (intercept !== undefined) expect(fit!.a, id).toBeCloseTo(intercept, 1);
    expect(fit!.r2, id).toBeGreaterThan(0.995);
  }
});

/** reaction, changed conditions, what must be said */
const SAID: [string, Params, RegExp][] = [
  ['agcl-precip', { cSample: 0.01, vSample: 1 }, /恰好按 1:1 完全反应/],
  ['agcl-precip', { cAgNO3: 0 }, /没有出现沉淀/],
  ['baso4-precip', { cBaCl2: 0 }, /没有出现沉淀/],
  ['agcl-precip', { sample: 'carbonate' }, /再加 2 滴稀硝酸并振荡：沉淀\*\*溶解\*\*.*Ag⁺ 基本沉淀完全/],
  ['feoh3-precip', { dropsNaOH: 3 }, /只有 25% 的 Fe 被沉淀，剩下的 Fe³⁺/],
  ['feoh3-precip', { cNaOH: 4, dropsNaOH: 40 }, /过量约 13.3 倍/],
  ['carbonate-acid', { drops: 10 }, /滴到第 10 滴左右才会开始冒气泡/],
  ['carbonate-acid', { drops: 11 }, /从第 10 滴开始.*气体量约 1.2[23] mL/],
  ['carbonate-acid', { order: 'carb2acid' }, /剧烈冒气泡.*1.47 mL/],
  ['ammonium-alkali', { dropsNaOH: 5 }, /只有约 25% 的 NH₄⁺/],
  ['ammonium-alkali', { temp: 50 }, /看不到明显气体/],
  ['ammonium-alkali', { paper: 'blue' }, /蓝色石蕊试纸：试纸\*\*不变红/],
  ['hydrolysis', { c0: 0.001, dilute: 1000 }, /接近中性.*几乎不变色/],
  ['hydrolysis', { add: 'hcl' }, /酚酞溶液\*\*几乎不变色.*水解被促进.*碱性变弱/],
  // the pH falls to 8.1, yet c(OH⁻) rises
  ['hydrolysis', { temp: 80 }, /酚酞溶液\*\*变红.*碱性增强/],
  ['hydrolysis', { salt: 'nh4cl', add: 'hcl' }, /水解被抑制.*酸性增强/],
  ['hydrolysis', { add: 'salt' }, /向右移动.*水解程度减小/],
  ['hydrolysis', { c0: 0.006, temp: 20 }, /pH ≈ 8.3.*酚酞溶液\*\*变红/],
  ['hydrolysis', { salt: 'fecl3', dilute: 100 }, /显酸性.*呈\*\*黄色.*水解程度继续增大/],
  ['hydrolysis', { dilute: 10 }, /水解程度由 0\.008% 继续增大到 0\.024%/],
  // more than three OH⁻ for each Fe³⁺
  ['hydrolysis', { salt: 'fecl3', dilute: 1000, add: 'naoh', dropsAdd: 7 }, /全部生成.*显碱性/],
  ['precipitate-convert', { dropsAnion: 1 }, /还有 50% 的 AgCl 没转化/],
  ['complex-ion', { cKSCN: 0.005 }, /还有 93.3% 的 Fe³⁺ 没有配位/],
  ['complex-ion', { cM: 0.02 }, /KSCN 足量/],
  // exactly two NH₃ for each Cu²⁺
  ['complex-ion', { sys: 'cuamm', cNH3: 0.5, dropsL: 4 }, /部分溶解.*0\.0500 mmol/],
];

test('phenomena', () => {
  for (const [id, changes, expected] of SAID) {
    const { phenomena } = observe(id, changes);
    expect([phenomena].flat().join('\n'), `${id} ${JSON.stringify(changes)}`).toMatch(
      new RegExp(expected.source, 's'),
    );
  }
});

test('every observation fills its columns, and the conclusion counts them', () => {
  for (const reaction of IONIC_REACTIONS) {
    const seen = observed(reaction);
    const row = { ...seen, n: 1, measures: seen.measures ?? {} } as unknown as ObservationRow;
    const end = reaction.conclude!([row, row], standard(reaction), context(2))!;
    expect(Object.keys(seen.measures ?? {}), reaction.id).toEqual(reaction.columns.map(({ key }) => key));
    expect(end.errors, reaction.id).toHaveLength(4);
    expect(end.text, reaction.id).toContain('已记录 2 次观察');
  }
});
