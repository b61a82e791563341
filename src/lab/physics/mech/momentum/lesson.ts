import { fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import type { Concluded } from '../../lesson';
import { settingText, type Taken, varied } from '../../taken';
import { seriesOf } from '../series';
import { ID, kindOf, model, PARAMS, type Row, SERIES, type Setup } from './model';
import { picture } from './picture';

const CLOSING = {
  elastic: (loss: string) => `本次为弹性碰撞，动能也基本不变（损失约 ${loss}%）。`,
  together: (loss: string) => `本次为完全非弹性碰撞（碰后共速），动能损失约 ${loss}%，但动量仍然守恒。`,
  general: (loss: string) => `本次为一般碰撞（碰后分离），动能损失约 ${loss}%，但动量仍然守恒。`,
};

function conclude(rows: readonly Taken<Row, Setup>[], { e }: Setup): Concluded {
  const line = fitLinear(pointsOf(rows, 'p1', 'p2'));
  if (!line || line.b <= 0) {
    const { p1, p2, dev } = rows.at(-1)!;
    const text = `本次碰撞 p = ${fixed(p1, 4)} kg·m/s，p′ = ${fixed(p2, 4)} kg·m/s，相对偏差 ${fixed(dev, 2)}%。请改变速度或质量再测几次，作 p′–p 图线。`;
    return { value: null, text };
  }
  const largest = Math.max(...rows.map(row => Math.abs(row.dev)));
  const isOneKind = !varied(rows, 'e') && (kindOf(e) === 'elastic' || !varied(rows, 'm1', 'm2'));
  const end = isOneKind
    ? CLOSING[kindOf(e)](fixed(Math.max(0, meanOf(rows, 'loss')), 1)) // errors of reading can make it negative
    : '各次碰撞损失的动能不同，但动量都守恒。';
  const text = `共 ${rows.length} 次碰撞（恢复系数 e = ${settingText(rows, 'e', 2)}）：以碰前总动量 p = m₁v₁ 为横轴、碰后总动量 p′ = m₁v₁′ + m₂v₂′ 为纵轴作图，图线过原点且斜率 k = ${fixed(line.b, 3)}（r² = ${fixed(line.r2, 4)}），各次测量的最大相对偏差 ${fixed(largest, 2)}%。在误差允许范围内碰撞前后系统的总动量守恒；${end}`;
  return { value: rounded(line.b, 3), text };
}

export const MOMENTUM = seriesOf({
  id: ID,
  name: '验证动量守恒定律',
  aim: '探究碰撞前后系统总动量的变化，验证动量守恒定律。',
  principle:
    '滑块在气垫导轨上运动时摩擦极小，导轨调成水平后系统所受合外力为零，碰撞前后总动量不变：m₁v₁ = m₁v₁′ + m₂v₂′。遮光片的宽度 d 很小，滑块的速度 v = d/Δt，Δt 是光电门的遮光时间。用恢复系数 e = (v₂′ − v₁′)/v₁ 表示碰撞的类型，则 v₁′ = (m₁ − e·m₂)v₁/(m₁ + m₂)，v₂′ = m₁(1 + e)v₁/(m₁ + m₂)。e = 1 是弹性碰撞（装弹簧圈，碰后分离，动能几乎不变）；e = 0 是完全非弹性碰撞（装尼龙搭扣，碰后共速，动能损失最大）；两种情况动量都守恒。p′–p 图线应是过原点、斜率接近 1 的直线。也可以用斜槽做实验，以水平射程代替速度：m₁·OP = m₁·OM + m₂·ON，要求两球大小相同且 m₁ > m₂。',
  apparatus: [
    '气垫导轨、气泵和软管',
    '两个质量已知的滑块（带等宽的遮光片）',
    '两个光电门和数字计时器',
    '天平',
    '游标卡尺（测遮光片宽度 d）',
    '弹簧圈（弹性碰撞）和尼龙搭扣（完全非弹性碰撞）',
  ],
  steps: [
    '打开气泵，调节导轨水平：轻推滑块，它通过两个光电门的时间相等。',
    '用天平测出两个滑块（连同遮光片）的质量，用游标卡尺测出遮光片的宽度 d。',
    '安装两个光电门，接好数字计时器。',
    '先不放滑块 2，推动滑块 1 通过光电门 1，由 v₁ = d/Δt₁ 求出速度。',
    '把滑块 2 静止放在两个光电门之间，让滑块 1 同样地与它碰撞（装弹簧圈为弹性碰撞，装尼龙搭扣为完全非弹性碰撞），记下 Δt₁′ 和 Δt₂′，求出 v₁′ 和 v₂′。',
    '比较 m₁v₁ 与 m₁v₁′ + m₂v₂′；改变质量或速度，重复实验。',
  ],
  errors: [
    '导轨没有调成水平，重力沿导轨有分力，碰撞前后滑块不是严格的匀速运动。',
    '用游标卡尺测遮光片宽度 d、用光电门测遮光时间都有误差（v = d/Δt）。',
    '导轨仍有微小的摩擦，气流有扰动，滑块与导轨间有少量能量损失。',
    '用天平称质量有误差；两个滑块碰撞时没有沿同一直线运动。',
  ],
  columns: [
    { key: 'm1', label: '滑块1质量 m₁', unit: 'kg', decimals: 3 },
    { key: 'm2', label: '滑块2质量 m₂', unit: 'kg', decimals: 3 },
    { key: 'v1', label: '碰前 v₁', unit: 'm/s', decimals: 4 },
    { key: 'v1a', label: '碰后 v₁′', unit: 'm/s', decimals: 4 },
    { key: 'v2a', label: '碰后 v₂′', unit: 'm/s', decimals: 4 },
    { key: 'p1', label: '碰前总动量 p', unit: 'kg·m/s', decimals: 4 },
    { key: 'p2', label: '碰后总动量 p′', unit: 'kg·m/s', decimals: 4 },
    { key: 'dev', label: '相对偏差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'p1',
    y: 'p2',
    fit: 'linear',
    title: 'p′–p 图线',
    note: '碰前总动量为横轴、碰后总动量为纵轴：应过原点、斜率≈1',
  },
  params: PARAMS,
  series: SERIES,
  moves: true,
  model,
  conclude,
  picture,
});
