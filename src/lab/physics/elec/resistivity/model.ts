/**
 * A wire's resistance by voltmeter and ammeter: ρ = RS/L, S = πd²/4
 * L     length between the clips, m (0.2 to 1)
 * d     diameter, mm (0.2 to 1.2)
 * I     current, A (0.1 to 0.6)
 * ρ₂₀   resistivity at 20 ℃, Ω·m; α its temperature coefficient, 1/K
 * ΔT    warming by the current, K: proportional to the power I²R₂₀
 */
import { rounded } from '../../../numbers';
import type { Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';
import { AMMETER, MICROMETER, RULER, readOf, VOLTMETER } from '../instruments';

const MATERIALS = [
  { name: '铜', rho: 1.72e-8, alpha: 4.3e-3 },
  { name: '铝', rho: 2.75e-8, alpha: 4.2e-3 },
  { name: '镍铬合金', rho: 1.09e-6, alpha: 1.0e-4 },
  { name: '康铜', rho: 5.0e-7, alpha: 2.0e-5 },
] as const;

export const PARAMS = {
  L: { label: '接入长度 L', unit: 'm', min: 0.2, max: 1, step: 0.01, value: 0.6, takes: [0.05, 1.5] },
  d: {
    label: '电阻丝直径 d（真值）',
    unit: 'mm',
    min: 0.2,
    max: 1.2,
    step: 0.01,
    value: 0.6,
    takes: [0.05, 3],
  },
  I: {
    label: '电流（调节变阻器）',
    unit: 'A',
    min: 0.1,
    max: 0.6,
    step: 0.05,
    value: 0.3,
    takes: [0.02, 0.6],
  },
  mat: kinds(
    '材料（0 铜 / 1 铝 / 2 镍铬 / 3 康铜）',
    MATERIALS.map(({ name }) => name),
    2,
  ),
  conn: kinds('电流表接法（0 外接 / 1 内接）', ['外接', '内接']),
  zoff: {
    label: '螺旋测微器零误差',
    unit: 'mm',
    min: -0.01,
    max: 0.01,
    step: 0.001,
    value: 0,
    takes: [-0.05, 0.05],
  },
};
export type Setup = Settings<typeof PARAMS>;

/** Ω: up to it the voltmeter's current is clearly the smaller fault */
export const FEW_OHMS = 10;

/** V on average, below which the reading errors hide the wire's resistance */
export const READABLE = 0.05;

/** K/W, order of magnitude for a thin wire in still air */
const K_HEAT = 80;

/** cross-section in m² of a wire of `d` mm */
export const sectionOf = (d: number): number => (Math.PI * (d * 1e-3) ** 2) / 4;

/** The true values of the circuit. */
export function circuitOf({ L, d, I, mat, conn }: Setup) {
  const material = MATERIALS[mat];
  /** the voltmeter's leads take in the ammeter */
  const inside = conn === 1;
  const R20 = (material.rho * L) / sectionOf(d);
  const warming = K_HEAT * I * I * R20;
  const wire = R20 * (1 + material.alpha * warming);
  const Rv = VOLTMETER.resistance;
  /** what U/I gives, Ω */
  const measured = inside ? wire + AMMETER.resistance : (wire * Rv) / (wire + Rv);
  return { material, inside, R20, warming, wire, U: I * measured };
}

export type Row = {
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

export function measure(p: Setup, noise: Noise): Row {
  const I = Math.max(0.01, readOf(p.I, AMMETER, noise));
  const U = Math.max(0, readOf(circuitOf(p).U, VOLTMETER, noise));
  const L = rounded(p.L, RULER.decimals);
  const place = () => readOf(p.d + p.zoff, MICROMETER, noise);
  const d = (place() + place() + place()) / 3;
  const R = U / I;
  return { mat: p.mat, L, d, U, I, R, rho: (R * sectionOf(d)) / L };
}
