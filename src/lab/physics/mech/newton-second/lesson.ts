import { forcedLine, mixed } from '../../../doubtful-line';
import { fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import type { Concluded } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { seriesOf } from '../series';
import { HEAVY, ID, model, PARAMS, type Row, SERIES, type Setup, TOO_FAR } from './model';
import { picture } from './picture';

/** Why the fitted mass is so many % too large, with a bucket of this share of the cart's mass. */
function reasonFor(excess: number, share: number): string {
  const isLight = share <= HEAVY;
  if (isLight && Math.abs(excess) <= TOO_FAR) return '这里 m 远小于 M，所以 T ≈ mg，a ≈ F/M。';
  /** what the bucket alone does to the slope, % */
  const bent = ((1 + share) ** 2 - 1) * 100;
  if (excess > TOO_FAR && excess < 2 * bent)
    return '偏差较大，是因为砂和砂桶的质量并不远小于小车的质量：细线张力 T = Ma + f 明显小于 mg，F 较大时 a–F 图线向下弯曲。';
  return isLight
    ? '这里 m 远小于 M，T ≈ mg，偏差主要来自读数误差。'
    : '这里 m 并不远小于 M，T 明显小于 mg；拉力的变化范围还小，读数误差的影响更大，请继续测量。';
}

function conclude(rows: readonly Taken<Row, Setup>[], { f }: Setup): Concluded {
  const unit = 'kg';
  const moved = rows.filter(row => row.a !== null);
  const mixture = varied(moved, 'M', 'f')
    ? mixed('不同小车质量或不同阻力下的数据', 'a–F 图线', '保持 M 和阻力不变重新测量')
    : '';
  const line = fitLinear(pointsOf(moved, 'F', 'a'));
  if (!line || line.b < 1e-6) {
    const text = moved.length
      ? mixture || '至少要有两组不同拉力下的数据才能作 a–F 图线，请继续测量。'
      : '砂桶的重力不大于未补偿的阻力，小车没有动起来，测不出加速度。请增加砂的质量或重新补偿阻力。';
    return { unit, value: null, text, mixture };
  }
  const M = meanOf(moved, 'M');
  const fitted = 1 / line.b;
  const value = rounded(fitted, 3);
  const excess = ((fitted - M) / M) * 100;
  const slope = `斜率 k = ${fixed(line.b, 3)} kg⁻¹，由 M = 1/k 得 M = ${fixed(fitted, 3)} kg`;
  if (mixture) {
    const off = `与天平测得的平均值 ${fixed(M, 2)} kg 相差 ${fixed(Math.abs(excess), 1)}%`;
    return { unit, value, text: forcedLine(moved, `${slope}，${off}`, mixture), mixture };
  }
  const leftOver = f > 0 ? '，说明阻力未完全补偿' : '';
  const m = meanOf(moved, 'm');
  const text = `保持小车质量 M = ${fixed(M, 2)} kg 不变，改变砂和砂桶的总质量得到 ${moved.length} 组 (F, a) 数据：a–F 图线是一条直线（r² = ${fixed(line.r2, 4)}），${slope}，与天平测得值相差 ${fixed(Math.abs(excess), 1)}%；纵轴截距 ${fixed(line.a, 3)} m/s²（由 a = (F−f)/M 可知截距为 −f/M = ${fixed(-f / M, 3)} m/s²${leftOver}）。本组砂和砂桶质量平均 ${fixed(1000 * m, 1)} g。${reasonFor(excess, m / M)} 反过来说明：质量一定时加速度与合外力成正比。`;
  return { unit, value, text };
}

export const NEWTON_SECOND = seriesOf({
  id: ID,
  name: '探究加速度与力、质量的关系',
  aim: '用控制变量法探究加速度 a 与力 F、质量 M 的关系：质量一定时 a 与 F 成正比，力一定时 a 与 M 成反比。',
  principle:
    '控制变量法：先保持小车质量 M 不变，研究 a 与 F 的关系；再保持拉力不变，研究 a 与 1/M 的关系。补偿阻力：不挂砂桶，把木板没有滑轮的一端垫高，直到轻推小车后纸带上的点间隔均匀。把小车和砂桶看作整体，mg − f = (M + m)a，所以 a = (mg − f)/(M + m)，细线张力 T = Ma + f。只有 m ≪ M 时才有 T ≈ mg，a 与 F = mg 成正比，图线是过原点的直线；否则 F 较大时图线向下弯曲。加速度由纸带用逐差法求出。',
  apparatus: [
    '一端附有定滑轮的长木板',
    '小车',
    '打点计时器（交流 4~6 V，50 Hz）',
    '纸带',
    '复写纸片',
    '低压交流电源和导线',
    '砂和砂桶（或槽码盘和槽码）',
    '天平',
    '毫米刻度尺',
    '垫木',
  ],
  steps: [
    '用天平测出小车（连同所加砝码）的质量 M。',
    '安装打点计时器、纸带、细线和砂桶，使细线与木板平行。',
    '取下砂桶，垫高木板没有滑轮的一端，轻推小车，直到纸带上的点间隔均匀，阻力就得到了补偿。',
    '保持 M 不变，改变砂的质量，每次先接通电源、后释放小车，并记下每条纸带对应的砂和砂桶总质量 m。',
    '用逐差法由纸带求出各次的加速度，把 F = mg 和 a 填入表格，作 a–F 图线。',
    '保持砂和砂桶的质量不变，在小车上加减砝码改变 M，作 a–1/M 图线（本实验台只作 a–F 图线）。',
    '分析图线：M 一定时 a ∝ F，F 一定时 a 与 M 成反比，即 a = F/M。',
  ],
  errors: [
    '阻力没有完全补偿：a–F 图线不过原点，在 a 轴上有负的截距；垫高木板时小车是否匀速也不易判断。',
    '砂和砂桶的质量不够小：细线张力 T = Ma + f 小于 mg，F 较大时 a–F 图线向下弯曲。',
    '纸带与限位孔、细线与滑轮间的摩擦随速度变化，各次测量的系统偏差不完全相同。',
    '用逐差法处理纸带时有读数误差，天平称量也有误差。',
  ],
  columns: [
    { key: 'M', label: '小车质量 M', unit: 'kg', decimals: 2 },
    { key: 'm', label: '砂桶质量 m', unit: 'kg', decimals: 4 },
    { key: 'F', label: 'F = mg', unit: 'N', decimals: 3 },
    { key: 'T', label: '细线张力 T', unit: 'N', decimals: 3 },
    { key: 'a', label: '加速度 a', unit: 'm/s²', decimals: 3 },
    { key: 'invM', label: '1/M', unit: 'kg⁻¹', decimals: 3 },
  ],
  graph: {
    x: 'F',
    y: 'a',
    fit: 'linear',
    title: 'a–F 图线（M 不变）',
    note: '斜率 = 1/M；m ≪ M 时图线过原点，否则 F 大的一端向下弯曲',
  },
  params: PARAMS,
  series: SERIES,
  moves: true,
  model,
  conclude,
  picture,
});
