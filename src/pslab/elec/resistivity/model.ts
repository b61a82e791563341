/**
 * A wire's resistance by voltmeter and ammeter: ρ = RS/L, S = πd²/4
 * L     length between the clips, m (0.05 to 1.5)
 * d     diameter, mm (0.05 to 3)
 * I     current, A (0.02 to 0.6)
 * ρ₂₀   resistivity at 20 ℃, Ω·m; α its temperature coefficient, 1/K
 * ΔT    warming by the current, K: proportional to the power I²R₂₀
 */
import type { Params } from '../../../bench/params';
import { AMMETER, choice, setting, VOLTMETER } from '../kit/instruments';

export const MATERIALS = [
  { name: '铜', rho: 1.72e-8, alpha: 4.3e-3 },
  { name: '铝', rho: 2.75e-8, alpha: 4.2e-3 },
  { name: '镍铬合金', rho: 1.09e-6, alpha: 1.0e-4 },
  { name: '康铜', rho: 5.0e-7, alpha: 2.0e-5 },
] as const;

/** K/W, order of magnitude for a thin wire in still air */
const K_HEAT = 80;

/** cross-section in m² of a wire of `d` mm */
export const sectionOf = (d: number): number => (Math.PI * (d * 1e-3) ** 2) / 4;

/** The true values of the circuit. */
export function resSolve(p?: Params) {
  const mat = choice(p, 'mat', 2, 3);
  const material = MATERIALS[mat]!;
  const L = setting(p, 'L', 0.6, 0.05, 1.5);
  const d = setting(p, 'd', 0.6, 0.05, 3);
  const I = setting(p, 'I', 0.3, 0.02, AMMETER.range);
  /** the voltmeter's leads take in the ammeter */
  const inside = choice(p, 'conn', 0, 1) === 1;
  const zeroError = setting(p, 'zoff', 0, -0.05, 0.05);
  const R20 = (material.rho * L) / sectionOf(d);
  const warming = K_HEAT * I * I * R20;
  const wire = R20 * (1 + material.alpha * warming);
  const Rv = VOLTMETER.resistance;
  /** what U/I gives, Ω */
  const measured = inside ? wire + AMMETER.resistance : (wire * Rv) / (wire + Rv);
  return { mat, material, L, d, I, inside, zeroError, R20, warming, wire, measured, U: I * measured };
}

export type WireCircuit = ReturnType<typeof resSolve>;

export type WireRow = {
  mat: number;
  /** m */
  L: number;
  /** mean of three readings, mm */
  d: number;
  U: number;
  I: number;
  R: number;
  rho: number;
};
