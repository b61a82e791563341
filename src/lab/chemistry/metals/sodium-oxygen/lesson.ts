import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { sodiumInOxygen } from './model';
import { picture } from './picture';

const HEATED = { equation: '2Na + O2 = Na2O2', over: '△' };
const AT_ROOM_TEMPERATURE = { equation: '4Na + O2 = 2Na2O' };

export const sodiumOxygen: Lesson = {
  id: 'na-oxygen',
  name: '钠与氧气（常温 / 加热）',
  aim: '比较钠在常温和加热条件下与氧气反应的产物及颜色，写出两个化学方程式，体会"条件决定产物"。',
  principle:
    '常温下 4Na + O2 = 2Na2O：新切开的银白色断面很快变暗，表面生成一薄层白色的氧化钠。加热或点燃时 2Na + O2 ==△== Na2O2：钠先熔化，再剧烈反应，发出黄色火焰，生成淡黄色的过氧化钠。两个反应都是化合反应，也都是氧化还原反应。每个 Na 原子都失去 1 个电子，钠总是 +1 价；常温产物 Na₂O 中氧为 −2 价，而加热产物 Na₂O₂ 中氧为 −1 价，既能被氧化又能被还原。钠在常温下就会与空气中的氧气和水蒸气反应，所以要保存在煤油或石蜡油中，与空气隔绝。',
  apparatus: ['坩埚（或蒸发皿）', '泥三角', '酒精灯', '镊子', '滤纸', '小刀', '钠块', '玻璃片'],
  steps: [
    '取一块钠，用滤纸吸干煤油，切去表面的硬壳，观察银白色的断面逐渐变暗。',
    '常温对照：把切好的钠放在玻璃片上，每隔一段时间观察一次表面。',
    '加热实验：把绿豆大的钠迅速投入预热过的干燥坩埚中，继续加热片刻，待钠熔化后立即撤掉酒精灯。',
    '观察钠是否熔化、火焰的颜色和最后固体的颜色，注意不要近距离俯视坩埚。',
  ],
  params: [
    select('mode', '反应条件', 'room', {
      room: '常温（放在干燥空气中）',
      heat: '加热（坩埚中加热/点燃）',
    }),
    quantity('naMass', '钠的质量', 'g', [0.1, 2, 0.05], 0.5),
    quantity('time', '观察/加热时间', 's', [10, 300, 10], 60),
  ],

  equationOf: p => (sodiumInOxygen(p).isHeated ? HEATED : AT_ROOM_TEMPERATURE),

  observe(p) {
    const { isHeated, time, converted, product, stage, isFresh } = sodiumInOxygen(p);
    const seconds = short(time, 0);
    const oxidised = `约 ${short(100 * converted, 1)}% 的钠被氧化`;
    const share = short(100 * converted, 0);
    return {
      phenomena: isHeated
        ? [
            '钠受热后先熔化（熔点 97.8 ℃），熔成一颗银白色的小球',
            ...(stage === 'melting'
              ? [`加热 ${seconds} s：钠刚熔化，与氧气剧烈反应但尚未完全燃烧（转化约 ${share}%）`]
              : [
                  '钠与氧气剧烈反应，发出黄色火焰',
                  `生成淡黄色固体过氧化钠 Na₂O₂（约 ${short(product, 3)} g，转化率约 ${share}%）`,
                ]),
            '坩埚内壁附着淡黄色固体，冷却后仍是淡黄色（注意：不要近距离俯视坩埚，强光与飞溅会伤眼）',
          ]
        : [
            '新切开的钠断面呈银白色金属光泽，很快变暗',
            '表面生成一薄层白色的氧化钠 Na₂O（不是燃烧，看不到火焰）',
            isFresh
              ? `放置 ${seconds} s：只有表面刚刚发暗，氧化层还很薄（${oxidised}）`
              : `放置 ${seconds} s：断面明显发暗、发白，氧化层增厚（${oxidised}，生成 Na₂O 约 ${short(product, 3)} g）`,
            '长时间放在空气中，表面还会继续吸收水蒸气和 CO₂，最终变成 NaOH、Na₂CO₃（所以钠要密封保存）',
          ],
      type: '化合反应（氧化还原反应，钠被氧气氧化）',
      conditions: isHeated
        ? '加热（干燥坩埚中加热，钠熔化后与氧气剧烈反应）'
        : '常温（干燥空气中放置，只有表面被氧化）',
    };
  },

  conclude(p, count) {
    const { isHeated, mass, time, fullYield } = sodiumInOxygen(p);
    return {
      text: [
        `做了 ${count} 次观察（${isHeated ? '加热' : '常温'}条件，钠 ${short(mass)} g，时间 ${short(time, 0)} s）：`,
        isHeated
          ? `钠先熔化，再与氧气剧烈反应，发出黄色火焰，生成淡黄色的 Na₂O₂（${HEATED.equation}），理论上最多生成 ${short(fullYield, 3)} g。`
          : `只有表面被氧化，断面变暗，生成白色的 Na₂O 薄层（${AT_ROOM_TEMPERATURE.equation}），没有火焰。`,
        '同样的反应物在不同条件下得到不同的产物，这是"条件决定产物"的典型例子。',
        'Na₂O₂ 中的氧为 −1 价，既能作氧化剂又能作还原剂，与水、与 CO₂ 反应都放出 O₂，可以用作供氧剂。',
      ],
      errors: [
        '常温实验里把"表面变暗"当成"钠燃烧了"：常温只生成 Na₂O，没有火焰',
        '加热时距离坩埚太近俯视：强光会伤眼，熔融的钠还会飞溅（教材提醒不要近距离俯视坩埚）',
        '产物颜色判断失误：Na₂O 白色与 Na₂O₂ 淡黄色在灯光下不易分辨，应在自然光下对比观察',
        '钠表面的煤油没吸干：煤油燃烧的火焰会干扰对钠燃烧现象的判断',
      ],
    };
  },

  picture,
};
