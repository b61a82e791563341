import { fixed } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { gasEquilibrium } from './model';
import { picture } from './picture';

const OUTCOMES = {
  compressed: {
    seen: [
      '推动活塞压缩体积，红棕色先明显变深（体积减小，c(NO₂) 瞬间增大）',
      '随后颜色又变浅一些：平衡 2NO₂ ⇌ N₂O₄ 正向移动，NO₂ 转化成 N₂O₄',
      '最终颜色比压缩前深、比刚压缩时浅；混合气体的平均相对分子质量 M 增大',
    ],
    concluded: '压缩体积（加压）时平衡向气体体积减小的正反应方向移动，NO₂ 减少、颜色先深后浅',
    conditions: '恒温',
  },
  expanded: {
    seen: [
      '拉动活塞扩大体积，红棕色先变浅（c(NO₂) 瞬间减小）',
      '随后颜色略变深：平衡逆向移动，N₂O₄ 又分解出 NO₂',
      '最终颜色比拉开前浅；M 减小',
    ],
    concluded: '扩大体积（减压）时平衡向气体体积增大的逆反应方向移动，NO₂ 增多、颜色先浅后深',
    conditions: '恒温',
  },
  cooled: {
    seen: [
      '放入冷水浴后红棕色变浅：降温平衡向放热方向（正反应）移动，NO₂ 减少',
      'N₂O₄ 的含量增大，混合气体的平均相对分子质量 M 增大',
    ],
    concluded: '降温时平衡向放热方向（正反应）移动，红棕色变浅',
    conditions: '冷水浴',
  },
  heated: {
    seen: ['放入热水浴后红棕色变深：升温平衡向吸热方向（逆反应）移动，NO₂ 增多', 'N₂O₄ 的含量减小，M 减小'],
    concluded: '升温时平衡向吸热方向（逆反应）移动，红棕色变深',
    conditions: '热水浴',
  },
  untouched: {
    seen: ['恒温恒容下红棕色不变（对照实验）：Q = K，平衡不移动'],
    concluded: '恒温恒容时平衡不移动，颜色不变',
    conditions: '恒温',
  },
  'as cold as before': {
    seen: ['气体原来就是 0 ℃，放入冰水浴温度不变，红棕色不变'],
    concluded: '放入冰水浴后温度没有改变，平衡不移动，颜色不变',
    conditions: '冰水浴',
  },
};

