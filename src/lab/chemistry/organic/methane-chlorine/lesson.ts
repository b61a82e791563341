import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type Mixture, methaneInChlorine } from './model';
import { picture } from './picture';

const LIGHTS = {
  diffuse: '漫射光（光亮处，不直射）',
  lamp: '日光灯下（弱光）',
  sun: '日光直射（强光，有爆炸危险）',
  dark: '避光（黑暗对照）',
};

const RATIO = 'Cl2 与 CH4 体积比';

/** by the number of hydrogen atoms replaced */
const SUBSTITUTIONS = [
  { equation: 'CH4 + Cl2 → CH3Cl + HCl', product: '一氯甲烷 CH3Cl' },
  { equation: 'CH4 + 2Cl2 → CH2Cl2 + 2HCl', product: '二氯甲烷 CH2Cl2' },
  { equation: 'CH4 + 3Cl2 → CHCl3 + 3HCl', product: '三氯甲烷 CHCl3' },
  { equation: 'CH4 + 4Cl2 → CCl4 + 4HCl', product: '四氯化碳 CCl4' },
];

const SEEN = {
  none: () => [
    '试管内黄绿色气体颜色几乎不变（避光时 Cl—Cl 键无法均裂，自由基链反应不能引发）',
    '试管内壁没有油状液滴，管内液面也不上升（气体分子数几乎不变）',
    '这正是对照实验要说明的事：甲烷与氯气的取代反应必须由光照引发（B 管无明显现象）',
  ],
  violent: () => [
    '管内气体迅速褪色，反应非常剧烈（强光下自由基产生极快，链反应迅猛）',
    '大量白雾与油状液滴同时出现，试管壁很快挂满油状物',
    '反应放热使管内气体受热膨胀——教材明确要求"不要日光直射"，强光直射有可能引起爆炸',
  ],
  faint: ({ time }: Mixture) => [
    `日光灯下光照较弱，${short(time)} min 内只看到黄绿色略微变浅（室内日光灯下常出现"等很久、现象不明显"）`,
    '试管内壁尚未出现明显的油状液滴，液面上升也很少',
  ],
  plain: ({ depth }: Mixture) => [
    '试管内黄绿色气体颜色逐渐变浅（Cl2 被消耗，生成 HCl 与氯代甲烷）',
    // CH3Cl is a gas: the first that makes drops is CH2Cl2
    `试管内壁出现油状液滴，成分是 ${SUBSTITUTIONS[Math.max(depth, 2) - 1].product} 等难溶于水的氯代甲烷，密度大于水`,
    '管内出现少量白雾（生成的 HCl 极易溶于水，遇水蒸气形成盐酸小液滴）',
    '管内液面上升（HCl 大量溶于饱和食盐水，气体减少、压强减小），但不会充满试管——因为 CH3Cl 是气体',
  ],
};

