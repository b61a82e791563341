import { rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type FlameModel, flameModel, METALS, type Strength } from './model';
import { picture } from './picture';

const STRENGTHS: Readonly<Record<Strength, string>> = {
  vivid: '颜色鲜明',
  pale: '颜色偏淡',
  faint: '火焰颜色很淡，几乎看不出特征色',
};

const wayOf = ({ isPotassium, isCobalt }: FlameModel): string => {
  if (isPotassium) return isCobalt ? '透过蓝色钴玻璃观察' : '直接观察';
  return '直接观察（只有检验钾时才透过蓝色钴玻璃观察）';
};

/** What keeps a colour that was seen from being beyond doubt. */
function doubtOf({ isClean, isCobalt, strength }: FlameModel): string {
  if (strength === 'faint') return '但火焰颜色很淡，应当调节试样浓度和火焰大小再确认。';
  return isClean || isCobalt ? '' : '但铂丝没有洗净，应当洗净后再确认。';
}

function verdictOf(flame: FlameModel): string {
  const { metal, isPotassium, proof } = flame;
  if (proof === 'masked') return '结论：未透过蓝色钴玻璃时看到的是黄色，不能判定含钾 —— 必须重做。';
  if (proof === 'alike')
    return '结论：铂丝未洗净，分不清黄光来自试样还是残留的钠盐，不能判定含钠 —— 必须重做。';
  const found = isPotassium
    ? '结论：透过蓝色钴玻璃见到紫色，可判定试样含钾元素。'
    : `结论：焰色呈${metal.color}，可判定试样含${metal.name} ${metal.symbol}元素。`;
  return found + doubtOf(flame);
}

