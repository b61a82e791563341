import { figures, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText, readingErrors } from '../counting';
import { type SilverModel, silverModel } from './model';
import { picture } from './picture';

function limitingLine(m: SilverModel): string {
  const anion = m.isChloride ? 'Cl⁻' : 'CO₃²⁻';
  const mass = `${figures(m.mPre, 3)} mg`;
  return {
    neither: `Ag⁺ 与试液里的 ${anion}恰好按 ${m.perUnit}:1 完全反应（两者的物质的量正好匹配），沉淀量达到这一组的最大值 ${mass}`,
    cation: `Ag⁺ 不足、${anion}过量：沉淀的量由 Ag⁺ 决定，再加试液沉淀也不会增多（限量试剂）`,
    anion: `Ag⁺ 过量、${anion}不足：沉淀的量由 ${anion}决定，沉淀只有 ${mass}，多加 AgNO₃ 也不会增多`,
  }[m.lacking];
}

/** Acid may dissolve it all afterwards. */
const before = ({ dissolved }: SilverModel): string => (dissolved ? '加酸前，' : '');

/** How much has precipitated. */
const amountLines = (m: SilverModel) => [
  !m.isComplete &&
    m.nAg > 0 &&
    `${before(m)}Ag⁺ 没有沉淀完全：反应后 c(Ag⁺) ≈ ${figures(m.cAgLeft, 2)} mol/L（> 1×10⁻⁵ mol/L，按教材口径不能算"沉淀完全"）`,
  m.isComplete && `${before(m)}Ag⁺ 基本沉淀完全（沉淀完全度 ≈ ${figures(m.complete, 3)}%）`,
  m.hasSolid && limitingLine(m),
  m.isConcentrated && '溶液浓度较大，沉淀生成得很稠、沉降较慢',
];

const chlorideLines = ({ hasSolid, isCloudy, isAcidified, acidDrops }: SilverModel) => [
  hasSolid
    ? `滴入 AgNO₃ 后立即出现**白色**${isCloudy ? '浑浊（悬浊液，量很少、看不出颗粒）' : '絮状沉淀'}（AgCl）`
    : '没有出现沉淀（Ag⁺ 或 Cl⁻ 的量太少，未达到 AgCl 的 Ksp）',
  hasSolid &&
    (isCloudy
      ? '振荡后浑浊不消失，长时间静置也只有极少量白色固体落到管底（AgCl 的溶解度极小，但加的量本来就不多）'
      : '振荡后沉淀不消失，静置时白色固体沉在试管底部，上层液接近无色'),
  isAcidified && `再加 ${acidDrops} 滴稀硝酸并振荡：**白色沉淀不溶解**（AgCl 不溶于稀硝酸）`,
];

const carbonateLines = ({ hasSolid, dissolved, acidDrops }: SilverModel) => [
  hasSolid ? '滴入 AgNO₃ 后同样出现**白色**沉淀（Ag₂CO₃）——与 AgCl 外观无法区分' : '没有出现沉淀',
  '这就是"只用 AgNO₃ 不能断定含 Cl⁻"的原因：CO₃²⁻ 会产生同样的白色沉淀',
  dissolved && `再加 ${acidDrops} 滴稀硝酸并振荡：沉淀**溶解**，溶液变澄清并**冒出无色气泡**（CO₂）`,
  dissolved && '气泡使澄清石灰水变浑浊（CO₂ + Ca(OH)₂ = CaCO₃↓ + H₂O）',
  hasSolid && !dissolved && '（还没加稀硝酸：此时两支试管的现象一模一样，无法判断是 AgCl 还是 Ag₂CO₃）',
];

const CHLORIDE: Equation = {
  equation: 'AgNO3 + NaCl = AgCl↓ + NaNO3',
  ionic: 'Ag+ + Cl- = AgCl↓',
};
const CARBONATE: Equation = {
  equation: '2AgNO3 + Na2CO3 = Ag2CO3↓ + 2NaNO3',
  ionic: '2Ag+ + CO32- = Ag2CO3↓',
};
/** the precipitation, and what acid does to it */
const DISSOLVED: Equation = { ...CARBONATE, ionic: 'Ag2CO3 + 2H+ = 2Ag+ + H2O + CO2↑' };

