import { figures, percent, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText, readingErrors } from '../counting';
import { type ComplexModel, complexModel } from './model';
import { picture } from './picture';

/** where there is too little KSCN */
const faintRed = ({ isColorless }: ComplexModel): string => (isColorless ? '几乎看不出红色' : '血红色偏浅');

const ironLines = (m: ComplexModel) => [
  m.isColorless
    ? '滴入的 KSCN 太少，溶液几乎无色'
    : `滴入 KSCN 溶液后，溶液立即变成**血红色**${m.stage === 'full' ? '（颜色跟血液极为相似）' : ''}`,
  `颜色深浅随配离子浓度变化：本次 c[Fe(SCN)₃] ≈ ${figures(m.concentration, 3)} mmol/L，相对吸光度 A ≈ ${figures(m.absorbance, 3)}（朗伯-比尔：A 与有色粒子浓度成正比）`,
  ...(m.stage === 'full'
    ? [
        'KSCN 足量：Fe³⁺ 基本全部配位，血红色最深（教材实验 2-1：5 mL 0.005 mol/L FeCl₃ + 5 mL 0.015 mol/L KSCN 溶液呈红色）',
        '再加入 FeCl₃ 或 KSCN（增大反应物浓度），平衡右移、红色**加深**（这就是"同离子/浓度使平衡移动"的直观表现）',
      ]
    : [
        `KSCN 不足（n(SCN⁻) < 3n(Fe³⁺)）：${faintRed(m)}，还有 ${percent((m.nFree / m.nMetal) * 100)} 的 Fe³⁺ 没有配位`,
      ]),
  '注意：Fe²⁺ 与 SCN⁻ **不显红色**，所以这个反应可以鉴定 Fe³⁺ 的存在',
  '加入 NaOH 会生成红褐色 Fe(OH)₃ 沉淀、血红色褪去（Fe³⁺ 被夺走，平衡左移）',
];

const copperLines = (m: ComplexModel): string[] =>
  ({
    precipitated: [
      '氨水太少：出现**蓝色絮状** Cu(OH)₂ 沉淀（Cu²⁺ + 2NH₃·H₂O = Cu(OH)₂↓ + 2NH₄⁺），溶液仍是浅蓝色',
      '（继续加氨水，蓝色沉淀会溶解）',
    ],
    short: [
      '先出现**蓝色** Cu(OH)₂ 沉淀，继续滴加氨水时沉淀**部分溶解**，溶液变成蓝色与深蓝色混杂',
      `此时剩余 Cu(OH)₂ 约 ${figures(m.nHydroxide, 3)} mmol —— 氨水还不够把沉淀全部溶解成配离子`,
    ],
    full: [
      '先出现**蓝色** Cu(OH)₂ 沉淀，继续加氨水后沉淀**完全溶解**，得到**深蓝色**的澄清溶液',
      '生成的是四氨合铜配离子：Cu(OH)₂ + 4NH₃ = [Cu(NH₃)₄](OH)₂ （深蓝色 [Cu(NH₃)₄]²⁺，教材选择性必修2 实验 3-3）',
      `本次 c{[Cu(NH₃)₄]²⁺} ≈ ${figures(m.concentration, 3)} mmol/L，相对吸光度 A ≈ ${figures(m.absorbance, 3)}（颜色比 Cu²⁺ 的浅蓝色深得多）`,
      '再向深蓝色溶液里加入乙醇：溶解度变小，析出**深蓝色晶体**（Cu(NH₃)₄SO₄·H₂O）',
      '加入稀硫酸：深蓝色褪去、恢复 Cu²⁺ 的蓝色（[Cu(H₂O)₄]²⁺）—— 2025 年安徽卷的考点',
    ],
  })[m.stage];

const IRON: Equation = {
  equation: 'FeCl3 + 3KSCN ⇌ Fe(SCN)3 + 3KCl',
  ionic: 'Fe3+ + 3SCN- ⇌ Fe(SCN)3',
};
const COPPER: Equation = {
  equation: 'CuSO4 + 4NH3 = [Cu(NH3)4]SO4',
  ionic: 'Cu2+ + 4NH3 = [Cu(NH3)4]2+',
};
const HYDROXIDE: Equation = {
  equation: 'CuSO4 + 2NH3·H2O = Cu(OH)2↓ + (NH4)2SO4',
  ionic: 'Cu2+ + 2NH3·H2O = Cu(OH)2↓ + 2NH4+',
};

function typeOf({ isIron, stage }: ComplexModel): string {
  if (isIron) return '配位反应（配位平衡，可逆）';
  return stage === 'precipitated' ? '复分解反应（沉淀反应）' : '配位反应（沉淀溶解并形成配离子）';
}

