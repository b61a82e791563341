import { fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Concluded } from '../../lesson';
import { settingText, type Taken } from '../../taken';
import { seriesOf } from '../series';
import { ID, model, PARAMS, type Row, SERIES, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[]): Concluded {
  const unit = 'm/s²';
  const direct = meanOf(rows, 'g');
  const line = fitLinear(pointsOf(rows, 'L', 'T2'));
  if (!line || line.b < 1e-9) {
    const text = `由 g = 4π²L/T² 直接算得 g = ${fixed(direct, 3)} m/s²。请改变摆长再测几组，作 T²–L 图线。`;
    return { unit, value: null, text };
  }
  const g = (4 * Math.PI ** 2) / line.b;
  const text = `改变摆长测了 ${rows.length} 组数据（n = ${settingText(rows, 'n', 0)} 次全振动，球半径 r = ${settingText(rows, 'r', 0)} mm，摆角 θ₀ = ${settingText(rows, 'th0', 1)}°）：T²–L 图线是一条过原点的直线（r² = ${fixed(line.r2, 4)}），斜率 k = ${fixed(line.b, 4)} s²/m，由 g = 4π²/k 得 g = ${fixed(g, 3)} m/s²；各次用 g = 4π²L/T² 直接算得的平均值是 ${fixed(direct, 3)} m/s²。与当地重力加速度标准值 9.80 m/s² 相差 ${fixed((Math.abs(g - G) / G) * 100, 2)}%。`;
  return { unit, value: rounded(g, 3), text };
}

export const SIMPLE_PENDULUM = seriesOf({
  id: ID,
  name: '用单摆测量重力加速度',
  aim: '用单摆测量当地的重力加速度，学习用 T²–L 图像处理数据，并分析误差的来源。',
  principle:
    '摆角很小（θ₀ < 5°）时单摆做简谐运动，周期 T = 2π√(L/g)，所以 g = 4π²L/T²。摆长 L 等于摆线长加小球半径。用停表测出 n 次（30~50 次）全振动的总时间 t，T = t/n。作 T²–L 图线：T² = (4π²/g)L 是过原点的直线，斜率 k = 4π²/g，所以 g = 4π²/k，用图像处理可以减小偶然误差。摆角较大时 T ≈ 2π√(L/g)(1 + θ₀²/16)（θ₀ 以弧度为单位），周期变长，所以要求摆角小于 5°；小球若做圆锥摆运动，周期变短，测得的 g 偏大。',
  apparatus: [
    '细线（约 1 m，不易伸长）',
    '小金属球（半径约 1 cm）',
    '铁架台（带铁夹）',
    '毫米刻度尺',
    '游标卡尺（测小球直径）',
    '停表',
    '量角器（或画有角度的纸片）',
  ],
  steps: [
    '把细线的一端系住小球，另一端用铁夹固定在铁架台上，让小球自由下垂。',
    '用毫米刻度尺测出摆线长 l，用游标卡尺测出小球直径 D，摆长 L = l + D/2。',
    '把小球拉开一个小于 5° 的角度，由静止释放，使它在同一竖直平面内摆动。',
    '小球经过最低点时开始计时（倒数 3、2、1、0，数到 0 时按下停表），测出 30~50 次全振动的总时间；重复 2~3 次取平均值。',
    '每次把摆长改变约 10 cm，测出 5~6 组 (L, t)，算出 T = t/n 和 T²。',
    '作 T²–L 图线，求出斜率 k，由 g = 4π²/k 算出重力加速度，与当地的标准值比较并分析误差。',
  ],
  errors: [
    '摆长漏加小球半径（约 1 cm）时，由 g = 4π²L/T² 算出的 g 约偏小 1%，由 T²–L 图线的斜率求 g 则不受影响；本模型取摆长 = 线长 + 半径。',
    '没有在小球经过最低点时开始和停止计时（反应时间 σ ≈ 0.12 s），t 和 T 都有误差。',
    '全振动次数数错：多数一次，T 偏小，g 偏大；摆角过大（θ₀ > 5°）：周期偏长，g 偏小。',
    '小球没有在同一竖直平面内摆动（成了圆锥摆）：周期偏短，g 偏大；空气阻力使振动逐渐减弱。',
  ],
  columns: [
    { key: 'n', label: '全振动次数 n', unit: '次' },
    { key: 'L', label: '摆长 L = l + r', unit: 'm', decimals: 3 },
    { key: 't', label: '总时间 t', unit: 's', decimals: 2 },
    { key: 'T', label: '周期 T = t/n', unit: 's', decimals: 4 },
    { key: 'T2', label: 'T²', unit: 's²', decimals: 4 },
    { key: 'g', label: 'g = 4π²L/T²', unit: 'm/s²', decimals: 3 },
  ],
  graph: {
    x: 'L',
    y: 'T2',
    fit: 'linear',
    title: 'T²–L 图线',
    note: '斜率 k = 4π²/g，所以 g = 4π²/k',
  },
  params: PARAMS,
  series: SERIES,
  moves: true,
  model,
  conclude,
  picture,
});
