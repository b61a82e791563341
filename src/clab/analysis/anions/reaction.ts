/*
 * Describes the anion experiment for `analysis`: its teaching texts, its choices, its table and
 * graph, and the functions that report on a run. `observe`, `conclude` and the drawing function
 * each work out `anionTest` afresh from the same conditions, so they share no state and can be
 * called in any order. The wording comes from `ANIONS` and `ACIDS`, picked by the chosen anion and
 * acid.
 */
import { fx, rounded } from '../../kit/numbers';
import { quantity, select } from '../../kit/params';
import { analysis } from '../kit/reaction';
import { type AcidKey, type AnionKey, anionTest } from './model';
import { drawAnionTest } from './picture';
import { ACIDS, ANIONS } from './texts';

/** with the acid that was chosen */
const equationOf = (anion: AnionKey, acid: AcidKey): string =>
  acid === 'hno3' ? ANIONS[anion].equation.replace('2HCl = 2NaCl', '2HNO3 = 2NaNO3') : ANIONS[anion].equation;

/**
 * The column keys and the graph's `x` and `y` have to match keys that `observe` returns in
 * `measures`; a renamed key must change in all these places. With the defaults, 0.1 mol/L and 2 mL
 * hold 0.2 mmol of the ion.
 */
export const anionReaction = analysis({
  id: 'anion-test',
  name: 'SO₄²⁻ / Cl⁻ / CO₃²⁻ 的检验（试剂顺序与干扰排除）',
  aim: '学会 SO₄²⁻、Cl⁻、CO₃²⁻ 的检验方法，理解为什么要先酸化、再加沉淀剂，以及不同离子为什么要用不同的酸。',
  principle: [
    '每种离子有自己的试剂，但别的离子会产生相似的现象，所以试剂的顺序很重要。检验 SO₄²⁻、Cl⁻ 的试样中还混有少量 CO₃²⁻ 和 SO₃²⁻。',
    '①SO₄²⁻：先加足量稀盐酸，除去 CO₃²⁻、SO₃²⁻ 和 Ag⁺ 的干扰，再加 BaCl₂ 溶液，产生白色沉淀 BaSO₄。不能用稀硝酸，它会把 SO₃²⁻ 氧化成 SO₄²⁻。',
    '②Cl⁻：先加稀硝酸，除去 CO₃²⁻ 等的干扰，再加 AgNO₃ 溶液，产生白色沉淀 AgCl。不能用稀盐酸，它自己就含 Cl⁻。',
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
    '再滴加 BaCl₂ 溶液，观察有无白色沉淀。',
    '检验 Cl⁻：另取试样，先加稀硝酸，再滴加 AgNO₃ 溶液。',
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
    { key: 'mass', label: '得到的沉淀质量', unit: 'mg' },
    { key: 'falseMass', label: '其中的干扰沉淀', unit: 'mg' },
    { key: 'pH', label: '酸化后的 pH' },
  ],
  graph: {
    ...{ x: 'vol', y: 'mass', fit: 'origin' },
    title: '沉淀质量随取样体积的变化（定比关系，过原点）',
    xLabel: '取样体积 V / mL',
    yLabel: '沉淀质量 m / mg',
    note: '浓度 c 一定时，m = c·V·M，是过原点的直线，斜率为 c·M（M 是沉淀的摩尔质量）。酸化方法不对时，干扰沉淀也一起落下，点在这条直线的上方。',
  },

  // Lines of `phenomena` that don't apply are `false` in place of text. The reported mass is the
  // sum of both precipitates, so sulfate with nitric acid gives 46.68 + 5.60 = 52.28 mg, and the
  // false part is listed again on its own.
  observe(p) {
    const { anion, acid, volume, amount, trueMass, falseMass, pH } = anionTest(p);
    const { reagent, precipitate, verdict, ionic } = ANIONS[anion];
    // Nitric acid alters the carbonate equation alone, since the other two don't contain the text
    // that is replaced.
    const equation = equationOf(anion, acid);
    const hasAcid = acid !== 'none';
    // Carbonate is recognised by its gas, so no reagent is dropped into the sample and the
    // sentences about adding one are left out.
    const isGas = anion === 'co3';
    // nitric acid oxidises the sulfite
    const gasFrom = isGas || acid === 'hno3' ? 'CO₃²⁻ ' : 'CO₃²⁻、SO₃²⁻ ';
    return {
      phenomena: [
        hasAcid ? `加${ACIDS[acid]}酸化，有气泡冒出（${gasFrom}变成气体逸出）` : '没有加酸，也没有气泡',
        isGas && !hasAcid && '没有气体可以通入澄清石灰水',
        isGas && hasAcid && '把气体通入澄清石灰水，石灰水变浑浊',
        !isGas && `滴加 ${reagent}，产生${precipitate}${falseMass ? '，其中混有别的来源的沉淀' : ''}`,
        verdict[acid].text,
      ],
      ...{ equation, ionic, type: '离子的检验（沉淀法 / 气体法）' },
      conditions: `常温；${hasAcid ? `先加${ACIDS[acid]}酸化` : '没有酸化'}${isGas ? '' : `，${hasAcid ? '再' : '直接'}加 ${reagent}`}`,
      measures: {
        vol: rounded(volume, 2),
        mmol: rounded(amount, 4),
        mass: rounded(trueMass + falseMass, 2),
        falseMass: rounded(falseMass, 2),
        pH: pH === null ? null : rounded(pH, 2),
      },
    };
  },

  // Takes the equation by the same route as `observe`, so both show the same one for a given acid.
  // Masses are given here to one decimal, where the table keeps two.
  conclude(p) {
    const { anion, acid, trueMass, falseMass } = anionTest(p);
    const { verdict, ionic } = ANIONS[anion];
    const equation = equationOf(anion, acid);
    return {
      text: `检验 SO₄²⁻ 先加稀盐酸、再加 BaCl₂ 溶液；检验 Cl⁻ 先加稀硝酸、再加 AgNO₃ 溶液；检验 CO₃²⁻ 加稀盐酸，把放出的气体通入澄清石灰水。本次${verdict[acid].text}。沉淀共 ${fx(trueMass + falseMass, 1)} mg，其中干扰沉淀 ${fx(falseMass, 1)} mg。`,
      ...{ equation, ionic },
      errors: [
        '先加沉淀剂、后加酸，或不加酸：CO₃²⁻、SO₃²⁻ 与 Ba²⁺、Ag⁺ 也生成白色沉淀，分不清沉淀是什么',
        '检验 SO₄²⁻ 时用稀硝酸酸化：酸性条件下 NO₃⁻ 把 SO₃²⁻ 氧化成 SO₄²⁻，不含 SO₄²⁻ 的试样也产生沉淀',
        '检验 Cl⁻ 时用稀盐酸酸化：稀盐酸自己带来 Cl⁻，一定产生 AgCl 沉淀',
        '检验 SO₄²⁻ 时没有先加稀盐酸：Ag⁺ 与 BaCl₂ 中的 Cl⁻ 也生成白色沉淀',
        '检验 CO₃²⁻ 时忽略 HCO₃⁻ 和 SO₃²⁻：它们遇酸放出的气体也能使澄清石灰水变浑浊',
      ],
    };
  },

  draw: drawAnionTest,
});
