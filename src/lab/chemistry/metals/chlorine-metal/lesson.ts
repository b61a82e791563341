import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type Wire, wireInChlorine } from './model';
import { picture } from './picture';

const IRON = {
  reaction: { equation: '2Fe + 3Cl2 = 2FeCl3', over: '△' },
  oxidised:
    '产物中铁为 +3 价（FeCl₃）：氯气的氧化性强，把铁氧化到高价态（对比：铁与盐酸、硫反应只得到 +2 价的亚铁化合物）',
  inWater: '加少量水振荡后得到棕黄色溶液（FeCl₃ 溶液，Fe³⁺ 呈棕黄色）',
  result: '铁被氧化成 +3 价。',
};
const COPPER = {
  reaction: { equation: 'Cu + Cl2 = CuCl2', over: '△' },
  oxidised: '产物是 +2 价的 CuCl₂（铜只有 +1、+2 价，这里被氧化到 +2 价）',
  inWater: '加少量水振荡后溶液呈蓝绿色（CuCl₂ 溶液，Cu²⁺ 的水合离子显色）',
  result: '铜被氧化成 +2 价，加水后溶液呈蓝绿色。',
};
const textsOf = ({ isIron }: Wire) => (isIron ? IRON : COPPER);

export const chlorineMetal: Lesson = {
  id: 'cl2-metal',
  name: '氯气与金属（铁 / 铜）的反应',
  aim: '观察铁、铜在氯气中燃烧（产生棕黄色的烟），写出化学方程式，认识氯气的强氧化性：它把铁氧化到 +3 价。',
  principle:
    '2Fe + 3Cl2 ==△== 2FeCl3，Cu + Cl2 ==△== CuCl2。氯气是很活泼的非金属单质，氧化性强，能与大多数金属化合生成金属氯化物（钠、铁、铜在加热条件下都能与它反应）。把烧至红热的铁丝或铜丝伸入盛满氯气的集气瓶，金属剧烈燃烧，瓶中充满棕黄色的烟：烟是 FeCl₃ 或 CuCl₂ 的固体小颗粒，不是气体。CuCl₂ 溶于少量水得到蓝绿色溶液。铁在氯气中燃烧生成 +3 价的 FeCl₃，而与盐酸或硫反应只得到 +2 价的亚铁化合物。氯气有毒，实验要在通风处进行，并处理尾气。',
  apparatus: [
    '集气瓶（盛满氯气）',
    '坩埚钳',
    '酒精灯',
    '铁丝（或铜丝）',
    '砂纸',
    '玻璃片',
    '尾气吸收装置（NaOH 溶液）',
  ],
  steps: [
    '在通风处收集一瓶氯气，用玻璃片盖好。',
    '用砂纸把铁丝或铜丝打磨光亮，用坩埚钳夹住，在酒精灯上烧至红热。',
    '迅速把红热的金属丝伸入集气瓶，盖好玻璃片，观察现象，不要俯视瓶口。',
    '反应后向瓶中加少量水振荡，观察溶液的颜色；剩余的氯气用 NaOH 溶液吸收。',
  ],
  params: [
    select('metal', '金属', 'fe', {
      fe: '铁丝 Fe',
      cu: '铜丝 Cu',
    }),
    quantity('temp', '金属丝预热温度', '℃', [100, 600, 50], 500),
    select('cl2', '集气瓶中氯气', 'full', {
      full: '充满（一瓶纯氯气）',
      little: '只有少量氯气',
    }),
    select('water', '反应后加水', 'yes', {
      yes: '加少量水并振荡',
      no: '不加水',
    }),
  ],

  equationOf: p => textsOf(wireInChlorine(p)).reaction,

  observe(p) {
    const wire = wireInChlorine(p);
    const { name, chloride, deposit, temp, burns, isFull, addsWater } = wire;
    const { oxidised, inWater } = textsOf(wire);
    const warmed = short(temp, 0);
    return {
      phenomena: [
        ...(burns
          ? [
              `烧至红热的${name}丝伸入氯气后剧烈燃烧，${isFull ? '集气瓶中充满' : '产生'}棕黄色的烟`,
              `这种"烟"是${chloride}的固体小颗粒（烟 = 固体小颗粒，不是气体，也不是雾）`,
              `瓶壁上附着${deposit}的固体，金属丝变细、变脆`,
              oxidised,
            ]
          : [
              `金属丝只预热到 ${warmed} ℃，伸进氯气后只是表面变暗、发黑（生成一薄层 ${chloride}），没有剧烈燃烧`,
              '瓶内只出现少量棕黄色固体颗粒，看不到"充满棕黄色的烟"的现象',
              '说明铁、铜与氯气的反应需要足够高的温度（教材：在加热条件下反应）',
            ]),
        burns && !isFull && '集气瓶里氯气太少：燃烧很快就停止（氯气不足，反应不能持续）',
        addsWater && inWater,
        '尾气必须用 NaOH 溶液吸收（Cl₂ 有毒，不能直接排入空气）',
      ],
      type: '化合反应（氯气与金属，属于氧化还原反应；氯气作氧化剂）',
      conditions: [
        burns
          ? `加热（把烧至红热的${name}丝伸入氯气中，教材写作"加热条件下"）`
          : `加热不足（${warmed} ℃，只发生表面反应）`,
        isFull ? '；集气瓶中充满氯气' : '；氯气少量',
      ],
    };
  },

  conclude(p, count) {
    const wire = wireInChlorine(p);
    const { name, chloride, temp, burns, isFull } = wire;
    const { reaction, result } = textsOf(wire);
    const warmed = short(temp, 0);
    return {
      text: [
        `做了 ${count} 次观察：${reaction.equation}。`,
        burns
          ? `把烧至红热的${name}丝（${warmed} ℃）伸入氯气，金属剧烈燃烧，${isFull ? '瓶内充满' : '产生'}棕黄色的烟（${chloride} 固体小颗粒），瓶壁附着固体；${result}`
          : `预热温度只有 ${warmed} ℃，只看到金属表面变黑（薄层氯化物），没有剧烈燃烧 —— 说明该反应需要足够高的温度。`,
        '氯气是强氧化剂，能把铁直接氧化到 +3 价（FeCl₃），而盐酸和硫只能把铁氧化到 +2 价。氯气有毒，实验要在通风处进行，尾气通入 NaOH 溶液吸收。',
      ],
      errors: [
        '集气瓶里的氯气没充满（或装置漏气）：燃烧很快停止，看不到"充满棕黄色的烟"',
        '金属丝没有烧至红热就伸进氯气：现象只是表面变黑，容易被误判为"不反应"',
        '把棕黄色的烟说成"黄绿色气体"：烟是固体小颗粒，黄绿色气体才是氯气本身',
        '没有尾气处理或在开放环境中做：氯气有毒，会刺激呼吸道，必须在通风橱中进行',
        '铁与氯气反应的产物写成 FeCl₂：氯气氧化性强，产物是 FeCl₃',
      ],
    };
  },

  picture,
};
