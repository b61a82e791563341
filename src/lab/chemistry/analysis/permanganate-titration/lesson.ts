import { percent, powerText, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { isOneTitration, runOut } from '../titration';
import { type End, permanganateModel, SOLUTIONS, speedAt } from './model';
import { picture } from './picture';

type Titration = ReturnType<typeof permanganateModel>;

function seenIn(m: Titration, volume: number, end: End): string[] {
  if (end === 'far' || end === 'near') {
    const isFar = end === 'far';
    const iron = isFar
      ? '锥形瓶中溶液仍为 Fe²⁺ 的浅绿色：MnO₄⁻ 一进去就被 Fe²⁺ 还原成几乎无色的 Mn²⁺'
      : '溶液由浅绿转为浅黄（Fe³⁺ 的颜色逐渐显现）';
    return [
      isFar
        ? `滴入 ${short(volume)} mL KMnO₄ 溶液，紫红色迅速褪去${m.hasAcid ? '（Mn²⁺ 生成后反应加快，先慢后快）' : ''}`
        : '紫红色褪去明显变慢 —— 已到化学计量点附近，此时要放慢速度、边滴边摇',
      m.hasAcid ? iron : '锥形瓶中溶液变浑浊，出现棕色沉淀',
    ];
  }
  if (!m.hasAcid) {
    return ['棕色沉淀上方的溶液呈紫红色，不再褪去', '反应的计量关系已经改变，不能把它当作滴定终点'];
  }
  return [
    `滴入最后半滴后，溶液呈浅紫红色（微红色），半分钟内不褪色 —— 到达滴定终点${end === 'passed' ? '；以后滴入的 KMnO₄ 只使紫红色加深' : ''}`,
    `${end === 'passed' ? '终点时' : ''}过量 MnO₄⁻ 浓度约 ${powerText(m.excess, 1)} mol/L，正是它让溶液显出浅紫红色（KMnO₄ 自己就是指示剂，不需要另加）`,
  ];
}

function paceOf({ temp, rate, isWarm, hasAcid }: Titration, end: End): string {
  const bath = `水浴温度 ${short(temp, 0)} ℃：`;
  if (isWarm) return `${bath}反应速率合适（相对 25 ℃ 约 ${short(rate, 0)} 倍）${hasAcid ? '，滴定顺畅' : ''}`;
  // iron(II) reacts at once in a cooler bath too, as long as there is enough of it
  const still = end === 'far' ? '，不过 Fe²⁺ 在常温下也能迅速反应，紫红色仍很快褪去' : '';
  return `${bath}温度偏低（反应速率相对 25 ℃ 只有 ${short(rate, 1)} 倍）${still}`;
}

export const permanganateTitration: Lesson = {
  id: 'kmno4-titration',
  name: 'KMnO₄ 滴定（自身指示剂 · 酸性条件 · 浓度计算与误差分析）',
  aim: '用酸性 KMnO₄ 标准溶液滴定 FeSO₄ 溶液，测定 Fe²⁺ 的浓度；理解为什么不用另加指示剂、为什么用酸式滴定管和稀硫酸、反应为什么先慢后快，并分析误差。',
  principle: [
    '酸性条件下 MnO₄⁻ 把 Fe²⁺ 氧化成 Fe³⁺：MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O。',
    'MnO₄⁻ 得到 5 个电子，每个 Fe²⁺ 失去 1 个电子，所以 n(Fe²⁺) = 5n(MnO₄⁻)，c(Fe²⁺) = 5c(KMnO₄)·V(KMnO₄) / V(FeSO₄)。',
    '滴定有四个要点：',
    '①KMnO₄ 溶液呈紫红色，还原产物 Mn²⁺ 几乎无色：滴入最后半滴，溶液变为浅紫红色且半分钟内不褪色，就是终点。',
    '②KMnO₄ 会腐蚀碱式滴定管的橡胶管，要装在酸式滴定管中。',
    '③用稀硫酸酸化：盐酸中的 Cl⁻ 会被 MnO₄⁻ 氧化成 Cl₂（2MnO4- + 10Cl- + 16H+ = 2Mn2+ + 5Cl2↑ + 8H2O），结果偏高；硝酸自己会氧化一部分 Fe²⁺，结果偏低；不加酸，MnO₄⁻ 被还原成棕色的 MnO₂，计量关系改变。',
    '④先慢后快：生成的 Mn²⁺ 能催化反应。用 Na₂C₂O₄ 标定 KMnO₄ 溶液时最明显，2MnO4- + 5C2O42- + 16H+ = 2Mn2+ + 10CO2↑ + 8H2O，要加热到 75~85 ℃，温度低就容易滴过量；Fe²⁺ 在常温下也能迅速反应。',
    'KMnO₄ 固体不易提纯，溶液见光分解，所以标准溶液用间接法配制，用前标定。',
  ].join('\n'),
  apparatus: [
    '酸式滴定管（装 KMnO₄ 标准溶液）',
    '铁架台和滴定管夹',
    '锥形瓶',
    'KMnO₄ 标准溶液（已用 Na₂C₂O₄ 标定）',
    '待测 FeSO₄ 溶液',
    '稀硫酸（3 mol/L）',
    '水浴（75~85 ℃）、温度计和白纸',
  ],
  steps: [
    '量取 20.00 mL FeSO₄ 溶液放入锥形瓶，加入约 5 mL 稀硫酸（不能用盐酸或硝酸）。',
    '把 KMnO₄ 标准溶液装入酸式滴定管，赶走尖嘴处的气泡，记下读数。',
    '把锥形瓶放在水浴中，边滴边摇动。',
    '开始时慢慢滴加，Mn²⁺ 生成后可以加快。',
    '接近终点时改为半滴加入，直到溶液变为浅紫红色且半分钟内不褪色。',
    '记下读数，两次读数之差就是 V(KMnO₄)；重复 2~3 次，取平均值。',
    '计算 c(Fe²⁺)，并画出 n–V(KMnO₄) 图线，检验定比关系。',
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
    { key: 'rate', label: '相对反应速率（25 ℃ 为 1）', unit: '' },
    { key: 'relErr', label: '相对误差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'vb',
    y: 'nMn',
    fit: 'origin',
    title: '已反应的 n(MnO₄⁻)–V(KMnO₄) 图（过原点直线；到计量点后出现水平台阶）',
    xLabel: 'V(KMnO₄) / mL',
    yLabel: '已反应的 n(MnO₄⁻) / mmol',
    note: '恰好反应以前，滴入的 MnO₄⁻ 全部反应，各点在过原点的直线上，斜率就是 c(KMnO₄)（mmol/mL 就是 mol/L）。Fe²⁺ 用完以后，再滴入的 MnO₄⁻ 不再反应，图线变平，转折处就是恰好反应的体积。只用转折以前的点拟合才有意义。n(Fe²⁺) = 5n(MnO₄⁻)，所以 n(Fe²⁺) 的图线斜率是它的 5 倍。',
  },
  cycle: 6,

  equationOf: () => ({
    equation: '2KMnO4 + 10FeSO4 + 8H2SO4 = 2MnSO4 + 5Fe2(SO4)3 + K2SO4 + 8H2O',
    ionic: 'MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O',
  }),

  observe(p, ctx) {
    const m = permanganateModel(p);
    const { temp, acid, hasAcid } = m;
    const volume = runOut(0.5, m.portion, ctx);
    const end = m.endAt(volume);
    const reacted = m.reacted(volume);
    return {
      phenomena: [...seenIn(m, volume, end), paceOf(m, end), m.isDisturbed && `⚠ ${acid.name}：${acid.note}`],
      remark: hasAcid ? undefined : '酸性条件下的反应；这次没有酸化，MnO₄⁻ 被还原为 MnO₂',
      type: '定量分析（氧化还原滴定；KMnO₄ 自身指示剂）',
      conditions: [
        `${hasAcid ? `酸性介质（${acid.name}酸化）` : '没有酸化'}；${short(temp, 0)} ℃ 水浴；KMnO₄ 溶液装在酸式滴定管中`,
        hasAcid && '；终点以"浅紫红色半分钟不褪"为准',
      ],
      measures: {
        vb: volume,
        nMn: rounded(reacted, 4),
        nFe: rounded(5 * reacted, 4),
        cFe: rounded(m.found, 4),
        rate: rounded(m.rate, 1),
        relErr: rounded(m.error, 3),
      },
    };
  },

  conclude(p, _count, all) {
    const m = permanganateModel(p);
    const { drop, acid, hasAcid } = m;
    const share = m.isDisturbed ? `（其中 ${short(acid.error, 1)}% 来自酸化不当，没有计入测得的浓度）` : '';
    return {
      text: [
        '标准溶液是酸性 KMnO₄ 溶液：MnO₄⁻ 呈紫红色，还原产物 Mn²⁺ 几乎无色，所以不用另加指示剂；滴入最后半滴，溶液呈浅紫红色且半分钟内不褪色，就是终点。',
        '由得失电子守恒（MnO₄⁻ 得 5e⁻，Fe²⁺ 失 1e⁻），n(Fe²⁺) = 5n(MnO₄⁻)，c(Fe²⁺) = 5c(KMnO₄)·V(KMnO₄)/V(FeSO₄)。',
        `本台架：c(KMnO₄) = ${short(m.cb, 4)} mol/L、V(FeSO₄) = ${short(m.vs)} mL、${short(m.temp, 0)} ℃、${acid.name}${hasAcid ? '酸化' : ''} → 终点 V = ${short(m.reading, 3)} mL（化学计量点 ${short(m.equivalence, 3)} mL，多出的 ${short(drop, 3)} mL 就是"最后半滴"显色所需），`,
        `算得 c(Fe²⁺) = ${short(m.found, 4)} mol/L，相对误差 ${short(m.error, 3)}%${share}。`,
        !hasAcid && '没有酸化，滴定失效：这次没有滴定终点，以上按酸性条件算得的结果不能采用。',
        'n(MnO₄⁻)–V(KMnO₄) 图是过原点的直线，斜率就是 c(KMnO₄)，到化学计量点后出现水平台阶；直线部分的 r² 应接近 1。',
        !isOneTitration(p, all, SOLUTIONS) &&
          '注意：表中有浓度或体积不同的数据，它们不属于同一次滴定。请清空数据，从头滴定一份 FeSO₄ 溶液。',
      ],
      errors: [
        '没有用稀硫酸酸化：用稀盐酸，Cl⁻ 被 MnO₄⁻ 氧化（2MnO4- + 10Cl- + 16H+ = 2Mn2+ + 5Cl2↑ + 8H2O），多消耗标准溶液，结果偏高；用稀硝酸，它先氧化一部分 Fe²⁺，结果偏低；不加酸，MnO₄⁻ 只得 3 个电子，生成棕色的 MnO₂，整个计算都不成立',
        'KMnO₄ 溶液装在碱式滴定管中：橡胶管被氧化腐蚀；要装在用玻璃活塞的酸式滴定管中',
        `滴得太快或温度太低：Mn²⁺ 有催化作用，第一滴褪色慢，以后加快。按本台架的规律（每 15 ℃ 约 2.7 倍），55 ℃ 时的速率只有 75 ℃ 时的 ${percent(100 * (speedAt(55) / speedAt(75)), 2)}；用草酸盐标定时尤其容易把没有反应完当作快到终点而滴过量，超过 90 ℃ 草酸又会分解，标定的浓度不准`,
        `最后半滴：终点读数比化学计量点多 ${short(drop, 3)} mL，造成 ${short((100 * drop) / m.equivalence, 3)}% 的系统正误差，V(KMnO₄) 越小，所占的比例越大；接近终点时要放慢，用半滴操作并冲洗瓶壁，必要时做空白校正`,
        '终点判断不准：颜色太浅就停止，V 偏小，结果偏低；滴到深紫红色才停止，V 偏大，结果偏高',
        '另加指示剂：KMnO₄ 自身就是指示剂，别的指示剂会消耗氧化剂；KMnO₄ 溶液还要避光保存、用前标定，否则浓度会慢慢降低',
      ],
    };
  },

  picture,
};
