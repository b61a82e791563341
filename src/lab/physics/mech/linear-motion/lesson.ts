import { forcedLine, mixed } from '../../../doubtful-line';
import { fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import type { Concluded } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { seriesOf } from '../series';
import { AGREES, acceleration, ID, LEVEL, model, PARAMS, type Row, SERIES, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'm/s²';
  const legible = rows.filter(row => row.v !== null);
  if (!legible.length) {
    const text =
      '牵引力不大于阻力，小车没有动起来（或很快停下），纸带上的点重叠在一起，读不出速度。请增大牵引力 F。';
    return { unit, value: null, text };
  }
  const mixture = varied(legible, 'M', 'F', 'f', 'v0')
    ? mixed('不同条件下打出的纸带', 'v–t 图线', '在同一条件下重新测量')
    : '';
  // a tape on which the cart soon stops has fewer than six intervals
  const byDifferences = legible.some(row => row.a !== null) ? meanOf(legible, 'a') : null;
  const theory = `（理论值 (F−f)/M = ${fixed(acceleration(p), 2)} m/s²）`;
  const line = fitLinear(pointsOf(legible, 't', 'v'));
  if (!line) {
    const found =
      byDifferences === null ? '' : `；由整条纸带用逐差法求得 a = ${fixed(byDifferences, 3)} m/s²${theory}`;
    const text = `只取了 1 个计数点，还画不出 v–t 图线${found}。请继续测量其余计数点。`;
    return { unit, value: byDifferences === null ? null : rounded(byDifferences, 3), text };
  }
  const a = line.b;
  const value = rounded(a, 3);
  if (mixture) {
    const text = forcedLine(legible, `斜率 k = ${fixed(a, 3)} m/s²`, mixture);
    return { unit, value, text, mixture };
  }
  const agreed =
    byDifferences === null
      ? ''
      : `；逐差法求得 a = ${fixed(byDifferences, 3)} m/s²${Math.abs(a - byDifferences) <= AGREES ? '，两者一致' : ''}`;
  const found =
    Math.abs(a) < LEVEL
      ? `接近水平，斜率 k = ${fixed(a, 3)} m/s²，小车近似做匀速直线运动`
      : `是一条倾斜的直线（r² = ${fixed(line.r2, 4)}），斜率 k = ${fixed(a, 3)} m/s²${agreed}。可见小车在恒定牵引力作用下做匀变速直线运动，a ≈ ${fixed(a, 2)} m/s²`;
  const text = `纸带上取了 ${legible.length} 个计数点：v–t 图线${found}${theory}。`;
  return { unit, value, text };
}

export const LINEAR_MOTION = seriesOf({
  id: ID,
  name: '探究小车速度随时间变化的规律',
  aim: '用打点计时器记录小车的运动，由纸带求出各计数点的瞬时速度，作出 v–t 图像，找出小车速度随时间变化的规律。',
  principle:
    '打点计时器接 50 Hz 交流电源（电磁打点计时器 4~6 V，电火花计时器 220 V），每隔 0.02 s 打一个点。小车在恒定的牵引力作用下加速度不变，v = v₀ + at；钩码的质量远小于小车时，牵引力近似等于钩码的重力。某计数点的瞬时速度等于它前后两点间的平均速度：vₙ = (xₙ₊₁ − xₙ₋₁)/(2T)，每 5 个间隔取一个计数点时 T = 0.10 s。v–t 图线是倾斜的直线，说明小车做匀变速直线运动，斜率就是加速度 a。也可以用六段相邻距离由逐差法求加速度：a = [(x₄+x₅+x₆) − (x₁+x₂+x₃)]/(9T²)，这里的 x₁~x₆ 是这六段距离，不是到起点的距离。',
  apparatus: [
    '电磁打点计时器（交流 4~6 V，50 Hz）或电火花计时器（交流 220 V）',
    '纸带',
    '复写纸片',
    '一端附有定滑轮的长木板',
    '小车',
    '细绳',
    '钩码',
    '毫米刻度尺',
    '低压交流电源',
    '导线',
  ],
  steps: [
    '把附有滑轮的长木板平放在实验桌上，滑轮伸出桌面，打点计时器固定在木板没有滑轮的一端，接好电路。',
    '把细绳拴在小车上，绕过滑轮，下边挂上合适的钩码。',
    '把纸带穿过打点计时器，并把它的一端固定在小车后面。',
    '把小车停在靠近打点计时器处，先接通电源，后释放小车。',
    '在小车到达滑轮前用手止住它，关闭电源，取下纸带；重复三次，选一条点迹清晰的纸带。',
    '舍去开头过于密集的点，每 5 个间隔取一个计数点（T = 0.10 s），依次标上 0、1、2、…，量出各计数点到 0 点的距离，估读到 0.1 mm。',
    '由 vₙ = (xₙ₊₁ − xₙ₋₁)/(2T) 算出各点的速度，作 v–t 图线，由斜率求出加速度；也可以用逐差法求加速度。',
  ],
  errors: [
    '纸带与计时器限位孔、滑轮与轴之间有摩擦，测得的加速度略小于 (F−f)/M。',
    '毫米刻度尺只能估读到 0.1 mm，每个计数点的位置都有读数误差（本模型取 σ ≈ 0.2 mm）。',
    '交流电源的频率不是准确的 50 Hz 时，打点周期不等于 0.02 s，整个时间基准都会偏移。',
    '先释放小车后接通电源，会丢掉开头的点，起点位置不准。',
  ],
  columns: [
    { key: 'n', label: '计数点序号', unit: '' },
    { key: 't', label: '时间 t', unit: 's', decimals: 1 },
    { key: 'x', label: '到起点距离 x', unit: 'cm', decimals: 2 },
    { key: 'dx', label: '与上一点间距', unit: 'cm', decimals: 2 },
    { key: 'v', label: '瞬时速度 v', unit: 'm/s', decimals: 3 },
    { key: 'a', label: '逐差法 a', unit: 'm/s²', decimals: 3 },
  ],
  graph: {
    x: 't',
    y: 'v',
    fit: 'linear',
    title: 'v–t 图线',
    note: '斜率等于加速度 a；图线为倾斜直线说明小车做匀变速直线运动',
  },
  params: PARAMS,
  series: SERIES,
  outlook: 6,
  moves: true,
  model,
  conclude,
  picture,
});