const concluded = (m: SilverModel) => [
  m.isChloride
    ? `AgNO₃ 与 NaCl 反应生成白色 AgCl 沉淀：Ag⁺ + Cl⁻ = AgCl↓（Ksp = 1.8×10⁻¹⁰）。本次加入 n(Ag⁺) = ${figures(m.nAg, 3)} mmol、试液中 n(Cl⁻) = ${figures(m.nX, 3)} mmol，生成的 AgCl 为 ${figures(m.nPre, 3)} mmol（${figures(m.mPre, 3)} mg），Ag⁺ 的沉淀完全度 ${figures(m.complete, 3)}%。`
    : `Na₂CO₃ 与 AgNO₃ 同样生成白色沉淀（Ag₂CO₃），外观与 AgCl 无法区分${m.dissolved ? '；加稀硝酸后沉淀溶解并放出 CO₂，说明它是 Ag₂CO₃ 而不是 AgCl' : ''}。`,
  m.isChloride && m.isAcidified && '加稀硝酸后沉淀不溶解 —— 这正是 Cl⁻ 检验的判据。',
  m.dissolved && '沉淀溶解、冒气泡 —— 说明原试液里没有 Cl⁻（或不能据此判定含 Cl⁻）。',
  !m.isComplete &&
    m.hasSolid &&
    `${before(m)}沉淀没做完全：反应后 c(Ag⁺) ≈ ${figures(m.cAgLeft, 2)} mol/L，教材口径（剩余离子浓度 < 1×10⁻⁵ mol/L 才算沉淀完全）下不合格。`,
];

