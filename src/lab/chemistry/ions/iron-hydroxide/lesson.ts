import { figures, percent, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText } from '../counting';
import { type IronModel, ironModel } from './model';
import { picture } from './picture';

const precipitateLines = ({ isFerrous, isComplete }: IronModel): string[] =>
  isFerrous
    ? [
        '滴入 NaOH 后先出现**白色絮状**沉淀（Fe(OH)₂）',
        '白色沉淀很快变成**灰绿色**，再过一段时间（接触空气）转成**红褐色**：4Fe(OH)₂ + O₂ + 2H₂O = 4Fe(OH)₃ —— 白色的 Fe(OH)₂ 被溶解在溶液里的氧气氧化了',
        '所以做 Fe(OH)₂ 必须把滴管伸入液面下、必要时加煤油隔绝空气，否则看到的总是灰绿/红褐色',
      ]
    : [
        '滴入 NaOH 后立即出现**红褐色絮状**沉淀（Fe(OH)₃），振荡不消失',
        `静置后红褐色沉淀沉在管底，上层液${isComplete ? '接近无色' : '仍显黄色（Fe³⁺ 没沉淀完）'}`,
      ];

const heatingLines = ({ isFerrous, isHeated }: IronModel): string[] =>
  isHeated
    ? [
        ...(isFerrous
          ? [
              '加热并灼烧：沉淀先变红褐，最后变成**红棕色**粉末（2Fe(OH)₃ =Δ= Fe₂O₃ + 3H₂O，教材：加热 Fe(OH)₃ 时它能失去水生成红棕色的 Fe₂O₃ 粉末）',
            ]
          : [
              '加热时红褐色絮状沉淀逐渐聚集成较大的颗粒、颜色变深，沉降明显变快',
              '继续灼烧，沉淀变成**红棕色**粉末：2Fe(OH)₃ =Δ= Fe₂O₃ + 3H₂O',
            ]),
        '试管内壁出现水珠，说明分解生成了水',
      ]
    : ['常温下无论放多久，Fe(OH)₃ 的絮状沉淀都不分解（Fe(OH)₃ 的失水需要加热）'];

function phenomena(m: IronModel) {
  const ion = m.isFerrous ? 'Fe²⁺' : 'Fe³⁺';
  return [
    ...precipitateLines(m),
    m.isComplete
      ? `碱足量：${ion} 基本沉淀完全，上层液接近无色`
      : `碱不够：只有 ${percent(Math.min(99, m.complete), 0)} 的 Fe 被沉淀，剩下的 ${ion} 留在溶液里${m.isFerrous ? '' : '（Fe³⁺ 显黄色）'}`,
    m.isInExcess &&
      `NaOH 已过量约 ${short(m.excess, 1)} 倍化学计量：红褐色沉淀**不溶解**（Fe(OH)₃ 不溶于过量强碱；这是它与 Al(OH)₃ 的关键区别）`,
    ...heatingLines(m),
  ];
}

const FERRIC: Equation = {
  equation: 'FeCl3 + 3NaOH = Fe(OH)3↓ + 3NaCl',
  ionic: 'Fe3+ + 3OH- = Fe(OH)3↓',
};
const FERROUS: Equation = {
  equation: 'FeSO4 + 2NaOH = Fe(OH)2↓ + Na2SO4',
  ionic: 'Fe2+ + 2OH- = Fe(OH)2↓',
};
const DEHYDRATION: Equation = {
  equation: '2Fe(OH)3 = Fe2O3 + 3H2O',
  over: '△',
  ionic: '2Fe(OH)3 = Fe2O3 + 3H2O',
};
/** comes first when the white precipitate is heated */
const OXIDATION: Equation = {
  equation: '4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3',
  shown: '4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3；2Fe(OH)3 ==△== Fe2O3 + 3H2O',
  ionic: '4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3',
};

const concluded = (m: IronModel) => [
  m.isFerrous
    ? 'FeSO₄ 与 NaOH 反应生成白色的 Fe(OH)₂ 沉淀（Fe²⁺ + 2OH⁻ = Fe(OH)₂↓），它随即被溶解在溶液中的氧气氧化：4Fe(OH)₂ + O₂ + 2H₂O = 4Fe(OH)₃，于是现象是"白色絮状 → 灰绿色 → 红褐色"。'
    : 'FeCl₃ 与 NaOH 反应生成红褐色的 Fe(OH)₃ 絮状沉淀：Fe³⁺ + 3OH⁻ = Fe(OH)₃↓（Ksp = 2.8×10⁻³⁹）。',
  ` 本次 n(Fe) = ${figures(m.nFe, 3)} mmol、n(OH⁻) = ${figures(m.nOH, 3)} mmol，按 Fe(OH)${m.isFerrous ? '₂' : '₃'} 的化学计量，沉淀了 ${figures(m.nPre, 3)} mmol。`,
  !m.isComplete && ' 碱不足，Fe 没有沉淀完全，上层液还带颜色。',
  m.isInExcess && ' NaOH 过量时沉淀不溶解 —— Fe(OH)₃ 不是两性氢氧化物。',
  m.isHeated
    ? ' 加热灼烧后沉淀变成红棕色 Fe₂O₃ 粉末（2Fe(OH)₃ =Δ= Fe₂O₃ + 3H₂O），管壁有水珠。'
    : ' 常温下 Fe(OH)₃ 不分解，需要加热才会失水生成 Fe₂O₃。',
];