export const methaneChlorine: Lesson = {
  id: 'methane-substitute',
  name: '甲烷与氯气的取代反应',
  aim: '观察甲烷与氯气在光照下的取代反应，认识光照是反应发生的必要条件，弄清油状液滴的来源。',
  principle:
    'CH4 + Cl2 --光照--> CH3Cl + HCl，这是自由基链式取代反应：光照使 Cl—Cl 键均裂成氯自由基（氯原子），引发链反应。甲烷的四个氢原子逐步被取代，依次生成 CH3Cl、CH2Cl2、CHCl3 和 CCl4，得到的是混合物。常温下 CH3Cl 是气体，其余三种是油状液体，都难溶于水，密度比水大。HCl 极易溶于水，遇水蒸气形成白雾。所以能看到四种现象：黄绿色变浅、内壁出现油状液滴、少量白雾、液面上升。光的强弱决定产生自由基的快慢：教材要求放在光亮处，不要日光直射，以免剧烈放热引起爆炸；避光时不反应。用饱和食盐水代替水，可以减小 Cl2 的溶解度，抑制它与水反应。',
  apparatus: [
    '大试管（或量筒）',
    '饱和食盐水水槽',
    '甲烷（CH4）',
    '氯气（Cl2，黄绿色）',
    '日光灯（漫射光/弱光）',
    '黑色纸套（避光对照）',
    '铁架台',
  ],
  steps: [
    '用排饱和食盐水的方法在试管（或量筒）中收集甲烷和氯气，体积比约 1:1（或 1:4，两种版本的教材不同）。',
    '把试管倒立在饱和食盐水中，放在光亮处，用漫射光照射，不要日光直射。',
    '观察气体颜色变浅、内壁的油状液滴、少量白雾和液面上升。',
    '另取一支试管，用同样的方法收集气体，套上黑色纸套作避光对照，看不到明显变化。',
    '用蓝色石蕊试纸检验试管中的溶液：变红，说明生成了 HCl。食盐水中本来就有 Cl-，不能用 AgNO3 溶液检验。',
  ],
  params: [
    select('light', '光照条件', 'diffuse', LIGHTS),
    quantity('ratio', RATIO, '', [0.5, 4, 0.5], 1),
    quantity('time', '光照时间', 'min', [1, 30, 1], 6),
  ],

  equationOf: p => ({ equation: SUBSTITUTIONS[methaneInChlorine(p).depth - 1].equation, over: '光照' }),
  overallOf: () => ({ equation: SUBSTITUTIONS[0].equation, over: '光照' }),

  observe(p) {
    const mixture = methaneInChlorine(p);
    const { light, ratio, depth, course, oilSinks, hasDrops, isChlorineRich } = mixture;
    const inLight = `${light === 'lamp' ? LIGHTS.lamp : '漫射光（光照）'}、常温，${RATIO}约 ${short(ratio)}:1`;
    const time = course === 'violent' ? '' : '、光照时间又长';
    const excess = isChlorineRich ? `氯气大大过量${time}，` : '光照充分，一部分甲烷的';
    return {
      phenomena: [
        ...SEEN[course](mixture),
        oilSinks &&
          `油状液滴明显增多并沉在水底：${SUBSTITUTIONS[depth - 1].product}（油状液体） 的密度都大于水，且不再溶于水`,
        depth === 4 && `${excess}取代一直进行到四氯化碳（CCl4 是重要的有机溶剂）`,
        hasDrops &&
          isChlorineRich &&
          'Cl2 与 CH4 的体积比很大，深度取代的比例明显提高（Cl2 越多越容易继续取代）',
      ],
      type: '取代反应（烷烃的自由基链式取代）',
      conditions: {
        none: '避光（黑暗对照）——此条件下不发生取代反应；方程式给出的是该体系在光照下的反应式',
        violent: '强光（日光直射）、常温——教材要求"光亮处，不要日光直射"',
        faint: inLight,
        plain: inLight,
      }[course],
    };
  },

  conclude(p) {
    const { light, ratio, time, course } = methaneInChlorine(p);
    const conditions =
      course === 'none'
        ? '避光（对照，无现象）'
        : `${LIGHTS[light]}、体积比 ${short(ratio)}:1、光照 ${short(time)} min`;
    return {
      text: `甲烷与氯气在光照下发生取代反应：光照使 Cl2 均裂成氯自由基，引发链反应，CH4 的氢原子逐个被氯原子取代，依次生成 CH3Cl、CH2Cl2、CHCl3、CCl4，同时生成 HCl。黄绿色变浅，是因为 Cl2 被消耗；内壁的油状液滴，是难溶于水、密度比水大的 CH2Cl2、CHCl3 和 CCl4；少量白雾和液面上升，是因为 HCl 极易溶于水。本次条件：${conditions}。`,
      errors: [
        '用日光直射代替漫射光：反应过于剧烈、放热集中，有爆炸危险（教材明确要求"光亮处，不要日光直射"）',
        '光照时间太短或只用室内弱光，自由基引发慢，看不到油状液滴与液面上升',
        '用水代替饱和食盐水：Cl2 溶解并与水反应，干扰液面上升的判断',
        '把"液面上升"当成"反应完全"：CH3Cl 是气体、难溶于饱和食盐水，液面最终不会充满试管',
        '甲烷与氯气的体积比不当（人教版 1:1、苏教版 1:4），取代程度难以控制，产物不是单一物质',
      ],
    };
  },

  picture,
};
