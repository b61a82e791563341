import { rounded, short, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { spaced } from '../../spaced';
import { iodineModel } from './model';
import { picture } from './picture';

const BLUES = { deep: '深蓝色', medium: '蓝色', pale: '浅蓝色' };

const STARCH = '无化学方程式（碘分子进入淀粉的螺旋结构而显蓝色，加热褪去、冷却恢复）';
const EXTRACTION = '无化学方程式（碘从水层转移到有机层，萃取是物理变化）';

export const iodine: Lesson = {
  id: 'iodine-starch',
  name: '碘与淀粉显蓝 · 碘的萃取（CCl₄ / 苯）',
  aim: '用淀粉溶液检验碘单质；学会用 CCl₄（或苯）从碘水中萃取碘，能判断哪一层是有机层。',
  principle: [
    '①碘遇淀粉显蓝色：碘分子进入淀粉的螺旋结构，没有生成新的化学键，所以加热褪色、冷却恢复。它可以检验碘，也可以检验淀粉。',
    '②萃取：碘在 CCl₄（或苯）中的溶解度比在水中大得多，而两种溶剂互不相溶。振荡后碘大部分进入有机层：E = K·r / (1 + K·r)，r 是有机溶剂与水的体积比，K 是分配系数。',
    '③分层：CCl₄ 的密度比水大，在下层；苯的密度比水小，在上层。下层液体从分液漏斗下口放出，上层液体从上口倒出。',
  ].join('\n'),
  apparatus: [
    '分液漏斗（使用前检漏）',
    '铁架台和铁圈',
    '烧杯',
    '碘水',
    'CCl₄ 和苯',
    '淀粉溶液',
    '试管和酒精灯',
  ],
  steps: [
    '显色：向淀粉溶液中滴加碘水，变蓝；加热，蓝色褪去；冷却，又变蓝。',
    '萃取：把碘水和萃取剂加入分液漏斗，塞好塞子。',
    '倒转分液漏斗，振荡，并不时打开活塞放气。',
    '放在铁圈上静置，等液体分层。',
    '打开上口的塞子，从下口放出下层液体，再从上口倒出上层液体。',
    '改变体积比重做，比较萃取率。',
  ],
  params: [
    select('sample', '实验类型', 'extract', {
      extract: '碘的萃取（碘水 + 有机溶剂）',
      starch: '碘与淀粉显蓝（淀粉溶液 + 碘水）',
    }),
    select('extract', '萃取剂（有机溶剂）', 'ccl4', {
      ccl4: 'CCl₄ 四氯化碳（ρ=1.594，有机层在下）',
      benzene: '苯（ρ=0.877，有机层在上）',
    }),
    quantity('c0', '碘水浓度', 'mol/L', [0.001, 0.05, 0.001], 0.01),
    quantity('ratio', 'V(有机溶剂)/V(水)', '', [0.2, 3, 0.1], 1),
  ],
  columns: [
    { key: 'c0', label: '碘水浓度 c₀', unit: 'mol/L' },
    { key: 'ratio', label: 'V(有机)/V(水)' },
    { key: 'E', label: '萃取率 E', unit: '%' },
    { key: 'cOrg', label: '有机层碘浓度', unit: 'mol/L', figures: 3 },
    { key: 'cW', label: '萃取后水层碘浓度', unit: 'mol/L', figures: 3 },
  ],
  graph: {
    x: 'ratio',
    y: 'E',
    fit: 'none',
    title: '萃取率 E 随 V(有机)/V(水) 的变化（饱和曲线，非线性）',
    xLabel: 'V(有机)/V(水)',
    yLabel: '萃取率 E / %',
    note: 'E = K·r/(1+K·r) 是先陡后平的曲线，不作直线拟合。体积比很小时萃取率就已经很高，所以同样多的溶剂分几次用，比一次用完萃取得更彻底。',
  },

  equationOf: p => ({ equation: iodineModel(p).isStarch ? STARCH : EXTRACTION }),

  observe(p) {
    const { isStarch, solvent, conc, ratio, inWater, waterLook, inSolvent, extracted, depth } =
      iodineModel(p);
    const c0 = rounded(conc, 4);
    if (isStarch) {
      return {
        phenomena: [`向淀粉溶液中滴入碘水，溶液立即变成${BLUES[depth]}`, '加热试管，蓝色褪去；冷却后又变蓝'],
        type: '碘的检验（显色）',
        conditions: '常温；加热后再冷却',
        measures: { c0, ratio: null, E: null, cOrg: null, cW: null },
      };
    }
    return {
      phenomena: [
        spaced(`碘水呈黄棕色；加入${solvent.name}，振荡、静置后分成两层`),
        spaced(`${solvent.name}层在${solvent.isBelow ? '下' : '上'}，呈紫红色；水层${waterLook}`),
        spaced(
          `约 ${short(extracted, 1)}% 的碘进入${solvent.name}层，水层还剩 ${short(100 - extracted, 1)}%`,
        ),
        '碘没有变成别的物质，只是从水层转移到有机层（物理变化）',
      ],
      type: '物质的分离与提纯（萃取、分液）',
      conditions: '常温；在分液漏斗中振荡（注意放气），静置分层',
      measures: {
        c0,
        ratio: rounded(ratio, 2),
        E: rounded(extracted, 1),
        cOrg: significant(inSolvent, 3),
        cW: significant(inWater, 3),
      },
    };
  },

  conclude(p) {
    const { isStarch, solvent, ratio, extracted } = iodineModel(p);
    return {
      text: isStarch
        ? '碘遇淀粉显蓝色，加热褪去，冷却恢复。这个反应很灵敏，可以检验碘单质，也可以检验淀粉。'
        : spaced(
            `碘在${solvent.name}中的溶解度远大于在水中的溶解度，两种溶剂又互不相溶，所以能用${solvent.name}萃取碘水中的碘。${solvent.name}的密度比水${solvent.isBelow ? '大，在下层' : '小，在上层'}。本次体积比 ${short(ratio, 1)} : 1，萃取率约 ${short(extracted, 1)}%。`,
          ),
      errors: [
        '用酒精作萃取剂：酒精与水互溶，不能分层',
        '振荡时不放气：萃取剂挥发使漏斗内压强增大，塞子会弹出',
        '弄错有机层的位置：CCl₄ 在下层，苯在上层',
        '上层液体也从下口放出：残留在下口的下层液体会混入上层',
        '放液前没有打开上口的塞子（或没有对准小孔）：液体不能顺利流下',
      ],
    };
  },

  picture,
};
