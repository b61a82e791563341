/** The figures were worked out apart from the models, with F = 96485 C/mol. */
import { expect, test } from '@playwright/test';
import { context } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { SelectParam } from '../../contract';
import { SETTINGS } from '../../hidden';
import { balance } from '../balance/balance';
import type { ReactResult } from '../contract';
import { SHOWN } from '../hidden';
import type { Conditions, Reaction } from '../lesson';

const ALL = REACTIONS.filter(({ group }) => group === '电化学');
const [copperZincCell, copperChloride, brine, electroplating, ironCorrosion, fuelCell] = ALL;

/** Missing conditions take their defaults. */
const observe = (reaction: Reaction, changed: Conditions): ReactResult => reaction.react(changed, context(0));

const MEASURED: readonly [Reaction, Conditions, Record<string, number | null>][] = [
  [copperZincCell, {}, { emf: 0.76, current: 8.36, q: 2.508, eFlow: 0.02599, znLoss: 0.8497, h2: 0.2911 }],
  [copperZincCell, {}, { cuGain: null }],
  [copperZincCell, { electrolyte: 'saltbridge' }, { emf: 1.1, current: 12.1, cuGain: 1.1955, h2: null }],
  [copperZincCell, { sand: 'no' }, { current: 1.0032 }],
  [copperZincCell, { c: 0.1 }, { emf: 0.7008 }],
  [copperChloride, {}, { current: 0.6, q: 180, cuMass: 59.28, cl2: 20.89, anodeLoss: null }],
  [copperChloride, { anode: 'cu' }, { cuMass: 59.28, cl2: null, anodeLoss: 59.28, cuRemain: 100 }],
  [copperChloride, {}, { cuRemain: 93.72 }],
  [copperChloride, { U: 1.5 }, { current: 0.01 }],
  [copperChloride, { c: 1, U: 12, t: 10 }, { cuMass: 175.26, cuRemain: 0 }],
  [brine, {}, { current: 0.76, q: 364.8, h2: 42.35, cl2: 42.35, naoh: 3.781, cOH: 0.189 }],
  [brine, { U: 12, t: 30, temp: 60 }, { current: 2.481, q: 4465.8 }],
  [electroplating, {}, { q: 300, j: 0.0833, coat: 97.08, thickness: 18.06, anodeLoss: 98.8 }],
  [electroplating, { metal: 'zn' }, { coat: 99.87, thickness: 23.31, efficiency: 98.26, cChange: 0 }],
  [electroplating, { current: 2, area: 1, t: 30 }, { efficiency: 55.43, coat: 657.2 }],
  [ironCorrosion, {}, { massLoss: 12, rate: 0.5, rust: 22.8, o2Used: 2.406, h2: null, phLocal: 7.24 }],
  [ironCorrosion, { env: 'acid' }, { massLoss: 20.4, rust: 38.76, h2: 8.18, o2Used: null }],
  [ironCorrosion, { o2: 14, nacl: 5, temp: 60, t: 48 }, { massLoss: 909, rate: 18.94, phLocal: 9.5 }],
  [fuelCell, {}, { emf: 1, current: 172.41, q: 103.45, h2Used: 12.01, o2Used: 6.004, water: 9.65 }],
  [fuelCell, { medium: 'alkaline' }, { ph: 13.576 }],
  [fuelCell, { h2Rate: 5, load: 0.5, temp: 80, t: 30 }, { current: 717.77, q: 1292, ph: 1.301 }],
];

for (const [reaction, changed, expected] of MEASURED) {
  test(`${reaction.id} ${JSON.stringify(changed)} ${Object.keys(expected)}`, () => {
    const measures = observe(reaction, changed).measures!;
    for (const [key, value] of Object.entries(expected)) {
      if (value === null) expect(measures[key], key).toBeNull();
      else expect(Math.abs((measures[key] as number) - value), key).toBeLessThanOrEqual(value * 5e-4);
    }
  });
}

