import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type Mixture, sulfurWithMetal } from './model';
import { picture } from './picture';

const IRON = {
  reaction: { equation: 'Fe + S = FeS', over: '△' },
  product: '硫化亚铁',
  proportion: '1 : 1',
  magnet: '铁粉能被吸引，而生成的 FeS 不能被磁铁吸引，说明生成了新物质',
  oxidised: '铁被氧化到 +2 价（FeS）：硫的氧化性比氯气弱，氯气会把铁氧化到 +3 价（FeCl₃）',
};
const COPPER = {
  reaction: { equation: '2Cu + S = Cu2S', over: '△' },
  product: '硫化亚铜',
  proportion: '1 : 2',
  magnet: '铜和 Cu₂S 都不被磁铁吸引（要用其他方法检验）',
  oxidised: '铜被氧化到 +1 价（Cu₂S，不是 CuS）：硫的氧化性比氯气弱，氯气会把铜氧化到 +2 价（CuCl₂）',
};
const textsOf = ({ isIron }: Mixture) => (isIron ? IRON : COPPER);

const magnetText = ({ rest }: Mixture): string =>
  rest === 'metal' ? '，其中剩余的铁粉仍被磁铁吸引，FeS 不被吸引' : '，且该固体不再像铁粉那样被磁铁吸引';

const restText = ({ rest, left, piece }: Mixture): string =>
  ({
    sulfur: `硫过量：还有约 ${short(left)} g 硫没有反应，受热时熔化成黄色液体、部分变成橙黄色蒸气，冷却后凝成黄色固体混在产物里（产物不纯）`,
    metal: `金属过量：还有约 ${short(left)} g ${piece}剩余（硫不足，产物中混有未反应的金属）`,
    nothing: '硫与金属恰好按化学计量比反应，产物比较纯',
  })[rest];

export const sulfurMetal: Lesson = {
  id: 's-metal',
  name: '硫与铁、铜的反应（加热）',
  aim: '观察硫与铁粉、铜丝加热时生成黑色硫化物的现象和条件，写出化学方程式，认识硫的氧化性比氯气弱。',
  principle:
    'Fe + S ==△== FeS（黑色的硫化亚铁），2Cu + S ==△== Cu2S（黑色的硫化亚铜，铜为 +1 价）。常温下不反应，需要加热；反应一旦开始就放出热量，可以自行持续。硫只能把铁氧化到 +2 价（FeS），而氯气能氧化到 +3 价（FeCl₃）；硫只能把铜氧化到 +1 价（Cu₂S），而氯气能氧化到 +2 价（CuCl₂）。硫过量时，多余的硫熔化、变成橙黄色蒸气，冷却后凝成黄色固体。',
  apparatus: ['试管（或坩埚）', '酒精灯', '石棉网', '铁粉', '铜丝（或铜粉）', '硫粉', '药匙', '磁铁'],
  steps: [
    '按一定比例把金属与硫粉混合，堆放在石棉网上。',
    '在通风橱中用酒精灯加热混合物的一端（会有少量硫燃烧，生成有毒的 SO2）。',
    '混合物刚出现红热就移开酒精灯，观察反应是否继续进行。',
    '冷却后用磁铁靠近产物（比较铁粉与 FeS）。',
    '硫过量时，观察未反应的硫熔化、汽化、再凝结。',
  ],
  params: [
    select('metal', '金属', 'fe', {
      fe: '铁粉 Fe（生成 FeS）',
      cu: '铜丝 Cu（生成 Cu₂S）',
    }),
    quantity('ratio', 'n(S) : n(金属)', '', [0.5, 2.5, 0.1], 1),
    quantity('temp', '加热温度', '℃', [150, 500, 10], 300),
    quantity('metalMass', '金属用量', 'g', [0.5, 5, 0.1], 2),
  ],

  equationOf: p => textsOf(sulfurWithMetal(p)).reaction,

  observe(p) {
    const mixture = sulfurWithMetal(p);
    const { symbol, sulfide, temp, amount, sulfur, reacts, sulfideMass } = mixture;
    const { product, magnet, oxidised } = textsOf(mixture);
    const t = short(temp, 0);
    return {
      phenomena: reacts
        ? [
            `加热后混合物局部开始红热，随后反应剧烈地进行，生成黑色的${product} ${sulfide}`,
            '反应放热：移开酒精灯后红热仍能持续一段时间（反应放出的热维持了反应）',
            `冷却后得到黑色固体，用磁铁靠近：${magnet}`,
            `理论生成 ${sulfide} 约 ${short(sulfideMass)} g（n(${symbol}) = ${short(amount, 4)} mol，n(S) = ${short(sulfur, 4)} mol）`,
            oxidised,
            restText(mixture),
          ]
        : [
            `加热到 ${t} ℃：混合物只有硫受热熔化（硫的熔点 113 ℃），铁粉/铜丝没有明显变化，反应没有引发`,
            '硫熔化成黄色的液体，继续加热会变成橙黄色的硫蒸气（硫的沸点 445 ℃）',
            '这说明硫与铁、铜的反应需要足够高的温度（一般要加热到红热才能引发）',
          ],
      type: '化合反应（硫与金属，属于氧化还原反应；硫作氧化剂）',
      conditions: reacts
        ? `加热（约 ${t} ℃ 引发；反应放热，可自行持续）`
        : `加热不足（${t} ℃，反应没有引发）`,
    };
  },

  conclude(p, count) {
    const mixture = sulfurWithMetal(p);
    const { isIron, symbol, ratio, temp, reacts, sulfideMass } = mixture;
    const { reaction, product, proportion } = textsOf(mixture);
    const t = short(temp, 0);
    return {
      text: [
        `做了 ${count} 次观察：${reaction.equation}（黑色${product}）。`,
        reacts
          ? `加热到 ${t} ℃ 后混合物红热、反应持续进行，冷却得到黑色固体${isIron ? magnetText(mixture) : ''}；本次理论生成产物约 ${short(sulfideMass)} g。`
          : `本次加热温度只有 ${t} ℃，只看到硫熔化，反应没有被引发 —— 硫与铁、铜的反应必须在加热（红热）条件下才能发生。`,
        `n(S) : n(${symbol}) = ${short(ratio, 1)} : 1（化学计量比 ${proportion}），硫过量时产物中会混有未反应的硫（黄色）。`,
        '对比氯气：硫的氧化性较弱，只能把铁氧化到 +2 价（FeS）、把铜氧化到 +1 价（Cu₂S，黑色），而氯气能把铁氧化到 +3 价（FeCl₃）、把铜氧化到 +2 价（CuCl₂）。',
      ],
      errors: [
        '加热温度不够（没到红热）：反应不能被引发，只看到硫熔化，容易被误判为"不反应"',
        '硫粉用量不足：产物中混有未反应的铁粉（用磁铁就能检验出来），产物不纯',
        '在空气中长时间强热：铁、铜和硫会与氧气反应（生成氧化物、SO₂），干扰对产物的判断',
        '把铜与硫的产物写成 CuS：铜与硫直接化合生成的是 Cu₂S（铜为 +1 价），不是 CuS',
        '用磁铁检验 Cu₂S：铜和 Cu₂S 都不被磁铁吸引，这一步对铜的实验没有意义',
      ],
    };
  },

  picture,
};
