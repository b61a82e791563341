import { rounded } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type AnionModel, anionModel } from './model';
import { picture } from './picture';
import { ACIDS, ANIONS, verdictOf } from './texts';

const GAS = [
  '向试样中滴加稀盐酸，立即产生大量无色无味气泡（CO₂）',
  '把气体通入澄清石灰水，石灰水变浑浊（CaCO₃）',
  '把湿润的蓝色石蕊试纸放在管口，试纸变红（酸性气体）',
];

function precipitation({ anion, acid, hasAcid, outcome }: AnionModel): (string | false)[] {
  const { name, reagent, result, warning } = ANIONS[anion];
  const [agent] = reagent.split(' ');
  if (!hasAcid) {
    return [
      `没有加酸，直接向试样中滴加 ${reagent}`,
      '产生白色沉淀',
      `⚠ 没有预先酸化：CO₃²⁻/SO₃²⁻ 与 ${agent} 也生成白色沉淀，现象与 ${name} 无法区分`,
    ];
  }
  // nitric acid turns sulfite into what is looked for
  const purpose = anion === 'so4' && acid === 'hno3' ? '' : '（这一步就是在排除它们的干扰）';
  return [
    `先向试样中滴加${ACIDS[acid]}酸化，若含 CO₃²⁻/SO₃²⁻ 会看到气泡${purpose}`,
    `再加 ${reagent}，产生${result}`,
    outcome === 'deceiving' && `⚠ ${warning}`,
    '过滤后向沉淀上加稀盐酸（或稀硝酸），沉淀不溶解 —— 这一步是确认沉淀成分的关键',
  ];
}

