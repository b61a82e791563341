import { mixed } from '../../../doubtful-line';
import { differ, fitLinear, pointsOf } from '../../../fits';
import { fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { AMMETER, VOLTMETER } from '../instruments';
import { circuitOf, measure, PARAMS, type Row, type Setup, WIDE_ENOUGH } from './model';
import { picture } from './picture';

const resistanceIn = ({ U, R, P }: Row): string =>
  `U = ${fixed(U, 2)} V 时灯丝电阻 R = ${fixed(R, 2)} Ω，P = ${fixed(P, 2)} W。`;

const comparison = (rows: readonly Row[], all: readonly Row[]): string => {
  const [low, high] = [rows[0], rows.at(-1)!];
  const middle = rows[Math.floor(rows.length / 2)]!;
  if (high.U < WIDE_ENOUGH * low.U || high.R <= low.R)
    return `${resistanceIn(high)}请再记录几组电压相差较大的数据，才能看出灯丝电阻怎样变化。`;
  const [atLow, atHigh] = [low.I / low.U, high.I / high.U];
  const line = fitLinear(pointsOf(all, 'U', 'I'));
  // two points always lie on a line
  const bent =
    all.length > 2 && line && differ(all, 'I')
      ? ` 若硬作直线拟合，r² 只有 ${fixed(line.r2, 3)}，残差呈明显的系统弯曲，而且直线会把 0 点漏掉，所以在物理上没有意义：本实验的图线必须画成平滑曲线。`
      : '';
  return `灯丝电阻从 U = ${fixed(low.U, 2)} V 时的 ${fixed(low.R, 2)} Ω 增大到 U = ${fixed(high.U, 2)} V 时的 ${fixed(high.R, 2)} Ω（约 ${fixed(high.R / low.R, 1)} 倍）；低电压段的平均电导 I/U = ${fixed(atLow, 3)} A/V，是高电压段 ${fixed(atHigh, 3)} A/V 的 ${fixed(atLow / atHigh, 1)} 倍——曲线过原点且斜率（电导）越来越小，说明灯丝电阻随温度升高而增大。${bent} 中间点 U = ${fixed(middle.U, 2)} V 时 R = ${fixed(middle.R, 2)} Ω，P = ${fixed(middle.P, 2)} W。`;
};

function conclude(rows: readonly Taken<Row, Setup>[]): Concluded {
  const unit = 'Ω';
  if (!rows.length) {
    const text = '还没有数据：从 0.05 V 起逐步升高电压，记录至少 6 组 U、I 数据。';
    return { unit, value: 0, text };
  }
  const mixture = varied(rows, 'bulb', 'conn')
    ? mixed('不同灯泡或不同接法的数据', 'I–U 曲线', '每只灯泡用同一种接法分别测量')
    : '';
  const lit = rows.filter(row => row.R > 0).sort((one, other) => one.U - other.U);
  if (!lit.length)
    return { unit, value: null, text: '记录的电压或电流都是 0，算不出灯丝电阻：请升高电压再测量。' };
  const highest = lit.at(-1)!;
  const text = mixture ? resistanceIn(highest) + mixture : comparison(lit, rows);
  return { unit, value: highest.R, text, mixture };
}

export const VA_CHARACTERISTIC = experimentOf('电学基础', {
  id: 'va-characteristic',
  name: '描绘小灯泡的伏安特性曲线',
  aim: '用分压电路描绘小灯泡的伏安特性曲线，研究灯丝电阻随温度升高而增大的规律。',
  principle:
    '钨丝的电阻随温度升高而增大：R(T) = R₀(T/T₀)^1.2，R₀ 是室温 T₀ 时的电阻。室温附近每升高 1 K，电阻约增大 0.4%；到 2800 K 约增大到 15 倍。灯丝的温度由电功率与散热（主要是辐射）的平衡决定：I²R(T) = A(T⁴ − T₀⁴)，A 是常量。电压越高，灯丝越热，电阻越大，电流的增长就越慢，所以 I–U 图线是过原点、斜率逐渐减小的曲线，不能用直线拟合。各点的电阻按 R = U/I 计算，即该点与原点连线斜率的倒数。正常发光时的电阻 R = U²/P，远大于用欧姆表测得的冷态电阻。用分压电路，电压才能从 0 开始调节；灯丝电阻小，所以电流表外接。外接时电流表读数含电压表的电流，I 偏大、R 偏小；内接时电压表读数含电流表的电压，U 偏大、R 偏大，在灯丝电阻小的低电压段尤其明显。',
  apparatus: [
    '小灯泡（2.5 V 0.3 A 或 3.8 V 0.3 A）',
    '学生电源（或 4 V 电池组）',
    '电压表（0~3 V，内阻约 3 kΩ）',
    '电流表（0~0.6 A，内阻约 0.1 Ω）',
    '滑动变阻器（0~20 Ω，1 A，作分压器）',
    '开关、导线若干',
    '坐标纸',
  ],
  steps: [
    '把滑动变阻器的两端 A、B 接到电源两端，从滑片 P 与 B 之间取出电压。',
    '灯泡和电流表串联后接在 P、B 之间，电压表并联在灯泡两端（电流表外接）。',
    '闭合开关前，把滑片移到 B 端，使灯泡两端的电压为 0。',
    '移动滑片，使电压表依次为 0.05、0.10、0.20 V……直到额定电压（或 3 V），读出每次的电流。',
    '以 U 为横轴、I 为纵轴描点，用平滑的曲线连接，不能连成折线，也不能画成直线。',
    '算出各点的 R = U/I，比较低电压时和额定电压时的灯丝电阻。',
  ],
  errors(p) {
    const { inside, lampU, lampI, I } = circuitOf(p);
    const shareOf = (part: number, whole: number) => (part / Math.max(whole, 1e-9)) * 100;
    return [
      inside
        ? `电流表内接：电压表读数里含电流表的电压 I·Ra，使 U 偏大、R = U/I 偏大（本次在 U = ${fixed(p.U, 2)} V 处偏大约 ${fixed(shareOf(lampI * AMMETER.resistance, p.U), 2)}%，低压段灯丝电阻小、偏大更明显；不过对 0.3 A 的灯泡，高压段这点差异已小于电流表最小估读位 0.01 A，记录的数据几乎重合，只有低压段才看得出来）`
        : `电流表外接：电流表读数里含电压表的分流电流 U/Rv，使 I 偏大、R = U/I 偏小（本次在 U = ${fixed(p.U, 2)} V 处偏小约 ${fixed(shareOf(lampU / VOLTMETER.resistance, I), 3)}%；0.3 A 量级的小灯泡 R ≈ 2~10 Ω，远小于 Rv = 3 kΩ，所以外接是正确选择）`,
      '通电时灯丝温度在变化：刚接通就读数，或灯丝继续升温，电阻随之增大，电流会漂移，应等示数稳定后尽快读数',
      '低电压段读数的相对误差大：0.1 V 时 0.01 V 的误差就是 10%，这一段应多取几个点',
      '分压电路接错（滑动变阻器没有用上三个接线柱），电压不能从 0 开始，丢失低电压段的数据',
      '导线、接线柱和灯座的接触电阻，在灯丝电阻小的低电压段影响相对更大',
      '凭目测画平滑曲线的误差：曲线两侧的点应大致一样多，不能连成折线',
    ];
  },
  params: PARAMS,
  columns: [
    { key: 'U', label: '电压 U', unit: 'V', decimals: 2 },
    { key: 'I', label: '电流 I', unit: 'A', decimals: 2 },
    { key: 'R', label: '电阻 R = U/I', unit: 'Ω', decimals: 2, labels: { 0: '—' } },
    { key: 'P', label: '功率 P = UI', unit: 'W', decimals: 3 },
  ],
  graph: {
    x: 'U',
    y: 'I',
    fit: 'none',
    title: '小灯泡的 I–U 特性曲线（不作直线拟合）',
    note: '灯丝电阻随温度升高而增大 ⇒ I 随 U 增长越来越慢，曲线过原点且斜率递减；所以本实验不做直线拟合（直线拟合无物理意义），而是逐点算 R = U/I 后描成平滑曲线',
  },
  measure,
  conclude,
  picture,
  keepsReadings: true,
});
