import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type Charge, thermiteCharge } from './model';
import { picture } from './picture';

const THERMITE = { equation: '2Al + Fe2O3 = Al2O3 + 2Fe', over: '高温' };

const unlit = (): string[] => [
  '只把 Fe₂O₃ 与铝粉混合装进纸漏斗：常温下没有任何反应（铝热反应需要高温引发）',
  '混合物仍是红棕色（Fe₂O₃）与银灰色（铝粉）的混合粉末',
  '铝热反应要在高温下才能发生，必须用镁条引燃（必要时加少量氯酸钾助燃）',
];

const goneOut = (charge: Charge): string[] => [
  '镁条剧烈燃烧，放出大量的热并发出耀眼的白光',
  `铝粉严重不足（n(Al) : n(Fe₂O₃) = ${short(charge.ratio)} : 1，理论需要 2 : 1），热量不够维持反应，混合物只局部红热后便熄灭`,
  '纸漏斗没有被烧穿，几乎没有熔融物落下（Fe₂O₃ 大量剩余）',
  proportionText(charge),
  charge.isWetted
    ? '内层纸漏斗底部剪了小孔、纸已润湿，但没有铁水流下'
    : '纸漏斗没有润湿、底部也没剪孔（操作缺陷）',
];

function proportionText({ ratio, proportion, reacts }: Charge): string {
  const r = short(ratio);
  return {
    'too-little': `铝粉偏少（n(Al) : n(Fe₂O₃) = ${r} : 1 ＜ 2 : 1），Fe₂O₃ 没有全部被还原，铁珠少、熔渣多${reacts ? '' : '、现象偏弱'}`,
    'too-much': `铝粉偏多（n(Al) : n(Fe₂O₃) = ${r} : 1 ＞ 2 : 1），多余的铝也被氧化放热，反应更猛烈但熔渣（Al₂O₃）明显增多`,
    right: `配比接近理论值（n(Al) : n(Fe₂O₃) ≈ ${r} : 1，教材实验 5 g Fe₂O₃ 配 2 g 铝粉），反应剧烈而完全，铁珠大而多`,
  }[proportion];
}

function fired(charge: Charge): string[] {
  const { hasChlorate, isWetted, iron, lacksAluminium, oxide, aluminium } = charge;
  return [
    `镁条剧烈燃烧，放出大量的热并发出耀眼的白光（引燃剂）${hasChlorate ? '，氯酸钾分解放出氧气起助燃作用' : ''}`,
    '铝热剂被引燃后反应剧烈，放出大量的热，发出耀眼的光芒，火星四射',
    '纸漏斗的下部被烧穿，有红热状态的液珠（熔融的铁）落入蒸发皿的细沙中',
    '液珠冷却后变成黑色固体（铁珠），用磁铁靠近能被吸引 —— 证明生成了铁',
    `理论生成铁约 ${short(iron)} g（按 ${lacksAluminium ? '铝粉' : 'Fe₂O₃ '}为限量试剂计算，n(Fe₂O₃) = ${short(oxide, 4)} mol，n(Al) = ${short(aluminium, 4)} mol）`,
    proportionText(charge),
    isWetted
      ? '内层纸漏斗底部剪了小孔、纸已润湿，熔融的铁水能顺利流下（润湿的纸也耐火一些）'
      : '纸漏斗没有润湿、底部也没剪孔：熔融物无法顺利落下，容易积在漏斗里烧穿四周（操作缺陷）',
  ];
}

const whenLit = ({ hasChlorate }: Charge, end: string): string =>
  `高温（镁条引燃${hasChlorate ? '，氯酸钾作助燃剂' : ''}；${end}）`;

const COURSES = {
  unlit: { seen: unlit, conditions: () => '未引燃（常温，反应不能发生）', result: () => '' },
  'gone out': {
    seen: goneOut,
    conditions: (charge: Charge) => whenLit(charge, '铝粉太少，反应没有持续'),
    result: () => '，铝粉太少，反应没有进行下去',
  },
  fired: {
    seen: fired,
    conditions: (charge: Charge) => whenLit(charge, '反应放热使铁呈熔融态'),
    result: ({ iron }: Charge) => `，理论生成铁约 ${short(iron)} g`,
  },
};

