/**
 * Six laboratory gases, and how well each way of collecting suits them. Density in g/L at standard
 * conditions (air 1.29), solubility in volumes for each volume of water. The purity comes near its
 * ceiling as air is driven out: purity = ceiling · (1 − e^(−t/14) / 2), t 10 to 60 s.
 */
import { type Conditions, pn, ps } from '../../kit/conditions';

const AIR = 1.29;
/** Above this solubility a gas can't be collected over water. */
const SOLUBLE = 2;

export type Tail = 'naoh' | 'water' | 'burn' | 'vent';

interface Gas {
  name: string;
  formula: string;
  density: number;
  solubility: number;
  color: string;
  smell: string;
  isToxic: boolean;
  /** what its tail gas may be given to */
  tails: readonly Tail[];
  test: string;
  equation: string;
  ionic: string;
}

const plain = { color: '无色', smell: '无味', isToxic: false, ionic: '' };
const sharp = { color: '无色', smell: '有刺激性气味', isToxic: true, ionic: '' };

export const GASES: Readonly<Record<string, Gas>> = {
  h2: {
    ...{ ...plain, name: '氢气', formula: 'H₂', density: 0.09, solubility: 0.02, tails: ['burn'] },
    test: '点燃，纯净的氢气安静地燃烧，不纯时发出尖锐的爆鸣声',
    equation: 'Zn + H2SO4 = ZnSO4 + H2↑',
    ionic: 'Zn + 2H+ = Zn2+ + H2↑',
  },
  o2: {
    ...{ ...plain, name: '氧气', formula: 'O₂', density: 1.43, solubility: 0.03, tails: ['vent'] },
    test: '把带火星的木条放在瓶口，木条复燃，说明已收集满',
    equation: '2KClO3 --MnO2/Δ--> 2KCl + 3O2↑',
  },
  co2: {
    ...{ ...plain, name: '二氧化碳', formula: 'CO₂', density: 1.98, solubility: 1, tails: ['vent', 'naoh'] },
    test: '把燃着的木条放在瓶口，木条熄灭，说明已收集满；能使澄清石灰水变浑浊',
    equation: 'CaCO3 + 2HCl = CaCl2 + H2O + CO2↑',
    ionic: 'CaCO3 + 2H+ = Ca2+ + H2O + CO2↑',
  },
  cl2: {
    ...{ ...sharp, name: '氯气', formula: 'Cl₂', density: 3.21, solubility: 2.2, tails: ['naoh'] },
    color: '黄绿色',
    test: '把湿润的淀粉碘化钾试纸放在瓶口，试纸变蓝，说明已收集满',
    equation: 'MnO2 + 4HCl --Δ--> MnCl2 + Cl2↑ + 2H2O',
    ionic: 'MnO2 + 4H+ + 2Cl- --Δ--> Mn2+ + Cl2↑ + 2H2O',
  },
  nh3: {
    ...{ ...sharp, name: '氨气', formula: 'NH₃', density: 0.77, solubility: 700, tails: ['water'] },
    test: '把湿润的红色石蕊试纸放在瓶口，试纸变蓝，说明已收集满',
    equation: '2NH4Cl + Ca(OH)2 --Δ--> CaCl2 + 2NH3↑ + 2H2O',
  },
  so2: {
    ...{ ...sharp, name: '二氧化硫', formula: 'SO₂', density: 2.86, solubility: 40, tails: ['naoh'] },
    test: '把湿润的蓝色石蕊试纸放在瓶口，试纸变红；能使品红溶液褪色',
    equation: 'Na2SO3 + H2SO4 = Na2SO4 + SO2↑ + H2O',
  },
};

export const METHODS = {
  water: { name: '排水法', need: '不易溶于水、不与水反应的气体' },
  up: { name: '向上排空气法', need: '密度比空气大的气体' },
  down: { name: '向下排空气法', need: '密度比空气小的气体' },
};

export const TAILS: Readonly<Record<Tail, string>> = {
  naoh: '用 NaOH 溶液吸收',
  water: '用水吸收（导管口接倒置漏斗防倒吸）',
  burn: '点燃',
  vent: '直接排入空气',
};

function suitability({ density, solubility, formula }: Gas, method: keyof typeof METHODS) {
  const isHeavy = density > AIR;
  if (method === 'water') {
    return solubility > SOLUBLE
      ? { ceiling: 45, why: `${formula} 易溶于水或与水反应，不能用排水法` }
      : { ceiling: 98 - 4 * solubility, why: '排水法收集的气体较纯，但带有水蒸气' };
  }
  if ((method === 'up') === isHeavy) {
    return { ceiling: 97, why: `${formula} 的密度比空气${isHeavy ? '大' : '小'}，导管要伸到集气瓶底部` };
  }
  return { ceiling: 50, why: `${formula} 的密度比空气${isHeavy ? '大' : '小'}，这样收集时空气排不出去` };
}

export function gasCollection(p: Conditions) {
  const gas = GASES[ps(p, 'gas', 'co2')] ?? GASES.co2!;
  const key = ps(p, 'method', 'up') as keyof typeof METHODS;
  const tail = ps(p, 'tail', 'vent') as Tail;
  const time = pn(p, 'time', 30, 10, 60);
  const temp = pn(p, 'temp', 25, 5, 35);
  const { ceiling, why } = suitability(gas, key);
  return {
    ...{ gas, key, method: METHODS[key], tail, time, temp, ceiling, why },
    isHeavy: gas.density > AIR,
    isSuitable: ceiling > 55,
    isTailSafe: gas.tails.includes(tail),
    purity: ceiling * (1 - 0.5 * Math.exp(-time / 14)), // %
    /** 2.1 mL/s at 25 ℃; a gas takes more room when it is warm */
    volume: time * 2.1 * ((273 + temp) / 298) * (ceiling > 45 ? 1 : 0.2),
  };
}
