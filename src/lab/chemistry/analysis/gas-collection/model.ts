/**
 * Six laboratory gases, and how well each way of collecting suits them. Density in g/L at standard
 * conditions (air 1.29), solubility in volumes for each volume of water. The purity comes near the
 * match of gas and method as air is driven out: purity = match · (1 − e^(−t/14) / 2), t 10 to 60 s.
 */
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions, Equation } from '../../lesson';

const AIR = 1.29;
/** Above this solubility a gas can't be collected over water; above the lower one a part of it is lost. */
const [SOLUBLE, NOTICEABLE] = [2, 0.5];

type Tail = 'naoh' | 'water' | 'burn' | 'vent';

/** Solids in a tube over a lamp, or a liquid that runs into a flask, which may be heated. */
interface Generator {
  solid: string;
  liquid?: string;
  isHot?: boolean;
}

interface Gas extends Equation {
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
  test: string;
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
    test: '把带火星的木条放在瓶口，木条复燃，说明已收集满',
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
    test: '把燃着的木条放在瓶口，木条熄灭，说明已收集满；能使澄清石灰水变浑浊',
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
    test: '把湿润的淀粉碘化钾试纸放在瓶口，试纸变蓝，说明已收集满',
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
    test: '把湿润的红色石蕊试纸放在瓶口，试纸变蓝，说明已收集满',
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
    test: '把湿润的蓝色石蕊试纸放在瓶口，试纸变红；能使品红溶液褪色',
    from: { solid: 'Na₂SO₃', liquid: '浓硫酸' },
    equation: 'Na2SO3 + H2SO4(浓) = Na2SO4 + SO2↑ + H2O',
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

/** How well the method suits the gas, in %, and why. The warmer the water, the less of a gas it dissolves. */
function suitability(
  { density, solubility, formula, inWater }: Gas,
  method: keyof typeof METHODS,
  temp: number,
) {
  const weight = density > AIR ? '大' : '小';
  if (method === 'water') {
    if (solubility > SOLUBLE)
      return { match: 42 + 0.245 * (temp - 5), why: `${formula} ${inWater}，不能用排水法` };
    const why =
      solubility > NOTICEABLE
        ? `${formula} 能溶于水，会损失一部分，一般不用排水法`
        : '排水法收集的气体较纯，但带有水蒸气';
    return { match: 96 - 4 * solubility, why };
  }
  return (method === 'up') === density > AIR
    ? { match: 97, why: `${formula} 的密度比空气${weight}，导管要伸到集气瓶底部` }
    : { match: 52, why: `${formula} 的密度比空气${weight}，这样收集时空气排不出去` };
}

function tailText({ formula, isToxic, tails }: Gas, tail: Tail): string {
  if (tails.includes(tail)) return `尾气${TAILS[tail]}${tail === 'burn' ? '（先检验纯度）' : ''}`;
  const usual = TAILS[tails[0]];
  if (isToxic) return `${formula} 有毒，尾气应当${usual}，不能${TAILS[tail]}`;
  return `${formula} 没有毒，尾气${usual}即可，不必${TAILS[tail]}`;
}

export function gasModel(p: Conditions) {
  const gas = GASES[choiceOf(p, 'gas', 'co2')] ?? GASES.co2;
  const key = choiceOf(p, 'method', 'up') as keyof typeof METHODS;
  const tail = choiceOf(p, 'tail', 'naoh') as Tail;
  const time = numberOf(p, 'time', 30);
  const temp = numberOf(p, 'temp', 25);
  const { match, why } = suitability(gas, key, temp);
  const dissolves = key === 'water' && gas.solubility > SOLUBLE;
  return {
    gas,
    key,
    method: METHODS[key],
    tail,
    time,
    temp,
    match,
    why,
    isHeavy: gas.density > AIR,
    isSuitable: match > 55,
    isTailSafe: !gas.isToxic || gas.tails.includes(tail),
    tailText: tailText(gas, tail),
    purity: match * (1 - 0.5 * Math.exp(-time / 14)), // %
    /** 2.1 mL/s at 25 ℃; a gas takes more room when it is warm */
    volume: time * 2.1 * ((273 + temp) / 298) * (dissolves ? 0.2 : 1),
  };
}

export type GasModel = ReturnType<typeof gasModel>;
