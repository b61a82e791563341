import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { esterFormed } from './model';
import { picture } from './picture';

const CATALYSTS = {
  conc: {
    over: '浓硫酸，△',
    conditions: '浓硫酸作催化剂和吸水剂、',
    seen: '浓硫酸既加快了反应速率，又吸收生成的水使平衡正移，所以酯层比同条件下的稀硫酸明显厚',
  },
  dilute: {
    over: '稀硫酸，△',
    conditions: '稀硫酸催化、',
    seen: '用稀硫酸时反应也会发生，但它带入大量水，平衡转化率明显低于浓硫酸（酯层薄）',
  },
  none: {
    over: '△',
    conditions: '不加催化剂、',
    seen: '不加酸只加热时，很长时间也几乎闻不到果香（没有催化剂，酯化速率极慢）',
  },
};

export const esterification: Lesson = {
  id: 'esterification',
  name: '酯化反应（乙酸与乙醇制乙酸乙酯）',
  aim: '观察乙酸乙酯的生成和收集，理解酯化反应的条件、可逆性和“酸脱羟基、醇脱氢”的断键规律。',
  principle:
    'CH3COOH + CH3CH2OH <=浓硫酸,△=> CH3COOC2H5 + H2O，反应可逆，所以用“⇌”表示。断键规律是酸脱羟基、醇脱氢：乙酸失去 —OH，乙醇失去羟基上的 H，结合成水，其余部分连成酯。这是用同位素示踪得到的：用 18O 标记的乙醇（CH3CH218OH）反应，18O 在酯中（CH3CO18OCH2CH3）；用 CH3CO18OH 反应，18O 全部在水中（H218O）。可见酯中连接乙基的氧来自乙醇，水中的氧来自乙酸。浓硫酸是催化剂和吸水剂：加快反应，吸收生成的水，使平衡正向移动，提高产率。反应可逆，所以用过量的乙醇，或把生成的酯及时蒸出，都能提高乙酸乙酯的产率。用饱和 Na2CO3 溶液收集：溶解乙醇，中和乙酸，降低乙酸乙酯的溶解度，便于分层。导管口在液面上方，不能插入液面以下，以防倒吸。',
  apparatus: [
    '试管（或圆底烧瓶）',
    '乙酸',
    '乙醇（过量）',
    '浓硫酸',
    '碎瓷片',
    '导管（兼作冷凝回流与导气）',
    '饱和 Na2CO3 溶液',
    '酒精灯 / 水浴',
  ],
  steps: [
    '在试管中加入 3 mL 乙醇，边振荡边沿管壁慢慢加入 2 mL 浓硫酸，冷却后再加入 2 mL 乙酸，放入几片碎瓷片（顺序：乙醇、浓硫酸、乙酸）。',
    '连接导管，管口靠近饱和 Na2CO3 溶液的液面，但不插入液面以下。',
    '用酒精灯小心均匀地加热 3~5 min（或在 60~70 ℃ 的水浴中加热）。',
    '观察饱和 Na2CO3 溶液液面上无色透明的油状液体和溶液中的气泡，闻它的香味。',
    '停止加热，振荡、静置，分层后用分液漏斗分离出上层的乙酸乙酯。',
  ],
  params: [
    select('cat', '催化剂', 'conc', {
      conc: '浓硫酸（催化剂 + 吸水剂）',
      dilute: '稀硫酸（只催化，还带入水）',
      none: '不加酸（只加热）',
    }),
    quantity('ratio', '乙醇与乙酸的物质的量之比', '', [0.5, 3, 0.25], 1.5),
    quantity('temp', '加热温度', '℃', [20, 130, 5], 110),
    quantity('time', '加热时间', 'min', [1, 15, 1], 5),
  ],

  equationOf: p => ({
    equation: 'CH3COOH + CH3CH2OH ⇌ CH3COOC2H5 + H2O',
    over: CATALYSTS[esterFormed(p).catalyst].over,
  }),

  observe(p) {
    const made = esterFormed(p);
    const { catalyst, ratio, temp, layer, isHeated, isWaterBath } = made;
    const { conditions, seen } = CATALYSTS[catalyst];
    const t = short(temp, 0);
    const amounts = `（n(乙醇):n(乙酸) = ${short(ratio)}:1）`;
    return {
      phenomena: [
        isWaterBath
          ? `试管放在水浴中${isHeated ? '加热' : ''}（约 ${t} ℃），反应比较温和，液体不会暴沸`
          : `用酒精灯直接加热（约 ${t} ℃），试管内液体沸腾，蒸气经导管导出并冷凝`,
        ...(layer === 'trace'
          ? ['液面上只浮起极薄的一层油状物，果香味很淡（同时间内生成的酯很少）']
          : [
              '导管口冷凝下来的液体滴入饱和 Na2CO3 溶液，液面上浮起一层无色透明的油状液体（乙酸乙酯密度比水小、难溶于水）',
              `能闻到果香味（乙酸乙酯的气味）；油状层随加热时间变厚（${layer === 'thick' ? '酯层较厚' : '酯层较薄'}）`,
            ]),
        `饱和 Na2CO3 溶液${isHeated ? '中有气泡冒出（挥发出的乙酸与 Na2CO3 反应放出 CO2）；经它洗涤' : ''}可溶解乙醇、中和乙酸、并降低乙酸乙酯的溶解度，便于酯层分层析出`,
        seen,
        made.isEthanolRich && `乙醇过量${amounts}：增大反应物浓度使平衡正移，酯的产率提高`,
        made.isEthanolShort &&
          `乙醇不足${amounts}：平衡转化率低，酯层${layer === 'thick' ? '比乙醇过量时' : ''}薄`,
        '反应是可逆的：随着酯的生成，水解（逆反应）同时进行，所以产率不可能达到 100%',
      ],
      type: '酯化反应（取代反应，可逆）',
      conditions: `${conditions}${isWaterBath ? '水浴' : '直接'}${isHeated ? '加热' : ''}约 ${t} ℃（可逆反应）`,
    };
  },

  conclude(p) {
    const { catalyst, acid, ratio, temp, layer, isHeated } = esterFormed(p);
    return {
      text: [
        '乙酸与乙醇在浓硫酸催化下加热，生成乙酸乙酯和水，反应可逆。断键规律是酸脱羟基、醇脱氢，由 18O 示踪证明：标记乙醇，18O 在酯中；标记乙酸的羟基，18O 在水中。浓硫酸既催化又吸水，使平衡正移；过量的乙醇也使平衡正移，提高产率。',
        `本次${catalyst === 'none' ? '' : '用'}${acid}、n(乙醇):n(乙酸) = ${short(ratio)}:1、${isHeated ? '加热到' : ''}约 ${short(temp, 0)} ℃。`,
        '产物用饱和 Na2CO3 溶液收集：溶解乙醇、中和乙酸、降低酯的溶解度，',
        `液面上${layer === 'trace' ? '只有极薄的一层油状物' : '出现有果香味的无色油状液体'}。`,
      ],
      errors: [
        '导管口插入饱和 Na2CO3 溶液液面以下，加热不均匀时会倒吸',
        '忘记加碎瓷片（沸石）或直接用大火加热，液体暴沸把反应液冲入导管',
        '把浓硫酸换成稀硫酸，或忘记加过量乙醇：平衡转化率低，酯层很薄',
        '加试剂顺序颠倒（先加乙酸再加浓硫酸），混合时放热剧烈、液体飞溅',
        '把"饱和 Na2CO3 溶液"写成 NaOH 溶液：碱性太强会使乙酸乙酯水解，酯层反而消失',
        '只凭气味判断产物，没有观察液面上的油状液体与分层',
      ],
    };
  },

  picture,
};
