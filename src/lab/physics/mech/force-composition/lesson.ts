import { areAlike } from '../../../doubtful-line';
import { fitLinear, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import type { Concluded } from '../../lesson';
import { seriesOf } from '../series';
import { ID, model, PARAMS, type Row, SERIES } from './model';
import { picture } from './picture';

function conclude(rows: readonly Row[]): Concluded {
  const opening = '以两个分力为邻边作平行四边形，把对角线（理论合力 F）与一只弹簧测力计测得的 F′ 比较：';
  const line = fitLinear(pointsOf(rows, 'F', 'Fexp'));
  if (!line) {
    const { F, Fexp, dev } = rows.at(-1)!;
    const text = `${opening}本次 F = ${fixed(F, 3)} N，F′ = ${fixed(Fexp, 3)} N，相对偏差 ${fixed(dev, 2)}%。请改变夹角或分力再测几组，作 F′–F 图线。`;
    return { value: null, text };
  }
  const deviations = rows.map(row => Math.abs(row.dev));
  const mean = deviations.reduce((sum, value) => sum + value, 0) / rows.length;
  const few =
    rows.length < 4 && areAlike(rows, 'F') ? '各点的横坐标还相差不大，斜率还不可靠，请继续测量。' : '';
  const text = `${opening}以 F 为横轴、F′ 为纵轴作图得斜率 k = ${fixed(line.b, 3)}（r² = ${fixed(line.r2, 4)}），平均相对偏差 ${fixed(mean, 2)}%，最大 ${fixed(Math.max(...deviations), 2)}%。在误差允许范围内 F′ 与 F 大小相等、方向相同（F′ 沿 AO 方向），互成角度的两个力按平行四边形定则合成。${few}`;
  return { value: rounded(line.b, 3), text, mixture: few };
}

export const FORCE_COMPOSITION = seriesOf({
  id: ID,
  name: '探究两个互成角度的力的合成规律',
  aim: '探究两个互成角度的力的合成规律，验证力的平行四边形定则。',
  principle:
    '等效替代：一个力 F 单独作用与 F₁、F₂ 共同作用的效果相同（把结点拉到同一位置 O，橡皮条的伸长相同），F 就是 F₁ 和 F₂ 的合力。以 F₁、F₂ 为邻边作平行四边形，对角线就是合力：F = √(F₁² + F₂² + 2F₁F₂cosθ)，θ 是两分力的夹角；F 与 F₁ 的夹角 φ 满足 tanφ = F₂sinθ/(F₁ + F₂cosθ)。作图得到的 F 是理论值；只用一只弹簧测力计测出的 F′ 是实验值，它的方向一定沿 AO。在误差范围内 F′ 与 F 大小相等、方向相同，就验证了平行四边形定则。',
  apparatus: [
    '方木板',
    '白纸',
    '图钉（几个）',
    '橡皮条',
    '细绳套（两个）',
    '弹簧测力计（两只）',
    '毫米刻度尺',
    '三角板',
    '铅笔',
  ],
  steps: [
    '用图钉把白纸钉在方木板上。',
    '用图钉把橡皮条的一端固定在 A 点，另一端系上两个细绳套。',
    '用两只弹簧测力计互成角度地拉细绳套，使结点到达某一位置 O，记下 O 的位置、两只测力计的读数和两条细绳的方向。',
    '选定标度，作出 F₁ 和 F₂ 的图示，以它们为邻边作平行四边形，画出对角线并标上箭头，即合力 F。',
    '只用一只弹簧测力计把结点拉到同一位置 O，记下读数和细绳的方向，用同样的标度作出 F′ 的图示。',
    '比较 F′ 与 F 的大小和方向：F 是作图得到的理论值，F′ 的方向一定沿 AO。',
  ],
  errors: [
    '弹簧测力计有读数误差；使用前没有校零（指针应指在零刻度）。',
    '记录两个拉力的方向时描点不准，夹角 θ 和力的方向都有偏差。',
    '用一只测力计拉时，结点没有拉到同一位置 O（或 O 点记录不准），两次的作用效果不完全相同。',
    '作图的标度选得不合适，平行四边形画得不准。',
  ],
  columns: [
    { key: 'F1', label: '分力 F₁', unit: 'N', decimals: 2 },
    { key: 'F2', label: '分力 F₂', unit: 'N', decimals: 2 },
    { key: 'th', label: '夹角 θ', unit: '°', decimals: 1 },
    { key: 'F', label: '理论合力 F', unit: 'N', decimals: 3 },
    { key: 'phi', label: 'F 与 F₁ 夹角', unit: '°', decimals: 1 },
    { key: 'Fexp', label: '实测合力 F′', unit: 'N', decimals: 3 },
    { key: 'dev', label: '相对偏差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'F',
    y: 'Fexp',
    fit: 'linear',
    title: 'F′–F 图线',
    note: '理论合力 F 为横轴、实测合力 F′ 为纵轴：应过原点、斜率≈1',
  },
  params: PARAMS,
  series: SERIES,
  moves: false,
  model,
  conclude,
  picture,
});
