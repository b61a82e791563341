import { quantity, select } from '../../conditions';
import type { Conditions } from '../../lesson';
import { electrochemical, type Process } from '../process';
import { electrolysedChloride } from './model';
import { picture } from './picture';

const SHARED = {
  reduction: { equation: 'Cu2+ + 2e- = Cu', seen: '红色铜析出' },
  electronFlow: '电子：电源负极 → 阴极；阳极 → 电源正极（溶液中由 Cu2+、Cl- 定向移动导电）',
  ionFlow: '阳离子 Cu2+ 移向阴极，阴离子 Cl- 移向阳极',
};

const GRAPHITE: Process = {
  ...SHARED,
  overall: { equation: 'CuCl2 = Cu + Cl2↑', over: '通电', ionic: 'Cu2+ + 2Cl- = Cu + Cl2↑' },
  remark: '阴极：Cu2+ + 2e- = Cu，还原；阳极：2Cl- - 2e- = Cl2↑，氧化；Cu2+ 移向阴极、Cl- 移向阳极',
  shortRemark: '阴极：Cu2+ + 2e- = Cu；阳极：2Cl- - 2e- = Cl2↑',
  oxidation: { equation: '2Cl- - 2e- = Cl2↑', seen: '黄绿色气体' },
  type: '电解池（电能转化为化学能，惰性电极）',
};

/** next to no current flows */
const IDLE: Process = { ...GRAPHITE };

const TRANSFER = 'Cu + Cu2+ = Cu2+ + Cu';
const COPPER: Process = {
  ...SHARED,
  // the record's equation stays that of the electrolysis that is studied
  overall: { ...GRAPHITE.overall, shown: TRANSFER, ionic: TRANSFER },
  remark: '阴极：Cu2+ + 2e- = Cu；阳极：Cu - 2e- = Cu2+；总效果是铜由阳极转移到阴极，电解质浓度不变',
  shortRemark: '阴极：Cu2+ + 2e- = Cu；阳极：Cu - 2e- = Cu2+；铜由阳极转移到阴极',
  oxidation: { equation: 'Cu - 2e- = Cu2+', seen: '铜棒溶解，无气体' },
  type: '电解池（活性阳极：电镀/电解精炼原理）',
};

function processOf(p: Conditions): Process {
  const { hasCopperAnode, pace } = electrolysedChloride(p);
  if (hasCopperAnode) return COPPER;
  return pace === 'idle' ? IDLE : GRAPHITE;
}

const seenAtGraphite = (isSlow: boolean) => [
  `阳极石墨棒上产生${isSlow ? '少量' : '大量'}气泡，气体呈黄绿色、有刺激性气味（Cl₂）`,
  '湿润的淀粉碘化钾试纸靠近阳极管口变蓝，说明阳极产物是 Cl₂',
  'U 形管中蓝色溶液逐渐变浅（溶液中 c(Cu²⁺) 减小）',
];
const SEEN_WHEN_IDLE = [
  '阴极和阳极都几乎没有变化，湿润的淀粉碘化钾试纸不变蓝',
  '电压还没有达到分解电压（约 1.8 V），几乎没有电流，CuCl₂ 几乎不电解',
];
const SEEN_AT_COPPER = [
  '阳极铜棒逐渐溶解变细（Cu - 2e⁻ = Cu²⁺），阳极没有气体产生',
  '溶液中 Cu²⁺ 浓度基本不变，蓝色不褪（总效果是铜从阳极转移到阴极）',
];