export const anions: Lesson = {
  id: 'anion-test',
  name: 'SO₄²⁻ / Cl⁻ / CO₃²⁻ 的检验（试剂顺序与干扰排除）',
  aim: '学会 SO₄²⁻、Cl⁻、CO₃²⁻ 的检验方法，理解为什么要先酸化、再加沉淀剂，以及不同离子为什么要用不同的酸。',
  principle: [
    '每种离子有自己的试剂，但别的离子会产生相似的现象，所以试剂的顺序很重要：先酸化，再加沉淀剂，最后加稀酸，确认沉淀不溶解。',
    '①SO₄²⁻：先加足量稀盐酸，除去 CO₃²⁻、SO₃²⁻ 和 Ag⁺ 的干扰：前两种离子遇 Ba²⁺ 也产生白色沉淀，加酸后变成气体放出；Ag⁺ 变成 AgCl 沉淀，过滤除去。再加 BaCl₂ 溶液，产生白色沉淀 BaSO₄（不溶于稀盐酸）：Ba2+ + SO42- = BaSO4↓。不能用稀硝酸，它会把 SO₃²⁻ 氧化成 SO₄²⁻（3SO32- + 2NO3- + 2H+ = 3SO42- + 2NO↑ + H2O），使不含 SO₄²⁻ 的试样也产生沉淀。',
    '②Cl⁻：先加稀硝酸，除去 CO₃²⁻ 等的干扰（它们的银盐也是白色沉淀），再加 AgNO₃ 溶液，产生白色沉淀 AgCl（不溶于稀硝酸）：Ag+ + Cl- = AgCl↓。不能用稀盐酸，它自己就含 Cl⁻；也不能用稀硫酸，微溶的 Ag₂SO₄ 使溶液变浑浊。',
    '③CO₃²⁻：加稀盐酸，放出无色无味的气体：CO32- + 2H+ = H2O + CO2↑；把气体通入澄清石灰水，石灰水变浑浊：CO2 + Ca2+ + 2OH- = CaCO3↓ + H2O。HCO₃⁻ 有同样的现象，SO₃²⁻ 放出的 SO₂ 有刺激性气味，也能使石灰水变浑浊，要先排除。',
  ].join('\n'),
  apparatus: [
    '试管、试管架和胶头滴管',
    'Na₂SO₄、NaCl、Na₂CO₃ 溶液',
    '稀盐酸和稀硝酸',
    'BaCl₂ 溶液',
    'AgNO₃ 溶液',
    '澄清石灰水',
    '导管和橡胶塞',
  ],
  steps: [
    '检验 SO₄²⁻：取约 2 mL 试样，先加足量稀盐酸，观察有无气泡（有气泡，说明可能含有 CO₃²⁻ 或 SO₃²⁻）。',
    '再滴加 BaCl₂ 溶液，观察有无白色沉淀；过滤，向沉淀上加稀盐酸，不溶解的就是 BaSO₄。',
    '检验 Cl⁻：另取试样，先加稀硝酸，再滴加 AgNO₃ 溶液，观察有无不溶于稀硝酸的白色沉淀（AgCl）。',
    '检验 CO₃²⁻：另取试样，加稀盐酸，把气体通入澄清石灰水，观察是否变浑浊。',
    '注意顺序：先酸化，再加沉淀剂，最后加酸确认；顺序错了，结论就错。改变酸的种类再做，比较现象，说明哪些结论不可靠。',
  ],
  params: [
    select('anion', '待检验的阴离子', 'so4', {
      so4: 'SO₄²⁻（用 BaCl₂）',
      cl: 'Cl⁻（用 AgNO₃）',
      co3: 'CO₃²⁻（用盐酸 + 澄清石灰水）',
    }),
    select('acid', '预先酸化用的酸', 'hcl', {
      hcl: '稀盐酸（检验 SO₄²⁻ 时正确：既除干扰又不引入 SO₄²⁻）',
      hno3: '稀硝酸（检验 SO₄²⁻ 时会氧化 SO₃²⁻ → 假阳性）',
      none: '不加酸，直接加沉淀剂（错误）',
    }),
    quantity('conc', '试样浓度', 'mol/L', [0.01, 0.5, 0.01], 0.1),
    quantity('vol', '取样体积', 'mL', [1, 10, 0.5], 2),
  ],
  columns: [
    { key: 'vol', label: '取样体积', unit: 'mL' },
    { key: 'mmol', label: '待测离子的物质的量', unit: 'mmol' },
    { key: 'mass', label: '理论沉淀质量', unit: 'mg' },
    { key: 'falseMass', label: '干扰引入的假沉淀', unit: 'mg' },
    { key: 'pH', label: '酸化后的 pH', unit: '' },
  ],
  graph: {
    x: 'vol',
    y: 'mass',
    fit: 'origin',
    title: '沉淀质量随取样体积的变化（定比关系，过原点）',
    xLabel: '取样体积 V / mL',
    yLabel: '沉淀质量 m / mg',
    note: '浓度 c 一定时，m = c·V·M，是过原点的直线，斜率为 c·M（M 是沉淀的摩尔质量）。不加酸或用错了酸时，CO₃²⁻、SO₃²⁻ 造成的假沉淀另列一栏，不计入 m，所以这些点仍在同一条直线上。',
  },
  cycle: 4,

  equationOf: p => ANIONS[anionModel(p).anion],
  overallOf(p) {
    const test = ANIONS[anionModel(p).anion];
    return test.overall ?? test;
  },

  observe(p) {
    const m = anionModel(p);
    const { acid, hasAcid, isGas } = m;
    const { reagent, remark } = ANIONS[m.anion];
    return {
      phenomena: isGas ? GAS : precipitation(m),
      remark,
      type: '离子的检验（沉淀法 / 气体法，含试剂顺序与干扰排除）',
      conditions: isGas
        ? '常温；先加盐酸、再把气体通入澄清石灰水'
        : `常温；${hasAcid ? `先加${ACIDS[acid]}酸化，再加` : '不加酸，直接加'} ${reagent}`,
      measures: {
        vol: rounded(m.volume, 2),
        mmol: rounded(m.amount, 4),
        mass: rounded(m.mass, 3),
        falseMass: rounded(m.falseMass, 3),
        pH: rounded(m.pH, 2),
      },
    };
  },

  conclude: p => ({
    text: `检验 SO₄²⁻：先加足量稀盐酸，排除 CO₃²⁻、SO₃²⁻ 和 Ag⁺ 的干扰，再加 BaCl₂ 溶液，产生不溶于稀盐酸的白色沉淀 BaSO₄。检验 Cl⁻：先加稀硝酸，再加 AgNO₃ 溶液，产生不溶于稀硝酸的白色沉淀 AgCl。检验 CO₃²⁻：加稀盐酸，放出无色无味、能使澄清石灰水变浑浊的气体。本次实验结果：${verdictOf(anionModel(p))}。`,
    errors: [
      '顺序颠倒，先加 BaCl₂ 或 AgNO₃、后加酸：CO₃²⁻、SO₃²⁻ 也产生白色沉淀，分不清沉淀是什么；应当先酸化，再加沉淀剂，最后加酸确认沉淀不溶解',
      '检验 SO₄²⁻ 时用稀硝酸酸化：酸性条件下 NO₃⁻ 有氧化性，3SO32- + 2NO3- + 2H+ = 3SO42- + 2NO↑ + H2O，不含 SO₄²⁻ 的试样也产生白色沉淀（假阳性）',
      '检验 Cl⁻ 时用稀盐酸或稀硫酸酸化：稀盐酸自己带来 Cl⁻，稀硫酸使溶液因 Ag₂SO₄ 微溶而变浑浊，都会误认为含有 Cl⁻',
      '只凭“白色沉淀”下结论：Ag₂CO₃、Ag₂SO₃、BaCO₃、BaSO₃、PbCl₂ 都是白色，要向沉淀上加酸，确认它不溶解，才能判定是 AgCl 或 BaSO₄',
      '忽略其它阴离子：HCO₃⁻ 遇酸也放出 CO₂，使澄清石灰水变浑浊；检验 SO₄²⁻ 时最容易混淆的是 SO₃²⁻（钡盐也是白色，又能被氧化成 SO₄²⁻）',
    ],
  }),

  picture,
};
