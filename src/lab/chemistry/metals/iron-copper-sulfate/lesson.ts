import { percent, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { ironInCopperSulfate } from './model';
import { picture } from './picture';

const REACTION = { equation: 'Fe + CuSO4 = FeSO4 + Cu', ionic: 'Fe + Cu2+ = Fe2+ + Cu' };

const COLOURS = {
  blue: '溶液仍是蓝色，只有铁表面出现少量红色斑点（反应刚开始）',
  fading: '溶液的蓝色明显变浅，铁表面红色铜层变厚',
  green: '溶液由蓝色变成浅绿色（FeSO₄ 溶液的颜色），铁表面覆盖厚厚一层红色的铜',
};

export const ironCopperSulfate: Lesson = {
  id: 'fe-cuso4',
  name: '铁与硫酸铜溶液（置换反应）',
  aim: '观察铁从铜盐溶液中置换出铜的现象，写出化学方程式和离子方程式，说明浓度、温度和接触面积怎样影响反应的快慢。',
  principle:
    'Fe + CuSO4 = FeSO4 + Cu 是置换反应，离子方程式为 Fe + Cu2+ = Cu + Fe2+。铁比铜活泼：在蓝色的 CuSO₄ 溶液中，铁表面析出一层红色的铜，溶液中的 Cu²⁺ 逐渐被 Fe²⁺ 代替，蓝色变浅，最后变成 FeSO₄ 溶液的浅绿色。每溶解 1 mol 铁就析出 1 mol 铜（55.85 g → 63.55 g），所以固体质量增大。湿法炼铜（"曾青得铁则化为铜"）用的就是这个反应。CuSO₄ 溶液越浓、温度越高、用铁粉代替铁钉（接触面积增大），反应都会加快。',
  apparatus: ['试管', '铁钉（或细铁丝、铁粉）', '砂纸', 'CuSO₄ 溶液', '胶头滴管', '镊子', '水浴（可选）'],
  steps: [
    '用砂纸打磨铁钉，除去铁锈和油污，再用水冲洗干净。',
    '向试管中加入约三分之一体积的 CuSO₄ 溶液。',
    '把铁钉完全浸入溶液中。',
    '观察铁钉表面和溶液颜色，每隔一段时间取出铁钉看一看，并比较不同浓度、温度和铁的形状。',
  ],
  params: [
    quantity('conc', 'CuSO₄ 溶液浓度', 'mol/L', [0.1, 1, 0.1], 0.5),
    quantity('temp', '溶液温度', '℃', [10, 60, 5], 25),
    select('form', '铁的形状', 'nail', {
      nail: '铁钉（整块）',
      wire: '细铁丝',
      powder: '铁粉',
    }),
    quantity('time', '浸泡时间', 'min', [1, 30, 1], 5),
  ],

  equationOf: () => REACTION,

  observe(p) {
    const iron = ironInCopperSulfate(p);
    const { conc, temp, time, form, word, extent, colour } = iron;
    const hasFaded = colour !== 'blue';
    return {
      phenomena: [
        hasFaded
          ? '铁表面覆盖一层红色的铜（紫红色的铜层，用镊子取出可以看到）'
          : '铁表面析出红色的铜（用镊子取出可以看到）',
        COLOURS[colour],
        `${form === 'powder' ? '' : '铁钉/铁丝变细、表面变粗糙，'}反应后铁的质量变大（每 1 mol Fe 置换 1 mol Cu，55.85 → 63.55 g）`,
        '随着 Cu²⁺ 被消耗、Fe²⁺ 不断生成，溶液的颜色从蓝色向浅绿色（FeSO₄ 的颜色）过渡',
        form === 'powder' && hasFaded && '用铁粉时接触面积大，反应一开始就很快（同样的时间里现象最明显）',
        form === 'nail' && '用整块铁钉时接触面积小，现象出现得最慢，适合做"观察表面覆盖铜"的演示',
        iron.isHot && hasFaded && `溶液温度较高（${short(temp, 0)} ℃），蓝色变浅的速度明显加快`,
        iron.isConcentrated &&
          hasFaded &&
          `CuSO₄ 浓度高（${short(conc, 1)} mol/L），析出的铜更多、颜色变化更快`,
        `浸泡 ${short(time, 0)} min 后估计反应程度约 ${percent(100 * extent, 0)}（按浓度、温度、接触面积估算）`,
      ],
      type: '置换反应（金属与盐溶液，属于氧化还原反应）',
      conditions: `${iron.isAtRoom ? '常温' : ''}溶液浸泡（${short(temp, 0)} ℃，CuSO₄ ${short(conc, 1)} mol/L，${word}）`,
    };
  },

  conclude(p, count) {
    const { conc, temp, time, word, extent } = ironInCopperSulfate(p);
    return {
      text: [
        `做了 ${count} 次观察：铁能把铜从它的盐溶液中置换出来：${REACTION.equation}（${REACTION.ionic}）。`,
        '现象是铁表面析出红色的铜，蓝色溶液逐渐变成浅绿色，铁变细而固体质量增大。',
        `本次条件（CuSO₄ ${short(conc, 1)} mol/L、${short(temp, 0)} ℃、${word}、${short(time, 0)} min）下反应程度约 ${percent(100 * extent, 0)}。`,
        '增大浓度、升高温度或用铁粉代替铁钉，反应都更快、现象更明显，符合浓度、温度、接触面积影响反应速率的规律。',
        '工业上的湿法炼铜（"曾青得铁则化为铜"）就是利用这个反应。',
      ],
      errors: [
        '铁钉表面的铁锈或油污没有打磨干净：铜附着不牢，红色铜层容易被误判为"没有反应"',
        'CuSO₄ 溶液太稀（如 0.1 mol/L）：蓝色变化很慢，现象不明显',
        '把溶液变浅绿误判为"生成了 Fe³⁺"：Fe²⁺ 本身是浅绿色，Fe³⁺ 是棕黄色',
        '铁钉没有完全浸没或浸泡时间太长：前者看不到完整现象，后者铜层脱落使溶液变浑浊',
      ],
    };
  },

  picture,
};
