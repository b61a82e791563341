import { figures, percent, powerText, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { countText, readingErrors } from '../counting';
import { type ConversionModel, conversionModel, PRECIPITANTS, type Precipitant } from './model';
import { picture } from './picture';

/** What the shaken precipitate looks like when nearly all of it is the new salt, and before. */
const COLOR_LINES: Readonly<Record<Precipitant, readonly [all: string, some: string]>> = {
  ki: [
    '再加入 KI 溶液并振荡：**白色沉淀逐渐变成黄色**（AgI），上层液仍无色',
    '加入 KI 后白色沉淀部分变黄（AgI 与 AgCl 混在一起）',
  ],
  kbr: [
    '再加入 KBr 溶液并振荡：白色沉淀变成**淡黄色**（AgBr）',
    '加入 KBr 后白色沉淀略带淡黄色（AgBr 与 AgCl 混在一起）',
  ],
  na2s: [
    '再加入 Na₂S 溶液并振荡：沉淀迅速变成**黑色**（Ag₂S）',
    '加入 Na₂S 后沉淀变灰黑（Ag₂S 与 AgCl 混在一起）',
  ],
};

const drivingForce = ({ precipitant, ksp, ratio }: ConversionModel): string =>
  `Ksp(AgCl) = 1.8×10⁻¹⁰ 比 Ksp(${PRECIPITANTS[precipitant].salt}) = ${powerText(ksp, 1)} 大 ${powerText(ratio, 1)} 倍，所以平衡强烈偏向生成更难溶的`;

function notConverted({ precipitant }: ConversionModel): string {
  const { ion, salt } = PRECIPITANTS[precipitant];
  return `AgNO₃ 过量：加入的 ${ion} 先与溶液里游离的 Ag⁺ 生成 ${salt}，AgCl 没有转化`;
}

function phenomena(m: ConversionModel) {
  const [all, some] = COLOR_LINES[m.precipitant];
  const { ion } = PRECIPITANTS[m.precipitant];
  const seen = [
    '先加 NaCl 再滴 AgNO₃：出现**白色** AgCl 沉淀（Ag⁺ + Cl⁻ = AgCl↓）',
    m.isRecoloured ? all : some,
  ];
  if (m.isBesideSilver) return [...seen, notConverted(m), '要看到转化，应使 NaCl 过量，或加入更多的沉淀剂'];
  return [
    ...seen,
    `转化率约 ${percent(m.converted)}：${drivingForce(m)}那种沉淀`,
    `平衡后 c(Ag⁺) ≈ ${figures(m.cAg, 3)} mol/L、c(${ion}) ≈ ${figures(m.cX, 3)} mol/L：难溶盐把 c(Ag⁺) 压得极低，这就是沉淀转化的驱动力`,
    !m.isComplete &&
      `沉淀剂不足：还有 ${percent(100 - m.converted)} 的 AgCl 没转化，要加足量（教材：加足量 KI 溶液，绝大部分 AgCl 才能转化为 AgI）`,
    '（对照：AgCl 能溶于氨水生成 [Ag(NH₃)₂]⁺，而 AgI 不溶于氨水 —— 2025 年重庆卷/甘肃卷就是用这个差别来比较 Ksp 的）',
  ];
}

const EQUATIONS: Readonly<Record<Precipitant, Equation>> = {
  ki: { equation: 'AgCl + KI = AgI↓ + KCl', ionic: 'AgCl + I- ⇌ AgI + Cl-' },
  kbr: { equation: 'AgCl + KBr = AgBr↓ + KCl', ionic: 'AgCl + Br- ⇌ AgBr + Cl-' },
  na2s: { equation: '2AgCl + Na2S = Ag2S↓ + 2NaCl', ionic: '2AgCl + S2- ⇌ Ag2S + 2Cl-' },
};

/** Free Ag⁺ takes all of the precipitant. */
const DIRECT: Readonly<Record<Precipitant, Equation>> = {
  ki: { equation: 'AgNO3 + KI = AgI↓ + KNO3', ionic: 'Ag+ + I- = AgI↓' },
  kbr: { equation: 'AgNO3 + KBr = AgBr↓ + KNO3', ionic: 'Ag+ + Br- = AgBr↓' },
  na2s: { equation: '2AgNO3 + Na2S = Ag2S↓ + 2NaNO3', ionic: '2Ag+ + S2- = Ag2S↓' },
};

/** as the conclusion writes it */
const CONVERSIONS: Readonly<Record<Precipitant, string>> = {
  ki: 'AgCl + I⁻ ⇌ AgI + Cl⁻',
  kbr: 'AgCl + Br⁻ ⇌ AgBr + Cl⁻',
  na2s: '2AgCl + S²⁻ ⇌ Ag₂S + 2Cl⁻',
};

function concluded(m: ConversionModel) {
  if (m.isBesideSilver) return [notConverted(m), '。使 NaCl 过量，或加入更多的沉淀剂，才能看到沉淀的转化。'];
  const { salt, atoms } = PRECIPITANTS[m.precipitant];
  // as the table counts it
  const units = atoms === 1 ? '' : `；表中按 2AgCl 计，是 ${figures(m.nConverted, 3)} mmol`;
  return [
    `把 ${salt} 的沉淀剂加入白色的 AgCl 沉淀中，沉淀发生了转化：${CONVERSIONS[m.precipitant]}。`,
    `本次生成 AgCl ${figures(m.nAgCl, 3)} mmol，加入沉淀剂 ${figures(m.nX, 3)} mmol，转化掉 AgCl ${figures(atoms * m.nConverted, 3)} mmol（转化率 ${figures(m.converted, 3)}%${units}）。`,
    ` ${drivingForce(m)} ${salt}；平衡时 c(Ag⁺) ≈ ${figures(m.cAg, 3)} mol/L，被压得极低。`,
    ' 结论：沉淀转化的方向总是由溶解度较大的向溶解度更小的方向进行，两种难溶盐的 Ksp 差别越大，转化越完全。',
  ];
}

export const precipitateConversion: Lesson = {
  id: 'precipitate-convert',
  name: '沉淀的转化（AgCl → AgI / AgBr / Ag₂S）',
  aim: '观察白色 AgCl 转化成更难溶的 AgI、AgBr 或 Ag₂S，理解沉淀的转化与 Ksp 的关系。',
  principle:
    '溶液中有 AgCl(s) ⇌ Ag⁺ + Cl⁻（Ksp = 1.8×10⁻¹⁰）和 AgI(s) ⇌ Ag⁺ + I⁻（Ksp = 8.5×10⁻¹⁷）两个平衡。Ksp(AgI) 小得多，向 AgCl 中加入 KI，离子积 Q(AgI) > Ksp(AgI)，析出 AgI，AgCl 不断溶解，直到绝大部分转化为 AgI：I⁻(aq) + AgCl(s) ⇌ AgI(s) + Cl⁻(aq)（教材实验 3-4）。' +
    'AgI 还能继续转化为 Ag₂S。转化总是由较易溶的向更难溶的进行。' +
    '转化后 c(Ag⁺) 由更难溶的盐决定：lg c(Ag⁺) = lg Ksp(AgX) − lg c(X⁻)，这就是图像中斜率为 −1 的直线。',
  apparatus: [
    '试管',
    '试管架',
    '胶头滴管',
    '量筒',
    'NaCl 溶液',
    'AgNO₃ 溶液',
    'KI 溶液',
    'KBr 溶液',
    'Na₂S 溶液',
    '氨水（用于对照）',
  ],
  steps: [
    '在试管中加入 2 mL NaCl 溶液，滴入设定滴数的 AgNO₃ 溶液，得到白色 AgCl。',
    '滴入设定滴数的沉淀剂（KI、KBr 或 Na₂S 溶液），振荡，观察沉淀的颜色。',
    '静置，观察上层液，判断转化是否完全。',
    '改变沉淀剂的浓度和滴数，比较转化率和平衡时的 c(Ag⁺)。',
    '对照：把 AgCl 分成两份，一份加氨水（溶解），另一份先加 KI 溶液再加氨水（不溶解）。',
  ],
  params: [
    select('anion', '加入的沉淀剂', 'ki', {
      ki: 'KI 溶液（生成黄色 AgI）',
      kbr: 'KBr 溶液（生成淡黄色 AgBr）',
      na2s: 'Na₂S 溶液（生成黑色 Ag₂S）',
    }),
    quantity('cNaCl', 'NaCl 溶液浓度', 'mol/L', [0.01, 0.2, 0.01], 0.1),
    quantity('cAgNO3', 'AgNO₃ 溶液浓度', 'mol/L', [0.01, 0.2, 0.01], 0.1),
    quantity('dropsAg', '滴入 AgNO₃ 的滴数', '滴', [1, 8, 1], 2),
    quantity('cAnion', '沉淀剂浓度', 'mol/L', [0.005, 0.1, 0.005], 0.1),
    quantity('dropsAnion', '滴入沉淀剂的滴数', '滴', [1, 20, 1], 4),
  ],
  columns: [
    { key: 'nAgCl', label: '生成的 AgCl', unit: 'mmol' },
    { key: 'nX', label: '加入的沉淀剂', unit: 'mmol' },
    { key: 'nConv', label: '被转化的 AgCl', unit: 'mmol' },
    { key: 'alpha', label: '转化率', unit: '%' },
    { key: 'cCl', label: '平衡 c(Cl⁻)', unit: 'mol/L' },
    { key: 'cX', label: '平衡 c(沉淀剂阴离子)', unit: 'mol/L' },
    { key: 'cAg', label: '平衡 c(Ag⁺)', unit: 'mol/L' },
    { key: 'lgX', label: 'lg c(沉淀剂阴离子)', unit: '' },
    { key: 'lgAg', label: 'lg c(Ag⁺)', unit: '' },
    { key: 'kspAGX', label: 'Ksp(新沉淀)', unit: '' },
    { key: 'ratio', label: 'Ksp(AgCl)/Ksp(新沉淀)', unit: '倍' },
  ],
  graph: {
    x: 'lgX',
    y: 'lgAg',
    fit: 'linear',
    title: 'lg c(Ag⁺) 与 lg c(沉淀剂阴离子) 的关系（沉淀溶解平衡的定量表现）',
    xLabel: 'lg[平衡 c(沉淀剂阴离子)/(mol·L⁻¹)]',
    yLabel: 'lg[平衡 c(Ag⁺)/(mol·L⁻¹)]',
    note: '转化完成后 c(Ag⁺) 由更难溶的那种银盐决定：AgX 型给出 c(Ag⁺) = Ksp/c(X⁻)，所以 lg c(Ag⁺) = lg Ksp − lg c(X⁻)，是一条**斜率 −1** 的直线，纵轴截距就是 lg Ksp。即使沉淀剂不足（AgCl 还没转化完），两个平衡同时成立，点仍然落在这条线上。Ag₂S 是 2:1 型（c(Ag⁺) = √(Ksp/c(S²⁻))），斜率是 −0.5，换沉淀剂时请把整段数据一起换，别把两种盐的点混在一条直线上读。',
  },
  equationOf(p) {
    const { precipitant, isBesideSilver } = conversionModel(p);
    return (isBesideSilver ? DIRECT : EQUATIONS)[precipitant];
  },
  overallOf: p => EQUATIONS[conversionModel(p).precipitant],
  observe(p, ctx) {
    const m = conversionModel(p);
    const error = readingErrors(ctx, 3701, Math.round(m.cX * 1e9) + 11);
    return {
      phenomena: phenomena(m),
      type: m.isBesideSilver ? '复分解反应（沉淀反应）' : '沉淀的转化（难溶电解质的沉淀溶解平衡移动）',
      conditions: `常温；先制得 AgCl 沉淀，再加${m.isComplete ? '足量' : ''}沉淀剂并振荡`,
      measures: {
        nAgCl: significant(m.nAgCl, 4),
        nX: significant(m.nX, 4),
        nConv: significant(m.nConverted, 4),
        alpha: significant(m.converted, 4),
        cCl: significant(m.cCl, 3),
        cX: significant(m.cX, 3),
        cAg: significant(m.cAg, 3),
        lgX: significant(m.lgX, 4),
        lgAg: significant(m.lgAg + (error() - 0.5) * 0.01, 4),
        kspAGX: m.ksp,
        ratio: significant(m.ratio, 3),
      },
    };
  },
  conclude: (p, count) => ({
    text: [...concluded(conversionModel(p)), countText(count)],
    errors: [
      '沉淀剂太少或太稀：只有一部分 AgCl 转化，白色与黄色混在一起，容易误以为没有转化。应像教材那样加足量 KI 溶液。',
      'AgNO₃ 加得过多：溶液里还有游离的 Ag⁺，加入的 I⁻ 直接与它生成 AgI，而不是由 AgCl 转化来的，实验就说明不了问题。',
      '试管没有洗净或用了自来水：带入的 Cl⁻、CO₃²⁻ 会多生成白色沉淀，干扰对颜色的判断。',
      '只凭颜色还不够：要说明 AgI 比 AgCl 更难溶，还需用氨水做对照（AgCl 溶解，AgI 不溶解），这正是 2025 年两道地方高考题的考点。',
    ],
  }),
  picture,
};