export const thermite: Lesson = {
  id: 'al-thermite',
  name: '铝热反应（铝与氧化铁）',
  aim: '观察铝热反应的高温现象，写出化学方程式，认识铝的强还原性，以及它在焊接钢轨、冶炼高熔点金属中的用途。',
  principle:
    '2Al + Fe2O3 ==高温== Al2O3 + 2Fe。铝活泼、还原性强，能把铁从它的氧化物中置换出来；放出的热使铁熔化（铁的熔点 1535 ℃），熔融的铁流入钢轨的缝隙，冷却后就把钢轨焊接在一起。镁条作引燃剂，少量氯酸钾作助燃剂，提供引发反应所需的高温。课堂实验用 5 g 炒干的 Fe₂O₃ 粉末与 2 g 铝粉混合；n(Al) : n(Fe₂O₃) 接近 2 : 1 时反应最完全：铝太少，Fe₂O₃ 剩余、铁珠少；铝太多，熔渣多。',
  apparatus: [
    '纸漏斗（两张滤纸折成，底部剪孔、用水润湿）',
    '铁圈',
    '铁架台',
    '蒸发皿（内盛细沙）',
    'Fe₂O₃ 粉末（炒干）',
    '铝粉',
    '镁条',
    '氯酸钾',
    '小木条',
    '火柴',
    '磁铁',
  ],
  steps: [
    '把 5 g 炒干的氧化铁粉末与 2 g 铝粉混合均匀，得到铝热剂。',
    '把铝热剂装进纸漏斗，上面加少量氯酸钾，中间插一根镁条。',
    '把纸漏斗放在铁圈上，下方放盛有细沙的蒸发皿。',
    '用小木条点燃镁条，观察现象，不要直视强光。',
    '冷却后用磁铁检验落下的铁珠。',
  ],
  params: [
    quantity('fe2o3', 'Fe₂O₃ 质量', 'g', [2, 10, 0.5], 5),
    quantity('al', '铝粉质量', 'g', [0.5, 6, 0.1], 2),
    select('igniter', '引燃方式', 'kclo3', {
      kclo3: '镁条 + 氯酸钾助燃剂',
      mg: '只用镁条引燃（不加助燃剂）',
      none: '不引燃（只把混合物装好）',
    }),
    select('wet', '纸漏斗是否润湿/剪孔', 'yes', {
      yes: '已润湿并在底部剪孔',
      no: '未润湿、底部没剪孔',
    }),
  ],

  equationOf: () => THERMITE,

  observe(p) {
    const charge = thermiteCharge(p);
    const { seen, conditions } = COURSES[charge.course];
    return {
      phenomena: seen(charge),
      type: '置换反应（铝热反应，高温下的氧化还原反应）',
      conditions: conditions(charge),
    };
  },

  conclude(p, count) {
    const charge = thermiteCharge(p);
    const { isLit, hasChlorate, ratio, course } = charge;
    return {
      text: [
        `做了 ${count} 次观察：铝热反应 ${THERMITE.equation} 需要在「高温」下才能发生 —— `,
        isLit
          ? `镁条（引燃剂）${hasChlorate ? '与氯酸钾（助燃剂）' : ''}提供引发温度，`
          : '不引燃时混合物毫无变化，',
        '一旦引燃，铝就把铁从 Fe₂O₃ 中置换出来，放出的热使铁熔化（铁的熔点 1535 ℃）：光芒耀眼、火星四射，纸漏斗被烧穿，红热的铁珠落入细沙，冷却后能被磁铁吸引。',
        `本次 n(Al) : n(Fe₂O₃) = ${short(ratio)} : 1${COURSES[course].result(charge)}；`,
        '配比接近 2 : 1 时反应最完全（课堂实验用 5 g Fe₂O₃ 配 2 g 铝粉）。工业上用铝热反应焊接钢轨，冶炼钒、铬、锰等高熔点金属。',
      ],
      errors: [
        '镁条太短或铝粉受潮：引燃热量不够，反应中途熄灭（现象只有局部红热）',
        '纸漏斗没有润湿、底部没剪孔：熔融物落不下去，会烧穿漏斗四周，看不到铁珠落下',
        '蒸发皿里沙层太薄或没放沙：高温熔融物落下会炸裂蒸发皿（教材明确要求盛沙）',
        '近距离直视反应：铝热反应的强光会灼伤眼睛，必须保持距离并戴护目镜',
        '把 Fe₂O₃ 与铝粉随便配比：铝太少则 Fe₂O₃ 剩余、铝太多则熔渣多，都会让"铁珠"现象变差',
      ],
    };
  },

  picture,
};