function ironConclusion(m: ComplexModel): string {
  const amount =
    m.stage === 'full'
      ? 'KSCN 足量，Fe³⁺ 基本全部配位，血红色最深。'
      : `KSCN 不足（n(SCN⁻) < 3n(Fe³⁺)），${faintRed(m)}、Fe³⁺ 没有全部配位。`;
  return `Fe³⁺ 与 SCN⁻ 生成血红色的配离子：Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃（教材：颜色跟血液极为相似；Fe²⁺ 不显红色，可用此鉴定 Fe³⁺）。本次 n(Fe³⁺) = ${figures(m.nMetal, 3)} mmol、n(SCN⁻) = ${figures(m.nLigand, 3)} mmol，生成配离子 ${figures(m.nComplex, 3)} mmol，c[Fe(SCN)₃] ≈ ${figures(m.concentration, 3)} mmol/L，相对吸光度 A ≈ ${figures(m.absorbance, 3)}。 ${amount} 加入 NaOH 会因生成 Fe(OH)₃ 而使血红色褪去（平衡左移）。`;
}

function copperConclusion(m: ComplexModel): string {
  const amount = {
    precipitated: '氨水不足 2 倍化学计量，只看到蓝色沉淀，还没有配离子生成。',
    short: `氨水在 2~6 倍之间，沉淀只溶解了一部分（还剩 ${figures(m.nHydroxide, 3)} mmol Cu(OH)₂），溶液是蓝色与深蓝色混杂。`,
    full: `氨水超过 6 倍化学计量，沉淀完全溶解，得到澄清的深蓝色溶液，c{[Cu(NH₃)₄]²⁺} ≈ ${figures(m.concentration, 3)} mmol/L，A ≈ ${figures(m.absorbance, 3)}。`,
  }[m.stage];
  return `Cu²⁺ 与氨水的反应分两步：先生成蓝色 Cu(OH)₂ 沉淀（Cu²⁺ + 2NH₃·H₂O = Cu(OH)₂↓ + 2NH₄⁺），氨水过量时沉淀溶解并生成深蓝色的[Cu(NH₃)₄]²⁺（Cu(OH)₂ + 4NH₃ = [Cu(NH₃)₄](OH)₂）。本次 n(Cu²⁺) = ${figures(m.nMetal, 3)} mmol、n(NH₃) = ${figures(m.nLigand, 3)} mmol（即 ${figures(m.ratio, 3)} 倍），${amount} 结论：配离子的形成需要配体过量；颜色深浅由配离子浓度决定（A ∝ c）。`;
}