export const nitrogenDioxide: Lesson = {
  id: 'equilibrium-no2',
  name: '2NO₂ ⇌ N₂O₄ 的化学平衡移动（压强与温度）',
  aim: '在注射器中压缩或扩大气体，用冷、热水浴改变温度，观察红棕色的深浅，判断平衡移动的方向。',
  principle: [
    '2NO2 ⇌ N2O4，NO₂ 红棕色，N₂O₄ 无色；正反应是气体体积减小的放热反应（ΔH < 0）。',
    '压强：压缩时所有气体的浓度同时增大，颜色先变深；随后平衡正向移动，NO₂ 减少，颜色变浅一些，最终比压缩前深、比刚压缩时浅。扩大体积时相反。',
    '温度：升温时平衡向吸热方向（逆反应）移动，NO₂ 增多，颜色变深；降温时相反。',
    '平均摩尔质量 M = m/n：N₂O₄ 的比例越大，M 越大，所以加压和降温后 M 都增大。',
    '计算时两种气体都按理想气体处理，不考虑 N₂O₄ 在低温、高压下液化。',
  ].join('\n'),
  apparatus: [
    '带活塞的密封注射器',
    'NO₂ 与 N₂O₄ 的混合气体',
    '烧杯（热水、冷水）',
    '温度计',
    '夹子或橡胶管',
    '比色卡',
  ],
  steps: [
    '在注射器中吸入混合气体并密封，记下起始体积和颜色。',
    '迅速推动活塞，观察颜色先变深后变浅，记下最终体积。',
    '拉动活塞，观察颜色先变浅后略变深。',
    '把注射器分别放入热水和冷水中，比较颜色。',
    '在活塞位置相同时比较不同温度下的颜色，得出温度的影响。',
  ],
  params: [
    select('op', '操作', 'compress', {
      compress: '压缩体积（加压）',
      expand: '扩大体积（减压）',
      cool: '降温（冷水浴）',
      heat: '升温（热水浴）',
      none: '恒温恒容（对照）',
    }),
    quantity('V', '活塞位置（气体体积）', 'mL', [20, 100, 5], 60),
    quantity('temp', '温度', '℃', [0, 60, 1], 25),
    quantity('n0', '起始 NO₂ 物质的量', 'mmol', [1, 10, 0.5], 4),
  ],
  columns: [
    { key: 'V', label: '气体体积', unit: 'mL' },
    { key: 'invV', label: '1/V', unit: 'L⁻¹', figures: 3 },
    { key: 'temp', label: '温度', unit: '℃' },
    { key: 'pTotal', label: '总压强', unit: 'kPa', figures: 3 },
    { key: 'cNO2', label: 'c(NO₂)', unit: 'mmol/L', figures: 3 },
    { key: 'cN2O4', label: 'c(N₂O₄)', unit: 'mmol/L', figures: 3 },
    { key: 'alpha', label: 'NO₂ 转化为 N₂O₄ 的转化率', unit: '%', figures: 3 },
    { key: 'abs', label: '红棕色深浅（相对颜色 A）', unit: '', decimals: 2 },
  ],
  graph: {
    x: 'invV',
    y: 'cNO2',
    fit: 'linear',
    title: 'c(NO₂)–1/V 图线（压缩体积时颜色变深的定量关系）',
    note: '只改变活塞位置（气体体积 V）：1/V 越大，c(NO₂) 越大，颜色越深。压缩的同时平衡正向移动，所以图线接近直线，但比只有压缩时平缓。升高温度时 c(NO₂) 增大。',
  },

  equationOf: () => ({ equation: '2NO2 ⇌ N2O4' }),

  observe(p) {
    const { outcome, isMoved, isHot, isCold, Vset, V, temp, after, abs, absBefore } = gasEquilibrium(p);
    const { seen, conditions } = OUTCOMES[outcome];
    return {
      phenomena: [
        ...seen,
        `本温度下 c(NO₂) = ${fixed(after.cNO2, 2)} mmol/L、c(N₂O₄) = ${fixed(after.cN2O4, 2)} mmol/L`,
        isMoved && '活塞位置与颜色要同时观察：体积变化同时带来"浓度效应"和"平衡移动"两种效果',
        isHot && `温度较高（${fixed(temp, 0)} ℃），红棕色明显加深（与常温相比）`,
        isCold && `温度较低（${fixed(temp, 0)} ℃），红棕色明显变浅（与常温相比）`,
      ],
      type: '可逆反应·化学平衡移动（压强、温度对气体平衡的影响）',
      conditions: `注射器内密封的 NO₂/N₂O₄ 混合气体，${conditions}，观察红棕色深浅`,
      measures: {
        V,
        invV: 1000 / V,
        temp,
        Vset,
        pTotal: after.p,
        cNO2: after.cNO2,
        cN2O4: after.cN2O4,
        alpha: after.alpha,
        abs,
        absBefore,
        kc: after.Kc,
      },
    };
  },

  conclude: (p, count) => ({
    text: [
      `2NO₂(g) ⇌ N₂O₄(g) 的正反应是气体体积减小的放热反应：${OUTCOMES[gasEquilibrium(p).outcome].concluded}。`,
      '压强改变时既有浓度效应又有平衡移动，所以颜色是"先变深后变浅"（或先浅后深）；',
      '温度改变只影响平衡（K 变化），升温向吸热方向移动、降温向放热方向移动。',
      `共记录 ${count} 组数据，用 c(NO₂)（或相对颜色 A）量化 NO₂ 的多少。`,
    ],
    errors: [
      '推动活塞时手握住针筒会使气体温度升高，颜色变化混入温度因素',
      '颜色深浅靠眼睛比较，应固定光源与背景，或使用比色卡/色度计',
      '活塞与筒壁摩擦、密封不严会漏气，使实际物质的量改变、数据失真',
      '压缩后需要等几秒让平衡建立，读数过早会把"瞬时浓度效应"当成平衡结果',
      '水浴控温时注射器内气体温度与水温达到一致需要时间，未恒温就读数会偏差',
    ],
  }),

  picture,
};
