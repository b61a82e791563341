import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import { electrochemical, type Process } from '../process';
import { brineElectrolysis } from './model';
import { picture } from './picture';

const ELECTROLYSIS: Process = {
  overall: {
    equation: '2NaCl + 2H2O = 2NaOH + H2↑ + Cl2↑',
    over: '通电',
    ionic: '2Cl- + 2H2O = H2↑ + Cl2↑ + 2OH-',
  },
  remark: '阴极：2H2O + 2e- = H2↑ + 2OH-；阳极：2Cl- - 2e- = Cl2↑；Na+ 移向阴极、Cl- 移向阳极',
  shortRemark: '阴极：2H2O + 2e- = H2↑ + 2OH-；阳极：2Cl- - 2e- = Cl2↑',
  reduction: { equation: '2H2O + 2e- = H2↑ + 2OH-', seen: '产生氢气，溶液显碱性' },
  oxidation: { equation: '2Cl- - 2e- = Cl2↑', seen: '黄绿色气体' },
  electronFlow: '电子：电源负极 → 阴极；阳极 → 电源正极（溶液中由 Na+、Cl- 定向移动导电）',
  ionFlow: '阳离子 Na+ 移向阴极，阴离子 Cl- 移向阳极',
  type: '电解池（氯碱工业：电解饱和食盐水）',
};

export const brine = electrochemical({
  id: 'electrolysis-brine',
  name: '电解饱和食盐水（氯碱工业原理）',
  aim: '电解饱和食盐水，检验产生的 H₂、Cl₂ 和阴极区生成的 NaOH，写出电极反应式和总反应。',
  principle:
    '阴极：2H2O + 2e- = H2↑ + 2OH-，水电离出的 H+ 得电子，阴极区 c(OH-) 增大，酚酞变红。阳极：2Cl- - 2e- = Cl2↑，放出黄绿色、有刺激性气味的气体，它能使湿润的淀粉碘化钾试纸变蓝。总反应：2NaCl + 2H2O ==通电== 2NaOH + H2↑ + Cl2↑，离子方程式是 2Cl- + 2H2O ==通电== H2↑ + Cl2↑ + 2OH-。Na+ 移向阴极，Cl- 移向阳极。同温同压下 V(H₂) : V(Cl₂) = 1 : 1；生成 NaOH 的物质的量等于转移电子的物质的量，n(NaOH) = Q/F。',
  apparatus: [
    'U 形管（或电解槽）',
    '石墨电极 2 根',
    '直流电源',
    '导线',
    '饱和食盐水',
    '酚酞溶液',
    '湿润的淀粉碘化钾试纸',
    '小试管（收集气体）',
    '秒表',
  ],
  steps: [
    '在 U 形管中注入饱和食盐水，两侧各滴几滴酚酞溶液。',
    '插入石墨电极，接通直流电源。',
    '观察阴极区溶液的颜色和两极产生的气体。',
    '用湿润的淀粉碘化钾试纸检验阳极气体；用小试管收集阴极气体，验纯后点燃。',
    '记录电流和时间，计算 H₂、Cl₂ 的体积和生成 NaOH 的物质的量。',
  ],
  params: [
    quantity('U', '直流电压', 'V', [3, 12, 0.5], 6),
    quantity('t', '通电时间', 'min', [1, 30, 1], 8),
    quantity('temp', '温度', '℃', [10, 60, 1], 25),
    select('indicator', '阴极区指示剂', 'phenolphthalein', {
      phenolphthalein: '滴加酚酞溶液',
      none: '不加指示剂',
    }),
  ],
  columns: [
    { key: 'current', label: '电流', unit: 'A', decimals: 2 },
    { key: 'q', label: '通过电量', unit: 'C', figures: 3 },
    { key: 'h2', label: '阴极 H₂ 体积', unit: 'mL', figures: 3 },
    { key: 'cl2', label: '阳极 Cl₂ 体积', unit: 'mL', figures: 3 },
    { key: 'naoh', label: '生成 NaOH', unit: 'mmol', figures: 3 },
    { key: 'cOH', label: '阴极区 c(OH⁻)', unit: 'mol/L', figures: 3 },
  ],
  graph: {
    x: 'q',
    y: 'naoh',
    fit: 'origin',
    title: '生成 NaOH 物质的量–通过电量 图线（n(NaOH) = Q/F）',
    note: '改变“通电时间”多测几次：电量 Q = I·t 越大，阴极区生成的 NaOH 越多。各点在一条过原点的直线上，斜率是 1/F = 0.01036 mmol/C。',
  },
  kind: 'electrolysis',
  processOf: () => ELECTROLYSIS,

  observe(p) {
    const m = brineElectrolysis(p);
    return {
      phenomena: [
        `阴极（铁棒/石墨）表面产生${m.isBrief ? '少量' : '大量'}气泡，气体为 H₂（点燃发出爆鸣声）`,
        '阳极（石墨）产生黄绿色、有刺激性气味的气体 Cl₂',
        '湿润的淀粉碘化钾试纸靠近阳极管口变蓝，说明 Cl₂ 有氧化性',
        m.hasIndicator
          ? '阴极区溶液变红（酚酞），说明阴极区生成 NaOH、显碱性'
          : '未加指示剂，需用 pH 试纸检验阴极区溶液显碱性',
        'H₂ 与 Cl₂ 的体积比约为 1∶1，阴极区 c(OH⁻) 不断增大',
        m.isWarm && '温度较高，溶液电阻小、电流大，产气明显加快',
        m.isHighVoltage && '电压较高，电流明显增大（注意电解液发热与 Cl₂ 逸出）',
        m.isBrief && '通电时间短，两极气体还很少，现象不明显',
      ],
      conditions: '直流电源通电，石墨惰性电极，饱和食盐水，阴极区滴酚酞检验碱性',
      [NEEDED]: true,
      measures: {
        current: m.current,
        q: m.charge,
        h2: m.gas,
        cl2: m.gas,
        naoh: m.hydroxide,
        cOH: m.concentration,
      },
    };
  },

  conclude: (_p, counted) =>
    `阴极上水电离出的 H⁺ 得电子，放出 H₂，留下 OH⁻，所以阴极区显碱性，能使酚酞变红；阳极上 Cl⁻ 失电子，生成 Cl₂，它能使湿润的淀粉碘化钾试纸变蓝。总反应为 2NaCl + 2H2O ==通电== 2NaOH + H2↑ + Cl2↑，H₂ 与 Cl₂ 的体积比是 1 : 1。${counted}：生成 NaOH 的物质的量与通过的电量成正比（n(NaOH) = Q/F），符合法拉第电解定律。`,
  errors: [
    'Cl₂ 部分溶于食盐水并发生 Cl2 + H2O ⇌ H+ + Cl- + HClO，收集到的 Cl₂ 体积偏小',
    'H₂ 与 Cl₂ 的体积读数受温度和压强影响，两支试管不同时收集会带来误差',
    '滴入酚酞后溶液要静置，扩散会使红色区域的边界模糊',
    '电解时溶液变热、浓度改变，电流随之漂移，用一个电流值算出的电量是近似值',
    'Cl₂ 有毒，要在通风处操作，尾气用 NaOH 溶液吸收',
  ],
  picture,
});
