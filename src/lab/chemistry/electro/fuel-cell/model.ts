/**
 * A hydrogen-oxygen fuel cell: 2H₂ + O₂ = 2H₂O
 *   E = 1.00 V + 0.0012 V/℃ · (T − 25 ℃)       r = 0.80 Ω · (1 − 0.006 · (T − 25 ℃))
 *   I = E / (r + R), and no more than the hydrogen fed in can give
 *   V(H₂) = Vm·Q / (2F)       V(O₂) = V(H₂) / 2
 * T  temperature, ℃ (20 to 80)       R  load, Ω (0.5 to 20)
 * E is what such a cell reaches in practice; the theoretical value is 1.23 V.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_VOLUME } from '../../molar';
import { gasVolumeOf } from '../faraday';

/** mL of hydrogen that one ampere takes in a minute */
const DEMAND = 6.966;
/** g/mol */
const WATER = 18;
/** mg of water that dilute the electrolyte by half a unit of pH */
const DILUTION = 200;

export function fuelledCell(p: Conditions) {
  const isAlkaline = p.medium === 'alkaline';
  const feed = numberOf(p, 'h2Rate', 40); // mL/min
  const load = numberOf(p, 'load', 5); // Ω
  const temperature = numberOf(p, 'temp', 25); // ℃
  const emf = clamp(1 + 0.0012 * (temperature - 25), 0.85, 1.15); // V
  const inner = clamp(0.8 * (1 - 0.006 * (temperature - 25)), 0.25, 1.6); // Ω
  const current = Math.min(emf / (inner + Math.max(load, 0.1)), feed / DEMAND); // A
  const charge = current * numberOf(p, 't', 10) * 60; // C
  const hydrogen = gasVolumeOf(charge, 2); // mL
  const water = (hydrogen / MOLAR_VOLUME) * WATER * 1000; // mg
  const shift = (0.5 * water) / DILUTION;
  return {
    isAlkaline,
    temperature,
    emf,
    current,
    charge,
    hydrogen,
    water,
    oxygen: hydrogen / 2, // mL
    isWarm: temperature >= 60,
    isNearlyShorted: load <= 1,
    /** V, what the inner resistance leaves of the cell's voltage; less where there is too little gas */
    atLoad: current * load,
    isStarved: current * DEMAND >= 0.95 * feed,
    pH: isAlkaline ? clamp(13.6 - shift, 12, 13.8) : clamp(1 + shift, 0.6, 3),
  };
}