const SEEN: readonly [Reaction, Conditions, lines: number, said: string, unsaid?: string][] = [
  [copperZincCell, { area: 7.5, temp: 44, c: 1.5 }, 5, '气体是 H₂', '电极面积大'],
  [copperZincCell, { area: 8, temp: 45, c: 1.6, sand: 'no' }, 9, '电流明显偏小'],
  [copperChloride, { anode: 'cu' }, 4, '阳极没有气体产生', 'Cl₂'],
  [copperZincCell, { sand: 'no', time: 30 }, 6, '少量气泡'],
  [copperChloride, { U: 1.5 }, 3, '没有达到分解电压', '黄绿色'],
  [copperChloride, { U: 2 }, 6, '少量气泡'],
  [copperChloride, { U: 2, anode: 'cu' }, 5, '现象出现得很慢', '分解电压'],
  [copperChloride, { c: 1, U: 12, t: 10 }, 6, '最多只能析出 94.4 mg 铜'],
  [brine, { U: 3, t: 1, indicator: 'none' }, 6, '需用 pH 试纸', '酚酞'],
  [electroplating, { current: 1.5 }, 5, '电流密度较小（0.25 A/cm²）'],
  [electroplating, { current: 2, area: 1 }, 5, '下降到 55.4%'],
  [ironCorrosion, { o2: 0 }, 5, '几乎看不到铁锈', '表面出现红棕色铁锈'],
  [ironCorrosion, { o2: 1, nacl: 5, temp: 60 }, 7, '表面出现红棕色铁锈', '几乎看不到'],
  [fuelCell, { medium: 'alkaline' }, 6, '通 H₂ 的一极（负极）气体被消耗并生成水', '消耗水'],
  [fuelCell, { h2Rate: 5, load: 0.5, temp: 80 }, 9, '已达供气上限', '负载两端'],
];

for (const [reaction, changed, lines, said, unsaid] of SEEN) {
  test(`${reaction.id} ${JSON.stringify(changed)} shows ${said}`, () => {
    const { phenomena } = observe(reaction, changed);
    expect(phenomena).toHaveLength(lines);
    expect([...phenomena].join('\n')).toContain(said);
    if (unsaid) expect([...phenomena].join('\n')).not.toContain(unsaid);
  });
}

test('a copper anode leaves the equation that of the electrolysis studied, but what is shown tells of the copper', () => {
  const changed = { anode: 'cu' };
  const concluded = copperChloride.conclude!([], changed, context(0))!;
  for (const record of [observe(copperChloride, changed), concluded]) {
    expect(record.equation).toBe('CuCl2 = Cu + Cl2↑');
    expect(record[SHOWN]).toBe('Cu + Cu2+ = Cu2+ + Cu');
    expect(record.ionic).toContain('Cu + Cu2+ = Cu2+ + Cu（');
  }
});

test('a conclusion speaks of what was seen', () => {
  const conclude = (reaction: Reaction, changed: Conditions) => reaction.conclude!([], changed, context(0))!;
  expect(conclude(ironCorrosion, { o2: 0.5, t: 1 }).text).toContain('铁几乎不腐蚀');
  expect(conclude(copperChloride, { U: 1.5 }).text).not.toContain('析出红色的铜');
});

test('iron that corroded under different conditions makes no one line', () => {
  const conclude = (...all: Conditions[]) =>
    ironCorrosion.conclude!(
      all.map(changed => ({ ...observe(ironCorrosion, changed), [SETTINGS]: changed }) as never),
      {},
      context(all.length),
    )!.text;
  expect(conclude({ t: 12 }, { t: 24 })).toContain('斜率就是平均腐蚀速率');
  expect(conclude({ t: 12 }, { t: 24, temp: 40 })).toContain('不在同一条直线上');
});

/** Elements and charge, with electrons counted as charges: 2Cl- - 2e- = Cl2 */
function isHalfBalanced(half: string): boolean {
  const match = /^(.*?) ([+-]) (\d*)e-(.*)$/.exec(half)!;
  const [, start, sign, count, rest] = match;
  const electrons = Number(count || 1) * (sign === '+' ? -1 : 1);
  const { elements, charge } = balance(`${start}${rest}`);
  return elements.every(element => element.ok) && charge.left + electrons === charge.right;
}

test('every electrode reaction balances, whatever is chosen', () => {
  for (const reaction of ALL) {
    const selects = reaction.params!.filter((one): one is SelectParam => one.type === 'select');
    for (const { key, options } of selects) {
      for (const { value } of options) {
        const row = observe(reaction, { [key]: value }) as ReactResult & { ionicHalf: string };
        const concluded = reaction.conclude!([], { [key]: value }, context(0))!;
        const halves = row.ionicHalf.split('；').map(half => half.split('：')[1]!);
        expect(halves).toHaveLength(2);
        for (const half of halves) expect(isHalfBalanced(half), half).toBe(true);
        expect(concluded.text).toContain('共记录 0 组数据');
        expect(concluded.errors).toHaveLength(5);
      }
    }
  }
});
