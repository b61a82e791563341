import { quantity, select } from '../../conditions';
import type { Conditions } from '../../lesson';
import { temperatureText } from '../../temperature';
import { electrochemical, type Process } from '../process';
import { fuelledCell } from './model';
import { picture } from './picture';

const SHARED = {
  overall: { equation: '2H2 + O2 = 2H2O', ionic: '2H2 + O2 = 2H2O' },
  electronFlow: '电子：负极（通 H₂）→（导线）→ 正极（通 O₂）',
  type: '原电池（燃料电池：化学能转化为电能）',
};

const ALKALINE: Process = {
  ...SHARED,
  remark:
    '碱性电解质：负极 2H2 - 4e- + 4OH- = 4H2O，氧化；正极 O2 + 4e- + 2H2O = 4OH-，还原；OH- 移向负极，pH 减小',
  shortRemark: '碱性：负极 2H2 - 4e- + 4OH- = 4H2O；正极 O2 + 4e- + 2H2O = 4OH-；OH- 移向负极，pH 减小',
  oxidation: { equation: '2H2 - 4e- + 4OH- = 4H2O', seen: '消耗氢气，生成水' },
  reduction: { equation: 'O2 + 4e- + 2H2O = 4OH-', seen: '消耗氧气' },
  ionFlow: 'OH- → 负极',
};

const ACIDIC: Process = {
  ...SHARED,
  remark: '酸性电解质：负极 2H2 - 4e- = 4H+，氧化；正极 O2 + 4e- + 4H+ = 2H2O，还原；H+ 移向正极，pH 增大',
  shortRemark: '酸性：负极 2H2 - 4e- = 4H+；正极 O2 + 4e- + 4H+ = 2H2O；H+ 移向正极，pH 增大',
  oxidation: { equation: '2H2 - 4e- = 4H+', seen: '消耗氢气' },
  reduction: { equation: 'O2 + 4e- + 4H+ = 2H2O', seen: '消耗氧气，生成水' },
  ionFlow: 'H+ → 正极',
};

const processOf = (p: Conditions): Process => (fuelledCell(p).isAlkaline ? ALKALINE : ACIDIC);

const LIT = '电流计指针偏转、小灯泡发光，说明化学能转化为电能';
const SEEN_IN_ALKALI = [
  '通 H₂ 的一极（负极）气体被消耗并生成水（电极表面出现液滴），通 O₂ 的一极（正极）气体被消耗',
  LIT,
  '碱性电解质中 OH⁻ 由正极区移向负极区（阴离子移向负极）',
  '负极：2H₂ - 4e⁻ + 4OH⁻ = 4H₂O；正极：O₂ + 4e⁻ + 2H₂O = 4OH⁻',
  '生成水使 c(OH⁻) 减小，电解质溶液 pH 减小',
];
const SEEN_IN_ACID = [
  '通 H₂ 的一极（负极）气体被消耗，通 O₂ 的一极（正极）气体被消耗并生成水（电极表面出现液滴）',
  LIT,
  '酸性电解质中 H⁺ 由负极区移向正极区（阳离子移向正极）',
  '负极：2H₂ - 4e⁻ = 4H⁺；正极：O₂ + 4e⁻ + 4H⁺ = 2H₂O',
  '生成水使 c(H⁺) 减小，电解质溶液 pH 增大',
];

