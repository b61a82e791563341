import { mixed } from '../../../doubtful-line';
import { differ } from '../../../fits';
import { fixed } from '../../../numbers';
import { quantity } from '../../conditions';
import type { Lesson } from '../../lesson';
import { mixture, REACTION, timed } from '../thiosulfate';
import { picture } from './picture';

export const rateConcentration: Lesson = {
  id: 'rate-concentration',
  name: '浓度对化学反应速率的影响（Na₂S₂O₃ + H₂SO₄）',
  aim: '用不同浓度的 Na₂S₂O₃ 溶液与稀硫酸反应，测量溶液变浑浊所需的时间，画出速率随浓度变化的图线。',
  principle: [
    'Na2S2O3 + H2SO4 = Na2SO4 + S↓ + SO2↑ + H2O，生成的硫使溶液变成淡黄色浑浊。',
    '离子方程式是 S2O32- + 2H+ = S↓ + SO2↑ + H2O。',
    '其它条件相同时，浓度越大，单位体积内的活化分子越多，有效碰撞越多，反应越快，时间 t 越短。',
    '用 1/t 表示相对速率：1/t 与浓度成正比，也就是 t 与浓度成反比。',
    '加水稀释会降低浓度、推迟浑浊，所以比较时要使总体积相同，并用同一个十字标记判断终点。',
  ].join('\n'),
  apparatus: [
    '规格相同的试管',
    '10 mL 量筒',
    '胶头滴管',
    '秒表',
    '0.1 mol/L Na₂S₂O₃ 溶液',
    '0.1 mol/L 稀硫酸',
    '蒸馏水',
    '画有黑色十字的白纸',
    '温度计',
  ],
  steps: [
    '在试管中加入 Na₂S₂O₃ 溶液，用蒸馏水调整总体积。',
    '在另一支试管中加入相同体积的稀硫酸，两支试管放在同一水浴中恒温。',
    '把稀硫酸迅速倒入 Na₂S₂O₃ 溶液，同时按下秒表，振荡。',
    '从试管口向下看白纸上的十字，记下十字刚好看不见的时间 t。',
    '改变浓度或加水的量重做，用 1/t 比较反应速率。',
  ],
  params: [
    quantity('c1', 'Na₂S₂O₃ 溶液浓度', 'mol/L', [0.05, 0.5, 0.05], 0.2),
    quantity('c2', '稀硫酸浓度', 'mol/L', [0.05, 1, 0.05], 0.2),
    quantity('water', '另加蒸馏水体积', 'mL', [0, 10, 1], 0),
    quantity('temp', '水浴温度', '℃', [10, 60, 1], 25),
  ],
  columns: [
    { key: 'cMix', label: '混合后 c(Na₂S₂O₃)', unit: 'mol/L', figures: 3 },
    { key: 'cAcid', label: '混合后 c(H₂SO₄)', unit: 'mol/L', figures: 3 },
    { key: 'V', label: '混合液总体积', unit: 'mL' },
    { key: 'temp', label: '温度', unit: '℃' },
    { key: 't', label: '出现浑浊的时间 t', unit: 's', decimals: 1 },
    { key: 'rate', label: '反应速率 1/t（相对）', unit: '10⁻³ s⁻¹', figures: 3 },
  ],
  graph: {
    x: 'cMix',
    y: 'rate',
    fit: 'linear',
    title: '反应速率(1/t)–Na₂S₂O₃ 浓度 图线',
    note: '只改变 Na₂S₂O₃ 溶液的浓度，保持硫酸浓度、温度和总体积不变：浓度越大，时间越短，1/t 越大；1/t 与浓度成正比，图线通过原点。',
  },

  equationOf: () => REACTION,

  observe(p, ctx) {
    const mixed = mixture(p);
    const { c1, c2, water, temp, V, cMix, cAcid, thiosulfate, acid } = mixed;
    const t = timed(ctx, mixed.t);
    const read = fixed(t, 1);
    return {
      phenomena: [
        '混合后溶液先是澄清的，随后逐渐变浑浊（生成淡黄色硫单质）',
        `浑浊逐渐加重，直到试管下面白纸上的十字标记完全看不见，此时停止计时（t = ${read} s）`,
        '管口有刺激性气味气体产生（SO₂，有毒，需在通风处并用 NaOH 溶液吸收）',
        mixed.isStrong &&
          (mixed.isQuick
            ? `反应物浓度较大，浑浊出现得很快（${read} s 就看不到标记）`
            : `反应物浓度较大，比浓度小时浑浊得快（t = ${read} s）`),
        thiosulfate === 'low' &&
          `Na₂S₂O₃ 浓度较小，${mixed.isQuick ? '比浓度大时浑浊得慢' : '浑浊出现明显变慢'}（t = ${read} s）`,
        mixed.isDiluted && `加入 ${fixed(water, 0)} mL 蒸馏水后浓度被稀释，出现浑浊的时间明显变长`,
        acid === 'low' && '稀硫酸浓度较小，c(H⁺) 低，反应速率较小',
        mixed.warmth === 'high' && '水浴温度较高，出现浑浊的时间进一步缩短',
      ],
      remark: 'Na+ 与 SO4^2- 不参加反应，反应中硫元素既被氧化又被还原',
      type: '氧化还原反应（速率探究·控制变量法）',
      conditions: '常温或水浴恒温，稀硫酸，混合后立即计时至溶液出现浑浊（观察标准相同）',
      measures: { c1, c2, V, cMix, cAcid, temp, t, rate: 1000 / t },
    };
  },

  conclude: (_p, count, all) => ({
    text: [
      '在其它条件不变时，反应物浓度越大，反应速率越快：',
      'Na₂S₂O₃ 与稀硫酸反应生成硫单质，浓度大的试管出现浑浊所需时间短，1/t 大。',
      `共记录 ${count} 组数据，${differ(all.map(mixture), 'cMix') ? '' : '改变浓度多测几次，'}以 1/t 为纵轴、混合后 c(Na₂S₂O₃) 为横轴作图得到过原点的直线，`,
      '说明该反应在实验范围内速率与浓度成正比（v ∝ c）。',
      '做此实验必须控制总体积相同、温度相同、观察"出现浑浊"的标准相同。',
      differ(all.map(mixture), 'temp', 'cAcid') &&
        mixed('温度或硫酸浓度不同的数据', '1/t–c 图线', '只改变 Na₂S₂O₃ 溶液的浓度重新测量'),
    ],
    errors: [
      '计时起点与终点都靠人眼判断（倒入最后一滴到开始计时、十字标记刚好看不见），有约 0.2~0.5 s 的主观误差',
      '两支试管没有同时放入水浴恒温，混合时温度不一致，会改变速率（温度是强影响因素）',
      '加蒸馏水控制体积时读数不准，实际浓度偏离设定值，图线斜率偏差',
      '硫单质会附着在管壁上，观察时若试管晃动或从侧面看，浑浊终点判断偏晚',
      '生成的 SO₂ 有刺激性气味且有毒，未及时用碱液吸收会影响实验环境',
    ],
  }),

  picture,
};