export const complexIons: Lesson = {
  id: 'complex-ion',
  name: '配离子的形成（Fe³⁺ + SCN⁻ 血红色；Cu²⁺ + 过量氨水深蓝色）',
  aim: '观察 Fe³⁺ 与 SCN⁻ 生成血红色配合物、Cu²⁺ 与过量氨水生成深蓝色的四氨合铜离子，理解配位平衡和浓度的影响。',
  principle:
    '中心离子与配体以配位键结合成配离子。Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃，溶液呈血红色（教材实验 3-4：颜色跟血液极为相似）；Fe²⁺ 没有这个现象，所以可以用来鉴定 Fe³⁺。' +
    'Cu²⁺ 遇氨水先生成蓝色 Cu(OH)₂ 沉淀：Cu²⁺ + 2NH₃·H₂O = Cu(OH)₂↓ + 2NH₄⁺；氨水过量时沉淀溶解，得到深蓝色的 [Cu(NH₃)₄]²⁺：Cu(OH)₂ + 4NH₃ = [Cu(NH₃)₄](OH)₂，总反应为 CuSO₄ + 4NH₃ = [Cu(NH₃)₄]SO₄。氨水要过量，本台按两步相加，取 n(NH₃) ≥ 6n(Cu²⁺)。' +
    '配离子的浓度决定颜色的深浅：按朗伯-比尔定律，吸光度 A 与浓度 c 成正比，A–c 图是过原点的直线。加酸、加碱或改变配体浓度，都会使配位平衡移动（如 H⁺ 夺走 NH₃，深蓝色褪去）。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    'FeCl₃ 溶液',
    'KSCN 溶液',
    'CuSO₄ 溶液',
    '浓氨水（约 15 mol/L）',
    '稀硫酸',
    '95% 乙醇',
  ],
  steps: [
    '在试管中加入 5 mL 金属离子溶液（FeCl₃ 或 CuSO₄）。',
    '铁组：滴入 KSCN 溶液，观察血红色的出现和加深。',
    '铜组：先加少量氨水，观察蓝色 Cu(OH)₂ 沉淀；继续加氨水，直到沉淀溶解成深蓝色溶液。',
    '改变金属离子浓度、配体浓度和滴数，比较颜色的深浅（相对吸光度）。',
    '铜组对照：加入乙醇，析出深蓝色晶体；再加稀硫酸，深蓝色褪去。',
  ],
  params: [
    select('sys', '配位体系', 'fescn', {
      fescn: 'Fe³⁺ + SCN⁻（血红色）',
      cuamm: 'Cu²⁺ + 过量氨水（深蓝色）',
    }),
    quantity('cM', '金属离子浓度（FeCl₃ / CuSO₄）', 'mol/L', [0.001, 0.02, 0.001], 0.01),
    quantity('cKSCN', 'KSCN 溶液浓度', 'mol/L', [0.005, 0.15, 0.005], 0.15),
    quantity('cNH3', '氨水浓度', 'mol/L', [0.5, 15, 0.5], 2),
    quantity('dropsL', '滴入配体的滴数', '滴', [1, 40, 1], 40),
  ],
  columns: [
    { key: 'nN', label: '金属离子的物质的量', unit: 'mmol' },
    { key: 'nLig', label: '配体的物质的量', unit: 'mmol' },
    { key: 'ratio', label: 'n(配体)/n(金属离子)', unit: '' },
    { key: 'nCom', label: '生成配离子的物质的量', unit: 'mmol' },
    { key: 'cCom', label: 'c(配离子)', unit: 'mmol/L' },
    { key: 'abs', label: '颜色深浅（相对吸光度 A）', unit: '' },
    { key: 'nFree', label: '未配位的金属离子', unit: 'mmol' },
  ],
  graph: {
    x: 'cCom',
    y: 'abs',
    fit: 'origin',
    title: '溶液颜色（相对吸光度 A）与配离子浓度的关系',
    xLabel: 'c(配离子) / (mmol·L⁻¹)',
    yLabel: '相对吸光度 A',
    note: '朗伯-比尔定律：同一液层厚度下 A = ε·b·c，所以 A 与有色粒子浓度成正比、过原点，斜率就是 ε·b（本台的相对标度取 A = c/(20 mmol·L⁻¹)，不做上限截断）。图上的点落在直线上说明"颜色深浅确实是配离子浓度决定的"；点向横轴方向堆叠（斜率不变但 c 不再增大）表示配体已经用尽、配位达到饱和 —— 那一段要看"n(配体)/n(金属离子)"一列，不要再按直线外推。',
  },
  equationOf(p) {
    const { isIron, stage } = complexModel(p);
    if (isIron) return IRON;
    return stage === 'precipitated' ? HYDROXIDE : COPPER;
  },
  overallOf: p => (complexModel(p).isIron ? IRON : COPPER),
  observe(p, ctx) {
    const m = complexModel(p);
    const error = readingErrors(ctx, 2903, Math.round(m.concentration * 1000) + 17);
    return {
      phenomena: m.isIron ? ironLines(m) : copperLines(m),
      type: typeOf(m),
      conditions: '常温；配体要**过量**（Cu²⁺ 组需要 n(NH₃) ≥ 6n(Cu²⁺) 才能得到澄清深蓝色溶液）',
      measures: {
        nN: significant(m.nMetal, 4),
        nLig: significant(m.nLigand, 4),
        ratio: significant(m.ratio, 3),
        nCom: significant(m.nComplex, 4),
        cCom: significant(m.concentration, 4),
        abs: significant(m.absorbance * (0.995 + 0.01 * error()), 4),
        nFree: significant(m.nFree, 4),
      },
    };
  },
  conclude(p, count) {
    const m = complexModel(p);
    return {
      text: [m.isIron ? ironConclusion(m) : copperConclusion(m), countText(count)],
      errors: [
        'KSCN 或氨水太少：铁组红色偏浅，被误认为 Fe³⁺ 浓度低；铜组沉淀没有溶解，被误认为氨水不能溶解 Cu(OH)₂。应使 n(NH₃) ≥ 6n(Cu²⁺)。',
        '用了 Fe²⁺ 溶液或部分氧化的 FeSO₄ 溶液：Fe²⁺ 与 SCN⁻ 不显红色，混有少量 Fe³⁺ 时又会时红时不红。鉴定 Fe³⁺ 要用新配的 FeCl₃ 溶液。',
        '试管里残留 NaOH 等碱：生成红褐色 Fe(OH)₃ 或蓝色 Cu(OH)₂，遮住配离子的颜色。试管要洗净。',
        '浓氨水挥发出的氨刺激眼睛和呼吸道：管口不要对着人，注意通风；加乙醇析晶时要远离明火。',
      ],
    };
  },
  picture,
};
