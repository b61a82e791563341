import { figures, short, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { bathFromRoom } from '../bath';
import { countText, readingErrors } from '../counting';
import { ACIDS, type BariumModel, bariumModel } from './model';
import { picture } from './picture';

function limitingLine(m: BariumModel): string {
  const mass = `${figures(m.mPre, 3)} mg`;
  return {
    neither: `Ba²⁺ 与 SO₄²⁻ 恰好按 1:1 完全反应，沉淀量达到这一组的最大值 ${mass}`,
    cation:
      'SO₄²⁻ 过量、Ba²⁺ 不足：沉淀的量由 Ba²⁺ 决定（限量试剂）——这正是重量法测 SO₄²⁻ 时"必须让 BaCl₂ 按待测液里 SO₄²⁻ 的量加"的原因',
    anion: `Ba²⁺ 过量、SO₄²⁻ 不足：沉淀的量由 SO₄²⁻ 决定，只有 ${mass}`,
  }[m.lacking];
}

const ACID_LINES: Readonly<Record<BariumModel['acid'], string>> = {
  none: '（还没加酸：要排除 CO₃²⁻ 等干扰必须再酸化一次，沉淀不溶才能判定含 SO₄²⁻）',
  hcl: '加稀盐酸后振荡：沉淀**不溶解**（BaSO₄ 不溶于稀盐酸，这是 SO₄²⁻ 检验的判据）',
  hno3: '加稀硝酸后振荡：沉淀**不溶解**（BaSO₄ 也不溶于稀硝酸）',
};

function settlingRemark({ isHot, isWarm }: BariumModel): string {
  if (isHot) return '（水温高，颗粒长得大、沉降快）';
  return isWarm ? '' : '（水温低，沉淀细而分散、沉降慢）';
}

const phenomena = (m: BariumModel) => [
  m.hasSolid
    ? '滴入 BaCl₂ 后立即出现**白色**沉淀（BaSO₄），振荡也不消失'
    : '没有出现沉淀：Ba²⁺ 或 SO₄²⁻ 的量太少，离子积还没超过 Ksp(BaSO₄) = 1.1×10⁻¹⁰',
  m.hasSolid && `静置 ${short(m.settling, 0)} s 左右上层液开始变清，白色固体沉在管底${settlingRemark(m)}`,
  (m.hasSolid || m.acid !== 'none') && ACID_LINES[m.acid],
  !m.isComplete &&
    m.nBa > 0 &&
    `Ba²⁺ 没有沉淀完全：反应后 c(Ba²⁺) ≈ ${figures(m.cBaLeft, 2)} mol/L（> 1×10⁻⁵ mol/L）`,
  m.hasSolid && limitingLine(m),
];

const conditionsOf = ({ acid, temperature }: BariumModel) => [
  bathFromRoom(temperature),
  acid !== 'none' && `；再滴加${ACIDS[acid]}酸化`,
];

const concluded = (m: BariumModel) => [
  `BaCl₂ 与 Na₂SO₄ 反应生成不溶于稀盐酸（也不溶于稀硝酸）的白色 BaSO₄ 沉淀：Ba²⁺ + SO₄²⁻ = BaSO₄↓（Ksp = 1.1×10⁻¹⁰）。本次 n(Ba²⁺) = ${figures(m.nBa, 3)} mmol、n(SO₄²⁻) = ${figures(m.nSO4, 3)} mmol，生成 BaSO₄ ${figures(m.nPre, 3)} mmol（${figures(m.mPre, 3)} mg），沉淀完全度 ${figures(m.complete, 3)}%。`,
  !m.isComplete &&
    ` 由于 Ba²⁺ 过量，反应后 c(Ba²⁺) ≈ ${figures(m.cBaLeft, 2)} mol/L > 1×10⁻⁵ mol/L，按教材口径不算沉淀完全。`,
  m.isHot && ` 水浴升温使沉淀颗粒长大（陈化），沉降时间缩短到约 ${short(m.settling, 0)} s。`,
  ' 结论：SO₄²⁻ 的检验方法是"先用足量稀盐酸酸化，再加 BaCl₂ 溶液，出现不溶于酸的白色沉淀"。',
];

export const bariumSulfate: Lesson = {
  id: 'baso4-precip',
  name: '氯化钡与硫酸钠（硫酸根离子的检验）',
  aim: '观察 Ba²⁺ 与 SO₄²⁻ 生成不溶于稀盐酸的白色 BaSO₄ 沉淀，学会 SO₄²⁻ 的检验方法。',
  principle:
    'BaCl₂ 和 Na₂SO₄ 都是易溶的强电解质，溶液中的 Ba²⁺ 与 SO₄²⁻ 结合成极难溶的 BaSO₄（Ksp = 1.1×10⁻¹⁰）：Ba²⁺ + SO₄²⁻ = BaSO₄↓。' +
    'BaSO₄ 不溶于水，也不溶于稀盐酸和稀硝酸。检验 SO₄²⁻ 时先用足量稀盐酸酸化，排除 CO₃²⁻、SO₃²⁻ 等的干扰（它们的钡盐能溶于酸），再加 BaCl₂ 溶液；出现白色沉淀，证明含有 SO₄²⁻。' +
    'BaSO₄ 不溶于酸，又不容易被 X 射线透过，医疗上用作"钡餐"；可溶性钡盐和 BaCO₃ 则有毒。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    '水浴（控制温度）',
    'Na₂SO₄ 溶液',
    'BaCl₂ 溶液',
    '稀盐酸',
    '稀硝酸',
  ],
  steps: [
    '在试管中加入设定体积的 BaCl₂ 溶液。',
    '加入设定体积的 Na₂SO₄ 溶液，振荡，观察白色沉淀的生成和沉降。',
    '把试管放入设定温度的水浴，记录上层液变清所需的时间。',
    '加入少量稀盐酸（或稀硝酸），振荡，观察沉淀是否溶解。',
    '改变浓度和体积，比较沉淀的量和沉淀完全度。',
  ],
  params: [
    quantity('cBaCl2', 'BaCl₂ 溶液浓度', 'mol/L', [0.01, 0.2, 0.01], 0.1),
    quantity('vBaCl2', 'BaCl₂ 溶液体积', 'mL', [1, 10, 0.5], 2),
    quantity('cNa2SO4', 'Na₂SO₄ 溶液浓度', 'mol/L', [0.01, 1, 0.01], 0.5),
    quantity('vNa2SO4', 'Na₂SO₄ 溶液体积', 'mL', [1, 10, 0.5], 5),
    quantity('temp', '水浴温度', '℃', [20, 80, 5], 25),
    select('acid', '再加的酸', 'hcl', {
      none: '不加酸（只洗涤）',
      hcl: '加少量稀盐酸',
      hno3: '加少量稀硝酸',
    }),
  ],
  columns: [
    { key: 'nBa', label: '加入 Ba²⁺ 的物质的量', unit: 'mmol' },
    { key: 'nSO4', label: '加入 SO₄²⁻ 的物质的量', unit: 'mmol' },
    { key: 'nLimit', label: '限制试剂的物质的量', unit: 'mmol' },
    { key: 'nPre', label: '生成 BaSO₄ 的物质的量', unit: 'mmol' },
    { key: 'mPre', label: 'BaSO₄ 沉淀质量', unit: 'mg' },
    { key: 'complete', label: 'Ba²⁺ 的沉淀完全度', unit: '%' },
    { key: 'cBaLeft', label: '反应后 c(Ba²⁺)', unit: 'mol/L' },
    { key: 'settle', label: '上层液变清所需时间', unit: 's' },
    { key: 'turb', label: '上层液浑浊程度（相对）', unit: '' },
  ],
  graph: {
    x: 'nPre',
    y: 'mPre',
    fit: 'origin',
    title: 'BaSO₄ 沉淀质量 m 与沉淀的物质的量 n 的关系',
    xLabel: '生成 BaSO₄ 的物质的量 n / mmol',
    yLabel: '沉淀质量 m / mg',
    note: 'm = M·n，斜率即 BaSO₄ 的摩尔质量 233.36 g/mol（Ba 137.3 + S 32.06 + O 4×16.00）。"谁是限制试剂、沉淀完全不完全"请看"限制试剂的物质的量"与"沉淀完全度"两列：加入量超过另一方的化学计量时，沉淀量不再增加（出现平台），那一段本来就不该按直线读。',
  },
  equationOf: () => ({
    equation: 'BaCl2 + Na2SO4 = BaSO4↓ + 2NaCl',
    ionic: 'Ba2+ + SO42- = BaSO4↓',
  }),
  observe(p, ctx) {
    const m = bariumModel(p);
    const error = readingErrors(ctx, 6619, Math.round(m.nPre * 991) + 7);
    return {
      phenomena: phenomena(m),
      type: '复分解反应（沉淀反应 / 离子反应）',
      conditions: conditionsOf(m),
      measures: {
        nBa: significant(m.nBa, 3),
        nSO4: significant(m.nSO4, 3),
        nLimit: significant(m.nPre, 3),
        nPre: significant(m.nPre, 4),
        mPre: significant(m.mPre, 4),
        complete: significant(m.complete, 3),
        cBaLeft: significant(m.cBaLeft, 2),
        settle: significant(m.settling * (0.97 + 0.06 * error()), 3),
        turb: significant(m.turbidity * (0.99 + 0.02 * error()), 3),
      },
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(bariumModel(p)), countText(count)],
    errors: [
      '用 Ba(NO₃)₂ 代替 BaCl₂，或用稀硝酸代替稀盐酸酸化：试液里若有 SO₃²⁻，会被硝酸氧化成 SO₄²⁻ 而误判。正确做法是稀盐酸 + BaCl₂。',
      '酸化用的稀盐酸不足：CO₃²⁻、SO₃²⁻、PO₄³⁻ 也会生成能溶于酸的白色钡盐沉淀，不酸化就会被当成 SO₄²⁻。',
      '沉淀没有洗涤就称量：吸附的 Cl⁻、Na⁺ 等可溶性杂质使质量偏大，这是重量法测 SO₄²⁻ 的主要系统误差。',
      'BaCl₂、Ba(OH)₂ 等可溶性钡化合物以及 BaCO₃ 有毒，废液要回收，不能倒入下水道。',
    ],
  }),
  picture,
};
