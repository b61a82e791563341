import { meanOf } from '../../../fits';
import { SETTINGS } from '../../../hidden';
import { deviation, fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import {
  EXCESS,
  MIDDLE,
  measure,
  multiplier,
  NOMINAL_EMF,
  ohmmeterOf,
  PARAMS,
  RANGES,
  type Row,
  type Setup,
} from './model';
import { picture } from './picture';

/** What a battery of E volts does to the readings of a zeroed meter. */
const batteryError = (E: number): string =>
  E === NOMINAL_EMF ? '为标称值' : `读数已偏大 ${fixed((NOMINAL_EMF / E - 1) * 100, 1)}%`;

/** What was wrong with the meter, in all measurements or in some. */
function faultsOf(rows: readonly Taken<Row, Setup>[], { range }: Setup): string {
  const count = (isFaulty: (p: Setup) => boolean) => rows.filter(row => isFaulty(row[SETTINGS])).length;
  const [unzeroed, aged] = [count(({ zero }) => zero === 0), count(({ E }) => E !== NOMINAL_EMF)];
  const excess = varied(rows, 'zero', 'range')
    ? ` 有 ${unzeroed} 组未做欧姆调零，读数系统性偏大 1.5 Ω × 倍率。`
    : ` 本次未做欧姆调零，读数系统性偏大 ${fixed(EXCESS * MIDDLE * multiplier(range), 1)} Ω。`;
  const battery = varied(rows, 'E') ? `有 ${aged} 组的表内电池` : '表内电池';
  return [
    unzeroed ? excess : '',
    aged ? ` ${battery}不是标称 1.5 V，即使调零读数也会按 E₀/E 偏离。` : '',
  ].join('');
}

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'Ω';
  if (!rows.length) {
    const text = '还没有数据：选好倍率并欧姆调零后，改变被测电阻记录至少 2 组数据。';
    return { unit, value: 0, text };
  }
  const value = meanOf(rows, 'R');
  const off = (rows.reduce((sum, { R, Rx }) => sum + R / Rx - 1, 0) / rows.length) * 100;
  const { label, Rin } = ohmmeterOf(p);
  const used = varied(rows, 'range', 'E')
    ? `${[...new Set(rows.map(row => RANGES[row[SETTINGS].range]))].join('、')} 挡`
    : `${label} 挡（中值电阻 R中 = ${fixed(Rin, 0)} Ω = 表内阻）`;
  const ranges = RANGES.map((_, range) => ohmmeterOf({ ...p, range }));
  const best = ranges.reduce((one, other) => (other.relU < one.relU ? other : one));
  const worst = ranges.reduce((one, other) => (other.relU > one.relU ? other : one));
  const mixture = varied(rows, 'Rx')
    ? '表中有不同的被测电阻，平均测量值不是其中任何一个的阻值：测得准不准，要看相对标称值的平均偏差。'
    : '';
  const text = [
    `用 ${used}测 ${rows.length} 组：平均测量值 ${fixed(value, 1)} Ω，相对标称值的平均偏差 ${deviation(off, 1)}，平均读数相对不确定度 ${fixed(meanOf(rows, 'u'), 1)}%。`,
    `本次 Rx = ${fixed(p.Rx, 0)} Ω 时最合适的倍率是 ${best.label}（相对不确定度 ${fixed(best.relU * 100, 1)}%），而 ${worst.label} 挡高达 ${fixed(worst.relU * 100, 1)}%——这就是“要选使指针指在中值附近的倍率”的原因。`,
    faultsOf(rows, p),
    mixture,
  ].join('');
  return { unit, value, text, mixture };
}

export const MULTIMETER = experimentOf('电学基础', {
  id: 'multimeter',
  name: '练习使用多用电表',
  aim: '练习使用多用电表的欧姆挡，理解中值刻度（中值电阻 = 表内阻）和欧姆调零，并分析选挡、调零和电池用旧带来的误差。',
  principle:
    '欧姆挡由表内电池、调零电阻和表头串联而成，测量时 I = E/(RΩ + Rx)，RΩ 是表内总电阻。Rx = 0 时指针满偏，停在刻度盘右端的 0 Ω；Rx = ∞ 时没有电流，指针停在左端的 ∞；Rx = RΩ 时指针半偏，所以中值刻度 × 倍率 = 中值电阻 = 表内阻。刻度不均匀，读数的相对误差 |ΔR/R| = δ/(f(1−f))，f 是指针偏转占满偏的比例，δ 是 f 的读数误差；f = 0.5 时相对误差最小。操作顺序：机械调零，选倍率，红、黑表笔短接后欧姆调零，接被测电阻，读数 = 刻度值 × 倍率，用完把选择开关旋到 OFF 挡。每次换挡都要重新欧姆调零。',
  apparatus: [
    '多用电表（欧姆挡 ×1、×10、×100、×1k）',
    '定值电阻若干',
    '导线、开关',
    '小螺丝刀（机械调零用）',
  ],
  steps: [
    '观察刻度盘：欧姆刻度不均匀，0 Ω 在右端，∞ 在左端，中值刻度约为 15。',
    '机械调零：指针不停在左端的电流零位时，用小螺丝刀转动定位螺丝。',
    '估计被测电阻的大小，选择倍率，使指针能停在中值刻度附近。',
    '把红、黑表笔短接，转动欧姆调零旋钮，使指针指在右端的 0 Ω。',
    '把表笔接在电阻两端，手不要碰到表笔的金属部分，读出刻度值，乘以倍率。',
    '换一个倍率，重新欧姆调零后再测一次，比较两次的结果。',
    '测量完毕，把选择开关旋到 OFF 挡；长期不用时取出电池。',
  ],
  errors(p) {
    const { f, relU } = ohmmeterOf(p);
    return [
      '换挡后未重新欧姆调零：表内等效电阻改变，读数 = Rx·E₀/E + 1.5×倍率，偏差随倍率放大（×10 挡就相当于多读 15 Ω）',
      `表内电池用旧：即使重新调零，中值电阻也变成 R中 = 15×倍率×(E/E₀)，读数变为 Rx·E₀/E，即 E 越低读数越大（本次 E = ${fixed(p.E, 2)} V，${batteryError(p.E)}）`,
      `指针偏离中值区：欧姆挡刻度不均匀，|ΔR/R| = δ/(f(1−f))，指针靠近两端时相对误差迅速增大（本次 f = ${fixed(f, 3)}，相对不确定度约 ${fixed(relU * 100, 1)}%）`,
      '机械零点没有调准：不测量时指针不停在左端的“0”（电流零位），每次测量指针都多偏或少偏同样的角度',
      '手碰到表笔的金属部分：人体电阻与被测电阻并联，读数偏小',
      '被测电阻没有与原电路和电源断开，或与其他元件并联：测得的是等效电阻，读数偏小',
    ];
  },
  params: PARAMS,
  columns: [
    { key: 'mult', label: '倍率', unit: '×' },
    { key: 'Rx', label: '标称电阻 Rx', unit: 'Ω' },
    { key: 'dial', label: '表盘刻度 D', unit: 'Ω' },
    { key: 'R', label: '测量值 D×倍率', unit: 'Ω' },
    { key: 'u', label: '相对不确定度', unit: '%', decimals: 1 },
  ],
  graph: {
    x: 'Rx',
    y: 'R',
    fit: 'linear',
    title: '测量值–标称值 图线',
    note: '指针在中值附近时读数最准；图线应过原点、斜率为 1，未调零会使截距大于 0，表内电池不是标称值会使斜率不为 1',
  },
  measure,
  conclude,
  picture,
});
