/**
 * Six laboratory gases: how each is made and recognised, and what becomes of what isn't collected. Density in g/L
 * at standard conditions, solubility in volumes for each volume of water.
 */
import type { Equation } from '../../lesson';

export type Tail = 'naoh' | 'water' | 'burn' | 'vent';

export const TAILS: Readonly<Record<Tail, string>> = {
  naoh: '用 NaOH 溶液吸收',
  water: '用水吸收（导管口接倒置漏斗防倒吸）',
  burn: '点燃（先检验纯度）',
  vent: '直接排入空气',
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
  density: number;
  solubility: number;
  /** why it can't be collected over water */
  inWater?: string;
  color: string;
  smell: string;
  isToxic: boolean;
  /** what its tail gas is given to, the usual one first */
  tails: readonly Tail[];
  /** a test at the mouth of the jar, which also tells whether it is full */
  atMouth?: string;
  test?: string;
  from: Generator;
}

const plain = { color: '无色', smell: '无味', isToxic: false };
const sharp = { color: '无色', smell: '有刺激性气味', isToxic: true };

export const GASES: Readonly<Record<string, Gas>> = {
  h2: {
    ...plain,
    name: '氢气',
    formula: 'H₂',
    density: 0.09,
    solubility: 0.02,
    tails: ['burn', 'vent'],
    test: '点燃，纯净的氢气安静地燃烧，不纯时发出尖锐的爆鸣声',
    from: { solid: 'Zn', liquid: '稀硫酸' },
    equation: 'Zn + H2SO4 = ZnSO4 + H2↑',
    ionic: 'Zn + 2H+ = Zn2+ + H2↑',
  },
  o2: {
    ...plain,
    name: '氧气',
    formula: 'O₂',
    density: 1.43,
    solubility: 0.04,
    tails: ['vent'],
    atMouth: '把带火星的木条放在瓶口，木条复燃',
    from: { solid: 'KClO₃ 和 MnO₂', isHot: true },
    equation: '2KClO3 = 2KCl + 3O2↑',
    over: 'MnO2，△',
  },
  co2: {
    ...plain,
    name: '二氧化碳',
    formula: 'CO₂',
    density: 1.98,
    solubility: 0.9,
    tails: ['vent', 'naoh'],
    atMouth: '把燃着的木条放在瓶口，木条熄灭',
    test: '能使澄清石灰水变浑浊',
    from: { solid: 'CaCO₃', liquid: '稀盐酸' },
    equation: 'CaCO3 + 2HCl = CaCl2 + H2O + CO2↑',
    ionic: 'CaCO3 + 2H+ = Ca2+ + H2O + CO2↑',
  },
  cl2: {
    ...sharp,
    name: '氯气',
    formula: 'Cl₂',
    density: 3.21,
    solubility: 2.2,
    tails: ['naoh'],
    color: '黄绿色',
    inWater: '能溶于水，并与水反应',
    atMouth: '把湿润的淀粉碘化钾试纸放在瓶口，试纸变蓝',
    from: { solid: 'MnO₂', liquid: '浓盐酸', isHot: true },
    equation: 'MnO2 + 4HCl(浓) = MnCl2 + Cl2↑ + 2H2O',
    over: '△',
    ionic: 'MnO2 + 4H+ + 2Cl- = Mn2+ + Cl2↑ + 2H2O',
  },
  nh3: {
    ...sharp,
    name: '氨气',
    formula: 'NH₃',
    density: 0.77,
    solubility: 700,
    tails: ['water'],
    inWater: '极易溶于水',
    atMouth: '把湿润的红色石蕊试纸放在瓶口，试纸变蓝',
    from: { solid: 'NH₄Cl 和 Ca(OH)₂', isHot: true },
    equation: '2NH4Cl + Ca(OH)2 = CaCl2 + 2NH3↑ + 2H2O',
    over: '△',
  },
  so2: {
    ...sharp,
    name: '二氧化硫',
    formula: 'SO₂',
    density: 2.86,
    solubility: 40,
    tails: ['naoh'],
    inWater: '易溶于水，并与水反应',
    atMouth: '把湿润的蓝色石蕊试纸放在瓶口，试纸变红',
    test: '能使品红溶液褪色',
    from: { solid: 'Na₂SO₃', liquid: '浓硫酸' },
    equation: 'Na2SO3 + H2SO4(浓) = Na2SO4 + SO2↑ + H2O',
  },
};
