import { quantity, select } from '../../conditions';
import { temperatureText } from '../../temperature';
import { electrochemical, type Process } from '../process';
import { type Course, corrodedIron } from './model';
import { picture } from './picture';

const SHARED = {
  oxidation: { equation: 'Fe - 2e- = Fe2+', seen: '铁被腐蚀' },
  electronFlow: '电子：Fe → C（在金属内部）',
};

const ACIDIC: Process = {
  ...SHARED,
  overall: { equation: 'Fe + H2SO4 = FeSO4 + H2↑', ionic: 'Fe + 2H+ = Fe2+ + H2↑' },
  remark: '负极：Fe - 2e- = Fe2+，氧化；正极：2H+ + 2e- = H2↑，还原；水膜酸度较高时发生的就是这种析氢腐蚀',
  shortRemark: '负极：Fe - 2e- = Fe2+；正极：2H+ + 2e- = H2↑',
  reduction: { equation: '2H+ + 2e- = H2↑', seen: '放出氢气' },
  ionFlow: 'H+ → 正极（碳）；SO4^2- → 负极（铁）',
  type: '原电池（金属的电化学腐蚀：析氢腐蚀）',
};

const NEUTRAL: Process = {
  ...SHARED,
  overall: { equation: '2Fe + O2 + 2H2O = 2Fe(OH)2', ionic: '2Fe + O2 + 2H2O = 2Fe2+ + 4OH-' },
  remark:
    '负极：Fe - 2e- = Fe2+；正极：O2 + 2H2O + 4e- = 4OH-；Fe2+ 与 OH- 结合生成氢氧化亚铁，再被氧化为氢氧化铁、脱水成铁锈',
  shortRemark: '负极：Fe - 2e- = Fe2+；正极：O2 + 2H2O + 4e- = 4OH-',
  reduction: { equation: 'O2 + 2H2O + 4e- = 4OH-', seen: '吸收氧气' },
  ionFlow: 'Fe2+ → 正极（碳）；OH- → 负极（铁）',
  type: '原电池（金属的电化学腐蚀：吸氧腐蚀）',
};

const TO_RUST = 'Fe(OH)2 变成铁锈：4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3，2Fe(OH)3 = Fe2O3·xH2O + (3-x)H2O';

interface Told {
  process: Process;
  seen: readonly string[];
  /** what decides how fast it goes */
  limit?: string;
  film: string;
  concluded: string;
}

const NEUTRAL_FILM = '铁片表面覆盖中性或弱酸性水膜';

const RUSTS: Told = {
  process: NEUTRAL,
  seen: [
    '铁片表面出现红棕色铁锈（Fe₂O₃·xH₂O），铁锈疏松多孔、不能保护内层铁',
    '密闭容器中氧气被消耗，导管内水面上升（正极 O₂ + 2H₂O + 4e⁻ = 4OH⁻）',
    '铁片附近溶液 pH 升高（正极生成 OH⁻），铁片质量减小',
    '铁与其中的碳构成原电池，铁作负极：Fe - 2e⁻ = Fe²⁺',
  ],
  film: `${NEUTRAL_FILM}，且溶有氧气`,
  concluded:
    '水膜呈中性或弱酸性时发生吸氧腐蚀，正极 O2 + 2H2O + 4e- = 4OH-，总反应为 2Fe + O2 + 2H2O = 2Fe(OH)2，Fe(OH)2 再被氧化成 Fe(OH)3，脱水后成为铁锈 Fe2O3·xH2O',
};
const COURSES: Readonly<Record<Course, Told>> = {
  dissolves: {
    process: ACIDIC,
    seen: [
      '铁片表面不断冒出气泡（H₂），收集后点燃有爆鸣声',
      '铁片质量减小、表面逐渐变暗，溶液中出现 Fe²⁺（滴 KSCN 不变红，再滴氯水后变红）',
      '酸性水膜中发生析氢腐蚀：正极 2H⁺ + 2e⁻ = H₂↑，负极 Fe - 2e⁻ = Fe²⁺',
      '铁片表面仍会缓慢出现少量铁锈（Fe²⁺ 被空气氧化，4Fe(OH)₂ + O₂ + 2H₂O = 4Fe(OH)₃）；表中铁锈的质量是溶解的铁全部变成 Fe(OH)₃ 时的理论值',
    ],
    limit: '该条件下溶解氧不是主要影响因素，腐蚀速率主要由 H⁺ 浓度决定',
    film: '铁片浸泡在较强酸性水膜（稀硫酸/酸雨）中',
    concluded: '水膜酸性较强时发生析氢腐蚀，正极 2H+ + 2e- = H2↑，总反应为 Fe + 2H+ = Fe2+ + H2↑，能看到气泡',
  },
  rusts: RUSTS,
  'rusts little': {
    ...RUSTS,
    limit: '溶解氧很少，铁锈比溶解氧充足时少得多，说明吸氧腐蚀必须有 O₂ 参加',
  },
  'hardly changes': {
    process: { ...NEUTRAL },
    seen: [
      '铁片表面几乎没有变化，仍有金属光泽',
      '密闭容器中的气体几乎没有减少，导管内水面几乎不上升',
      '铁片附近溶液的 pH 和铁片的质量几乎不变',
      '铁与其中的碳仍能构成原电池，但正极缺少 O₂，电极反应几乎不进行',
    ],
    limit: '溶解氧很少（如煮沸后冷却的蒸馏水），几乎看不到铁锈，说明吸氧腐蚀必须有 O₂ 参加',
    film: NEUTRAL_FILM,
    concluded: '中性或弱酸性的水膜中几乎没有 O₂ 时，正极缺少得电子的物质，铁几乎不腐蚀',
  },
};

