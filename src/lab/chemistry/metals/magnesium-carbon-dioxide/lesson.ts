import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { burningMagnesium } from './model';
import { picture } from './picture';

const IN_CARBON_DIOXIDE = { equation: '2Mg + CO2 = 2MgO + C', over: '点燃' };
const IN_AIR = { equation: '2Mg + O2 = 2MgO', over: '点燃' };

export const magnesiumCarbonDioxide: Lesson = {
  id: 'mg-co2',
  name: '镁在二氧化碳中燃烧',
  aim: '观察镁在 CO₂ 中继续燃烧、生成白色粉末和黑色固体这一"反常识"现象，写出化学方程式，认识燃烧不一定需要氧气，CO₂ 不能扑灭镁引起的火灾。',
  principle:
    '2Mg + CO2 ==点燃== 2MgO + C：CO₂ 中的碳被还原成黑色的碳颗粒，镁被氧化成白色的 MgO，放出大量的热，发出耀眼的白光。这是没有氧气参加的燃烧，所以镁、钠、钾着火时不能用 CO₂ 灭火器，要用干燥沙土覆盖。镁在空气中燃烧主要生成白色的 MgO，还有少量淡黄绿色的氮化镁 Mg₃N₂。',
  apparatus: ['集气瓶（充满 CO₂）', '镁条', '砂纸', '坩埚钳', '酒精灯（或火柴）', '玻璃片'],
  steps: [
    '用砂纸把镁条打磨光亮，除去表面的氧化膜。',
    '在集气瓶中收集满 CO₂（瓶底先铺一薄层细沙），盖上玻璃片。',
    '点燃镁条，立即伸入集气瓶中，不要直视强光。',
    '反应后观察瓶壁和瓶底固体的颜色，冷却后再取出。',
  ],
  params: [
    quantity('mg', '镁条质量', 'g', [0.2, 3, 0.1], 1),
    quantity('bottle', '集气瓶容积（CO₂ 体积）', 'L', [0.2, 3, 0.1], 1),
    select('atmos', '瓶内气体', 'co2', {
      co2: '充满 CO₂（本反应的"反常识"条件）',
      air: '空气（对比实验）',
    }),
    select('dry', '瓶壁是否干燥', 'dry', {
      dry: '干燥的集气瓶',
      wet: '瓶壁有水珠（未干燥）',
    }),
  ],

  equationOf: p => (burningMagnesium(p).isCarbonDioxide ? IN_CARBON_DIOXIDE : IN_AIR),

  observe(p) {
    const { mass, isCarbonDioxide, isDry, magnesium, gas, lacksGas, oxide, carbon } = burningMagnesium(p);
    return {
      phenomena: [
        ...(isCarbonDioxide
          ? [
              '点燃的镁条伸入 CO₂ 后继续剧烈燃烧（CO₂ 不但没有熄灭它，反而支持了燃烧），发出耀眼的白光',
              '集气瓶内壁附着一层黑色固体小颗粒（被还原出来的碳单质）',
              '瓶底出现白色粉末（MgO），瓶壁发烫，放出大量的热',
              '反应消耗了瓶内的 CO₂，冷却后瓶内压强减小（把瓶塞塞紧的话会感到不易拔出）',
              lacksGas
                ? `镁条过量：瓶内的 CO₂ 全部被消耗后，剩下的镁就不能继续在 CO₂ 中燃烧（本次 CO₂ ${short(gas, 4)} mol 只能消耗镁 ${short(2 * gas, 4)} mol）`
                : `镁条能把瓶内 CO₂ 还原：n(Mg) = ${short(magnesium, 4)} mol，n(CO₂) = ${short(gas, 4)} mol，两者按 2 : 1 反应（CO₂ 足量）`,
              `理论生成白色的 MgO 约 ${short(oxide)} g、黑色的碳约 ${short(carbon)} g`,
              '★ 结论：CO₂ 不能扑灭镁（以及钠、钾等活泼金属）引起的火灾，要用干燥沙土覆盖',
            ]
          : [
              '镁条在空气中剧烈燃烧，发出耀眼的白光，放出大量的热',
              '生成白色粉末（MgO，主要产物），瓶壁上还能看到少量淡黄绿色的固体（Mg₃N₂，镁与 N₂ 反应的产物）',
              '没有黑色固体生成 —— 空气里没有能被镁还原出碳的 CO₂（体积分数只有约 0.03%）',
              `理论生成 MgO 约 ${short(oxide)} g（按 ${short(mass)} g 镁计算）`,
              '对比结论：把瓶内换成 CO₂，现象会多出"黑色固体"这一条 —— 这就是下面这个反常识实验的关键',
            ]),
        !isDry &&
          `瓶壁没有干燥、附着水珠：水珠会被高温汽化，还可能与镁反应（Mg + 2H2O = Mg(OH)2 + H2↑），${isCarbonDioxide ? '使"黑色固体"的观察受到干扰，也' : ''}增加了爆裂的危险`,
        '安全：镁燃烧的强光含大量紫外线，绝不能直视（会灼伤眼睛）',
      ],
      type: isCarbonDioxide
        ? '置换反应（镁在二氧化碳中燃烧，属于氧化还原反应）'
        : '化合反应（镁在空气中燃烧，属于氧化还原反应）',
      conditions: isCarbonDioxide
        ? '点燃（镁条点燃后伸入盛满 CO₂ 的集气瓶）'
        : '点燃（镁条在空气中燃烧，对比实验）',
    };
  },

  conclude(p, count) {
    const { mass, volume, isCarbonDioxide, magnesium, gas, lacksGas, oxide, carbon } = burningMagnesium(p);
    return {
      text: [
        `做了 ${count} 次观察：`,
        ...(isCarbonDioxide
          ? [
              `点燃的镁条在 CO₂ 中继续剧烈燃烧 —— ${IN_CARBON_DIOXIDE.equation}。现象是"发出耀眼的白光、放出大量的热、瓶壁附着黑色固体（碳）、瓶底有白色粉末（MgO）"。`,
              `本次镁 ${short(mass)} g（${short(magnesium, 4)} mol）、CO₂ ${short(volume, 1)} L（${short(gas, 4)} mol），`,
              lacksGas ? '镁过量，CO₂ 先被耗尽，' : 'CO₂ 足量，',
              `理论生成 MgO 约 ${short(oxide)} g、碳约 ${short(carbon)} g。`,
            ]
          : ['镁条在空气中燃烧（对比实验），主要生成白色 MgO、还有少量淡黄绿色的 Mg₃N₂。']),
        '镁在 CO₂ 中燃烧这个反常识的反应说明两点：燃烧不一定需要氧气参加；CO₂ 不能扑灭镁等活泼金属引起的火灾（镁能把 CO₂ 还原成碳），要用干燥沙土覆盖。实验要在通风处进行，不能直视强光。',
      ],
      errors: [
        '集气瓶里的 CO₂ 没收集满（混有空气）：产物中会混有 Mg₃N₂，黑色碳也变少，现象不纯',
        '集气瓶没有干燥、瓶壁有水珠：高温下水与镁反应生成 H₂，可能爆裂，也干扰黑色固体的观察',
        '直视镁条燃烧的强光：强光含大量紫外线，会灼伤眼睛（必须保持距离并戴护目镜）',
        '用 CO₂ 灭火器去扑灭镁燃烧：镁能在 CO₂ 中继续燃烧，灭火器反而"助燃"（必须用干燥沙土）',
        '把产物说成"只有白色粉末"：还必须能看到黑色的碳，两者都是本反应的特征现象',
      ],
    };
  },

  picture,
};
