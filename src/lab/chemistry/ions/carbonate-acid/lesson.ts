import { figures } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { bathText } from '../bath';
import { countText } from '../counting';
import { type CarbonateModel, carbonateModel, type Stage } from './model';
import { picture } from './picture';

const stageLines = ({ turningDrop, acidLasts, isLively }: CarbonateModel): Record<Stage, string[]> => ({
  direct: [
    isLively
      ? 'Na₂CO₃ 溶液一落进盐酸里就**剧烈冒气泡**（CO₂），液面翻腾，能听到"嘶嘶"声'
      : 'Na₂CO₃ 溶液一落进盐酸里就**冒气泡**（CO₂）',
    acidLasts
      ? '这里盐酸始终过量，发生的是一步到位的反应：CO₃²⁻ + 2H⁺ = H₂O + CO₂↑'
      : '开始时盐酸过量，发生的是 CO₃²⁻ + 2H⁺ = H₂O + CO₂↑；盐酸用完以后，再滴入 Na₂CO₃ 就不冒气泡了',
    '反应放热，用手摸试管外壁能感到**发热**',
  ],
  first: [
    '**开始一段时间没有气泡**，溶液只是被稀释、微微发热',
    '因为 Na₂CO₃ 过量，先生成的是碳酸氢钠：CO₃²⁻ + H⁺ = HCO₃⁻（教材上的原话是"开始无气泡产生，一段时间后产生气泡"）',
    `继续滴加盐酸：按当前浓度，滴到第 ${turningDrop} 滴左右才会开始冒气泡`,
  ],
  second: [
    `从第 ${turningDrop} 滴开始，溶液**${isLively ? '突然冒出大量' : '冒出'}气泡**（CO₂）`,
    '这一步是 HCO₃⁻ + H⁺ = H₂O + CO₂↑ —— 前一段生成的 HCO₃⁻ 被继续酸化',
    `反应放热，试管外壁发热${isLively ? '；气泡使液面翻腾并带出酸雾' : ''}`,
  ],
});

function gasLines({ hasGas, gasVolume, isWarm, isCold, temperature }: CarbonateModel) {
  if (!hasGas) return [];
  return [
    '把气体通入澄清石灰水：石灰水**变浑浊**（白色浑浊物越多说明 CO₂ 越多）：CO₂ + Ca(OH)₂ = CaCO₃↓ + H₂O',
    '把气体通入足量澄清石灰水后再继续通：浑浊又会变澄清（CaCO₃ + CO₂ + H₂O = Ca(HCO₃)₂）',
    `气体量约 ${figures(gasVolume, 3)} mL（按 25 ℃、101 kPa 时 24.5 L/mol 估算），冒泡剧烈程度随浓度与温度上升而增大`,
    isWarm && `温度较高（${temperature} ℃）：气泡产生得更快、更急`,
    isCold && `温度较低（${temperature} ℃）：气泡产生得慢而少`,
  ];
}

const OVERALL: Equation = {
  equation: 'Na2CO3 + 2HCl = 2NaCl + H2O + CO2↑',
  ionic: 'CO32- + 2H+ = H2O + CO2↑',
};
const FIRST_STEP: Equation = {
  equation: 'Na2CO3 + HCl = NaHCO3 + NaCl',
  ionic: 'CO32- + H+ = HCO3-',
};

const concluded = (m: CarbonateModel) => [
  m.isIntoAcid
    ? `本次按「Na₂CO₃ 滴入盐酸」操作：试管里有 n(HCl) = ${figures(m.nAcid, 3)} mmol，滴入的 Na₂CO₃ 共 ${figures(m.nCarbonate, 3)} mmol。`
    : `本次按「盐酸滴入 Na₂CO₃」操作：n(Na₂CO₃) = ${figures(m.nCarbonate, 3)} mmol，滴入的盐酸共 ${figures(m.nAcid, 3)} mmol（H⁺ 计）。`,
  m.hasGas
    ? ` 生成了约 ${figures(m.nCO2, 3)} mmol CO₂（25 ℃、101 kPa 时约 ${figures(m.gasVolume, 3)} mL），通入澄清石灰水后变浑浊，说明气体是 CO₂（CO₂ + Ca(OH)₂ = CaCO₃↓ + H₂O）。`
    : ` 由于 CO₃²⁻ 过量，只发生 CO₃²⁻ + H⁺ = HCO₃⁻，**没有气泡**；按当前浓度要滴到约第 ${m.turningDrop} 滴以后才开始冒泡。`,
  ' 结论：Na₂CO₃ 与盐酸的反应产物由**两者的相对量**决定 —— 碳酸钠过量得 NaHCO₃，盐酸过量才放出 CO₂；因此"滴加顺序不同，现象不同"是这一组实验最重要的观察点。',
];

