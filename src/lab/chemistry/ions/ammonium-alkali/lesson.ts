import { figures, percent } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText } from '../counting';
import { type AmmoniumModel, ammoniumModel } from './model';
import { picture } from './picture';

function coolLines({ temperature, isHeated, signs }: AmmoniumModel) {
  const noticed = [isHeated && '溶液变热', signs !== 'none' && '有少量氨味'].filter(Boolean).join('、');
  return [
    `${isHeated ? `加热到 ${temperature} ℃` : `没有加热（${temperature} ℃）`}：${noticed && `${noticed}，但`}试管口**看不到明显气体**（氨极易溶于水，常温下 1 体积水约能溶解 700 体积氨，必须加热才能把它赶出来）`,
    signs !== 'none' && '把湿润的红色石蕊试纸放在试管口，试纸只是边缘**微微发蓝**，颜色变化很慢',
  ];
}

const hotLines = ({ probe, signs, hasDroplets }: AmmoniumModel) => [
  '加热后试管里产生**无色气体**，闻到**刺激性气味**（氨味），试管口有气体逸出',
  signs !== 'none' &&
    '气体使**湿润的红色石蕊试纸变蓝**（氨水显弱碱性，教材实验 5-7 的判据）：NH₃ + H₂O ⇌ NH₃·H₂O ⇌ NH₄⁺ + OH⁻',
  probe === 'blue' && '若改用湿润的蓝色石蕊试纸：试纸**不变红**（氨是碱性气体）',
  probe === 'hcl' &&
    signs !== 'none' &&
    '若把蘸了浓盐酸的玻璃棒靠近试管口：产生**大量白烟**（NH₃ + HCl = NH₄Cl 固体小颗粒）',
  '试管口的湿润试纸要"靠近"而不是塞住管口：塞住会把气体闷回去，也可能倒吸',
  hasDroplets && '试管内壁出现水珠：NH₄⁺ + OH⁻ =Δ= NH₃↑ + H₂O 生成了水',
];

function alkaliLine({ isEnough, isDrivenOut, converted }: AmmoniumModel): string {
  if (!isEnough)
    return `碱不足：只有约 ${percent(Math.min(99, 100 * converted), 0)} 的 NH₄⁺ 变成了 NH₃，气味与试纸变色都比较弱（NH₄⁺ + OH⁻ ⇌ NH₃·H₂O 的平衡没有被拉到底）`;
  return `碱足量（n(OH⁻) ≥ n(NH₄⁺)）：${isDrivenOut ? '铵盐被完全赶出氨，现象最明显' : '氨没有全部赶出来，其余溶在水里'}`;
}

const EQUATION: Equation = {
  equation: 'NH4Cl + NaOH = NaCl + NH3↑ + H2O',
  over: '△',
  ionic: 'NH4+ + OH- = NH3↑ + H2O',
};

/** What paper and rod show of the gas. */
function proofs({ probe, signs }: AmmoniumModel): string {
  if (signs === 'none') return '';
  const smoke = '，蘸浓盐酸的玻璃棒靠近时产生白烟（NH₃ + HCl = NH₄Cl）';
  return `、湿润的红色石蕊试纸变蓝${probe === 'hcl' ? smoke : ''}`;
}

const concluded = (m: AmmoniumModel) => [
  `NH₄Cl 与 NaOH 在加热条件下反应放出氨：NH₄⁺ + OH⁻ =Δ= NH₃↑ + H₂O。本次 n(NH₄⁺) = ${figures(m.nNH4, 3)} mmol、n(OH⁻) = ${figures(m.nOH, 3)} mmol，被转化掉的 NH₄⁺ 为 ${figures(m.nReact, 3)} mmol。`,
  m.isHot
    ? ` 加热到 ${m.temperature} ℃ 后逸出的氨约 ${figures(m.nNH3, 3)} mmol，管口能闻到刺激性气味${proofs(m)}。`
    : ` ${m.isHeated ? '加热温度只有' : '没有加热，温度只有'} ${m.temperature} ℃，氨几乎全溶在水里，试管口看不到明显气体 —— "常温/低温不加热就几乎闻不到、试纸也几乎不变色"正是本实验最重要的条件。`,
  !m.isEnough && ' 碱没有加足，平衡没被拉到底，现象偏弱。',
  ' 结论：NH₄⁺ 的检验方法是"加浓 NaOH 溶液并加热，用湿润的红色石蕊试纸检验放出的气体"。',
];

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
    quantity('temp', '加热温度', '℃', [20, 150, 10], 100),
    select('paper', '管口放的试纸/玻璃棒', 'red', {
      red: '湿润的红色石蕊试纸（放在试管口）',
      blue: '湿润的蓝色石蕊试纸（放在试管口）',
      hcl: '蘸了浓盐酸的玻璃棒（靠近试管口）',
    }),
  ],
  equationOf: () => EQUATION,
  observe(p) {
    const m = ammoniumModel(p);
    return {
      phenomena: [alkaliLine(m), ...(m.isHot ? hotLines(m) : coolLines(m))],
      type: '复分解反应（强碱制弱碱，加热放出气体）',
      conditions: `${m.isHeated ? '加热' : '没有加热'}（${m.temperature} ℃）；常温下几乎不放出氨`,
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(ammoniumModel(p)), countText(count)],
    errors: [
      '没有加热或加热不够：氨极易溶于水（常温下 1 体积水约溶解 700 体积氨），几乎没有气体逸出，误判为不含 NH₄⁺。',
      '用了湿润的蓝色石蕊试纸或干燥的红色石蕊试纸：只有湿润的红色石蕊试纸会变蓝，没有水就不能生成 NH₃·H₂O。',
      '把试纸塞住管口或伸进试管：气体受阻，试纸会沾到溅出的碱液而误判，还可能烫伤。应靠近管口。',
      '在不通风的地方操作：氨刺激眼睛和呼吸道。要注意通风，管口不对着任何人。',
    ],
  }),
  picture,
};
