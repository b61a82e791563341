import { alike, forcedLine, mixed } from '../../../doubtful-line';
import { meanOf } from '../../../fits';
import { fixed, significant } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { proportionOf } from '../proportion';
import { follow, goOn } from './magnet';
import { measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

/** What the mean currents of both motions say about their directions. */
function contrastOf(rows: readonly Row[]): string {
  const missing = ['插入', '拔出'].find(motion => rows.every(({ act }) => act !== motion));
  const hasBothPoles = rows.some(({ dir }) => dir !== rows[0].dir);
  const isCompared = rows.some(one => rows.some(({ dir, act }) => dir === one.dir && act !== one.act));
  if (isCompared && !hasBothPoles)
    return rows.some(({ needle }) => needle)
      ? '两者符号相反、指针反向偏转'
      : '两者符号相反，但电流太小，指针看不出偏转';
  const reasons = [
    missing && `${missing}还没有测过，记作 0`,
    hasBothPoles && '动作相同时，N 极与 S 极的电流方向相反，平均时会互相抵消',
    isCompared ? '同一磁极插入与拔出，电流方向相反' : '同一磁极插入、拔出都测过，才能比较方向',
  ];
  return `其中${reasons.filter(Boolean).join('；')}`;
}

/** Which way the current ran. */
function directionOf(rows: readonly Row[]): string {
  const mean = (motion: string) =>
    meanOf(
      rows.filter(({ act }) => act === motion),
      'I',
    );
  const moving = rows.filter(({ fluxRate, I }) => fluxRate && I);
  const against = moving.filter(({ fluxRate, I }) => fluxRate * I < 0).length;
  const signs = `全部 ${moving.length} 组里 fluxRate 与 I 的符号都相反（${against}/${moving.length}，即电流方向总与磁通量变化方向相反）—— `;
  return `方向方面：插入（磁通量增大）时电流平均 ${fixed(mean('插入'), 3)} mA、拔出（磁通量减小）时平均 ${fixed(mean('拔出'), 3)} mA，${contrastOf(rows)}；${moving.length ? signs : ''}`;
}

function conclude(rows: readonly Taken<Row, Setup>[], { R }: Setup): Concluded {
  if (!rows.length) return { value: null, text: '还没有数据：插入、拔出磁铁各测几次。' };
  const line = proportionOf(rows, 'absRate', 'absI');
  if (!line) {
    const { dirPole, actC, I, sense } = rows[0];
    const text = `${dirPole}${actC}时，感应电流 ${fixed(I, 4)} mA，指针${sense}。改变速度或匝数再测几组，才能作图线；同一磁极插入、拔出都测过，才能比较方向。`;
    return { value: null, text };
  }
  const result = { value: significant(line.b, 4), unit: 'mA/(mWb/s)' };
  const slope = `斜率 = ${fixed(line.b, 4)} mA/(mWb/s)`;
  const seen = [
    `最大感应电流 ${fixed(Math.max(...rows.map(({ absI }) => absI)), 3)} mA。`,
    directionOf(rows),
    '即感应电流的磁场总要阻碍原磁通量的变化（楞次定律）：增反减同',
  ].join('');
  if (varied(rows, 'R')) {
    const mixture = mixed('不同电阻的数据', '|I|–|ΔΦ/Δt| 图线', '保持回路电阻不变重新测量');
    return { ...result, text: `${seen}。${forcedLine(rows, slope, mixture)}`, mixture };
  }
  const law = `共记录 ${line.count} 组数据：感应电流大小 |I| 与磁通量变化率大小 |ΔΦ/Δt| 成正比，图线是一条过原点的直线，${slope}（理论值 1/R = ${fixed(1 / R, 4)} mA/(mWb/s)，R = ${fixed(R, 0)} Ω），r² = ${fixed(line.r2, 4)}；`;
  return { ...result, text: `${law}${seen}，且变化越快电流越大。${alike(rows, 'absRate', '速度或匝数')}` };
}

export const LENZ_LAW = experimentOf('磁场与电磁感应', {
  id: 'lenz-law',
  name: '探究影响感应电流方向的因素',
  aim: '把条形磁铁插入、拔出螺线管，观察电流计指针的偏转方向，找出感应电流的方向与磁场方向、磁通量变化的关系，归纳楞次定律。',
  principle:
    '穿过闭合回路的磁通量发生变化，回路中就产生感应电流。感应电动势 ε = NΔΦ/Δt（法拉第电磁感应定律），感应电流 I = ε/R，R 是回路的总电阻（线圈、电流计和导线的电阻之和）。磁铁运动得越快、线圈匝数越多，指针偏转越大。感应电流的磁场总要阻碍引起感应电流的磁通量的变化（楞次定律，增反减同）：插入时磁通量增大，感应电流的磁场与原磁场方向相反；拔出时磁通量减小，方向相同。所以换磁极或把插入改为拔出，指针都反向偏转。表中的磁通量变化率（fluxRate）是 N 匝的总和 NΔΦ/Δt，以向上为正。',
  apparatus: [
    '条形磁铁（标有 N、S 极）',
    '螺线管（50～400 匝，绕向清楚）',
    '灵敏电流计（零刻度在中央，左右各 6 格）',
    '导线',
    '干电池、电池夹、开关、滑动变阻器（试触时用，判断指针偏转方向与电流方向的关系）',
  ],
  steps: [
    '把干电池、滑动变阻器与电流计串联，短暂接通（以免损坏电流计），查明指针偏转与电流方向的关系：本实验中电流从左边的接线柱流入，指针向左偏，从右边流入，向右偏。',
    '看清螺线管的绕向，画出草图。',
    '设计记录表格，列出四种情况：N 极朝下插入、S 极朝下插入、N 极朝下拔出、S 极朝下拔出。',
    '插入磁铁，记录原磁场的方向、磁通量的变化（增大）和指针偏转的方向。',
    '等指针回到零刻度，再把磁铁拔出，同样记录（磁通量减小）；换另一个磁极重做。',
    '改变速度或匝数，比较指针偏转的大小。',
    '由指针偏转的方向得出感应电流的方向，用安培定则判断它的磁场方向，与原磁场比较，归纳出楞次定律：磁通量增大时两者方向相反，减小时方向相同。',
  ],
  errors: [
    '磁通量的变化快慢按磁极离线圈端约 0.12 m 估算；每次插入时磁铁的姿态、偏心程度和深度不同，约有 ±12% 的差别。',
    '导线的温度和接线柱的接触使回路电阻约有 ±3% 的变化。',
    '电流计只能读到 0.1 格，电流小于 0.02 mA 时指针不动，看不出方向。',
    '手的速度不均匀，磁通量变化率的最大值与平均值不同。',
  ],
  columns: [
    { key: 'trial', label: '第 n 次', unit: '', isCount: true },
    { key: 'dirPole', label: '磁极', unit: '' },
    { key: 'actC', label: '动作', unit: '' },
    { key: 'v', label: '速度 v', unit: 'm/s', decimals: 1 },
    { key: 'fluxRate', label: '磁通量变化率', unit: 'mWb/s', figures: 3 },
    { key: 'absRate', label: '|磁通量变化率|', unit: 'mWb/s', figures: 3 },
    { key: 'emf', label: '感应电动势 ε', unit: 'mV', figures: 3 },
    { key: 'I', label: '感应电流 I', unit: 'mA', decimals: 4 },
    { key: 'absI', label: '|感应电流|', unit: 'mA', decimals: 4 },
    { key: 'needle', label: '指针偏转', unit: '格', decimals: 1 },
    { key: 'sense', label: '指针方向', unit: '' },
  ],
  graph: {
    x: 'absRate',
    y: 'absI',
    fit: 'linear',
    title: '感应电流大小 |I| 与磁通量变化率大小 |ΔΦ/Δt| 的关系',
    note: '过原点直线的斜率 = 1/R；插入与拔出落在同一条线上，方向相反由 fluxRate 的符号体现',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  step: goOn,
  drag: follow,
});