export const carbonateAcid: Lesson = {
  id: 'carbonate-acid',
  name: '碳酸钠与盐酸（气泡与它的检验）',
  aim: '观察 Na₂CO₃ 与盐酸反应放出 CO₂，学会用澄清石灰水检验 CO₂，并体会滴加顺序不同、现象也不同。',
  principle:
    '反应分两步进行：Na₂CO₃ 过量时先发生 CO₃²⁻ + H⁺ = HCO₃⁻（没有气体），H⁺ 过量后才发生 HCO₃⁻ + H⁺ = H₂O + CO₂↑。' +
    '所以把盐酸滴入 Na₂CO₃ 溶液，开始没有气泡，过一段时间才有；把 Na₂CO₃ 溶液滴入盐酸，酸始终过量，立即剧烈冒出 CO₂。总反应：Na₂CO₃ + 2HCl = 2NaCl + H₂O + CO₂↑。' +
    'CO₂ 能使澄清石灰水变浑浊（CO₂ + Ca(OH)₂ = CaCO₃↓ + H₂O），这是检验 CO₂ 的方法。Na₂CO₃ 溶液因水解而显碱性，但第二步水解极微弱，不会放出 CO₂：显碱性不等于会冒气泡。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    '带导管的橡胶塞',
    'Na₂CO₃ 溶液',
    '不同浓度的稀盐酸',
    '澄清石灰水',
    '水浴（控制温度）',
  ],
  steps: [
    '在试管中加入设定体积的 Na₂CO₃ 溶液（若选"Na₂CO₃ 滴入盐酸"，则加入 5 mL 盐酸）。',
    '按选定的顺序逐滴加入另一种溶液。',
    '观察有没有气泡、气泡出现得早还是晚、剧烈不剧烈。',
    '塞上带导管的橡胶塞，把气体通入澄清石灰水。',
    '继续通气，看浑浊是否又变澄清。',
    '改变浓度、滴数和温度，比较冒泡的快慢和气体的量。',
  ],
  params: [
    select('order', '滴加顺序', 'acid2carb', {
      acid2carb: '把盐酸滴入 Na₂CO₃ 溶液（先无气泡）',
      carb2acid: '把 Na₂CO₃ 溶液滴入盐酸（立即冒气泡）',
    }),
    quantity('cHCl', '盐酸浓度', 'mol/L', [0.1, 6, 0.1], 1),
    quantity('cNa2CO3', 'Na₂CO₃ 溶液浓度', 'mol/L', [0.05, 1, 0.05], 0.1),
    quantity('vNa2CO3', 'Na₂CO₃ 溶液体积', 'mL', [1, 10, 0.5], 5),
    quantity('drops', '滴加液体的滴数', '滴', [1, 40, 1], 12),
    quantity('temp', '温度', '℃', [10, 60, 5], 25),
  ],
  equationOf: p => (carbonateModel(p).hasGas ? OVERALL : FIRST_STEP),
  overallOf: () => OVERALL,
  observe(p) {
    const m = carbonateModel(p);
    return {
      phenomena: [...stageLines(m)[m.stage], ...gasLines(m)],
      type: m.hasGas ? '复分解反应（强酸制弱酸，放出气体）' : '复分解反应（只发生第一步，生成酸式盐）',
      conditions: bathText(m.temperature),
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(carbonateModel(p)), countText(count)],
    errors: [
      '没有气泡不等于没有反应：盐酸不足时只生成 NaHCO₃（CO₃²⁻ + H⁺ = HCO₃⁻）。要继续滴加，或换一种滴加顺序再下结论。',
      '盐酸太稀、滴数太少：CO₂ 很少，冒泡不明显；盐酸浓度超过 6 mol/L 时又会带出酸雾，管口的白雾容易被当成产生的气体。',
      '石灰水放置过久：已经部分变成 CaCO₃ 悬浊液，通气前后都浑浊。要用新制的澄清石灰水。',
      'CO₂ 通得太久：CaCO₃ 变成可溶的 Ca(HCO₃)₂，浑浊又消失，被误判为没有 CO₂。',
    ],
  }),
  picture,
};
