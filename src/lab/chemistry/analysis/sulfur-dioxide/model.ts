/**
 * How far sulfur dioxide has changed what it is led into, 0 to 100, on this bench's own scale: it grows
 * with the gas that has passed, 0.02 to 0.5 mol/L for 2 to 40 s. Litmus paper needs moisture.
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** first ionisation constant of sulfurous acid */
const KA_SULFUROUS = 1.4e-2;
/** mL/min */
const FLOW = 46;

export function sulfurDioxideModel(p: Conditions) {
  const conc = numberOf(p, 'conc', 0.1);
  const time = numberOf(p, 'time', 10);
  const humidity = numberOf(p, 'humid', 60);
  const passed = conc * time;
  const share = (rate: number) => 100 * (1 - Math.exp(-rate * passed));
  const acidity = (Math.sqrt(KA_SULFUROUS ** 2 + 4 * KA_SULFUROUS * conc) - KA_SULFUROUS) / 2;
  return {
    conc,
    time,
    humidity,
    reagent: choiceOf(p, 'reagent', 'fuchsin'),
    fade: clamp(share(0.75), 0, 99.5),
    redox: share(1.4),
    sulfur: share(2),
    /** of the paper, which dries in dry air */
    litmus: humidity > 10 ? clamp(0.65 * humidity + 90 * conc, 0, 100) : 0,
    absorbed: (passed * FLOW) / 60, // mmol
    /** of a solution with this concentration */
    pH: -Math.log10(acidity),
  };
}

export type SulfurDioxideModel = ReturnType<typeof sulfurDioxideModel>;
