/**
 * Oxygen from hydrogen peroxide, 2H2O2 = 2H2O + O2↑, collected over water:
 * v = 4.0·k·(w/5)·exp(Ea/R·(1/298.15 − 1/T))  mL/s
 * k   activity: 1 for much MnO2, 0.004 without a catalyst; a catalyst's amount m adds 1 − exp(−m/0.12 g) of its own
 * w   peroxide in the solution, 1 to 20 % by mass
 * Ea  50 kJ/mol; 10 to 50 ℃
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_VOLUME } from '../../molar';
import { atTemperature, kelvin } from '../../temperature';

/** `short`: as it is added; `formula`: as it stands at the equation's sign */
export const CATALYSTS = {
  mno2: { k: 1, name: 'MnO₂ 粉末', short: 'MnO₂', formula: 'MnO₂' },
  none: { k: 0.004, name: '不加催化剂', short: '', formula: '' },
  fecl3: { k: 0.42, name: 'FeCl₃ 溶液（Fe³⁺）', short: 'FeCl₃ 溶液', formula: 'FeCl₃' },
  cuso4: { k: 0.3, name: 'CuSO₄ 溶液（Cu²⁺）', short: 'CuSO₄ 溶液', formula: 'CuSO₄' },
};
type Catalyst = (typeof CATALYSTS)[keyof typeof CATALYSTS];

const FULL_RATE = 4.0; // mL/s
const EA = 50000; // J/mol
const M_H2O2 = 34; // g/mol
/** of the peroxide solution, counted as 1 g/mL */
const SOLUTION = 2; // mL
export const WANTED = 20; // mL of oxygen
const PATIENCE = 3600; // s

/** `prompt`: at once, but of a dilute solution */
type Bubbling = 'vigorous' | 'prompt' | 'gentle' | 'faint';
/** `v` in mL/s; by itself no peroxide gives more than 0.305 */
function bubblingOf(v: number, isDilute: boolean): Bubbling {
  if (v >= 0.31) return isDilute ? 'prompt' : 'vigorous';
  return v >= 0.05 ? 'gentle' : 'faint';
}

export function decomposition(p: Conditions) {
  const catalyst = CATALYSTS[keyIn(CATALYSTS, p, 'cat', 'mno2')];
  const amount = clamp(numberOf(p, 'catAmt', 0.2), 0, 3);
  const percent = numberOf(p, 'cH2O2', 5);
  const temp = numberOf(p, 'temp', 25);
  const T = kelvin(temp);
  const isCatalysed = catalyst !== CATALYSTS.none;
  const added = amount > 0 ? catalyst : CATALYSTS.none;
  const isHelped = added !== CATALYSTS.none;
  const isDilute = percent <= 2;
  const alone = CATALYSTS.none.k;
  const activity = ({ k }: Catalyst) => alone + (k - alone) * (1 - Math.exp(-amount / 0.12));
  const rateOf = (one: Catalyst) =>
    clamp(atTemperature(FULL_RATE, EA, T) * activity(one) * (percent / 5), 0.0005, 400);
  const vO2 = rateOf(catalyst);
  const time = WANTED / vO2; // s
  const bubbling = bubblingOf(vO2, isDilute);
  /** all that the solution can give, mL at standard conditions */
  const total = ((SOLUTION * percent) / 100 / M_H2O2 / 2) * MOLAR_VOLUME;
  /** warm, it takes more room */
  const isEnough = (total * T) / kelvin(0) >= WANTED;
  return {
    percent,
    temp,
    amount,
    catalyst,
    /** one was chosen */
    isCatalysed,
    /** what lies in the tube */
    added,
    /** by a catalyst that does lie there */
    isHelped,
    hasLittle: isCatalysed && amount < 0.05,
    rateOf,
    vO2,
    rateRel: (vO2 / FULL_RATE) * 100,
    kRel: activity(catalyst),
    bubbling,
    /** of the same solution without a catalyst */
    isFaintAlone: bubblingOf(rateOf(CATALYSTS.none), isDilute) === 'faint',
    /** a glowing splint; without a catalyst the oxygen is lost in the tube's air */
    relights: isHelped && bubbling !== 'faint',
    total,
    isEnough,
    time,
    isSoon: time < PATIENCE,
    /** without a catalyst nobody waits for it */
    isCollected: isCatalysed && isEnough && time < PATIENCE,
    isStrong: percent >= 12 && bubbling === 'vigorous',
    isDilute,
    isWarm: temp >= 40,
    /** more of the catalyst hardly helps */
    isSaturated: isCatalysed && amount >= 0.6,
  };
}

export type Decomposition = ReturnType<typeof decomposition>;