export const fuelCell = electrochemical({
  id: 'fuel-cell',
  name: '氢氧燃料电池（酸性 / 碱性电解质）',
  aim: '组装氢氧燃料电池，比较酸性和碱性电解质中电极反应式的写法，观察电流和电解质 pH 的变化。',
  principle:
    '总反应始终是 2H2 + O2 = 2H2O，电极反应式却与电解质有关。酸性电解质（稀硫酸、质子交换膜）：负极 2H2 - 4e- = 4H+，正极 O2 + 4e- + 4H+ = 2H2O，H+ 由负极区移向正极区，生成的水使 c(H+) 减小，pH 增大。碱性电解质（NaOH/KOH）：负极 2H2 - 4e- + 4OH- = 4H2O，正极 O2 + 4e- + 2H2O = 4OH-，OH- 由正极区移向负极区，生成的水使 c(OH-) 减小，pH 减小。氢氧燃料电池把化学能直接转化为电能，效率高，产物只有水；温度升高时输出电流增大。',
  apparatus: [
    'U 形管/电解槽（两个电极室）',
    '多孔铂（或石墨）电极 2 根',
    '稀硫酸（或 KOH 溶液）',
    'H₂ 与 O₂ 气源',
    '导线',
    '灵敏电流计/小灯泡',
    '秒表',
  ],
  steps: [
    '按图把两根多孔电极插入电解质，用导线连接电流计。',
    '在负极一侧通入 H₂，在正极一侧通入 O₂。',
    '观察电流计和两极：气体被消耗，并有水生成（酸性时在正极，碱性时在负极）。',
    '用 pH 试纸或 pH 计测量放电前后电解质的 pH。',
    '按设定的放电时间记录电量和消耗气体的体积。',
  ],
  params: [
    select('medium', '电解质', 'acid', {
      acid: '酸性电解质（稀 H₂SO₄）',
      alkaline: '碱性电解质（KOH / NaOH 溶液）',
    }),
    quantity('h2Rate', 'H₂ 通入速率', 'mL/min', [5, 100, 5], 40),
    quantity('load', '外电路负载电阻', 'Ω', [0.5, 20, 0.5], 5),
    quantity('temp', '工作温度', '℃', [20, 80, 1], 25),
    quantity('t', '放电时间', 'min', [1, 30, 1], 10),
  ],
  columns: [
    { key: 'emf', label: '工作电压', unit: 'V', decimals: 2 },
    { key: 'current', label: '输出电流', unit: 'mA', figures: 3 },
    { key: 'q', label: '通过电量', unit: 'C', figures: 3 },
    { key: 'h2Used', label: '消耗 H₂', unit: 'mL', figures: 3 },
    { key: 'o2Used', label: '消耗 O₂', unit: 'mL', figures: 3 },
    { key: 'water', label: '生成水', unit: 'mg', figures: 3 },
    { key: 'ph', label: '电解质 pH', unit: '', decimals: 2 },
  ],
  graph: {
    x: 'q',
    y: 'h2Used',
    fit: 'origin',
    title: '消耗 H₂ 体积–通过电量 图线（V(H₂) = 22.4 L/mol × Q/(2F)）',
    note: '改变“放电时间”多测几次：电量 Q = I·t 越大，消耗的 H₂ 越多。各点在一条过原点的直线上，标准状况下斜率是 0.116 mL/C。',
  },
  kind: 'cell',
  processOf,

  observe(p) {
    const m = fuelledCell(p);
    const electrolyte = m.isAlkaline ? '碱性电解质（KOH/NaOH 溶液）' : '酸性电解质（稀硫酸或质子交换膜）';
    return {
      phenomena: [
        ...(m.isAlkaline ? SEEN_IN_ALKALI : SEEN_IN_ACID),
        '电池总反应 2H₂ + O₂ = 2H₂O，产物只有水，属于环境友好的化学电源',
        m.isWarm && '温度升高，电极反应加快、内阻减小，输出电流增大',
        m.isStarved && '外电路电流已达供气上限，气体通入速率限制了输出电流',
        m.isNearlyShorted &&
          `外电路电阻很小（接近短路），电流很大、电压降低（极化）${m.isStarved ? '' : `：负载两端只有约 ${m.atLoad.toFixed(2)} V，表中的工作电压没有减去内阻上的电压`}`,
      ],
      conditions: `${temperatureText(m.temperature, '常温附近')}，${electrolyte}，多孔电极，不断通入 H₂ 与 O₂`,
      measures: {
        emf: m.emf,
        current: m.current * 1000,
        q: m.charge,
        h2Used: m.hydrogen,
        o2Used: m.oxygen,
        water: m.water,
        ph: m.pH,
      },
    };
  },

  conclude(p, counted) {
    const { isAlkaline } = fuelledCell(p);
    const { oxidation, reduction } = processOf(p);
    const [medium, ions] = isAlkaline ? ['碱性', 'OH- 移向负极，pH 减小'] : ['酸性', 'H+ 移向正极，pH 增大'];
    return `氢氧燃料电池的总反应始终是 2H2 + O2 = 2H2O，电极反应式随电解质而不同。${medium}电解质中，负极 ${oxidation.equation}，正极 ${reduction.equation}，${ions}。电子由负极经外电路流向正极。${counted}：消耗 H₂ 的体积与通过的电量成正比（V = 22.4 L/mol × Q/(2F)）。`;
  },
  errors: [
    '时间和电流的读数误差按比例影响电量和消耗气体的体积（Q = I·t）',
    '室温下测得的气体体积没有换算到标准状况，比按 22.4 L/mol 算出的理论值偏大',
    'pH 变化很小，pH 试纸分辨不出，要用 pH 计；碱性溶液还会吸收空气中的 CO₂',
    '多孔电极被水淹没或气流不稳，电流波动、电压下降（浓差极化）',
    '把“工作电压”当作理论电动势 1.23 V 来计算，结果不对：实际电池有极化和内阻造成的损失',
  ],
  picture,
});
