import { rounded, short, significant } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { spaced } from '../../spaced';
import { type IodineModel, iodineModel } from './model';
import { picture } from './picture';

const BLUES = { deep: '深蓝', medium: '蓝色明显', pale: '浅蓝，颜色较淡' };

const layerOf = ({ solvent: { name, isBelow, density } }: IodineModel): string =>
  spaced(`${isBelow ? '下' : '上'}层（${name}密度 ${density} 水）`);

const STARCH = {
  equation: '无化学方程式（碘分子进入淀粉螺旋结构形成包合物，属物理显色，加热褪去、冷却复蓝）',
  type: '碘的检验（显色反应）',
  conditions: '常温；检验时现配现用，避免碘挥发与淀粉变质',
};
const EXTRACTION = {
  equation: '无化学方程式（碘在两相间按分配定律转移，萃取是物理变化）',
  type: '物质的分离与提纯（萃取、分液）',
  conditions: '常温；分液漏斗中充分振荡（注意放气）后静置分层',
};

const coloured = ({ depth }: IodineModel): string[] => [
  '向淀粉溶液中滴入碘水，溶液立即变成蓝色（碘与淀粉形成的包合物）',
  `蓝色深浅：${BLUES[depth]}`,
  '把试管加热，蓝色褪去；冷却后蓝色重新出现 —— 该显色是可逆的（包合物被破坏后又能重新形成）',
];

function extracted(m: IodineModel): string[] {
  const { solvent, isWaterClear } = m;
  return [
    '碘水呈浅黄（棕黄）色；加入 CCl₄（或苯）并充分振荡后静置，液体分为两层',
    `有机层出现在${layerOf(m)}，呈${solvent.color}；水层颜色明显变浅${isWaterClear ? '（几乎无色）' : ''}`,
    `萃取率约 ${short(m.extracted, 1)}%：${spaced(`碘在${solvent.name}中`)}的溶解度远大于在水中的溶解度，故碘被"拉"进有机层`,
    `水层残留的碘约 ${short(100 - m.extracted, 1)}%，可${spaced(`再加少量${solvent.name}重复萃取`)}（多次少量比一次多量更彻底）`,
    '萃取过程中碘单质没有变成新物质，只是从水层转移到有机层（物理变化）',
  ];
}

