/**
 * How well each way of collecting suits a gas. The purity comes near the match of gas and method as air is
 * driven out: purity = match · (1 − e^(−t/14) / 2), t 10 to 60 s.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { GASES, type Gas, TAILS } from './gases';

/** density, g/L */
const AIR = 1.29;
/** above this solubility a gas can't be collected over water */
const SOLUBLE = 3;

export const METHODS = {
  water: { name: '排水法', need: '不溶于水且不与水反应', label: '不溶于水且不与水反应的气体' },
  up: { name: '向上排空气法', need: '密度比空气大', label: '密度比空气大的气体' },
  down: { name: '向下排空气法', need: '密度比空气小', label: '密度比空气小的气体' },
};

type Method = keyof typeof METHODS;

interface Suitability {
  /** % */
  match: number;
  why: string;
}

export const nameOf = ({ name, formula }: Gas): string => `${name} ${formula}`;

/** The warmer the water, the less of a gas it dissolves. */
function overWater(gas: Gas, temp: number): Suitability {
  if (gas.solubility <= SOLUBLE)
    return { match: 96 - 4 * gas.solubility, why: '排水法收集到的气体常带水蒸气，需要时再干燥' };
  return {
    match: 42 + 0.245 * (temp - 5),
    why: `${nameOf(gas)}在水中溶解度大（或与水反应），不能用排水法，收集到的气体很少`,
  };
}

function inPlaceOfAir(gas: Gas, method: 'up' | 'down'): Suitability {
  const isHeavy = gas.density > AIR;
  const weight = `密度比空气${isHeavy ? '大' : '小'}`;
  if (isHeavy === (method === 'up')) {
    const advice =
      method === 'up'
        ? '向上排空气法合适；导管要伸到集气瓶底部以排尽空气'
        : '向下排空气法合适；导管要伸到集气瓶底部';
    return { match: 97, why: `${weight}，${advice}` };
  }
  const fault =
    method === 'up'
      ? '用向上排空气法会把瓶里的空气留在下面，收不满也不纯'
      : '用向下排空气法会"沉不下去"，集不满';
  return { match: 52, why: `${nameOf(gas)}${weight}，${fault}` };
}

/** of the tail gas, when a flame is held to it */
export type Burning = 'steady' | 'explosive' | 'none';

export function gasModel(p: Conditions) {
  const gas = GASES[keyIn(GASES, p, 'gas', 'co2')];
  const key: Method = keyIn(METHODS, p, 'method', 'up');
  const tail = keyIn(TAILS, p, 'tail', 'naoh');
  const time = numberWithin(p, 'time', 30, 10, 60);
  const temp = numberWithin(p, 'temp', 25, 5, 35);
  const { match, why } = key === 'water' ? overWater(gas, temp) : inPlaceOfAir(gas, key);
  const purity = clamp(match * (1 - 0.5 * Math.exp(-time / 14)), 15, 99.5);
  /** enough for its test */
  const isSuitable = purity > 55;
  const isPure = purity > 85;
  const isLost = key === 'water' && gas.solubility > SOLUBLE;
  const burning: Burning = gas.formula !== 'H₂' ? 'none' : isPure ? 'steady' : 'explosive';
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
    /** the gas has the property that the method is made for */
    isMadeFor: key === 'water' ? gas.solubility < 0.1 : gas.density > AIR === (key === 'up'),
    isSuitable,
    isPure,
    burning,
    /** led into something or burnt: harmless gases needn't be */
    isTailTreated: tail === 'burn' ? burning === 'steady' : tail !== 'vent',
    /** nothing toxic gets into the room */
    isTailSafe: !gas.isToxic || !(tail === 'vent' || gas.useless.includes(tail)),
    purity, // %
    /** 2.1 mL/s at 25 ℃; a gas takes more room when it is warm, and little of it comes through water that dissolves it */
    volume: time * 2.1 * ((273 + temp) / 298) * (isLost ? 0.2 : 1),
  };
}

export type GasModel = ReturnType<typeof gasModel>;
