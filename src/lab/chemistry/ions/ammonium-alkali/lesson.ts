import { figures, partText } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText, paragraph } from '../sentences';
import { type AmmoniumModel, ammoniumModel, type Heating, type Probe, type Signs } from './model';
import { picture } from './picture';

const BASIC = '（氨水显弱碱性，教材实验 5-7 的判据）：NH₃ + H₂O ⇌ NH₃·H₂O ⇌ NH₄⁺ + OH⁻';

const PROBE_LINES: Readonly<Record<Probe, Record<Signs, string>>> = {
  red: {
    clear: `气体使**湿润的红色石蕊试纸变蓝**${BASIC}`,
    faint: '把湿润的红色石蕊试纸放在试管口，试纸只是边缘**微微发蓝**，颜色变化很慢',
    none: '把湿润的红色石蕊试纸放在试管口，试纸**不变色**',
  },
  blue: {
    clear: `湿润的蓝色石蕊试纸**不变红**（氨是碱性气体）；若改用湿润的红色石蕊试纸，试纸会变蓝${BASIC}`,
    faint: '把湿润的蓝色石蕊试纸放在试管口，试纸**不变色**（氨是碱性气体）',
    none: '把湿润的蓝色石蕊试纸放在试管口，试纸**不变色**',
  },
  hcl: {
    clear: '把蘸了浓盐酸的玻璃棒靠近试管口：产生**大量白烟**（NH₃ + HCl = NH₄Cl 固体小颗粒）',
    faint: '把蘸了浓盐酸的玻璃棒靠近试管口，只有**少量白烟**（NH₃ + HCl = NH₄Cl）',
    none: '把蘸了浓盐酸的玻璃棒靠近试管口，看不到白烟',
  },
};

function gasLine({ heating, signs, temperature }: AmmoniumModel): string {
  if (signs === 'clear') return '加热后试管里产生**无色气体**，闻到**刺激性气味**（氨味），试管口有气体逸出';
  if (heating === 'enough') return '加入的碱太少，加热后放出的氨少得察觉不到：闻不到氨味';
  const heated = heating === 'none' ? '没有加热' : `只加热到 ${temperature} ℃`;
  const smell = signs === 'none' ? '闻不到氨味，试管口也' : '略有氨味，但试管口';
  return `${heated}：${smell}**看不到明显气体**（氨极易溶于水，常温下 1 体积水约能溶解 700 体积氨，必须加热才能把它赶出来）`;
}

const phenomena = (m: AmmoniumModel) => [
  m.isEnough
    ? '碱足量（n(OH⁻) ≥ n(NH₄⁺)）：NH₄⁺ 可以全部转化为 NH₃·H₂O，充分加热时现象最明显'
    : `碱不足：只有${partText(m.nReact / m.nNH4)} 的 NH₄⁺ 能变成 NH₃，放出的氨比碱足量时少`,
  gasLine(m),
  PROBE_LINES[m.probe][m.signs],
  m.signs === 'clear' && '试管口的湿润试纸要"靠近"而不是塞住管口：塞住会把气体闷回去，也可能倒吸',
  m.isSteaming && '试管内壁出现水珠：主要是溶液受热蒸发出来的水，不能用来证明发生了反应',
];

const HEATED: Equation = {
  equation: 'NH4Cl + NaOH = NaCl + NH3↑ + H2O',
  over: '△',
  ionic: 'NH4+ + OH- = NH3↑ + H2O',
};

/** without enough heat the ammonia stays dissolved */
const UNHEATED: Equation = {
  equation: 'NH4Cl + NaOH = NaCl + NH3·H2O',
  ionic: 'NH4+ + OH- = NH3·H2O',
};

const HEATING_TEXTS: Readonly<Record<Heating, string>> = {
  none: '没有加热',
  'too-little': '加热不充分',
  enough: '加热',
};

/** What shows much ammonia, and what doesn't show too little. */
const PROOFS: Readonly<Record<Probe, readonly [clear: string, none: string]>> = {
  red: ['湿润的红色石蕊试纸变蓝', '试纸也不变色'],
  blue: ['湿润的蓝色石蕊试纸不变色（红色的才会变蓝）', '试纸也不变色'],
  hcl: ['蘸浓盐酸的玻璃棒靠近时产生白烟（NH₃ + HCl = NH₄Cl）', '也看不到白烟'],
};

function escapeText({ heating, signs, probe, temperature, nNH3 }: AmmoniumModel): string {
  const celsius = `${temperature} ℃`;
  if (heating !== 'enough') {
    const dissolved =
      heating === 'none' ? `没有加热（${celsius}），氨几乎全` : `加热温度只有 ${celsius}，氨大部分`;
    return ` ${dissolved}溶在水里，试管口看不到明显气体 —— "不充分加热就几乎闻不到气味、试纸也几乎不变色"，加热正是本实验最重要的条件。`;
  }
  const [clear, none] = PROOFS[probe];
  return ` 加热到 ${celsius} 后逸出的氨约 ${figures(nNH3, 3)} mmol，${signs === 'clear' ? `管口能闻到刺激性气味、${clear}` : `少得闻不到气味，${none}`}。`;
}