export const silverChloride: Lesson = {
  id: 'agcl-precip',
  name: '硝酸银与氯化钠（氯离子的检验）',
  aim: '观察 Ag⁺ 与 Cl⁻ 生成白色 AgCl 沉淀，用稀硝酸排除 CO₃²⁻ 的干扰，学会 Cl⁻ 的检验方法。',
  principle:
    'AgNO₃ 和 NaCl 都是易溶的强电解质，溶液中的 Ag⁺ 与 Cl⁻ 结合成难溶的 AgCl（Ksp = 1.8×10⁻¹⁰），离子积 Q > Ksp 时析出白色沉淀：Ag⁺ + Cl⁻ = AgCl↓。' +
    'AgCl 不溶于稀硝酸；CO₃²⁻ 与 Ag⁺ 生成的 Ag₂CO₃ 也是白色，却能溶于稀硝酸并放出 CO₂。因此检验 Cl⁻ 时先加适量稀硝酸酸化，除去 CO₃²⁻ 等干扰离子，再加 AgNO₃ 溶液；出现不溶于稀硝酸的白色沉淀，才能证明含有 Cl⁻。' +
    '沉淀的多少由不足的一方（限量试剂）决定，沉淀完全度说的就是这件事。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    'NaCl 溶液',
    'Na₂CO₃ 溶液',
    'AgNO₃ 溶液',
    '稀硝酸',
    '澄清石灰水（检验 CO₂）',
  ],
  steps: [
    '在试管中加入设定体积的试液（台架约定：1 滴 ≈ 0.05 mL）。',
    '滴入设定滴数的 AgNO₃ 溶液，振荡，观察沉淀的颜色和状态。',
    '再滴入设定滴数的稀硝酸，振荡，观察沉淀是否溶解、有无气泡。',
    '若有气体，把它通入澄清石灰水；石灰水变浑浊，说明是 CO₂。',
    '把试液换成 Na₂CO₃ 溶液重做一遍，比较两次的现象。',
    '改变浓度和滴数，比较沉淀的量和沉淀完全度。',
  ],
  params: [
    select('sample', '试液种类', 'nacl', {
      nacl: 'NaCl 溶液（含 Cl⁻）',
      carbonate: 'Na₂CO₃ 溶液（只含 CO₃²⁻，干扰项）',
    }),
    quantity('cSample', '试液浓度', 'mol/L', [0.01, 1, 0.01], 0.5),
    quantity('vSample', '试液体积', 'mL', [1, 10, 0.5], 5),
    quantity('cAgNO3', 'AgNO₃ 溶液浓度', 'mol/L', [0.01, 0.2, 0.01], 0.1),
    quantity('dropsAg', '滴入 AgNO₃ 的滴数', '滴', [1, 20, 1], 2),
    quantity('hno3', '再加稀硝酸的滴数', '滴', [0, 10, 1], 2),
  ],
  columns: [
    { key: 'nAg', label: '加入 Ag⁺ 的物质的量', unit: 'mmol' },
    { key: 'nX', label: '试液中 Cl⁻(或 CO₃²⁻) 的物质的量', unit: 'mmol' },
    { key: 'nLimit', label: '限制试剂的物质的量', unit: 'mmol' },
    { key: 'nPre', label: '生成沉淀的物质的量', unit: 'mmol' },
    { key: 'mPre', label: '沉淀质量（加酸前）', unit: 'mg' },
    { key: 'mLeft', label: '加稀硝酸后不溶的沉淀质量', unit: 'mg' },
    { key: 'complete', label: 'Ag⁺ 的沉淀完全度', unit: '%' },
    { key: 'cAgLeft', label: '反应后 c(Ag⁺)', unit: 'mol/L' },
    { key: 'turb', label: '上层液浑浊程度（相对）', unit: '' },
  ],
  graph: {
    x: 'nPre',
    y: 'mPre',
    fit: 'origin',
    title: '沉淀质量 m(AgCl) 与沉淀的物质的量 n(AgCl) 的关系',
    xLabel: '生成的沉淀的物质的量 n / mmol',
    yLabel: '沉淀质量 m / mg',
    note: 'm = M·n，斜率就是 AgCl 的摩尔质量 143.35 g/mol（M 按人教版元素周期表的相对原子质量算：Ag 107.9 + Cl 35.45）。横轴取"生成的沉淀的物质的量"而不是"加入量"是有意的：加入量过大时曲线出现平台（限量试剂），平台不是直线，本台把"谁是限制试剂、沉淀完全不完全"交给"限制试剂的物质的量"与"沉淀完全度"两列与结论卡承载。试液换成 Na₂CO₃ 时沉淀是 Ag₂CO₃，斜率是它的摩尔质量 275.81 g/mol，两组数据不要画在一条直线上。',
  },
  equationOf(p) {
    const { isChloride, dissolved } = silverModel(p);
    return isChloride ? CHLORIDE : dissolved ? DISSOLVED : CARBONATE;
  },
  overallOf: p => (silverModel(p).isChloride ? CHLORIDE : CARBONATE),
  observe(p, ctx) {
    const m = silverModel(p);
    const error = readingErrors(ctx, 7919, Math.round(m.nPre * 1000) + 13);
    return {
      phenomena: [...(m.isChloride ? chlorideLines(m) : carbonateLines(m)), ...amountLines(m)],
      type: '复分解反应（沉淀反应 / 离子反应）',
      conditions: m.isAcidified ? '常温；再加稀硝酸酸化后观察' : '常温',
      measures: {
        nAg: significant(m.nAg, 3),
        nX: significant(m.nX, 3),
        nLimit: significant(m.nPre, 3),
        nPre: significant(m.nPre, 4),
        mPre: significant(m.mPre, 4),
        mLeft: significant(m.mLeft, 4),
        complete: significant(m.complete, 3),
        cAgLeft: significant(m.cAgLeft, 2),
        turb: significant(m.turbidity * (0.996 + 0.008 * error()), 3),
      },
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(silverModel(p)), countText(count)],
    errors: [
      '没有先用稀硝酸酸化：CO₃²⁻、SO₃²⁻ 等也会与 Ag⁺ 生成白色沉淀，被误判为含有 Cl⁻（见教材实验 2-9）。',
      '稀硝酸加得过多或太浓：少量 AgCl 会溶解（生成 [Ag(NO₃)ₙ] 一类的离子），沉淀也被冲起，难以再判断是否溶解。',
      'AgNO₃ 溶液见光分解，久置变灰黑，还会腐蚀皮肤和衣物；滴管不要碰试管壁，否则壁上挂的沉淀会被误认为"不溶解"。',
      '沉淀是否溶解，要振荡并静置片刻后再判断：刚加酸时沉淀被冲起，悬浮在液体里。',
    ],
  }),
  picture,
};