export const ironCorrosion = electrochemical({
  id: 'iron-corrosion',
  name: '铁的电化学腐蚀（吸氧腐蚀与析氢腐蚀）',
  aim: '比较铁在中性（弱酸性）水膜和较强酸性水膜下的腐蚀，写出两种情况下正、负极的电极反应式，说明铁锈是怎样形成的。',
  principle:
    '铁中含有少量碳，在潮湿环境里铁和碳构成原电池，铁作负极被腐蚀：Fe - 2e- = Fe2+。水膜酸性不强时发生吸氧腐蚀，正极 O2 + 2H2O + 4e- = 4OH-，总反应 2Fe + O2 + 2H2O = 2Fe(OH)2，随后 4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3，2Fe(OH)3 = Fe2O3·xH2O（铁锈）+ (3-x)H2O。水膜酸性较强时发生析氢腐蚀，正极 2H+ + 2e- = H2↑，总反应 Fe + 2H+ = Fe2+ + H2↑。溶解氧越多、Cl-（海水）越多、温度越高，腐蚀越快。铁锈疏松多孔，不能保护内层的铁。',
  apparatus: [
    '铁片（含碳杂质的薄铁片）',
    '烧杯/培养皿',
    'NaCl 溶液（模拟海水）',
    '稀硫酸（模拟酸性水膜）',
    '蒸馏水',
    '氧气（空气）',
    'KSCN 溶液与新制氯水（检验 Fe²⁺）',
    '秒表/计时器',
    '天平',
  ],
  steps: [
    '把铁片打磨、洗净、干燥后称量。',
    '分别放入溶有氧气的中性水膜和较强酸性的水膜中。',
    '在设定的时间内观察铁片上的气泡、颜色和铁锈。',
    '取出铁片，洗净、干燥后再次称量，计算质量损失。',
    '用 KSCN 溶液检验溶液中的 Fe²⁺：先不变红，滴入氯水后变红。',
  ],
  params: [
    select('env', '水膜环境', 'neutral', {
      neutral: '中性/弱酸性水膜（吸氧腐蚀）',
      acid: '较强酸性水膜（析氢腐蚀）',
    }),
    quantity('o2', '水中溶解氧（相对量）', 'mg/L', [0, 14, 0.5], 8),
    quantity('nacl', 'NaCl 质量分数（模拟海水）', '%', [0, 5, 0.5], 0),
    quantity('temp', '温度', '℃', [5, 60, 1], 25),
    quantity('t', '腐蚀时间', 'h', [1, 48, 1], 24),
  ],
  columns: [
    { key: 't', label: '腐蚀时间', unit: 'h' },
    { key: 'massLoss', label: '铁质量损失', unit: 'mg', figures: 3 },
    { key: 'rate', label: '平均腐蚀速率', unit: 'mg/h', figures: 3 },
    { key: 'rust', label: '生成铁锈（以 Fe(OH)₃ 计）', unit: 'mg', figures: 3 },
    { key: 'o2Used', label: '消耗 O₂（吸氧腐蚀）', unit: 'mL', figures: 3 },
    { key: 'h2', label: '放出 H₂（析氢腐蚀）', unit: 'mL', figures: 3 },
    { key: 'phLocal', label: '铁片附近 pH', unit: '', decimals: 2 },
  ],
  graph: {
    x: 't',
    y: 'massLoss',
    fit: 'origin',
    title: '铁质量损失–腐蚀时间 图线（斜率 = 平均腐蚀速率）',
    note: '以“腐蚀时间”为自变量，其他条件不变：铁的质量损失与时间成正比，各点在一条过原点的直线上。溶解氧、NaCl 和温度改变的是斜率，也就是腐蚀速率。',
  },
  kind: 'cell',
  processOf: p => COURSES[corrodedIron(p).course].process,

  observe(p) {
    const m = corrodedIron(p);
    const { seen, limit = false, film } = COURSES[m.course];
    return {
      phenomena: [
        ...seen,
        m.isSalty &&
          m.isCorroding &&
          '含 NaCl 的水膜（模拟海水）腐蚀明显加快：Cl⁻ 破坏表面氧化膜、溶液导电性更好',
        m.isWarm && m.isCorroding && '温度升高，腐蚀速率明显加快',
        limit,
      ],
      conditions: `${temperatureText(m.temperature, '常温附近')}，${film}`,
      measures: {
        t: m.hours,
        massLoss: m.loss,
        rate: m.rate,
        rust: m.rust,
        o2Used: m.oxygenUsed,
        h2: m.hydrogen,
        phLocal: m.pH,
      },
      note: TO_RUST,
    };
  },

  conclude(p, counted, all) {
    const { course, isCorroding, rate } = corrodedIron(p);
    const isOneLine = all.every(one => Math.abs(corrodedIron(one).rate - rate) <= 1e-6 * rate);
    const law = isCorroding ? '：铁的质量损失与时间成正比，斜率就是平均腐蚀速率' : '';
    const found = isOneLine
      ? law
      : '：各组的腐蚀速率不同，各点不在同一条直线上；比较不同条件时，看表中的平均腐蚀速率';
    return `铁发生电化学腐蚀时总是作负极：Fe - 2e- = Fe2+。${COURSES[course].concluded}。NaCl（海水）、较多的溶解氧和较高的温度都会加快腐蚀。${counted}${found}。`;
  },
  errors: [
    '铁片表面的油污或氧化膜没有除净，腐蚀速率偏小，数据分散',
    '除锈时会刷掉一部分没有腐蚀的铁，质量损失偏大',
    '溶解氧在腐蚀中被消耗，吸氧腐蚀到后期会变慢',
    '用普通时钟计时，历时几小时，其间温度的变化会改变腐蚀速率',
    '铁锈没有除净就称量，质量损失偏小',
  ],
  picture,
});