const conclusionText = (m: AmmoniumModel): string =>
  paragraph(
    `NH₄Cl 与 NaOH 在加热条件下反应放出氨：NH₄⁺ + OH⁻ ==△== NH₃↑ + H₂O。本次 n(NH₄⁺) = ${figures(m.nNH4, 3)} mmol、n(OH⁻) = ${figures(m.nOH, 3)} mmol，被转化掉的 NH₄⁺ 为 ${figures(m.nReact, 3)} mmol。`,
    escapeText(m),
    !m.isEnough && ' 碱没有加足，NH₄⁺ 没有全部转化，放出的氨比碱足量时少。',
    ' 结论：NH₄⁺ 的检验方法是"加浓 NaOH 溶液并加热，用湿润的红色石蕊试纸检验放出的气体"。',
  );

export const ammoniumAlkali: Lesson = {
  id: 'ammonium-alkali',
  name: '铵盐与碱（加热放出氨气）',
  aim: '观察 NH₄Cl 与 NaOH 共热放出有刺激性气味、能使湿润红色石蕊试纸变蓝的气体，学会 NH₄⁺ 的检验方法。',
  principle:
    '铵盐与强碱共热放出氨：NH₄⁺ + OH⁻ ==△== NH₃↑ + H₂O（教材实验）。' +
    '氨是无色、有刺激性气味的气体，极易溶于水，生成的 NH₃·H₂O 部分电离出 OH⁻，氨水显弱碱性，能使湿润的红色石蕊试纸变蓝，这是检验 NH₄⁺ 的经典方法。把蘸有浓盐酸的玻璃棒靠近管口，会产生白烟（NH₃ + HCl = NH₄Cl），也能证明放出的是氨。' +
    '两个条件缺一不可：要加热（常温下氨几乎都溶在水里），碱要足量（否则转化不彻底，现象很弱）。',
  apparatus: [
    '试管',
    '试管夹',
    '酒精灯',
    '胶头滴管',
    '量筒',
    'NH₄Cl 溶液',
    'NaOH 溶液',
    '湿润的红色石蕊试纸',
    '湿润的蓝色石蕊试纸',
    '蘸有浓盐酸的玻璃棒',
    '通风橱',
  ],
  steps: [
    '在试管中加入设定体积的 NH₄Cl 溶液。',
    '滴入设定滴数的 NaOH 溶液，振荡。',
    '用试管夹夹住试管，在酒精灯上加热到设定温度（注意通风，管口不对着人）。',
    '把湿润的红色石蕊试纸靠近管口（不要塞住），观察颜色变化。',
    '换用湿润的蓝色石蕊试纸，或蘸有浓盐酸的玻璃棒，进行对比。',
    '改变滴数和温度，比较气味的浓淡和试纸变色的快慢。',
  ],
  params: [
    quantity('cNH4Cl', 'NH₄Cl 溶液浓度', 'mol/L', [0.05, 2, 0.05], 0.5),
    quantity('vNH4Cl', 'NH₄Cl 溶液体积', 'mL', [1, 10, 0.5], 2),
    quantity('cNaOH', 'NaOH 溶液浓度', 'mol/L', [0.05, 4, 0.05], 1),
    quantity('dropsNaOH', '滴入 NaOH 的滴数', '滴', [1, 40, 1], 20),
    quantity('temp', '加热温度', '℃', [20, 100, 10], 100),
    select('paper', '管口放的试纸/玻璃棒', 'red', {
      red: '湿润的红色石蕊试纸（放在试管口）',
      blue: '湿润的蓝色石蕊试纸（放在试管口）',
      hcl: '蘸了浓盐酸的玻璃棒（靠近试管口）',
    }),
  ],
  equationOf: p => (ammoniumModel(p).heating === 'enough' ? HEATED : UNHEATED),
  observe(p) {
    const m = ammoniumModel(p);
    return {
      phenomena: phenomena(m),
      type: `复分解反应（强碱制弱碱${m.heating === 'enough' ? '，加热放出气体' : ''}）`,
      conditions: `${HEATING_TEXTS[m.heating]}（${m.temperature} ℃）；常温下几乎不放出氨`,
    };
  },
  conclude: (p, count) => ({
    text: conclusionText(ammoniumModel(p)) + countText(count),
    errors: [
      '没有加热或加热不够：氨极易溶于水（常温下 1 体积水约溶解 700 体积氨），几乎没有气体逸出，误判为不含 NH₄⁺。',
      '用了湿润的蓝色石蕊试纸或干燥的红色石蕊试纸：只有湿润的红色石蕊试纸会变蓝，没有水就不能生成 NH₃·H₂O。',
      '把试纸塞住管口或伸进试管：气体受阻，试纸会沾到溅出的碱液而误判，还可能烫伤。应靠近管口。',
      '在不通风的地方操作：氨刺激眼睛和呼吸道。要注意通风，管口不对着任何人。',
    ],
  }),
  picture,
};
