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

export const METHODS = {
  water: { name: '排水法', need: '不易溶于水、不与水反应的气体' },
  up: { name: '向上排空气法', need: '密度比空气大的气体' },
  down: { name: '向下排空气法', need: '密度比空气小的气体' },
};

type Method = keyof typeof METHODS;

export const TAILS: Readonly<Record<Tail, string>> = {
  naoh: '用 NaOH 溶液吸收',
  water: '用水吸收（导管口接倒置漏斗防倒吸）',
  burn: '点燃（先检验纯度）',
  vent: '直接排入空气',
};

interface Suitability {
  isSuitable: boolean;
  /** % */
  match: number;
  why: string;
  /** share of the gas that reaches the jar */
  kept: number;
}

/** The warmer the water, the less of a gas it dissolves. */
function overWater({ solubility, formula, inWater }: Gas, temp: number): Suitability {
  if (solubility > SOLUBLE)
    return {
      isSuitable: false,
      match: 42 + 0.245 * (temp - 5),
      why: `${formula} ${inWater}，不能用排水法`,
      kept: 0.2,
    };
  const match = 96 - 4 * solubility;
  return solubility > NOTICEABLE
    ? { isSuitable: true, match, why: `${formula} 能溶于水，会损失一部分，一般不用排水法`, kept: 0.8 }
    : { isSuitable: true, match, why: '排水法收集的气体较纯，但带有水蒸气', kept: 1 };
}

function inPlaceOfAir({ density, formula }: Gas, method: 'up' | 'down'): Suitability {
  const isSuitable = (method === 'up') === density > AIR;
  const what = isSuitable ? '导管要伸到集气瓶底部' : '这样收集时空气排不出去';
  return {
    isSuitable,
    match: isSuitable ? 97 : 52,
    why: `${formula} 的密度比空气${density > AIR ? '大' : '小'}，${what}`,
    kept: 1,
  };
}

/** of the tail gas, when a flame is held to it */
export type Burning = 'steady' | 'explosive' | 'none';

function tailText({ formula, isToxic, tails }: Gas, tail: Tail, explodes: boolean): string {
  if (explodes) return `尾气中的 ${formula} 混有空气，点燃会爆炸`;
  if (tails.includes(tail)) return `尾气${TAILS[tail]}`;
  const usual = TAILS[tails[0]];
  const chosen = TAILS[tail].replace(/（.*/, ''); // how to do it well doesn't matter here
  if (isToxic) return `${formula} 有毒，尾气应当${usual}，不能${chosen}`;
  return `${formula} 没有毒，尾气${usual}即可，不必${chosen}`;
}

/** What the tests show. Over water it is bubbles beside the jar that tell that it is full. */
function testText({ atMouth, test }: Gas, method: Method, isSuitable: boolean, isPure: boolean): string {
  if (!isSuitable) return '气体太少或不纯，检验的现象不明显，要换收集方法';
  if (!isPure) return '空气还没有排净，气体不纯，要继续收集，然后检验';
  const full = method === 'water' ? '' : '，说明已收集满';
  return `检验：${[atMouth && atMouth + full, test].filter(Boolean).join('；')}`;
}

export function gasModel(p: Conditions) {
  const gas = GASES[choiceOf(p, 'gas', 'co2')] ?? GASES.co2;
  const key = choiceOf(p, 'method', 'up') as Method;
  const tail = choiceOf(p, 'tail', 'naoh') as Tail;
  const time = numberOf(p, 'time', 30);
  const temp = numberOf(p, 'temp', 25);
  const { isSuitable, match, why, kept } = key === 'water' ? overWater(gas, temp) : inPlaceOfAir(gas, key);
  const driven = 1 - 0.5 * Math.exp(-time / 14);
  const isPure = isSuitable && driven > 0.9;
  const burning: Burning = !gas.tails.includes('burn') ? 'none' : isPure ? 'steady' : 'explosive';
  const explodes = tail === 'burn' && burning === 'explosive';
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
    isSuitable,
    /** the air is out */
    isPure,
    testText: testText(gas, key, isSuitable, isPure),
    burning,
    isTailSafe: !explodes && (!gas.isToxic || gas.tails.includes(tail)),
    tailText: tailText(gas, tail, explodes),
    purity: match * driven, // %
    /** 2.1 mL/s at 25 ℃; a gas takes more room when it is warm */
    volume: time * 2.1 * ((273 + temp) / 298) * kept,
  };
}

export type GasModel = ReturnType<typeof gasModel>;
