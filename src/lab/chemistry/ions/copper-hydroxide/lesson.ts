import { figures, percent, short, significant } from '../../../numbers';
import { quantity } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText, readingErrors } from '../counting';
import { type CopperModel, copperModel } from './model';
import { picture } from './picture';

function heatingLines({ isTooCold, isHeated, temperature, time, decomposed, colour }: CopperModel): string[] {
  if (isTooCold) return ['温度低于 60 ℃：即使放很久，蓝色沉淀也不分解（Cu(OH)₂ 的分解需要加热）'];
  if (!isHeated) return [];
  const share = percent(decomposed * 100, 0);
  return {
    blue: [`加热到 ${temperature} ℃ 才 ${time} s，蓝色还没有明显变化（温度不够/时间太短）`],
    darkening: [
      `加热 ${time} s（${temperature} ℃）：蓝色逐渐变深、发暗，底部出现**黑色**固体（已分解 ${share}）`,
      '黑色固体是 CuO：Cu(OH)₂ =Δ= CuO + H₂O',
    ],
    black: [
      `加热 ${time} s（${temperature} ℃）：蓝色沉淀几乎全部变成**黑色**粉末状 CuO，试管内壁有**水珠**生成`,
      '这是"难溶性碱受热分解"的典型现象：Cu(OH)₂ =Δ= CuO + H₂O',
    ],
  }[colour];
}

const phenomena = (m: CopperModel) => [
  '滴入 NaOH 后立即出现**蓝色絮状**沉淀（Cu(OH)₂），振荡不消失',
  `静置后蓝色沉淀沉在管底，上层液${m.isBlueAbove ? '仍显明显的蓝色（Cu²⁺ 没沉淀完）' : '几乎无色'}`,
  m.isComplete
    ? `碱足量：Cu²⁺ 基本沉淀完全（${percent(m.complete)}），上层液几乎无色`
    : `碱不够：Cu²⁺ 只沉淀了 ${percent(m.complete)}，反应后 c(Cu²⁺) ≈ ${figures(m.cCuLeft, 2)} mol/L（> 1×10⁻⁵ mol/L，不算沉淀完全）`,
  m.isInExcess &&
    `NaOH 明显过量（约 ${short(m.excess, 1)} 倍化学计量）：蓝色沉淀**不溶解**（Cu(OH)₂ 不溶于过量 NaOH，这一点与 Al(OH)₃ 不同）`,
  ...heatingLines(m),
];

const PRECIPITATION: Equation = {
  equation: 'CuSO4 + 2NaOH = Cu(OH)2↓ + Na2SO4',
  ionic: 'Cu2+ + 2OH- = Cu(OH)2↓',
};
const DECOMPOSITION: Equation = {
  equation: 'Cu(OH)2 = CuO + H2O',
  over: '△',
  ionic: 'Cu(OH)2 = CuO + H2O',
};

function concluded(m: CopperModel) {
  const mHydroxide = figures(m.mHydroxide, 3);
  return [
    `CuSO₄ 与 NaOH 反应生成蓝色絮状 Cu(OH)₂ 沉淀：Cu²⁺ + 2OH⁻ = Cu(OH)₂↓（Ksp = 2.2×10⁻²⁰）。本次 n(Cu²⁺) = ${figures(m.nCu, 3)} mmol、n(OH⁻) = ${figures(m.nOH, 3)} mmol，生成 Cu(OH)₂ ${figures(m.nPre, 3)} mmol（${mHydroxide} mg）。`,
    m.isComplete
      ? ' OH⁻ 足量，Cu²⁺ 基本沉淀完全。'
      : ` OH⁻ 不足，Cu²⁺ 只沉淀了 ${figures(m.complete, 3)}%，反应后 c(Cu²⁺) ≈ ${figures(m.cCuLeft, 2)} mol/L —— "加碱量不足 → 沉淀不完全"在数据上就是这一列（Cu²⁺ 的沉淀完全度）。`,
    m.isDecomposing
      ? ` 加热到 ${m.temperature} ℃ 保持 ${m.time} s 后，有 ${percent(m.decomposed * 100, 0)} 的 Cu(OH)₂ 分解为黑色 CuO（Cu(OH)₂ =Δ= CuO + H₂O），固体质量由 ${mHydroxide} mg 减到 ${figures(m.mSolid, 3)} mg（少了的水以水珠形式凝在管壁上）。`
      : ' 温度低于 60 ℃（或加热时间太短）时沉淀不分解，仍是蓝色的 Cu(OH)₂。',
  ];
}

