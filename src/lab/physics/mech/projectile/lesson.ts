import { forcedLine, mixed } from '../../../doubtful-line';
import { fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Concluded } from '../../lesson';
import { settingText, type Taken, varied } from '../../taken';
import { seriesOf } from '../series';
import { ID, launchSpeed, model, PARAMS, type Row, SERIES, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'm/s';
  const mixture = varied(rows, 'H', 'eta', 'be')
    ? mixed('不同的轨迹', 'y–x² 图线', '从同一高度释放，保持斜槽不动重新描点')
    : '';
  const single = meanOf(rows, 'v0k');
  const line = fitLinear(pointsOf(rows, 'x2', 'y'));
  if (!line || line.b < 1e-9) {
    const text =
      mixture ||
      `由这一点用 v₀ = (x/10)√(g/2y) 求得 v₀ = ${fixed(single, 3)} m/s。至少要有两个不同的点才能作 y–x² 图线，请继续描点。`;
    return { unit, value: null, text, mixture };
  }
  const fitted = Math.sqrt(G / (200 * line.b));
  const value = rounded(fitted, 3);
  const slope = `斜率 k = ${fixed(line.b, 4)} cm⁻¹`;
  if (mixture) {
    const text = forcedLine(rows, `${slope}，算得 v₀ = ${fixed(fitted, 3)} m/s`, mixture);
    return { unit, value, text, mixture };
  }
  const v0 = launchSpeed(p);
  const deviation = (Math.abs(fitted - v0) / v0) * 100;
  const text = `在轨迹上取 ${rows.length} 个点：y–x² 图线是一条过原点的直线（r² = ${fixed(line.r2, 4)}，${slope}），说明竖直方向是自由落体运动、水平方向是匀速直线运动；由斜率求得初速度 v₀ = √(g/200k) = ${fixed(fitted, 3)} m/s，用各点 v₀ = (x/10)√(g/2y) 求得的平均值是 ${fixed(single, 3)} m/s，与由释放高度算出的 ${fixed(v0, 3)} m/s 相比偏差 ${fixed(deviation, 1)}%。`;
  return { unit, value, text };
}

export const PROJECTILE = seriesOf({
  id: ID,
  name: '探究平抛运动的特点',
  aim: '描出平抛运动的轨迹，探究它在水平方向和竖直方向的运动规律，并求出平抛的初速度。',
  principle:
    '小球从斜槽末端水平飞出后只受重力（忽略空气阻力），它的运动可以分解为水平方向的匀速直线运动和竖直方向的自由落体运动：x = v₀t，y = ½gt²。以小球在斜槽末端时球心在白纸上的投影为原点，沿重垂线向下为 y 轴。轨迹上每一点都满足 y = [g/(2v₀²)]x²，所以 y–x² 图线是过原点的直线；x、y 以厘米为单位时斜率 k = g/(200v₀²)，v₀ = √(g/200k)；也可以由任一点求出 v₀ = (x/10)√(g/2y)。相邻两段相等时间 T 内的竖直位移之差 Δy = gT²。小球离开斜槽的速度 v₀ = √(2gH(1−η)/1.4)：实心球滚下时有 2/7 的动能是转动动能，η 是因摩擦等损失的能量所占的比例。',
  apparatus: [
    '斜槽（末端可以调水平）',
    '小钢球',
    '竖直木板',
    '白纸',
    '坐标纸（或复写纸）',
    '重垂线',
    '铅笔',
    '毫米刻度尺',
    '铁架台（或平抛演示仪）',
  ],
  steps: [
    '把斜槽固定在桌边（或铁架台上），调节末端水平：小球放在末端能静止。',
    '把白纸固定在竖直木板上，使 y 轴与重垂线平行。',
    '记下小球在斜槽末端时球心在白纸上的投影 O，作为坐标原点。',
    '让小球每次从同一位置由静止滚下，记下它经过的位置；重复多次，得到一系列点。',
    '用平滑的曲线连接各点，得到平抛运动的轨迹。',
    '在曲线上取几个点，用毫米刻度尺量出它们的 x 和 y，填入表格。',
    '作 y–x² 图线：过原点的直线说明竖直方向是自由落体运动，水平方向是匀速直线运动；由斜率求出 v₀，与各点的 v₀ = (x/10)√(g/2y) 比较。',
  ],
  errors: ({ be }, rows) => [
    be > 0
      ? `斜槽末端没有严格调成水平（β = ${settingText(rows, 'be', 2)}°），小球飞出时已有向下的分速度，同样的 x 对应的 y 偏大，用单点法求得的 v₀ 偏小。`
      : '斜槽末端若没有调成水平，小球飞出时有竖直分速度：末端向下倾斜时求得的 v₀ 偏小，向上翘时偏大（本次 β = 0.00°）。',
    '描出的点不在球心的位置，量坐标时也有读数误差（本模型取 σ ≈ 0.5 mm）。',
    '小球虽然每次从同一位置释放，但摩擦和滚动情况不同，到达末端的速度略有差别。',
    '空气阻力使水平方向不是严格的匀速运动，竖直方向也不是严格的自由落体；原点没有取在球心的投影处时，所有的 y 都会偏移。',
  ],
  columns: [
    { key: 'k', label: '描迹点序号', unit: '' },
    { key: 't', label: '时间 t', unit: 's', decimals: 3 },
    { key: 'x', label: '水平坐标 x', unit: 'cm', decimals: 2 },
    { key: 'x2', label: 'x²', unit: 'cm²', decimals: 1 },
    { key: 'y', label: '竖直坐标 y', unit: 'cm', decimals: 2 },
    { key: 'v0k', label: '单点法 v₀', unit: 'm/s', decimals: 3 },
    { key: 'v0', label: 'v₀（理论）', unit: 'm/s', decimals: 3 },
  ],
  graph: {
    x: 'x2',
    y: 'y',
    fit: 'linear',
    title: 'y–x² 图线',
    note: '过原点的直线说明竖直方向为自由落体；斜率 = g/(200v₀²)，v₀ = √(g/200k)',
  },
  params: PARAMS,
  series: SERIES,
  moves: true,
  model,
  conclude,
  picture,
});
