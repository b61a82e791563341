/**
 * Electrolysis of saturated brine: 2NaCl + 2H₂O = 2NaOH + H₂↑ + Cl₂↑
 *   I = (U − 2.2 V) / R      R = 5.0 Ω · (1 − 0.006 · (T − 25 ℃)), 2 to 8 Ω
 *   n(NaOH) = Q / F          V(H₂) = V(Cl₂) = Vm·Q / (2F)
 * U  voltage of the source, V (3 to 12)
 * T  temperature, ℃ (10 to 60)
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { electronsOf, gasVolumeOf } from '../faraday';

const DECOMPOSITION = 2.2; // V
/** around the cathode, mL */
const CATHODE_REGION = 20;

export function brineElectrolysis(p: Conditions) {
  const voltage = numberOf(p, 'U', 6);
  const temperature = numberOf(p, 'temp', 25);
  const resistance = clamp(5 * (1 - 0.006 * (temperature - 25)), 2, 8);
  const current = clamp((voltage - DECOMPOSITION) / resistance, 0.01, 6); // A
  const charge = current * numberOf(p, 't', 8) * 60; // C
  const hydroxide = electronsOf(charge); // mmol
  return {
    current,
    charge,
    hydroxide,
    hasIndicator: choiceOf(p, 'indicator', 'phenolphthalein') === 'phenolphthalein',
    /** mL of hydrogen, and as much chlorine */
    gas: gasVolumeOf(charge, 2),
    /** so little charge that not much is seen */
    isBrief: charge < 30,
    isWarm: temperature >= 45,
    isHighVoltage: voltage >= 10,
    concentration: hydroxide / CATHODE_REGION, // mol/L
  };
}
