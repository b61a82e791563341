import { rounded } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { anionModel } from './model';
import { picture } from './picture';
import { ACIDS, ANIONS, reactionOfTest } from './texts';

export const anions: Lesson = {
  id: 'anion-test',
  name: 'SO₄²⁻ / Cl⁻ / CO₃²⁻ 的检验（试剂顺序与干扰排除）',
  aim: '学会 SO₄²⁻、Cl⁻、CO₃²⁻ 的检验方法，理解为什么要先酸化、再加沉淀剂，以及不同离子为什么要用不同的酸。',
  principle: [
    '每种离子有自己的试剂，但别的离子会产生相似的现象，所以试剂的顺序很重要：先酸化，再加沉淀剂，最后加稀酸，确认沉淀不溶解。',
    '①SO₄²⁻：先加足量稀盐酸，除去 CO₃²⁻、SO₃²⁻ 和 Ag⁺ 的干扰，再加 BaCl₂ 溶液，产生白色沉淀 BaSO₄（不溶于稀盐酸）。不能用稀硝酸，它会把 SO₃²⁻ 氧化成 SO₄²⁻。',
    '②Cl⁻：先加稀硝酸，除去 CO₃²⁻ 等的干扰，再加 AgNO₃ 溶液，产生白色沉淀 AgCl（不溶于稀硝酸）。不能用稀盐酸，它自己就含 Cl⁻。',
    '③CO₃²⁻：加稀盐酸，放出无色无味的气体，通入澄清石灰水，变浑浊。HCO₃⁻ 有同样的现象，SO₃²⁻ 放出的 SO₂ 有刺激性气味，也能使石灰水变浑浊，要先排除。',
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
    '检验 SO₄²⁻：取约 2 mL 试样，先加足量稀盐酸，观察有无气泡。',
    '再滴加 BaCl₂ 溶液，观察有无白色沉淀；向沉淀上加稀盐酸，看它是否溶解。',
    '检验 Cl⁻：另取试样，先加稀硝酸，再滴加 AgNO₃ 溶液，观察有无不溶于稀硝酸的白色沉淀。',
    '检验 CO₃²⁻：另取试样，加稀盐酸，把气体通入澄清石灰水。',
    '改变酸的种类再做，比较现象，说明哪些结论不可靠。',
  ],
  params: [
    select('anion', '待检验的阴离子', 'so4', {
      so4: 'SO₄²⁻（用 BaCl₂）',
      cl: 'Cl⁻（用 AgNO₃）',
      co3: 'CO₃²⁻（用酸 + 澄清石灰水）',
    }),
    select('acid', '预先酸化用的酸', 'hcl', { hcl: '稀盐酸', hno3: '稀硝酸', none: '不加酸，直接加沉淀剂' }),
    quantity('conc', '试样浓度', 'mol/L', [0.01, 0.5, 0.01], 0.1),
    quantity('vol', '取样体积', 'mL', [1, 10, 0.5], 2),
  ],
  columns: [
    { key: 'vol', label: '取样体积', unit: 'mL' },
    { key: 'mmol', label: '待测离子的物质的量', unit: 'mmol' },
    { key: 'mass', label: '理论沉淀质量', unit: 'mg' },
    { key: 'falseMass', label: '干扰引入的假沉淀', unit: 'mg' },
    { key: 'pH', label: '酸化后的 pH' },
  ],
  graph: {
    x: 'vol',
    y: 'mass',
    fit: 'origin',
    title: '沉淀质量随取样体积的变化（定比关系，过原点）',
    xLabel: '取样体积 V / mL',
    yLabel: '沉淀质量 m / mg',
    note: '浓度 c 一定时，m = c·V·M，是过原点的直线，斜率为 c·M（M 是沉淀的摩尔质量）。假沉淀另列一栏，不计入 m：它来自酸化用的盐酸，或试样中可能混有的 CO₃²⁻、SO₃²⁻（各按待测离子的 12% 计），酸化方法正确时是 0。',
  },

  equationOf: p => reactionOfTest(anionModel(p)),

  observe(p) {
    const m = anionModel(p);
    const { anion, acid, hasAcid, isGas, pH } = m;
    const { reagent, result, last, verdict } = ANIONS[anion];
    const precipitation = [
      hasAcid
        ? `先向试样中滴加${ACIDS[acid]}酸化，没有明显现象；若含 CO₃²⁻/SO₃²⁻ 会看到气泡（这一步就是在排除它们的干扰）`
        : '没有加酸，直接加沉淀剂',
      `${hasAcid ? '再' : ''}加 ${reagent}，产生${result}`,
      `向沉淀上再加${last}，沉淀不溶解 —— 这一步是确认沉淀成分的关键`,
    ];
    const gas = hasAcid
      ? [`向试样中滴加${ACIDS[acid]}，立即产生无色无味的气泡（CO₂）`, `把气体通入${reagent}，${result}`]
      : ['没有加酸，也没有气泡', `没有气体可以通入${reagent}`];
    return {
      phenomena: [...(isGas ? gas : precipitation), verdict[acid].text],
      type: '离子的检验（沉淀法 / 气体法）',
      conditions: `常温；${hasAcid ? `先加${ACIDS[acid]}酸化` : '没有酸化'}${isGas ? '' : `，${hasAcid ? '再' : '直接'}加 ${reagent}`}`,
      measures: {
        vol: rounded(m.volume, 2),
        mmol: rounded(m.amount, 4),
        mass: rounded(m.mass, 2),
        falseMass: rounded(m.falseMass, 2),
        pH: pH === null ? null : rounded(pH, 2),
      },
    };
  },

  conclude(p) {
    const m = anionModel(p);
    return {
      text: `检验 SO₄²⁻：先加足量稀盐酸，再加 BaCl₂ 溶液，产生不溶于稀盐酸的白色沉淀。检验 Cl⁻：先加稀硝酸，再加 AgNO₃ 溶液，产生不溶于稀硝酸的白色沉淀。检验 CO₃²⁻：加稀盐酸，放出无色无味的气体，通入澄清石灰水，变浑浊。本次实验结果：${ANIONS[m.anion].verdict[m.acid].text}。`,
      errors: [
        '先加沉淀剂、后加酸，或不加酸：CO₃²⁻、SO₃²⁻ 与 Ba²⁺、Ag⁺ 也生成白色沉淀，分不清沉淀是什么',
        '检验 SO₄²⁻ 时用稀硝酸酸化：酸性条件下 NO₃⁻ 把 SO₃²⁻ 氧化成 SO₄²⁻，不含 SO₄²⁻ 的试样也产生沉淀',
        '检验 Cl⁻ 时用稀盐酸酸化：稀盐酸自己带来 Cl⁻，一定产生 AgCl 沉淀',
        '检验 SO₄²⁻ 时没有先加稀盐酸：Ag⁺ 与 BaCl₂ 中的 Cl⁻ 也生成白色沉淀',
        '检验 CO₃²⁻ 时忽略 HCO₃⁻ 和 SO₃²⁻：它们遇酸放出的气体也能使澄清石灰水变浑浊',
      ],
    };
  },

  picture,
};
