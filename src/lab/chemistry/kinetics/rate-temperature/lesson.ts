import { mixed } from '../../../doubtful-line';
import { differ } from '../../../fits';
import { fixed } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { mixture, REACTION, timed } from '../thiosulfate';
import { picture } from './picture';

/** how much more the times scatter over a flame than in a bath */
const FLAME_LEVEL = 2.6;
/** the comparison at 25 ℃ is timed with more care */
const REFERENCE_LEVEL = 0.35;

export const rateTemperature: Lesson = {
  id: 'rate-temperature',
  name: '温度对化学反应速率的影响（Na₂S₂O₃ + H₂SO₄）',
  aim: '在浓度相同时改变温度，测量溶液变浑浊所需的时间，画出 ln(1/t)–1/T 图线，估算反应的活化能。',
  principle: [
    '温度升高，分子运动加快，活化分子的百分数增大，有效碰撞增多，反应速率迅速增大。',
    '经验规律：温度每升高 10 ℃，速率增大到原来的 2~4 倍。',
    '用 1/t 表示相对速率，ln(1/t) 对 1/T 作图是一条直线：ln(1/t) = ln A − Ea/(RT)。',
    '直线的斜率是 −Ea/R，由此可求出活化能 Ea。',
    '温度的影响很大，所以研究浓度的影响时必须保持温度不变。',
  ].join('\n'),
  apparatus: [
    '试管',
    '烧杯（冷水浴、温水浴、热水浴）',
    '温度计',
    '酒精灯或热水',
    '秒表',
    '0.1 mol/L Na₂S₂O₃ 溶液',
    '0.1 mol/L 稀硫酸',
    '画有十字的白纸',
  ],
  steps: [
    '在两支试管中分别加入相同体积的 Na₂S₂O₃ 溶液和稀硫酸，各组浓度相同。',
    '把两支试管放在同一水浴中约 2 min，使温度一致。',
    '迅速混合并开始计时，记下十字刚好看不见的时间。',
    '改变水浴温度（例如 15、25、35、45、55 ℃）重做。',
    '画出 ln(1/t)–1/T 图线，由斜率估算活化能。',
  ],
  params: [
    quantity('temp', '水浴温度', '℃', [10, 60, 1], 25),
    quantity('c1', 'Na₂S₂O₃ 溶液浓度', 'mol/L', [0.05, 0.5, 0.05], 0.2),
    quantity('c2', '稀硫酸浓度', 'mol/L', [0.05, 1, 0.05], 0.2),
    select('heating', '控温方式', 'bath', {
      bath: '水浴恒温（温度均匀）',
      direct: '直接加热（温度不均匀、误差大）',
    }),
  ],
  columns: [
    { key: 'temp', label: '温度', unit: '℃' },
    { key: 'invT', label: '1/T', unit: '10⁻³ K⁻¹', decimals: 3 },
    { key: 't', label: '出现浑浊的时间 t', unit: 's', decimals: 1 },
    { key: 'rate', label: '反应速率 1/t（相对）', unit: '10⁻³ s⁻¹', figures: 3 },
    { key: 'lnRate', label: 'ln(1/t)', unit: '', decimals: 2 },
    { key: 'ratio', label: '相对 25 ℃ 的倍数', unit: '倍', figures: 3 },
    { key: 't25', label: '同一浓度 25 ℃ 的 t', unit: 's', decimals: 1 },
  ],
  graph: {
    x: 'invT',
    y: 'lnRate',
    fit: 'linear',
    title: 'ln(1/t)–1/T 图线（阿伦尼乌斯关系，斜率 = −Ea/R）',
    note: '只改变水浴温度，保持浓度、体积和观察标准不变：温度越高，1/t 越大。ln(1/t) 对 1/T 是斜率为负的直线，1/t 用表中的数值（单位 10⁻³ s⁻¹）。横轴的单位是 10⁻³ K⁻¹，所以斜率的绝对值乘 8.314 就是以 kJ/mol 为单位的 Ea（模型值约 52 kJ/mol）。',
  },

  equationOf: () => REACTION,

  observe(p, ctx) {
    const mixed = mixture(p);
    const { temp, T, cMix, cAcid, warmth, isOverFlame } = mixed;
    const t = timed(ctx, mixed.t, isOverFlame ? FLAME_LEVEL : 1);
    const t25 = timed(ctx, mixture({ ...p, temp: 25 }).t, REFERENCE_LEVEL);
    const ratio = t25 / t;
    const [slowness, care] = mixed.isQuick
      ? ['浑浊得比 25 ℃ 时慢', '，观察时要防止温度回升']
      : ['浑浊出现很慢，需要耐心观察', '并防止温度回升'];
    return {
      phenomena: [
        `温度越高，出现浑浊所需时间越短：本组实验 t = ${fixed(t, 1)} s`,
        '热水浴中的试管很快变浑浊，冷水浴（或室温）中的试管浑浊得慢',
        '每升高 10 ℃，反应速率约增大到原来的 2 倍（经验规律为 2~4 倍，与活化能大小有关）',
        isOverFlame && '直接用火焰加热时试管内温度不均匀、局部过热，计时结果分散（误差比水浴大）',
        warmth === 'high' && `温度较高（${fixed(temp, 0)} ℃），速率约为 25 ℃ 时的 ${fixed(ratio, 1)} 倍`,
        warmth === 'low' && `温度较低（${fixed(temp, 0)} ℃），${slowness}${isOverFlame ? '' : care}`,
        '把两支试管先在水浴中恒温再混合，是为了保证混合瞬间温度一致',
      ],
      type: '氧化还原反应（温度对速率的影响·阿伦尼乌斯关系）',
      conditions: `${isOverFlame ? '直接加热控温' : '水浴恒温'}，同一浓度的 Na₂S₂O₃ 与稀硫酸，混合后立即计时`,
      measures: {
        temp,
        T,
        invT: 1000 / T,
        cMix,
        cAcid,
        t,
        t25,
        ratio,
        rate: 1000 / t,
        lnRate: Math.log(1000 / t),
      },
    };
  },

  conclude: (_p, count, all) => ({
    text: [
      '其它条件不变时，升高温度反应速率明显加快：温度升高使活化分子百分数增大、',
      '有效碰撞增多，出现浑浊所需时间缩短；经验规律是温度每升高 10 ℃ 速率增大到原来的 2~4 倍。',
      `共记录 ${count} 组数据，${differ(all.map(mixture), 'temp') ? '' : '改变温度多测几次，'}以 ln(1/t) 对 1/T 作图得直线，斜率 = −Ea/R，`,
      '由此可估算该反应的活化能（模型值约 52 kJ/mol，对应每升温 10 ℃ 约 2 倍）。',
      differ(all.map(mixture), 'c1', 'c2') &&
        mixed('浓度不同的数据', 'ln(1/t)–1/T 图线', '只改变温度重新测量'),
    ],
    errors: [
      '水浴温度读数与试管内实际温度有差别（未充分恒温），高温组偏差更明显',
      '温度高时反应太快，计时反应时间（人眼判断终点）带来的相对误差被放大',
      '热水浴温度随时间下降（散热），同一组实验内温度不恒定',
      '用直接加热代替水浴时温度不均匀、局部过热，数据点明显分散、偏离直线',
      '观察浑浊终点的标准（白纸上的十字标记、光线）在不同温度组之间未保持一致',
    ],
  }),

  picture,
};
