import { fixed, powerText, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { DIRECTIONS, SHIFT_COLUMN } from '../shift';
import { aceticEquilibrium, type Equilibrium } from './model';
import { picture } from './picture';

const HARDLY = '温度对电离平衡的影响比浓度、同离子小得多，属于次要因素';

/** Where nothing was done, the table still compares it with the acid at 25 ℃. */
const byWarmth = ({ shift }: Equilibrium): string[] =>
  shift === 'none'
    ? []
    : [`与 25 ℃ 时相比，${shift === 'forward' ? '温度较高，平衡正向移动' : '温度较低，平衡逆向移动'}`];

const OUTCOMES = {
  diluted: {
    seen: ({ n }: Equilibrium) => [
      `加水稀释到 ${fixed(n, 0)} 倍后：电离度增大（平衡正向移动），但 c(H⁺) 减小、pH 增大`,
      '弱酸每稀释 10 倍 pH 约增大 0.5（强酸每稀释 10 倍 pH 增大 1），这是弱电解质稀释的定量特征',
    ],
    concluded: '加水稀释时电离平衡正向移动、电离度增大，但 c(H⁺) 减小、pH 增大（每稀释 10 倍 pH 约增大 0.5）',
  },
  'not diluted': {
    seen: (found: Equilibrium) => ['没有加水（n = 1），浓度不变', ...byWarmth(found)],
    concluded: '没有加水，浓度不变',
  },
  'acetate added': {
    seen: () => [
      '加入 CH₃COONa 固体后，c(CH₃COO⁻) 增大，电离平衡逆向移动（同离子效应）',
      '电离度减小、c(H⁺) 减小、pH 增大（溶液显碱性的趋势增强）',
    ],
    concluded: '加入 CH₃COONa（同离子）时平衡逆向移动、电离被抑制，c(H⁺) 减小、pH 增大',
  },
  'base added': {
    seen: ({ ionised }: Equilibrium) => [
      '加入 NaOH 固体后，OH⁻ 与 H⁺ 反应生成水，c(H⁺) 减小、pH 明显增大',
      `电离平衡正向移动：已电离的醋酸总量（醋酸根）增大到 ${fixed(ionised * 1000, 3)} mmol/L`,
    ],
    concluded: '加入 NaOH 时 H⁺ 被中和，平衡正向移动、已电离的醋酸总量增大，pH 明显增大',
  },
  'acid added': {
    seen: () => [
      '加入浓盐酸后，c(H⁺) 增大，电离平衡逆向移动（同离子效应）',
      '电离度减小，但溶液总体 c(H⁺) 仍然增大、pH 减小',
    ],
    concluded: '加入盐酸时 c(H⁺) 增大，平衡逆向移动、电离度减小，但 pH 减小',
  },
  'nothing added': {
    seen: (found: Equilibrium) => ['没有加入试剂，浓度不变', ...byWarmth(found)],
    concluded: '没有加入试剂，浓度不变',
  },
  heated: {
    seen: () => [
      '水浴升温后 Ka 略增大（弱电解质电离一般吸热），电离度略增大、c(H⁺) 略增大、pH 略减小',
      HARDLY,
    ],
    concluded: '升温时 Ka 略增大（电离吸热），电离度与 c(H⁺) 略增大、pH 略减小',
  },
  cooled: {
    seen: () => [
      '放入冷水浴后 Ka 略减小（弱电解质电离一般吸热），电离度略减小、c(H⁺) 略减小、pH 略增大',
      HARDLY,
    ],
    concluded: '降温时 Ka 略减小（电离吸热），电离度与 c(H⁺) 略减小、pH 略增大',
  },
  'same temperature': {
    seen: () => ['水浴仍是 25 ℃，Ka、电离度和 pH 都不变', HARDLY],
    concluded: '温度没有改变，Ka、电离度和 pH 都不变',
  },
};

export const aceticAcid: Lesson = {
  id: 'weak-electrolyte',
  name: '弱电解质的电离平衡（醋酸）',
  aim: '通过稀释、加入同离子、加碱或加酸、升温，观察 pH 和电离度的变化，理解电离平衡的移动。',
  principle: [
    'CH3COOH ⇌ CH3COO- + H+，Ka = c(CH₃COO⁻)·c(H⁺)/c(CH₃COOH)，25 ℃ 时约为 1.75×10⁻⁵。',
    '弱电解质只部分电离。加水稀释使电离度 α 增大，但 c(H⁺) 减小、pH 增大。',
    '加入 CH₃COONa 固体（同离子），平衡逆向移动，电离受到抑制，c(H⁺) 减小，pH 增大。',
    '加入 NaOH 消耗 H⁺，平衡正向移动，电离的醋酸总量增大；加入盐酸使 c(H⁺) 增大，平衡逆向移动。',
    '电离一般吸热，升温时 Ka 和电离度略增大。',
    '一元弱酸 c(H⁺) ≈ √(Ka·c)，所以每稀释 10 倍 pH 约增大 0.5，而强酸增大 1。',
  ].join('\n'),
  apparatus: [
    '烧杯',
    '量筒',
    '玻璃棒',
    'pH 计（或 pH 试纸、酸度计）',
    '电子天平',
    '药匙',
    '0.1 mol/L CH₃COOH 溶液',
    'CH₃COONa 固体',
    'NaOH 固体',
    '浓盐酸',
    '蒸馏水',
    '温度计',
  ],
  steps: [
    '配制已知浓度的醋酸溶液，测量 pH。',
    '取几份溶液，每份 1 L，分别加水稀释、加少量 CH₃COONa 固体、加少量 NaOH 固体、加少量浓盐酸、放入水浴。',
    '每次操作后测量 pH，算出 c(H⁺) 和电离度。',
    '画出 pH–lg n 图线（n 是稀释倍数），检验每稀释 10 倍 pH 是否增大约 0.5。',
    '比较各次平衡移动的方向，总结勒夏特列原理在电离平衡中的应用。',
  ],
  params: [
    select('op', '操作', 'dilute', {
      dilute: '加水稀释',
      naac: '加 CH₃COONa 固体（同离子）',
      naoh: '加 NaOH 固体',
      hcl: '加少量浓盐酸（增大 c(H⁺)）',
      heat: '水浴升温（用温度参数控制）',
    }),
    quantity('n', '稀释倍数 n', '倍', [1, 100, 1], 10),
    quantity('m', '加入固体（或浓盐酸）的质量', 'g', [0, 2, 0.1], 0.5),
    quantity('c0', '醋酸初始浓度', 'mol/L', [0.01, 1, 0.01], 0.1),
    quantity('temp', '温度', '℃', [10, 60, 1], 25),
  ],
  columns: [
    { key: 'lgN', label: 'lg(稀释倍数 n)', unit: '', decimals: 2 },
    { key: 'pH', label: 'pH', unit: '', decimals: 2 },
    { key: 'cH', label: 'c(H⁺)', unit: '10⁻³ mol/L', figures: 3 },
    { key: 'alpha', label: '电离度 α', unit: '%', figures: 3 },
    { key: 'nAc', label: '已电离（醋酸根）总量', unit: 'mmol/L', figures: 3 },
    { key: 'Ka', label: '电离常数 Ka', unit: '10⁻⁵', decimals: 2 },
    SHIFT_COLUMN,
  ],
  graph: {
    x: 'lgN',
    y: 'pH',
    fit: 'linear',
    title: 'pH–lg(稀释倍数 n) 图线（弱酸每稀释 10 倍 pH 约增大 0.5）',
    note: '选择加水稀释，只改变稀释倍数 n：lg n 每增大 1（稀释 10 倍），pH 约增大 0.5，图线是斜率约 0.5 的直线；强酸的斜率是 1，由此可以区分强、弱电解质。其它操作与稀释倍数无关，得到水平线。',
  },

  equationOf: () => ({ equation: 'CH3COOH ⇌ CH3COO- + H+', ionic: 'CH3COOH ⇌ CH3COO- + H+' }),

  observe(p) {
    const found = aceticEquilibrium(p);
    const { op, n, c0, temp, pH, h, alpha, ionised, outcome } = found;
    const partly = found.isPartlyIonised ? '，说明醋酸是弱电解质、只部分电离' : '';
    // far below a thousandth it has a power of its own
    const acidity = h < 5e-7 ? powerText(h, 2) : `${fixed(h * 1000, 3)} ×10⁻³`;
    return {
      phenomena: [
        `用 pH 计测得溶液 pH = ${fixed(pH, 2)}，c(H⁺) = ${acidity} mol/L`,
        `电离度 α = ${fixed(alpha, 2)}%（${fixed(ionised * 1000, 4)} mmol/L 醋酸已电离成 CH₃COO⁻）${partly}`,
        ...OUTCOMES[outcome].seen(found),
        op !== 'heat' && `温度保持 ${fixed(temp, 0)} ℃：温度不变则电离常数 Ka 不变`,
        '醋酸溶液中存在电离平衡 CH₃COOH ⇌ CH₃COO⁻ + H⁺，加入水、同离子、酸或碱都会使平衡移动',
      ],
      remark: '加 CH3COONa 时同离子效应抑制电离；加水稀释促进电离，每稀释 10 倍 pH 约增大 0.5',
      type: '可逆反应·弱电解质的电离平衡（稀释、同离子、温度的影响）',
      conditions: `常温（或水浴控温），${short(c0)} mol/L 左右醋酸溶液，用 pH 计测量并计算 c(H⁺) 与电离度`,
      measures: {
        lgN: Math.log10(n),
        pH,
        cH: h * 1000,
        alpha,
        nAc: ionised * 1000,
        Ka: found.Ka * 1e5,
        shift: DIRECTIONS[found.shift],
        cAcid: found.left,
        temp,
      },
    };
  },

  conclude: (p, count) => ({
    text: [
      `醋酸是弱电解质，溶液中存在电离平衡 CH₃COOH ⇌ CH₃COO⁻ + H⁺：${OUTCOMES[aceticEquilibrium(p).outcome].concluded}。`,
      '电离平衡也遵循勒夏特列原理：增大生成物浓度（H⁺、CH₃COO⁻）平衡逆向移动，减小生成物浓度平衡正向移动，',
      '稀释时向微粒数增多的一方（正向）移动，升温向吸热方向（正向）移动。',
      `共记录 ${count} 组数据，用 pH 与电离度 α 量化平衡移动的程度。`,
    ],
    errors: [
      'pH 计（或 pH 试纸）读数误差：弱酸溶液缓冲能力强，稀释后 pH 变化小，仪器精度不足会看不出规律',
      '稀释用的蒸馏水未除去溶解的 CO₂，会使 pH 偏低（偏酸）',
      '加入 CH₃COONa 固体后溶解吸热/放热使溶液温度变化，Ka 随之改变，混入温度因素',
      '空气中的 CO₂ 溶入碱性较强的溶液（加 NaOH 后）会消耗 OH⁻，使 pH 读数偏低',
      '浓盐酸挥发、取量不准，且加入后溶液体积略增大，浓度计算有偏差',
    ],
  }),

  picture,
};