export const copperHydroxide: Lesson = {
  id: 'cuoh2-precip',
  name: '硫酸铜与氢氧化钠（蓝色沉淀与它的热分解）',
  aim: '观察 Cu²⁺ 与 OH⁻ 生成蓝色 Cu(OH)₂ 沉淀，加热使它分解成黑色 CuO，并研究碱的用量怎样决定 Cu²⁺ 沉淀得是否完全。',
  principle:
    'CuSO₄ 与 NaOH 电离出的离子结合成难溶的蓝色 Cu(OH)₂（Ksp = 2.2×10⁻²⁰）：Cu²⁺ + 2OH⁻ = Cu(OH)₂↓。' +
    '沉淀的多少由不足的一方决定，n[Cu(OH)₂] = min(n(Cu²⁺), n(OH⁻)/2)：碱不够时一部分 Cu²⁺ 留在溶液里，溶液仍是蓝色。' +
    'Cu(OH)₂ 是难溶性碱，受热分解成黑色 CuO 和水：Cu(OH)₂ ==△== CuO + H₂O（与 Fe(OH)₃ 受热失水生成 Fe₂O₃ 是同一类反应）。与 Al(OH)₃ 不同，它不溶于过量的 NaOH 溶液。',
  apparatus: ['试管', '试管夹', '试管架', '胶头滴管', '量筒', '酒精灯', 'CuSO₄ 溶液', 'NaOH 溶液'],
  steps: [
    '在试管中加入设定体积的 CuSO₄ 溶液。',
    '边振荡边滴入设定滴数的 NaOH 溶液，观察蓝色絮状沉淀。',
    '静置，从上层液的颜色判断 Cu²⁺ 是否沉淀完全。',
    '用试管夹夹住试管，在酒精灯上按设定的温度和时间加热；要超过 100 ℃，先倒去上层液。',
    '观察沉淀由蓝变黑，看试管内壁有没有水珠。',
    '改变 NaOH 溶液的浓度或滴数，比较沉淀的量和沉淀完全度。',
  ],
  params: [
    quantity('cCuSO4', 'CuSO₄ 溶液浓度', 'mol/L', [0.01, 0.2, 0.01], 0.1),
    quantity('vCuSO4', 'CuSO₄ 溶液体积', 'mL', [1, 10, 0.5], 2),
    quantity('cNaOH', 'NaOH 溶液浓度', 'mol/L', [0.05, 2, 0.05], 1),
    quantity('dropsNaOH', '滴入 NaOH 的滴数', '滴', [1, 40, 1], 10),
    quantity('temp', '加热温度', '℃', [20, 500, 20], 20),
    quantity('time', '加热时间', 's', [0, 300, 10], 0),
  ],
  columns: [
    { key: 'nCu', label: '加入 Cu²⁺ 的物质的量', unit: 'mmol' },
    { key: 'nOH', label: '加入 OH⁻ 的物质的量', unit: 'mmol' },
    { key: 'nPre', label: '生成 Cu(OH)₂ 的物质的量', unit: 'mmol' },
    { key: 'mSolid', label: '试管里固体的质量', unit: 'mg' },
    { key: 'complete', label: 'Cu²⁺ 的沉淀完全度', unit: '%' },
    { key: 'cCuLeft', label: '反应后 c(Cu²⁺)', unit: 'mol/L' },
    { key: 'dec', label: 'Cu(OH)₂ 的分解率', unit: '%' },
    { key: 'blackPct', label: '黑色固体（CuO）占比', unit: '%' },
  ],
  graph: {
    x: 'nPre',
    y: 'mSolid',
    fit: 'origin',
    title: '试管里固体的质量与 Cu(OH)₂ 的物质的量的关系',
    xLabel: '生成 Cu(OH)₂ 的物质的量 n / mmol',
    yLabel: '固体质量 m / mg',
    note: '未分解时 m = n·97.57（Cu(OH)₂），分解完全后 m = n·79.55（CuO），两者都过原点、都是直线 —— 点在直线上移向下方就表示"脱水变轻了"。横轴取沉淀的物质的量而不是加入量：加入量超过另一方的化学计量时沉淀量会出现平台（限量试剂），那一段不是直线。',
  },
  equationOf: p => (copperModel(p).isDecomposing ? DECOMPOSITION : PRECIPITATION),
  overallOf: () => PRECIPITATION,
  observe(p, ctx) {
    const m = copperModel(p);
    const error = readingErrors(ctx, 5231, Math.round(m.nPre * 977) + 3);
    const decomposed = significant(m.decomposed * 100, 3);
    return {
      phenomena: phenomena(m),
      type: m.isDecomposing ? '分解反应（难溶性碱受热分解）' : '复分解反应（沉淀反应）',
      conditions: m.isHeated ? `加热 ${m.temperature} ℃，${m.time} s` : '常温',
      measures: {
        nCu: significant(m.nCu, 3),
        nOH: significant(m.nOH, 3),
        nPre: significant(m.nPre, 4),
        mSolid: significant(m.mSolid * (0.995 + 0.01 * error()), 4),
        complete: significant(m.complete, 3),
        cCuLeft: significant(m.cCuLeft, 2),
        dec: decomposed,
        blackPct: decomposed,
      },
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(copperModel(p)), countText(count)],
    errors: [
      'NaOH 加得太少：Cu²⁺ 留在溶液里，上层液仍是蓝色，容易误以为没有反应；要使 Cu²⁺ 沉淀完全，n(OH⁻) 至少是 n(Cu²⁺) 的 2 倍。',
      '加热时试管口对着人，或火焰太猛：沉淀迸溅，水蒸气把碱液带出。要用试管夹，管口不对着人。',
      '不能只看"蓝变黑"：NaOH 大大过量又久热时，黑色 CuO 会被蓝色糊状物盖住，先振荡再看；管壁上的水珠才直接说明分解生成了水。',
      '用自来水或没洗净的试管：带入的 Cl⁻、CO₃²⁻ 会生成浅绿色的碱式碳酸铜等，影响对颜色的判断。',
    ],
  }),
  picture,
};