export const copperChloride = electrochemical({
  id: 'electrolysis-cucl2',
  name: '电解 CuCl₂ 溶液',
  aim: '用惰性电极电解 CuCl₂ 溶液，观察阴极析出的铜、阳极气体的颜色和检验现象，写出两极的电极反应式。',
  principle:
    '阴极与电源负极相连，Cu2+ + 2e- = Cu，析出红色的铜；石墨阳极与电源正极相连，2Cl- - 2e- = Cl2↑，放出黄绿色、有刺激性气味的氯气，它能使湿润的淀粉碘化钾试纸变蓝。总反应是 CuCl2 ==通电== Cu + Cl2↑。溶液中 Cu2+ 移向阴极，Cl- 移向阳极。改用铜棒作阳极（活性电极）时，阳极的铜溶解（Cu - 2e- = Cu2+），阴极仍析出铜，铜由阳极转移到阴极，电解质浓度基本不变，这就是电镀和电解精炼的原理。电量 Q = I·t，阴极析出的铜符合 m = M·Q/(2F)。',
  apparatus: [
    'U 形管',
    '石墨电极 2 根（或石墨 + 铜棒）',
    '直流电源',
    '电流表',
    '导线',
    '10% CuCl₂ 溶液',
    '湿润的淀粉碘化钾试纸',
    '秒表',
  ],
  steps: [
    '在 U 形管中注入 CuCl₂ 溶液，约为容积的三分之二。',
    '插入两根电极，连接直流电源和电流表。',
    '接通电源，观察阴极和阳极的现象。',
    '把湿润的淀粉碘化钾试纸放在阳极一侧的管口，检验放出的气体。',
    '记录通电时间和电流，用 m = M·Q/(2F) 核对阴极析出铜的质量。',
  ],
  params: [
    quantity('c', 'CuCl₂ 溶液浓度', '%', [1, 20, 1], 10),
    quantity('U', '直流电压', 'V', [1.5, 12, 0.5], 6),
    quantity('t', '通电时间', 'min', [0.5, 10, 0.5], 5),
    select('anode', '阳极材料', 'graphite', { graphite: '石墨（惰性电极）', cu: '铜棒（活性电极）' }),
  ],
  columns: [
    { key: 'current', label: '电流', unit: 'A', decimals: 2 },
    { key: 'q', label: '通过电量', unit: 'C', figures: 3 },
    { key: 'cuMass', label: '阴极析出铜', unit: 'mg', figures: 3 },
    { key: 'cl2', label: '阳极 Cl₂ 体积', unit: 'mL', figures: 3 },
    { key: 'anodeLoss', label: '阳极溶解（铜棒）', unit: 'mg', figures: 3 },
    { key: 'cuRemain', label: '溶液剩余 Cu²⁺', unit: '%', decimals: 1 },
  ],
  graph: {
    x: 'q',
    y: 'cuMass',
    fit: 'origin',
    title: '阴极析出铜质量–通过电量 图线（法拉第电解定律 m = M·Q/(2F)）',
    note: '改变“通电时间”多测几次：电量 Q = I·t 越大，阴极析出的铜越多。各点在一条过原点的直线上，斜率是 M(Cu)/(2F) = 0.329 mg/C。',
  },
  kind: 'electrolysis',
  processOf,

  observe(p) {
    const m = electrolysedChloride(p);
    return {
      phenomena: [
        ...(m.pace === 'idle'
          ? SEEN_WHEN_IDLE
          : [
              '阴极石墨棒表面逐渐附着一层红色的铜（Cu²⁺ + 2e⁻ = Cu）',
              ...(m.hasCopperAnode ? SEEN_AT_COPPER : seenAtGraphite(m.pace === 'slow')),
              'U 形管壁发热，能量转化形式是电能转化为化学能和热能',
            ]),
        m.isConcentrated && m.pace === 'steady' && '溶液浓度较大，电阻小、电流大，相同时间内析出的铜更多',
        m.pace !== 'steady' && `${m.hasCopperAnode ? '' : '电压接近分解电压，'}电流很小，现象出现得很慢`,
        m.isUsedUp &&
          `溶液中的 Cu²⁺ 已经耗尽，最多只能析出 ${m.dissolved.toFixed(1)} mg 铜；表中铜和氯气的数值是按电量算出的理论值`,
      ],
      conditions: m.hasCopperAnode
        ? '直流电源通电，铜棒作阳极（活性电极）、石墨作阴极'
        : '直流电源通电，石墨作阴、阳极（惰性电极）',
      measures: {
        current: m.current,
        q: m.charge,
        cuMass: m.copper,
        cl2: m.chlorine,
        anodeLoss: m.anodeLoss,
        cuRemain: m.remaining,
      },
    };
  },

  conclude(p, counted) {
    const { hasCopperAnode, pace } = electrolysedChloride(p);
    if (pace === 'idle')
      return `电压没有达到分解电压（约 1.8 V），几乎没有电流，两极看不到变化：电压高于分解电压，CuCl₂ 溶液才会明显电解。${counted}。`;
    const active = hasCopperAnode
      ? '本次用铜棒作阳极，所以没有 Cl₂ 放出：阳极的铜溶解（Cu - 2e- = Cu2+），铜在阴极析出，电解质浓度基本不变，这就是电镀和电解精炼的原理。'
      : '';
    return `用惰性电极电解 CuCl₂ 溶液时，Cu²⁺ 在阴极得电子，析出红色的铜；Cl⁻ 在阳极失电子，生成黄绿色、有刺激性气味的 Cl₂，它能使湿润的淀粉碘化钾试纸变蓝；总反应为 CuCl2 ==通电== Cu + Cl2↑，Cu²⁺ 移向阴极，Cl⁻ 移向阳极。${active}${counted}：阴极析出铜的质量与通过的电量成正比（m = M·Q/(2F)）。`;
  },
  errors: [
    '通电时间计时误差直接按比例影响电量与析出铜的质量（Q = I·t）',
    '阴极析出的铜可能部分脱落沉入溶液，称量结果偏小',
    'Cl₂ 在水中部分溶解并发生 Cl2 + H2O ⇌ H+ + Cl- + HClO，量气管读数偏小',
    '溶液浓度大时 Cu²⁺ 与 Cl⁻ 形成 [CuCl4]²⁻，溶液变黄绿色，会干扰颜色的判断',
    '电流表读数随时间略有波动（极化和温度升高），应取平均电流',
  ],
  picture,
});
