import { figures, percent, short, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { bathFromRoom } from '../bath';
import { countText, readingErrors } from '../counting';
import { ADDED_SALT, type Character, type HydrolysisModel, hydrolysisModel, type Salt } from './model';
import { INDICATOR_TEXTS, SALT_NAMES } from './names';
import { picture } from './picture';

const CHARACTERS: Readonly<Record<Character, string>> = {
  basic: '**显碱性**',
  acidic: '**显酸性**',
  neutral: '**接近中性**',
};

const REASONS: Readonly<Record<Salt, string>> = {
  ch3coona:
    '原因：CH₃COO⁻ 结合了水电离出的 H⁺ 生成弱酸 CH₃COOH，使水的电离平衡右移，c(OH⁻) > c(H⁺)：CH₃COO⁻ + H₂O ⇌ CH₃COOH + OH⁻',
  nh4cl: '原因：NH₄⁺ 结合水电离出的 OH⁻ 生成弱碱 NH₃·H₂O，使 c(H⁺) > c(OH⁻)：NH₄⁺ + H₂O ⇌ NH₃·H₂O + H⁺',
  fecl3:
    '原因：Fe³⁺ + 3H₂O ⇌ Fe(OH)₃ + 3H⁺（教材选择性必修1 探究的原话："FeCl₃ 溶液呈酸性还是碱性？写出 FeCl₃ 发生水解的离子方程式"）',
};

const outweighedLine = ({ reagent }: HydrolysisModel): string =>
  `外加的${reagent === 'hcl' ? '酸' : '碱'}已经盖过了盐本身的水解，溶液的酸碱性由加入的试剂决定`;

function ironLines(m: HydrolysisModel): string[] {
  if (m.isOutweighed)
    return ['Fe³⁺ 全部生成 Fe(OH)₃ 沉淀，上层液**显碱性**（pH 试纸变蓝）', outweighedLine(m)];
  const color = m.yellowness ? '溶液呈**黄色**（Fe³⁺ 的水合离子颜色）' : '溶液太稀，几乎看不出黄色';
  return [
    `FeCl₃ 溶液**显酸性**（pH 试纸变红、pH 计读数明显小于 7），${color}`,
    REASONS.fecl3,
    `人教版附录Ⅱ 里没有 Fe³⁺ 的水解常数，所以本台**不给出具体 pH 数值**，只给出可以由教材 Ksp(Fe(OH)₃)=2.8×10⁻³⁹ 严格算出的量：当前浓度下使 Fe³⁺ 开始沉淀为 Fe(OH)₃ 的 pH ≈ ${figures(m.pHPrecipitation, 3)}（加碱把 pH 调到这里就会析出红褐色沉淀）`,
  ];
}

function acidityLines(m: HydrolysisModel): string[] {
  const { salt, now } = m;
  if (!now) return ironLines(m);
  const indicator = salt === 'ch3coona' ? '酚酞溶液' : '紫色石蕊溶液';
  return [
    `用 pH 计/pH 试纸测 ${SALT_NAMES[salt]} 溶液：${CHARACTERS[now.character]}（pH ≈ ${figures(now.pH, 3)}），滴入${indicator}**${INDICATOR_TEXTS[now.indicator]}**`,
    m.isOutweighed ? outweighedLine(m) : REASONS[salt],
  ];
}

function dilutionLines({ isDiluted, dilution, c, salt, undiluted, untreated }: HydrolysisModel) {
  if (!isDiluted) return [];
  const degrees =
    undiluted && untreated
      ? `由 ${percent(undiluted.degree, 3)} 继续增大到 ${percent(untreated.degree, 3)}`
      : '继续增大';
  return [
    `加水稀释到原来的 1/${short(dilution, 0)}（c = ${figures(c, 3)} mol/L）：**稀释促进水解**（教材原话），水解程度${degrees}`,
    salt !== 'fecl3' &&
      '溶液颜色/试纸颜色：稀释后碱性（或酸性）**变弱**（c(OH⁻) 或 c(H⁺) 减小），但**水解程度反而增大** —— 这两个结论不矛盾，一个说浓度、一个说比例',
  ];
}

/** Where heat plainly makes the solution more basic or more acidic. */
function strongerWarmLine({ salt, now, atRoom, pKw }: HydrolysisModel): string {
  if (!now || !atRoom)
    return 'FeCl₃ 溶液加热后**颜色明显加深**（黄色 → 橙红 → 红褐），继续加热会析出红褐色 Fe(OH)₃ 胶体/沉淀 —— 这正是"升温促进水解"最直观的证据';
  const pH = figures(now.pH, 3);
  return salt === 'ch3coona'
    ? `c(OH⁻) 由 25 ℃ 的 ${figures(atRoom.cOH, 3)} mol/L 增大到 ${figures(now.cOH, 3)} mol/L（碱性增强）；但由于升温使 Kw 增大得更多（pKw 由 14.00 降到 ${figures(pKw, 4)}），**pH 反而略降**到 ${pH} —— 这是本反应最容易被记错的一点`
    : `c(H⁺) 增大到 ${figures(now.cH, 3)} mol/L（酸性增强），pH 因 Kw 增大而略降为 ${pH}`;
}

function heatingLines(m: HydrolysisModel) {
  if (!m.isWarm) return [];
  return [
    `加热到 ${m.temperature} ℃：**升温促进水解**（水解是吸热反应，相当于中和反应的逆反应，中和放热 57.3 kJ/mol）`,
    m.isStrongerWarm && strongerWarmLine(m),
  ];
}

const INHIBITED = '（教材：配制 FeCl₃ 溶液时先溶于较浓盐酸再稀释，就是为了抑制水解）';

/** What takes H⁺ or OH⁻ away from an equilibrium promotes it; more of the salt shifts it, but lowers the share. */
const effects = ({ yellowness }: HydrolysisModel): Record<'hcl' | 'naoh', Record<Salt, string>> => ({
  hcl: {
    ch3coona: '盐酸：H⁺ 与水解生成的 OH⁻ 结合，**水解被促进**，溶液的碱性变弱（酸较多时变为酸性）',
    nh4cl: `盐酸：**水解被抑制**，但外加的 H⁺ 使溶液的酸性增强${INHIBITED}`,
    fecl3: `盐酸：**水解被抑制**${yellowness ? '，FeCl₃ 溶液颜色变浅' : ''}${INHIBITED}`,
  },
  naoh: {
    ch3coona: 'NaOH：**水解被抑制**，但外加的 OH⁻ 使溶液的碱性增强',
    nh4cl: 'NaOH：OH⁻ 与水解生成的 H⁺ 结合，**水解被促进**，溶液的酸性变弱（碱较多时变为碱性）',
    fecl3: 'NaOH：**水解被促进**，直接析出**红褐色** Fe(OH)₃ 沉淀',
  },
});

function reagentLine(m: HydrolysisModel): string | false {
  const { reagent, drops, salt } = m;
  if (reagent === 'none') return false;
  return reagent === 'salt'
    ? `加入同种盐的固体：盐的浓度增大 ${ADDED_SALT} mol/L，水解平衡**向右移动**，但**水解程度减小**（平衡移动的方向和水解的比例是两回事）`
    : `滴入 ${drops} 滴 1 mol/L ${effects(m)[reagent][salt]}`;
}

const EQUATIONS: Readonly<Record<Salt, Equation>> = {
  ch3coona: {
    equation: 'CH3COONa + H2O ⇌ CH3COOH + NaOH',
    ionic: 'CH3COO- + H2O ⇌ CH3COOH + OH-',
  },
  nh4cl: { equation: 'NH4Cl + H2O ⇌ NH3·H2O + HCl', ionic: 'NH4+ + H2O ⇌ NH3·H2O + H+' },
  fecl3: { equation: 'FeCl3 + 3H2O ⇌ Fe(OH)3 + 3HCl', ionic: 'Fe3+ + 3H2O ⇌ Fe(OH)3 + 3H+' },
};

const REAGENTS: Readonly<Record<string, string>> = { hcl: '少量盐酸', naoh: '少量 NaOH', salt: '同离子盐' };

const conditionsOf = ({ temperature, isDiluted, dilution, reagent }: HydrolysisModel) => [
  bathFromRoom(temperature),
  isDiluted && `、稀释 ${dilution} 倍`,
  reagent !== 'none' && `、加入${REAGENTS[reagent]}`,
];

/** as the conclusion writes it */
const HYDROLYSES: Readonly<Record<Salt, string>> = {
  ch3coona: 'CH₃COO⁻ + H₂O ⇌ CH₃COOH + OH⁻',
  nh4cl: 'NH₄⁺ + H₂O ⇌ NH₃·H₂O + H⁺',
  fecl3: 'Fe³⁺ + 3H₂O ⇌ Fe(OH)₃ + 3H⁺',
};

function concluded(m: HydrolysisModel) {
  const { salt, now, reagent } = m;
  const isTreated = reagent === 'hcl' || reagent === 'naoh';
  const isFaint = !isTreated && now?.character === 'neutral';
  const c = `${figures(m.c, 3)} mol/L`;
  const warmed = now ? 'c(OH⁻) 增大但 pH 略降（Kw 增大得更多）' : 'c(H⁺) 增大';
  return [
    `${SALT_NAMES[salt]} 在水溶液中发生水解：${HYDROLYSES[salt]}，${isTreated ? '未加试剂时' : ''}溶液显**${salt === 'ch3coona' ? '碱' : '酸'}性**${isFaint ? '，只是浓度太小，接近中性' : ''}。`,
    now
      ? ` 本次 c = ${c}、温度 ${m.temperature} ℃：pH = ${figures(now.pH, 3)}，c(H⁺) = ${figures(now.cH, 3)} mol/L，c(OH⁻) = ${figures(now.cOH, 3)} mol/L，水解程度 ${figures(now.degree, 3)}%。`
      : ` 本次 c = ${c}：教材未给出 Fe³⁺ 的水解常数，本台按约定不给编造的 pH；可由教材 Ksp(Fe(OH)₃) = 2.8×10⁻³⁹ 严格算出：把 pH 调到 ${figures(m.pHPrecipitation, 3)} 左右 Fe³⁺ 就开始沉淀为红褐色 Fe(OH)₃。`,
    m.isDiluted && ` 稀释 ${short(m.dilution, 0)} 倍后水解程度增大（教材：加水稀释促使平衡向水解方向移动）。`,
    m.isWarm &&
      ` 升温到 ${m.temperature} ℃ 后水解程度增大（水解吸热）${m.isStrongerWarm ? `；注意${warmed}` : ''}。`,
    ' 结论：盐溶液的酸碱性由"谁被水解"决定；升温、稀释都促进水解，加入酸/碱或同离子盐则按平衡移动原理改变水解程度。',
  ];
}

export const hydrolysis: Lesson = {
  id: 'hydrolysis',
  name: '盐类的水解（FeCl₃ / CH₃COONa / NH₄Cl）',
  aim: '测定不同盐溶液的酸碱性，研究稀释、加热、加酸或加碱、加入同种盐对水解平衡的影响。',
  principle:
    '盐电离出的离子与水电离出的 H⁺ 或 OH⁻ 结合成弱电解质，使水的电离平衡移动，这就是盐类的水解。' +
    '强酸弱碱盐显酸性：NH₄⁺ + H₂O ⇌ NH₃·H₂O + H⁺，Fe³⁺ + 3H₂O ⇌ Fe(OH)₃ + 3H⁺；强碱弱酸盐显碱性：CH₃COO⁻ + H₂O ⇌ CH₃COOH + OH⁻；强酸强碱盐不水解，显中性。' +
    '水解是中和反应（放热 57.3 kJ/mol）的逆反应，所以吸热，升温促进水解。稀释也促进水解：水解程度增大，而 c(H⁺) 或 c(OH⁻) 减小。外加酸、碱时按平衡移动原理判断：配制 FeCl₃ 溶液时先溶于较浓的盐酸，就是为了抑制水解。加入同种盐，水解程度减小。\n' +
    '本台用范特霍夫方程，由三个教材数据推算温度的影响：Kw(25 ℃) = 1.0×10⁻¹⁴、中和热 57.3 kJ/mol、弱电解质的电离常数随温度变化不大。教材没有给出 Fe³⁺ 的水解常数，所以 FeCl₃ 的 pH 一列没有数值。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    'pH 计（或 pH 试纸）',
    '酒精灯',
    '水浴',
    'CH₃COONa 溶液',
    'NH₄Cl 溶液',
    'FeCl₃ 溶液',
    '1 mol/L 盐酸',
    '1 mol/L NaOH 溶液',
    '酚酞溶液和紫色石蕊溶液',
  ],
  steps: [
    '用 pH 计、pH 试纸或指示剂测定浓度为 c₀ 的盐溶液的酸碱性。',
    '按设定的倍数加水稀释，再测一次。',
    '在水浴中加热到设定温度，测定并观察颜色。',
    '滴加少量盐酸或 NaOH 溶液（台架约定：取 1 L 溶液，滴入 1 mol/L 的试剂），观察平衡的移动。',
    '加入少量同种盐的固体，比较水解程度。',
    '记录 pH、c(H⁺)、c(OH⁻) 和水解程度，作 pH–lg c 图。',
  ],
  params: [
    select('salt', '盐的种类', 'ch3coona', {
      ch3coona: 'CH₃COONa（强碱弱酸盐，显碱性）',
      nh4cl: 'NH₄Cl（强酸弱碱盐，显酸性）',
      fecl3: 'FeCl₃（强酸弱碱盐，显酸性；教材未给水解常数）',
    }),
    quantity('c0', '盐溶液初始浓度', 'mol/L', [0.001, 1, 0.001], 0.1),
    quantity('dilute', '加水稀释倍数 n', '倍', [1, 1000, 1], 1),
    quantity('temp', '温度', '℃', [20, 80, 5], 25),
    select('add', '再加入的试剂', 'none', {
      none: '不加（只观察稀释/升温的影响）',
      hcl: '滴加少量盐酸（增大 c(H⁺)）',
      naoh: '滴加少量 NaOH（减小 c(H⁺)）',
      salt: '加入同离子盐固体（CH₃COONa 加醋酸钠 / NH₄Cl 加 NH₄Cl）',
    }),
    quantity('dropsAdd', '加入的滴数（1 mol/L）', '滴', [1, 10, 1], 1),
  ],
  columns: [
    { key: 'c0', label: '初始浓度 c₀', unit: 'mol/L' },
    { key: 'c', label: '稀释后浓度 c', unit: 'mol/L' },
    { key: 'lgC', label: 'lg c', unit: '' },
    { key: 'pH', label: 'pH', unit: '' },
    { key: 'cH', label: 'c(H⁺)', unit: 'mol/L' },
    { key: 'cOH', label: 'c(OH⁻)', unit: 'mol/L' },
    { key: 'alpha', label: '水解程度', unit: '%' },
    { key: 'pKw', label: '该温度下的 pKw', unit: '' },
    { key: 'pHpre', label: '开始沉淀 Fe(OH)₃ 的 pH（仅 FeCl₃）', unit: '' },
  ],
  graph: {
    x: 'lgC',
    y: 'pH',
    fit: 'linear',
    title: 'pH 随 lg c 的变化（稀释对水解的影响）',
    xLabel: 'lg[稀释后浓度 c/(mol·L⁻¹)]',
    yLabel: 'pH',
    note: '强碱弱酸盐（CH₃COONa）的 pH = pKw − ½pKh + ½·lg c，强酸弱碱盐（NH₄Cl）的 pH = ½pKh − ½·lg c —— 两条都是直线，斜率 ±0.5，这正是"稀释促进水解"的定量表现。溶液极稀（c < 10⁻⁴ mol/L）时水自身的电离不能忽略，点会向 pH = 7 弯。FeCl₃ 没有 pH 数值（教材没给 Fe³⁺ 的水解常数），不画在图上；改看"开始沉淀 Fe(OH)₃ 的 pH"一列（由教材 Ksp(Fe(OH)₃)=2.8×10⁻³⁹ 算出）。温度不是这张图的自变量：升温的结论请比较同一浓度、不同温度两次观察的 c(OH⁻)/c(H⁺)。',
  },
  equationOf: p => EQUATIONS[hydrolysisModel(p).salt],
  observe(p, ctx) {
    const m = hydrolysisModel(p);
    const { now } = m;
    const reading = (readingErrors(ctx, 4409, Math.round(m.c * 1e6) + 5)() - 0.5) * 0.02;
    return {
      phenomena: [...acidityLines(m), ...dilutionLines(m), ...heatingLines(m), reagentLine(m)],
      type: '盐类的水解（可逆反应；中和反应的逆反应）',
      conditions: conditionsOf(m),
      measures: {
        c0: significant(m.c0, 3),
        c: significant(m.c, 3),
        lgC: significant(m.lgC, 4),
        pH: now && significant(now.pH + reading, 4),
        cH: now && significant(now.cH, 3),
        cOH: now && significant(now.cOH, 3),
        alpha: now && significant(now.degree, 3),
        pKw: significant(m.pKw, 4),
        pHpre: m.pHPrecipitation && significant(m.pHPrecipitation, 3),
      },
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(hydrolysisModel(p)), countText(count)],
    errors: [
      '用自来水配溶液或洗试管：水中的 CO₃²⁻、HCO₃⁻ 显碱性。要用蒸馏水，pH 计要先用标准缓冲溶液校准。',
      '把 pH 试纸伸进溶液：应当用玻璃棒蘸取溶液点在试纸上，再与比色卡对照；用 pH 计时要搅拌，等读数稳定。',
      '研究温度的影响时没有等温度稳定就读数：温度高时电极的响应也会变慢。',
      '把 pH 的变化当成水解程度的变化：稀释使水解程度增大，而 c(H⁺) 或 c(OH⁻) 减小（FeCl₃ 溶液稀释后颜色变浅，水解程度却增大）。',
    ],
  }),
  picture,
};
