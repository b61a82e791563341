/**
 * How far starch is hydrolysed: activity × time / 8. Figures for the order of what is seen, no law of rates.
 * Acid works the better the hotter it is, and next to not at all at room temperature.
 * Amylase works best at 37 ℃, and not at all once it has been above 60 ℃.
 * 20 to 100 ℃, 2 to 30 min
 */
import { clamp } from '../../../numbers';
import { BOILING, ROOM } from '../../../room';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** ℃ */
const DENATURES = 60;
const BEST = 37;

/** what most of the starch has become, in the order of the steps */
export const STAGES = ['starch', 'dextrin', 'maltose', 'glucose'] as const;
type Stage = (typeof STAGES)[number];

function stageOf(extent: number, isEnzyme: boolean): Stage {
  if (extent < 0.25) return 'starch';
  if (extent < 0.5) return 'dextrin';
  return extent < 0.8 || isEnzyme ? 'maltose' : 'glucose'; // amylase of saliva leaves maltose as it is
}

/** by the temperature in ℃ */
const ACTIVITY = {
  h2so4: (temp: number) => (temp > ROOM ? clamp((temp - 20) / 55, 0.04, 1.15) : 0.04),
  enzyme: (temp: number) => (temp > DENATURES ? 0.04 : clamp(1 - Math.abs(temp - BEST) / 45, 0.15, 1)),
  none: (temp: number) => 0.02 + (0.02 * temp) / 100,
};

export function starchHydrolysis(p: Conditions) {
  const catalyst = keyIn(ACTIVITY, p, 'cat', 'h2so4', 'none');
  const temp = numberOf(p, 'temp', 80);
  const time = numberOf(p, 'time', 10);
  const extent = clamp((ACTIVITY[catalyst](temp) * time) / 8, 0, 1.4);
  const isEnzyme = catalyst === 'enzyme';
  return {
    catalyst,
    temp,
    time,
    isHeated: temp > ROOM,
    isDenatured: isEnzyme && temp > DENATURES,
    isBoiling: temp >= BOILING,
    stage: stageOf(extent, isEnzyme),
    /** though there was time enough for glucose */
    staysMaltose: isEnzyme && extent >= 0.8,
  };
}

export type Hydrolysis = ReturnType<typeof starchHydrolysis>;
