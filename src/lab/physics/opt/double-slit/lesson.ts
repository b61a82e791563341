import { alike, mixed } from '../../../doubtful-line';
import { meanOf, pointsOf, slopeOf, spreadOf } from '../../../fits';
import { fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], { lambda, d }: Setup): Concluded {
  const mean = meanOf(rows, 'lamM');
  const result = { value: mean * 1e-9, unit: 'm' };
  if (varied(rows, 'lambda')) {
    const mixture = mixed('不同波长的数据', 'Δy–L 图线', '用同一种单色光、同一个双缝重新测量');
    return { ...result, text: `${rows.length} 组数据的 λ 平均为 ${fixed(mean, 0)} nm。${mixture}`, mixture };
  }
  const found = `测得单色光的波长 λ = ${(mean * 1e-9).toExponential(2)} m（即 ${fixed(mean, 0)} nm），与滤光片标称的 ${fixed(lambda, 0)} nm 相差 ${fixed((Math.abs(mean - lambda) / lambda) * 100, 1)}%`;
  if (rows.length < 2) return { ...result, text: `${found}。改变 L 再测几组，才能作 Δy–L 图线。` };
  const spread = `重复测量的标准差 ${fixed(spreadOf(rows, 'lamM'), 1)} nm。`;
  // each row knows its own double slit: the mean holds, but there is no line
  if (varied(rows, 'd')) {
    const warning = mixed('不同双缝的数据', 'Δy–L 图线', '用同一个双缝重新测量');
    return { ...result, text: `${found}。${spread}${warning}` };
  }
  const line = `由 Δy–L 图线斜率得 λ = ${fixed(1000 * d * slopeOf(pointsOf(rows, 'L', 'dy')), 1)} nm`;
  return { ...result, text: `${found}；${line}。${spread}${alike(rows, 'L', ' L ')}` };
}

export const DOUBLE_SLIT = experimentOf('光学', {
  id: 'double-slit',
  name: '用双缝干涉测量光的波长',
  aim: '观察双缝干涉图样，测出 n 条亮条纹的总间距，求出相邻亮条纹的间距 Δy，由 λ = dΔy/L 测量单色光的波长。',
  principle:
    '两束相干光在屏上叠加，形成明暗相间的等间距条纹，相邻亮条纹的间距 Δy = Lλ/d，其中 L 是双缝到屏的距离，d 是双缝间距，λ 是光的波长。d 由双缝上的标记读出，L 用米尺测量，Δy 用测量头（螺旋测微式或游标式）测量：使分划板中心刻线对准某一条亮条纹的中央，记下读数 x1，向同一方向转动手轮，对准第 n 条亮条纹的中央，记下读数 x2，总间距 a = x2 − x1 包含 n−1 个条纹间距，所以 Δy = a/(n−1)，λ = dΔy/L = d·a/[(n−1)L]。一次测量多条条纹再取平均，比只测相邻两条准确得多。改变 L，作 Δy–L 图线，它是过原点的直线，斜率 k = λ/d。',
  apparatus: [
    '光具座（带刻度和支架）',
    '光源（白炽灯或激光器）和单色滤光片（红、绿等）',
    '单缝，间距已知的双缝（如 0.20 mm）',
    '遮光筒（内壁涂黑，一端装毛玻璃屏）',
    '测量头（螺旋测微式或游标式，带分划板和手轮）',
    '米尺，白炽灯用的低压电源',
  ],
  steps: [
    '在光具座上依次安装光源、滤光片、单缝、双缝、遮光筒、屏和测量头，使它们的中心等高，在同一条轴线上。',
    '接通电源，使滤光后的光通过单缝（成为线光源）照到双缝上；调节单缝与双缝平行、单缝较窄，直到条纹清晰。',
    '转动手轮，使分划板中心刻线对准某一条亮条纹的中央（记为第 1 条），读出 x1。',
    '向同一方向继续转动手轮，对准第 n 条亮条纹的中央，读出 x2。',
    '计算 a = x2 − x1 和 Δy = a/(n−1)；量出 L，读出 d，计算 λ = dΔy/L。',
    '改变 L（或换滤光片、换双缝），重复第 3 到 5 步，至少测六组。',
    '同一种光、同一个双缝的数据：以 L 为横轴、Δy 为纵轴作图，得到过原点的直线，由斜率 k 求出 λ = kd。',
  ],
  errors: [
    '条纹有一定宽度，边缘模糊，分划板中心刻线对准亮条纹中央时有 ±0.04～0.34 mm 的误差，条纹越模糊误差越大。',
    '只测相邻两条亮条纹的间距，相对误差很大，所以测 n 条亮条纹的总间距，再除以 n−1。',
    '用米尺测得的 L 和双缝上标出的 d 都有误差。',
    '单缝与双缝不平行、光的单色性不好或遮光筒漏光，都会使条纹模糊、对比度下降。',
  ],
  columns: [
    { key: 'n', label: '亮纹条数 n', unit: '条' },
    { key: 'x1', label: '读数 x1', unit: 'mm', decimals: 3 },
    { key: 'x2', label: '读数 x2', unit: 'mm', decimals: 3 },
    { key: 'a', label: '总间距 a', unit: 'mm', decimals: 3 },
    { key: 'dy', label: 'Δy', unit: 'mm', decimals: 3 },
    { key: 'L', label: 'L', unit: 'm', decimals: 2 },
    { key: 'd', label: 'd', unit: 'mm', decimals: 2 },
    { key: 'lamM', label: '测得波长 λ', unit: 'nm', decimals: 0 },
  ],
  graph: {
    x: 'L',
    y: 'dy',
    fit: 'linear',
    title: 'Δy–L 图线',
    note: '过原点的直线，斜率 k = Δy/L = λ/d ⇒ λ = k·d/1000（Δy 用 mm、L 用 m、d 用 m）',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  hasOwnClock: true,
});
