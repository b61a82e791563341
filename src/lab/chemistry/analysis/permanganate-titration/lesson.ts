import { fixed, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { runOut } from '../titration';
import { ACIDS, type End, permanganateModel } from './model';
import { picture } from './picture';

const IN_ACID = 'MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O';
const IN_SULFURIC_ACID: Equation = {
  equation: '2KMnO4 + 10FeSO4 + 8H2SO4 = 2MnSO4 + 5Fe2(SO4)3 + K2SO4 + 8H2O',
  ionic: IN_ACID,
};
const WITHOUT_ACID: Equation = {
  equation: '2KMnO4 + 6FeSO4 + 14H2O = 2MnO2↓ + 6Fe(OH)3↓ + K2SO4 + 5H2SO4',
  ionic: 'MnO4- + 3Fe2+ + 7H2O = MnO2↓ + 3Fe(OH)3↓ + 5H+',
};

/** Another acid would give other salts: there the ions tell what happens. */
function reactionIn(acid: (typeof ACIDS)[string]): Equation {
  if (acid === ACIDS.none) return WITHOUT_ACID;
  return acid === ACIDS.h2so4 ? IN_SULFURIC_ACID : { equation: IN_ACID };
}

const ENDS: Readonly<Record<End, { colour: string; advice?: string }>> = {
  far: { colour: '紫红色立即褪去' },
  near: { colour: '紫红色立即褪去', advice: '接近终点，要改为半滴加入' },
  reached: { colour: '溶液变为浅紫红色，半分钟内不褪色', advice: '到达终点；继续滴加，紫红色只会加深' },
  passed: { colour: '溶液变为紫红色，半分钟内不褪色', advice: '已经过了终点；继续滴加，紫红色只会加深' },
};

export const permanganateTitration: Lesson = {
  id: 'kmno4-titration',
  name: 'KMnO₄ 滴定（自身指示剂 · 酸性条件 · 浓度计算与误差分析）',
  aim: '用酸性 KMnO₄ 标准溶液滴定 FeSO₄ 溶液，测定 Fe²⁺ 的浓度；理解为什么不用另加指示剂、为什么用稀硫酸酸化，并分析误差。',
  principle: [
    '酸性条件下 MnO₄⁻ 把 Fe²⁺ 氧化成 Fe³⁺。MnO₄⁻ 得到 5 个电子，每个 Fe²⁺ 失去 1 个电子，所以 n(Fe²⁺) = 5n(MnO₄⁻)，c(Fe²⁺) = 5c(KMnO₄)·V(KMnO₄) / V(FeSO₄)。',
    '①KMnO₄ 溶液呈紫红色，还原产物 Mn²⁺ 几乎无色：滴入最后半滴，溶液变为浅紫红色且半分钟内不褪色，就是终点。',
    '②KMnO₄ 会腐蚀碱式滴定管的橡胶管，要装在酸式滴定管中。',
    '③用稀硫酸酸化：盐酸中的 Cl⁻ 会被 MnO₄⁻ 氧化，硝酸自己会氧化 Fe²⁺。',
    '④Fe²⁺ 在常温下就能迅速反应，不必加热；水浴越热，它越快被空气氧化，结果偏低。需要加热到 75~85 ℃ 的，是用 Na₂C₂O₄ 标定 KMnO₄ 溶液的反应。',
  ].join('\n'),
  apparatus: [
    '酸式滴定管',
    '铁架台和滴定管夹',
    '锥形瓶',
    'KMnO₄ 标准溶液',
    'FeSO₄ 溶液',
    '稀硫酸',
    '恒温水浴和温度计',
    '白纸和洗瓶',
  ],
  steps: [
    '量取一定体积的 FeSO₄ 溶液放入锥形瓶，加入稀硫酸酸化。',
    '把 KMnO₄ 标准溶液装入酸式滴定管，赶走气泡，记下读数。',
    '边滴边摇动锥形瓶，紫红色立即褪去。',
    '紫红色褪得较慢时，改为半滴加入。',
    '溶液变为浅紫红色且半分钟内不褪色，记下读数。',
    '重复 2~3 次，取平均值，计算 c(Fe²⁺)。',
  ],
  params: [
    quantity('cb', 'KMnO₄ 标准液浓度', 'mol/L', [0.005, 0.05, 0.0005], 0.02),
    quantity('cs', '待测 FeSO₄ 浓度（真值）', 'mol/L', [0.02, 0.2, 0.005], 0.1),
    quantity('vs', '待测 FeSO₄ 体积', 'mL', [10, 25, 0.5], 20),
    select('acid', '酸化用的酸', 'h2so4', {
      h2so4: '稀硫酸（正确：只提供酸性介质，不氧化 Fe²⁺）',
      hcl: '稀盐酸（错误：Cl⁻ 被 MnO₄⁻ 氧化，结果偏高）',
      hno3: '稀硝酸（错误：本身氧化 Fe²⁺，结果偏低）',
      none: '不加酸（错误：生成 MnO₂，计量关系改变）',
    }),
    quantity('temp', '水浴温度', '℃', [55, 85, 5], 75),
    quantity('drop', '"最后半滴"的体积（决定终点读数偏大多少）', 'mL', [0.01, 0.05, 0.005], 0.02),
    quantity('step', '每按一次"观察"滴入的体积', 'mL', [0.1, 2, 0.05], 0.5),
  ],
  columns: [
    { key: 'vb', label: 'V(KMnO₄) 读数', unit: 'mL', decimals: 2 },
    { key: 'nMn', label: '已反应的 n(MnO₄⁻)', unit: 'mmol' },
    { key: 'nFe', label: '已氧化的 n(Fe²⁺)', unit: 'mmol' },
    { key: 'cFe', label: '测得 c(Fe²⁺)', unit: 'mol/L', decimals: 4 },
    { key: 'rate', label: '相对反应速率（25 ℃ 为 1）' },
    { key: 'relErr', label: '相对误差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'vb',
    y: 'nMn',
    fit: 'origin',
    title: '已反应的 n(MnO₄⁻)–V(KMnO₄) 图（过原点直线；到计量点后出现水平台阶）',
    xLabel: 'V(KMnO₄) / mL',
    yLabel: '已反应的 n(MnO₄⁻) / mmol',
    note: '恰好反应以前，滴入的 MnO₄⁻ 全部反应，各点在过原点的直线上，斜率就是 c(KMnO₄)。Fe²⁺ 用完以后，再滴入的 MnO₄⁻ 不再反应，图线变平，转折处就是恰好反应的体积。只用转折以前的点拟合才有意义。',
  },

  equationOf: p => reactionIn(permanganateModel(p).acid),

  observe(p, ctx) {
    const m = permanganateModel(p);
    const { temp, acid, hasAcid } = m;
    const volume = runOut(m.portion, ctx);
    const { colour, advice = false } = ENDS[m.endAt(volume)];
    return {
      phenomena: [
        `共滴入 ${fixed(volume, 2)} mL KMnO₄ 溶液，${colour}`,
        hasAcid
          ? '到终点以前，溶液由浅绿色渐渐变黄（Fe²⁺ 变成 Fe³⁺）'
          : '溶液变浑浊，出现棕色沉淀（MnO₂ 和 Fe(OH)₃）',
        advice,
        acid.fault,
        `水浴 ${temp} ℃：Fe²⁺ 在常温下就能迅速反应，不需要加热；温度越高，它越快被空气氧化，结果偏低（相对误差一栏没有计入这项损失）`,
      ],
      type: '定量分析（氧化还原滴定）',
      conditions: `${temp} ℃ 水浴；${hasAcid ? `用${acid.name}酸化` : '没有酸化'}；KMnO₄ 溶液装在酸式滴定管中`,
      measures: {
        vb: volume,
        nMn: rounded(m.reacted(volume), 4),
        nFe: rounded(m.oxidised(volume), 4),
        cFe: rounded(m.found, 4),
        rate: rounded(m.rate, 1),
        relErr: rounded(m.error, 2),
      },
    };
  },

  conclude(p) {
    const { cb, cs, vs, drop, acid, reading, found, error } = permanganateModel(p);
    const cause = acid.fault || `误差来自使溶液显色的最后半滴（${short(drop, 3)} mL）`;
    return {
      text: `终点时 V(KMnO₄) = ${fixed(reading, 2)} mL，c(Fe²⁺) = 5 × ${fixed(cb, 4)} × ${fixed(reading, 2)} ÷ ${fixed(vs, 2)} = ${fixed(found, 4)} mol/L；真实值 ${fixed(cs, 4)} mol/L，相对误差 ${fixed(error, 2)}%。${cause}。水浴中 Fe²⁺ 被空气氧化造成的损失没有计入。`,
      errors: [
        '用稀盐酸酸化：Cl⁻ 被 MnO₄⁻ 氧化成 Cl₂，多消耗 KMnO₄，结果偏高',
        '用稀硝酸酸化：硝酸氧化一部分 Fe²⁺，结果偏低',
        'FeSO₄ 溶液放置太久或加热：Fe²⁺ 被空气氧化，结果偏低',
        'KMnO₄ 溶液装在碱式滴定管中：橡胶管被腐蚀，溶液的浓度也会改变',
        '颜色一出现就停止、不等半分钟：可能还没有到终点，结果偏低；滴到深紫红色才停止，结果偏高',
      ],
    };
  },

  picture,
};