export const ironHydroxide: Lesson = {
  id: 'feoh3-precip',
  name: '氯化铁与氢氧化钠（红褐色沉淀）',
  aim: '观察 Fe³⁺ 与 OH⁻ 生成红褐色 Fe(OH)₃ 沉淀，对比 Fe²⁺ 的"白色 → 灰绿色 → 红褐色"变化，并研究碱的用量和加热的影响。',
  principle:
    'FeCl₃ 与 NaOH 电离出的离子结合成红褐色的 Fe(OH)₃（Ksp = 2.8×10⁻³⁹）：Fe³⁺ + 3OH⁻ = Fe(OH)₃↓（教材实验）。' +
    '换成 FeSO₄，先生成白色的 Fe(OH)₂（Ksp = 4.9×10⁻¹⁷）：Fe²⁺ + 2OH⁻ = Fe(OH)₂↓；它立即被溶解的氧气氧化：4Fe(OH)₂ + O₂ + 2H₂O = 4Fe(OH)₃，所以颜色由白色变灰绿色，再变红褐色。' +
    'Fe(OH)₃ 不溶于过量的强碱（与 Al(OH)₃ 不同），受热则失去水，生成红棕色的 Fe₂O₃：2Fe(OH)₃ ==△== Fe₂O₃ + 3H₂O。沉淀的多少仍由不足的一方决定。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    '酒精灯',
    '试管夹',
    'FeCl₃ 溶液',
    '新制的 FeSO₄ 溶液',
    'NaOH 溶液',
    '煤油（隔绝空气）',
  ],
  steps: [
    '在试管中加入设定体积的 FeCl₃（或 FeSO₄）溶液。',
    '边振荡边滴入设定滴数的 NaOH 溶液，观察沉淀的颜色和状态。',
    '做 Fe²⁺ 时把滴管伸入液面以下，观察沉淀由白色变灰绿色、再变红褐色。',
    '静置，看上层液是否还有颜色。',
    '若选择加热，倒去上层液，用试管夹夹住试管，在酒精灯上加热、灼烧，观察颜色变化和管壁上的水珠。',
    '增加 NaOH 的滴数，检验沉淀在过量的碱中是否溶解。',
  ],
  params: [
    select('iron', '铁盐的种类', 'fe3', {
      fe3: 'FeCl₃ 溶液（Fe³⁺）',
      fe2: 'FeSO₄ 溶液（Fe²⁺，易被空气氧化）',
    }),
    quantity('cFeCl3', '铁盐溶液浓度', 'mol/L', [0.01, 1, 0.01], 0.1),
    quantity('vFeCl3', '铁盐溶液体积', 'mL', [1, 10, 0.5], 2),
    quantity('cNaOH', 'NaOH 溶液浓度', 'mol/L', [0.05, 4, 0.05], 1),
    quantity('dropsNaOH', '滴入 NaOH 的滴数', '滴', [1, 40, 1], 15),
    select('heat', '是否加热', 'no', {
      no: '常温、不加热',
      yes: '在酒精灯上加热（并灼烧一段时间）',
    }),
  ],
  equationOf(p) {
    const { isFerrous, isHeated } = ironModel(p);
    if (isHeated) return isFerrous ? OXIDATION : DEHYDRATION;
    return isFerrous ? FERROUS : FERRIC;
  },
  overallOf: p => (ironModel(p).isFerrous ? FERROUS : FERRIC),
  observe(p) {
    const m = ironModel(p);
    return {
      phenomena: phenomena(m),
      type: m.isHeated
        ? `分解反应（难溶性碱受热分解）${m.isFerrous ? '／氧化还原反应' : ''}`
        : '复分解反应（沉淀反应）',
      conditions: m.isHeated ? '常温滴加后，在酒精灯上加热并灼烧' : '常温（Fe²⁺ 组需隔绝空气观察）',
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(ironModel(p)), countText(count)],
    errors: [
      '制 Fe(OH)₂ 时滴管没有伸入液面以下，也没有用煤油隔绝空气：白色沉淀立即被氧化，只看到灰绿色或红褐色，误以为 Fe²⁺ 也直接生成红褐色沉淀。',
      'FeSO₄ 溶液已经变质（含有 Fe³⁺）：一加碱就出现红褐色。要用新制的 FeSO₄ 溶液，并加少量铁粉保存。',
      'NaOH 大大过量：沉淀又稠又厚，会裹住没有反应的 Fe³⁺；是否沉淀完全，要看澄清后上层液的颜色。',
      '灼烧时试管口对着人，或一开始就用大火：水蒸气把碱液带出，试管还可能炸裂。要先预热，管口不对着人。',
    ],
  }),
  picture,
};
