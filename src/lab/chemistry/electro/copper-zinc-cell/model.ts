/**
 * A copper-zinc cell: in one beaker of dilute sulfuric acid, or as two half-cells with a salt bridge.
 *   E = 0.76 V + 0.0592 V · lg c   Zn + 2H⁺ = Zn²⁺ + H₂↑       (acid)
 *   E = 1.10 V + 0.0296 V · lg c   Zn + Cu²⁺ = Zn²⁺ + Cu       (salt bridge)
 *   I = 2.2 mA/(V·cm²) · E · A · f(zinc's surface) · f(T) · f(c)
 * c  concentration of the acid or of CuSO₄, mol/L (0.1 to 2.0)
 * A  immersed area of the electrodes, cm² (1 to 12)
 * T  temperature, ℃ (5 to 60)
 * The factors of the current are rules of thumb: they rank the conditions and don't predict a real cell.
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { electronsOf, gasVolumeOf, massOf } from '../faraday';

/** share of the current that an oxide film lets through */
const FILMED = 0.12;

export function dischargedCell(p: Conditions) {
  const hasBridge = p.electrolyte === 'saltbridge';
  const isSanded = choiceOf(p, 'sand', 'yes') === 'yes';
  const c = numberOf(p, 'c', 1);
  const area = numberOf(p, 'area', 5);
  const temperature = numberOf(p, 'temp', 25);
  const lgC = Math.log10(Math.max(c, 0.01));
  const emf = clamp(hasBridge ? 1.1 + 0.0296 * lgC : 0.76 + 0.0592 * lgC, 0.3, 1.6); // V
  const surface = isSanded ? 1 : FILMED;
  const warmth = 1 + 0.004 * (temperature - 25);
  const strength = 0.55 + 0.45 * clamp(c, 0, 1.6);
  const current = clamp(2.2 * area * emf * surface * warmth * strength, 0.05, 900); // mA
  const charge = (current / 1000) * numberOf(p, 'time', 5) * 60; // C
  const hydrogen = hasBridge ? null : gasVolumeOf(charge, 2); // mL
  return {
    hasBridge,
    isSanded,
    c,
    temperature,
    emf,
    current,
    charge,
    electrons: electronsOf(charge), // mmol
    zincLoss: massOf(charge, MOLAR_MASS.Zn, 2), // mg
    copperGain: hasBridge ? massOf(charge, MOLAR_MASS.Cu, 2) : null, // mg
    hydrogen,
    hasFewBubbles: hydrogen !== null && (!isSanded || hydrogen < 0.1),
    isLarge: area >= 8,
    isWarm: temperature >= 45,
    isConcentrated: c >= 1.6,
  };
}
