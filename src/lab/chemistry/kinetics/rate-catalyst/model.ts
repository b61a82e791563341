/**
 * Oxygen from hydrogen peroxide, 2H2O2 = 2H2O + O2↑, collected over water:
 * v = 4.0·k·(w/5)·exp(Ea/R·(1/298.15 − 1/T))  mL/s
 * k   activity: 1 for much MnO2, 0.004 without a catalyst; a catalyst's amount m adds 1 − exp(−m/0.12 g) of its own
 * w   peroxide in the solution, 1 to 20 % by mass
 * Ea  50 kJ/mol; 10 to 50 ℃
 */
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { atTemperature, kelvin } from '../../temperature';

/** `short`: as it is added */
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
const MOLAR_VOLUME = 22400; // mL/mol at standard conditions
/** of the peroxide solution, counted as 1 g/mL */
const SOLUTION = 2; // mL
export const WANTED = 20; // mL of oxygen
const PATIENCE = 3600; // s

type Bubbling = 'vigorous' | 'gentle' | 'faint';
/** `v` in mL/s */
const bubblingOf = (v: number): Bubbling => (v >= 0.5 ? 'vigorous' : v >= 0.05 ? 'gentle' : 'faint');

export function decomposition(p: Conditions) {
  const chosen = CATALYSTS[keyIn(CATALYSTS, p, 'cat', 'mno2')];
  const amount = numberWithin(p, 'catAmt', 0.2, 0, 1);
  const percent = numberWithin(p, 'cH2O2', 5, 1, 20);
  const temp = numberWithin(p, 'temp', 25, 10, 50);
  /** none while its amount is 0 */
  const catalyst = amount > 0 ? chosen : CATALYSTS.none;
  const isCatalysed = catalyst !== CATALYSTS.none;
  const alone = CATALYSTS.none.k;
  const activity = ({ k }: Catalyst) => alone + (k - alone) * (1 - Math.exp(-amount / 0.12));
  const rateOf = (one: Catalyst) =>
    atTemperature(FULL_RATE, EA, kelvin(temp)) * activity(one) * (percent / 5);
  const vO2 = rateOf(catalyst);
  const time = WANTED / vO2; // s
  const bubbling = bubblingOf(vO2);
  /** all that the solution can give, mL at standard conditions */
  const total = ((SOLUTION * percent) / 100 / M_H2O2 / 2) * MOLAR_VOLUME;
  const isEnough = total >= WANTED;
  return {
    percent,
    temp,
    amount,
    catalyst,
    isCatalysed,
    /** a catalyst was chosen, and none of it added */
    isForgotten: chosen !== catalyst,
    rateOf,
    vO2,
    rateRel: (vO2 / FULL_RATE) * 100,
    kRel: activity(catalyst),
    bubbling,
    /** of the same solution without a catalyst */
    isFaintAlone: bubblingOf(rateOf(CATALYSTS.none)) === 'faint',
    /** a glowing splint; without a catalyst the oxygen is lost in the tube's air */
    relights: isCatalysed && bubbling !== 'faint',
    total,
    isEnough,
    time,
    /** without a catalyst nobody waits for it */
    isCollected: isCatalysed && isEnough && time < PATIENCE,
    isStrong: percent >= 12,
    isDilute: percent <= 2,
    isWarm: temp >= 40,
    /** more of the catalyst hardly helps */
    isSaturated: isCatalysed && amount >= 0.6,
  };
}

export type Decomposition = ReturnType<typeof decomposition>;