export const iodine: Lesson = {
  id: 'iodine-starch',
  name: '碘与淀粉显蓝 · 碘的萃取（CCl₄ / 苯）',
  aim: '用淀粉溶液检验碘单质；学会用 CCl₄（或苯）从碘水中萃取碘并分液，能判断哪一层是有机层。',
  principle: [
    '①碘遇淀粉显蓝色：碘分子进入淀粉的螺旋结构形成包合物，没有生成新的化学键，所以加热褪色、冷却恢复。它可以检验碘，也可以检验淀粉。',
    '②萃取：碘在 CCl₄（或苯）中的溶解度比在水中大得多，而两种溶剂互不相溶。振荡后碘按分配定律分布在两层中，大部分进入有机层：萃取率 E = K·r / (1 + K·r)，r 是有机溶剂与水的体积比，K 是分配系数（CCl₄/水约 85）。有机层变为紫红色，水层颜色变浅。',
    '③分层：CCl₄ 的密度（1.594 g/cm³）比水大，在下层；苯的密度（0.877 g/cm³）比水小，在上层。下层液体从分液漏斗下口放出，上层液体从上口倒出。',
  ].join('\n'),
  apparatus: [
    '试管、试管夹和酒精灯',
    '分液漏斗（使用前检漏）、铁架台和烧杯',
    '碘水（碘的饱和水溶液，浅黄棕色）',
    '淀粉溶液',
    'CCl₄ 和苯',
    '胶头滴管',
  ],
  steps: [
    '显色：向约 2 mL 淀粉溶液中滴加几滴碘水，立即变蓝。',
    '可逆：加热试管，蓝色褪去；冷却，又变蓝。',
    '萃取：向约 5 mL 碘水中加入一定体积的 CCl₄（体积比可以调节），塞好塞子。',
    '倒转分液漏斗，振荡，并及时打开活塞放气。',
    '把分液漏斗放在铁架台上静置，等液体分成清晰的两层。',
    '打开上口的塞子，从下口放出下层液体（CCl₄ 层，紫红色），再从上口倒出上层液体。',
    '对照：改用苯重做，苯层在上，紫红色，顺序相反。',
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
    { key: 'ratio', label: 'V(有机)/V(水)', unit: '' },
    { key: 'E', label: '萃取率 E', unit: '%' },
    { key: 'cOrg', label: '有机层碘浓度', unit: 'mol/L', decimals: 4 },
    { key: 'cW', label: '萃取后水层碘浓度', unit: 'mol/L', figures: 2 },
  ],
  graph: {
    x: 'ratio',
    y: 'E',
    fit: 'none',
    title: '萃取率 E 随 V(有机)/V(水) 的变化（饱和曲线，非线性）',
    xLabel: 'V(有机)/V(水)',
    yLabel: '萃取率 E / %',
    note: 'E = K·r/(1+K·r) 是先陡后平、趋近 100% 的曲线，不作直线拟合。体积比很小时萃取率就已经很高（用 CCl₄，r = 0.2 时已有 94%），所以同样多的溶剂分几次用，比一次用完萃取得更彻底。',
  },
  cycle: 5,

  equationOf: p => ({ equation: (p.sample === 'starch' ? STARCH : EXTRACTION).equation }),

  observe(p) {
    const m = iodineModel(p);
    const { type, conditions } = m.isStarch ? STARCH : EXTRACTION;
    return {
      phenomena: m.isStarch ? coloured(m) : extracted(m),
      type,
      conditions,
      measures: {
        c0: rounded(m.conc, 4),
        ratio: rounded(m.ratio, 2),
        E: rounded(m.extracted, 1),
        cOrg: rounded(m.inSolvent, 4),
        cW: rounded(m.inWater, 5) || significant(m.inWater, 2), // what is left is never nothing
      },
    };
  },

  conclude(p) {
    const m = iodineModel(p);
    const { isStarch, solvent } = m;
    return {
      text: isStarch
        ? '淀粉遇碘显蓝色，是检验碘单质的灵敏方法，反过来也可以用碘检验淀粉。蓝色加热褪去、冷却恢复，说明碘分子只是进入淀粉的螺旋结构形成包合物，是可逆的物理过程。'
        : `碘在水中的溶解度很小，在 CCl₄（或苯）中大得多，所以可以用萃取把碘从水层转移到有机层。${spaced(`加入${solvent.name}振荡`)}、静置后分成两层，有机层在${layerOf(m)}，呈${solvent.color}，水层颜色变浅。本次 V(${solvent.name})/V(水) = ${short(m.ratio)} 时萃取率约 ${short(m.extracted, 1)}%（分配系数 K_D ≈ ${solvent.K}）。`,
      errors: [
        '用水或酒精作萃取剂：萃取剂要与原溶剂互不相溶，而且更容易溶解碘；酒精与水互溶，不能分层',
        '分液漏斗没有检漏，振荡时没有放气：漏液使有机层损失，结果偏低；不放气，塞子会被气体顶出',
        '弄错有机层的位置：CCl₄ 密度比水大，有机层（紫红色）在下，先从下口放出；苯相反，在上层，从上口倒出',
        '一次用大量萃取剂：按分配定律每次都按比例分配，同样的体积分两三次用，萃取得更多（可以在本台调小 V(有机)/V(水)，多观察几次）',
        '用淀粉显色的深浅来定量：颜色只能定性，转移的量要由两层的浓度或滴定求出',
        ...(isStarch
          ? ['把变蓝当作化学变化的证据：褪色后又能恢复，说明只是形成可逆的包合物，没有生成新的化合物']
          : []),
      ],
    };
  },

  picture,
};
