import { rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { flameModel, METALS, type Residue, type Strength } from './model';
import { picture } from './picture';

const STRENGTHS: Readonly<Record<Strength, string>> = {
  vivid: '颜色鲜明',
  pale: '颜色偏淡',
  faint: '颜色很淡',
};

const RESIDUES: Readonly<Record<Residue, string | false>> = {
  none: false,
  filtered: '铂丝没有用稀盐酸洗净，残留的钠盐使火焰发黄，不过黄光已被钴玻璃滤去',
  alike: '铂丝没有用稀盐酸洗净，分不清黄光来自试样还是残留的钠盐',
  mixed: '铂丝没有用稀盐酸洗净，残留的钠盐使火焰发黄，干扰了本来的焰色',
};

export const flameTest: Lesson = {
  id: 'flame-test',
  name: '焰色反应（Na 黄 / K 紫 / Ca 砖红 / Cu 绿）',
  aim: '用焰色试验检验钠、钾、钙、铜等金属元素，学会“洗、烧、蘸、烧、看”的操作，理解观察钾的焰色为什么要透过蓝色钴玻璃。',
  principle: [
    '某些金属或它们的化合物在灼烧时，原子吸收能量，电子跃迁到较高的能级，返回时以一定波长的光放出能量，火焰因此呈现该元素的特征颜色。颜色只取决于金属元素，与它以哪种化合物存在无关；没有新物质生成，是物理变化。',
    '锂紫红、钠黄、钾紫（透过蓝色钴玻璃）、钙砖红、锶洋红、钡黄绿、铜绿。钠的黄光非常灵敏，微量的钠就会掩盖钾的紫光；蓝色钴玻璃能滤去黄光，所以观察钾的焰色要透过它。',
  ].join('\n'),
  apparatus: [
    '铂丝（或光洁无锈的铁丝，不能用铜丝）',
    '酒精灯（或煤气灯）',
    '稀盐酸',
    '蓝色钴玻璃',
    'NaCl、KCl、CaCl₂、CuCl₂、LiCl、SrCl₂、BaCl₂ 溶液',
    '烧杯',
  ],
  steps: [
    '洗：把铂丝用稀盐酸洗净（生成的氯化物灼烧时易挥发，不留在铂丝上）。',
    '烧：在外焰上灼烧，直到与原来的火焰颜色相同。',
    '蘸：用铂丝蘸取待测溶液。',
    '烧：在外焰上灼烧。',
    '看：观察火焰的颜色；观察钾时透过蓝色钴玻璃。',
    '换下一种试样前，重新用稀盐酸洗净并灼烧至无色。',
  ],
  params: [
    select(
      'metal',
      '待测试样（金属元素）',
      'na',
      Object.fromEntries(
        Object.entries(METALS).map(([key, { salt, name }]) => [key, `${salt} 溶液（${name}）`]),
      ),
    ),
    quantity('conc', '试样浓度', 'mol/L', [0.1, 2, 0.1], 0.5),
    quantity('wick', '酒精灯灯芯伸出长度（火焰大小）', 'mm', [2, 12, 1], 8),
    select('wash', '铂丝是否用稀盐酸洗净', 'hcl', {
      hcl: '用稀盐酸洗涤并灼烧至火焰无色（正确）',
      none: '不洗（铂丝上留有上一次试样的钠盐）',
    }),
    select('glass', '观察方式', 'none', {
      none: '直接观察',
      cobalt: '透过蓝色钴玻璃观察（检验钾的正确做法）',
    }),
  ],
  columns: [
    { key: 'conc', label: '试样浓度', unit: 'mol/L' },
    { key: 'bright', label: '火焰本征亮度', unit: '%' },
    { key: 'wash', label: '铂丝已洗净', names: ['否', '是'] },
    { key: 'dur', label: '焰色持续时间', unit: 's' },
    { key: 'color', label: '实际看到的焰色' },
    { key: 'naInterf', label: '残留钠干扰指数' },
  ],
  graph: {
    x: 'conc',
    y: 'bright',
    fit: 'linear',
    title: '火焰亮度随试样浓度的变化（扫浓度自变量）',
    xLabel: '试样浓度 c / mol·L⁻¹',
    yLabel: '火焰亮度 / %',
    note: '铂丝带进火焰的试样越多，火焰越亮：约 1.2 mol/L 以内近似为直线，再浓就不再变亮，而且盐粒爆跳、焰色不稳。只改变浓度、固定元素和灯芯时，r² 才有意义。',
  },

  equationOf: () => ({
    equation: '无化学方程式（焰色试验是物理变化：电子跃迁发光，没有新物质生成）',
  }),

  observe(p) {
    const flame = flameModel(p);
    const { key, metal, conc, isClean, isCobalt, spatters, seen, bright, duration, sodium } = flame;
    return {
      phenomena: [
        `铂丝蘸取 ${metal.salt} 溶液，在外焰上灼烧，看到的火焰：${seen.text}`,
        key === 'k' &&
          (isCobalt
            ? '蓝色钴玻璃滤去了钠的黄光，钾的紫色清晰可辨'
            : '钠的黄光很强，没有蓝色钴玻璃就认不出钾的紫色'),
        `焰色持续约 ${short(duration, 1)} s，${STRENGTHS[flame.strength]}`,
        spatters && '试样太浓，铂丝上的盐粒在火焰中爆跳，焰色断续不匀',
        RESIDUES[flame.residue],
        '灼烧前后试样的组成没有改变，只是金属元素使火焰呈现特征颜色（物理变化）',
      ],
      type: '元素的性质（焰色试验，物理变化）',
      conditions: `外焰灼烧；${isCobalt ? '透过蓝色钴玻璃观察' : '直接观察'}；铂丝${isClean ? '已用稀盐酸洗净并灼烧至火焰无色' : '未洗净'}`,
      measures: {
        conc: rounded(conc, 2),
        bright: rounded(bright, 1),
        wash: isClean ? 1 : 0,
        dur: rounded(duration, 1),
        color: seen.text,
        naInterf: rounded(sodium, 1),
      },
    };
  },

  conclude(p) {
    const { metal, seen, advice } = flameModel(p);
    const verdict = seen.isSure
      ? `火焰呈${metal.color}，可以判定试样含${metal.name}元素。`
      : `看到的是“${seen.text}”，不能据此判定，应当${advice}，重做一次。`;
    return {
      text: `焰色试验检验的是金属元素：锂紫红、钠黄、钾紫（透过蓝色钴玻璃）、钙砖红、锶洋红、钡黄绿、铜绿。本次${verdict}操作顺序是：洗（稀盐酸）、烧（至火焰无色）、蘸、烧、看。`,
      errors: [
        '铂丝没有用稀盐酸洗净或没有灼烧至火焰无色：残留的钠盐发出黄光，微量就足以掩盖钾的紫色',
        '观察钾的焰色时没有透过蓝色钴玻璃：只看到黄色，误判为不含钾',
        '用铜丝代替铂丝：铜自身的焰色是绿色，分不清绿色来自试样还是金属丝（可以用光洁无锈的铁丝）',
        '试样太浓：盐粒在火焰中爆跳，焰色时断时续，难以判断',
        '把焰色试验当成化学变化，或用它区分 NaCl 和 Na₂CO₃：它只能检验金属元素，同种金属的化合物焰色相同',
      ],
    };
  },

  picture,
};