export const flameTest: Lesson = {
  id: 'flame-test',
  name: '焰色反应（Na 黄 / K 紫 / Ca 砖红 / Cu 绿）',
  aim: '用焰色试验检验钠、钾、钙、铜等金属元素，学会“洗、烧、蘸、烧、看”的操作，理解观察钾的焰色为什么要透过蓝色钴玻璃。',
  principle: [
    '某些金属或它们的化合物在灼烧时，原子吸收能量，电子跃迁到较高的能级，返回时以一定波长的光放出能量，火焰因此呈现该元素的特征颜色。颜色只取决于金属元素，与它以哪种化合物存在无关；没有新物质生成，是物理变化。',
    '锂紫红、钠黄、钾紫（透过蓝色钴玻璃）、钙砖红、锶洋红、钡黄绿、铜绿。钠的黄光非常灵敏，微量的钠就会掩盖钾的紫光；蓝色钴玻璃能滤去黄光，所以观察钾的焰色要透过它。',
  ].join('\n'),
  apparatus: [
    '铂丝（或光洁无锈的铁丝，不能用铜丝：它自己就有绿色的焰色）',
    '酒精灯',
    '稀盐酸',
    '蓝色钴玻璃',
    'NaCl、KCl、CaCl₂、CuCl₂、LiCl、SrCl₂、BaCl₂ 溶液',
    '镍铬丝（或镊子）和试管',
  ],
  steps: [
    '洗：把铂丝用稀盐酸洗净（生成的氯化物灼烧时易挥发，不留在铂丝上）。',
    '烧：在外焰上灼烧，直到与原来的火焰颜色相同。',
    '蘸：用铂丝蘸取待测溶液。',
    '烧：在外焰上灼烧，观察火焰的颜色。',
    '看：观察钾时一定要透过蓝色钴玻璃。',
    '换下一种试样前，重新用稀盐酸洗净并灼烧至无色，否则残留的钠盐使火焰发黄。',
  ],
  params: [
    select('metal', '待测试样（金属元素）', 'na', METALS, ({ salt, name }) => `${salt} 溶液（${name}）`),
    quantity('conc', '试样浓度', 'mol/L', [0.1, 2, 0.1], 0.5),
    quantity('wick', '酒精灯灯芯伸出长度（火焰大小）', 'mm', [2, 12, 1], 8),
    select('wash', '铂丝是否用稀盐酸洗净', 'hcl', {
      hcl: '用稀盐酸洗涤并灼烧至火焰无色（正确）',
      none: '不洗（铂丝上留有上一次试样的钠盐）',
    }),
    select('glass', '观察方式', 'cobalt', {
      cobalt: '透过蓝色钴玻璃观察（检验钾的正确做法）',
      none: '直接观察',
    }),
  ],
  columns: [
    { key: 'conc', label: '试样浓度', unit: 'mol/L' },
    { key: 'bright', label: '火焰本征亮度', unit: '%' },
    { key: 'wash', label: '铂丝已洗净', unit: '1=是', labels: { 0: '否', 1: '是' } },
    { key: 'dur', label: '焰色持续时间', unit: 's' },
    { key: 'color', label: '实际看到的焰色', unit: '' },
    { key: 'naInterf', label: '残留钠干扰指数', unit: '' },
  ],
  graph: {
    x: 'conc',
    y: 'bright',
    fit: 'linear',
    title: '火焰亮度随试样浓度的变化（扫浓度自变量）',
    xLabel: '试样浓度 c / mol·L⁻¹',
    yLabel: '火焰亮度 / %',
    note: '铂丝带进火焰的试样越多，火焰越亮：约 1.2 mol/L 以内近似为直线，再浓就不再变亮（火焰中能发光的原子有限），而且盐粒爆跳、焰色不稳。只改变浓度、固定元素和灯芯时，r² 才有意义：换了元素，各点就不在同一条线上。纵轴是洗净的铂丝的本征亮度：没有洗净时整条线会降到 0.62 倍，所以是否洗净另列一栏。',
  },
  cycle: 4,

  equationOf: () => ({
    equation: '无化学方程式（焰色试验是物理变化：电子跃迁发光，没有新物质生成）',
  }),

  observe(p) {
    const flame = flameModel(p);
    const { metal, conc, isClean, isPotassium, isCobalt, seen, bright, duration } = flame;
    return {
      phenomena: [
        `铂丝蘸取${metal.salt} 溶液在酒精灯外焰上灼烧，火焰呈${seen}`,
        isPotassium &&
          (isCobalt
            ? `透过蓝色钴玻璃观察：${flame.strength === 'faint' ? '隐约可见紫色' : '紫色清晰可辨'}（钴玻璃滤去了钠的黄光）`
            : '不透过蓝色钴玻璃时，火焰几乎全是黄色，钾的紫色被掩盖'),
        `焰色持续时间约 ${short(duration, 1)} s，${STRENGTHS[flame.strength]}`,
        flame.spatters && '试样浓度过大，铂丝上的盐粒在火焰中爆跳，焰色断续不匀',
        !isClean && '铂丝未用稀盐酸洗净，残留的钠盐使火焰发黄，干扰了本来的焰色',
        '灼烧前后试样的组成没有改变，只是金属元素使火焰呈现特征颜色（物理变化）',
      ],
      type: '元素的性质（焰色试验 / 焰色反应）',
      conditions: `酒精灯外焰灼烧；${wayOf(flame)}；铂丝${isClean ? '先用稀盐酸洗涤并灼烧至与灯焰颜色一致' : '未用稀盐酸洗净'}`,
      measures: {
        conc: rounded(conc, 2),
        color: seen,
        bright: rounded(bright, 1),
        wash: isClean ? 1 : 0,
        dur: rounded(duration, 1),
        naInterf: rounded(flame.sodium, 4),
      },
    };
  },

  conclude: p => ({
    text: [
      '焰色试验检验的是元素的物理性质：灼烧时原子吸收能量，电子跃迁到较高的能级，返回时以一定波长的光放出能量，火焰呈现特征颜色。',
      'Li 紫红、Na 黄、K 紫（透过蓝色钴玻璃观察）、Ca 砖红、Sr 洋红、Ba 黄绿、Cu 绿。',
      verdictOf(flameModel(p)),
      ' 操作要点：洗（稀盐酸）、烧（至与灯焰颜色一致）、蘸（试样）、烧、看。',
    ],
    errors: [
      '铂丝没有用稀盐酸洗净或没有灼烧至火焰无色：残留的钠盐发出黄光，微量就足以掩盖钾的紫色',
      '观察钾的焰色时没有透过蓝色钴玻璃：钠的黄光比钾的紫光强得多，只看到黄色，误判为不含钾',
      '用铜丝代替铂丝：铜自身的焰色是绿色，分不清绿色来自试样还是金属丝（铁丝没有焰色，可以用）',
      '试样太浓：盐在铂丝上结块，盐粒在火焰中爆跳，焰色时断时续，难以判断',
      '把焰色试验当成化学变化，或用它区分 NaCl 和 Na₂CO₃：它只能检验金属元素，同种金属的化合物焰色相同',
    ],
  }),

  picture,
};
