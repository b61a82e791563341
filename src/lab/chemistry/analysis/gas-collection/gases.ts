/**
 * Six laboratory gases: how each is made and recognised, and what becomes of what isn't collected. Density in g/L
 * at standard conditions, solubility in volumes for each volume of water.
 */
import type { Equation } from '../../lesson';

type Tail = 'naoh' | 'water' | 'burn' | 'vent';

interface TailTexts {
  name: string;
  label: string;
  note: string;
}

export const TAILS: Readonly<Record<Tail, TailTexts>> = {
  naoh: {
    name: 'NaOH 溶液吸收',
    label: 'NaOH 溶液吸收（酸性气体 / Cl₂ / SO₂）',
    note: '酸性/有毒气体用 NaOH 溶液吸收（浓度比石灰水高，吸收完全）',
  },
  water: {
    name: '水（配倒置漏斗防倒吸）',
    label: '水吸收并防倒吸（NH₃，导管口接倒置漏斗）',
    note: 'NH₃ 极易溶于水，导管口接倒置漏斗可防倒吸',
  },
  burn: {
    name: '点燃（燃烧掉）',
    label: '点燃（H₂ 等可燃性尾气）',
    note: 'H₂、CO 等可燃性尾气直接点燃处理（点燃前必须验纯，混有空气会爆炸）',
  },
  vent: {
    name: '直接排入空气',
    label: '直接排入空气（有毒气体不可用）',
    note: '有毒气体不得直接排放；无毒气体也不该在密闭实验室里直排',
  },
};

/** Solids in a tube over a lamp, or a liquid that runs into a flask, which may be heated. */
interface Generator {
  solid: string;
  liquid?: string;
  isHot?: boolean;
}

export interface Gas extends Equation {
  name: string;
  formula: string;
  /** relative molar mass */
  M: number;
  density: number;
  solubility: number;
  /** as a menu says it */
  inWater: string;
  color: string;
  smell: string;
  isToxic: boolean;
  /** what can't take up its tail gas */
  useless: readonly Tail[];
  test: string;
  from: Generator;
}

const plain = { color: '无色', smell: '无味', isToxic: false };
const sharp = { color: '无色', smell: '刺激性气味', isToxic: true };

export const GASES: Readonly<Record<string, Gas>> = {
  h2: {
    ...plain,
    name: '氢气',
    formula: 'H₂',
    M: 2,
    density: 0.0899,
    solubility: 0.02,
    inWater: '难溶于水',
    useless: [],
    test: '点燃时发出爆鸣声（尖锐的爆鸣声说明不纯，纯净的氢气声音很小）',
    from: { solid: 'Zn', liquid: '稀硫酸' },
    equation: 'Zn + H2SO4 = ZnSO4 + H2↑',
    ionic: 'Zn + 2H+ = Zn2+ + H2↑',
  },
  o2: {
    ...plain,
    name: '氧气',
    formula: 'O₂',
    M: 32,
    density: 1.429,
    solubility: 0.04,
    inWater: '不易溶于水',
    useless: [],
    test: '用带火星的木条伸入瓶内，木条复燃',
    from: { solid: 'KClO₃ 和 MnO₂', isHot: true },
    equation: '2KClO3 --MnO2/Δ--> 2KCl + 3O2↑',
  },
  co2: {
    ...plain,
    name: '二氧化碳',
    formula: 'CO₂',
    M: 44,
    density: 1.977,
    solubility: 0.9,
    inWater: '能溶于水',
    useless: [],
    test: '通入澄清石灰水，石灰水变浑浊',
    from: { solid: 'CaCO₃', liquid: '稀盐酸' },
    equation: 'CaCO3 + 2HCl = CaCl2 + H2O + CO2↑',
    ionic: 'CaCO3 + 2H+ = Ca2+ + H2O + CO2↑',
  },
  cl2: {
    ...sharp,
    name: '氯气',
    formula: 'Cl₂',
    M: 71,
    density: 3.17,
    solubility: 4,
    inWater: '与水反应',
    useless: ['water', 'burn'],
    color: '黄绿色',
    smell: '强烈刺激性气味',
    test: '湿润的淀粉碘化钾试纸放在瓶口→试纸变蓝；黄绿色、有刺激性气味',
    from: { solid: 'MnO₂', liquid: '浓盐酸', isHot: true },
    equation: 'MnO2 + 4HCl(浓) --Δ--> MnCl2 + Cl2↑ + 2H2O',
  },
  nh3: {
    ...sharp,
    name: '氨气',
    formula: 'NH₃',
    M: 17,
    density: 0.771,
    solubility: 700,
    inWater: '极易溶于水',
    useless: ['naoh', 'burn'],
    test: '湿润的红色石蕊试纸变蓝；或用蘸浓盐酸的玻璃棒靠近瓶口产生白烟（NH₄Cl）',
    from: { solid: 'NH₄Cl 和 Ca(OH)₂', isHot: true },
    equation: '2NH4Cl + Ca(OH)2 --Δ--> CaCl2 + 2NH3↑ + 2H2O',
  },
  so2: {
    ...sharp,
    name: '二氧化硫',
    formula: 'SO₂',
    M: 64,
    density: 2.86,
    solubility: 40,
    inWater: '易溶于水',
    useless: ['burn'],
    test: '湿润的蓝色石蕊试纸变红（酸性氧化物）；能使品红溶液褪色（漂白性）、使酸性 KMnO₄ 溶液褪色（还原性）',
    from: { solid: 'Na₂SO₃', liquid: '浓硫酸' },
    equation: 'Na2SO3 + H2SO4(浓) = Na2SO4 + H2O + SO2↑',
  },
};
