/**
 * Constants of solutions at 25 ℃, from the appendices of the textbook, and what follows from them.
 * Amounts are in mmol, volumes in mL: 1 mmol/mL is 1 mol/L, and mmol × g/mol gives mg.
 */
import { clamp } from '../numbers';
import { atTemperature } from './temperature';

/** mL; 20 drops make 1 mL */
export const DROP = 0.05;

/** g/mol; H 1.008, C 12.01, O 16.00, S 32.06, Cl 35.45, Cu 63.55, Ag 107.9, Ba 137.3 */
export const MOLAR_MASS = {
  AgCl: 143.35,
  Ag2CO3: 275.81,
  BaSO4: 233.36,
  CuOH2: 97.57,
  CuO: 79.55,
  CO2: 44.01,
} as const;

/** solubility products */
export const KSP = {
  AgCl: 1.8e-10,
  AgBr: 5.4e-13,
  AgI: 8.5e-17,
  Ag2S: 6.3e-50,
  BaSO4: 1.1e-10,
  CuOH2: 2.2e-20,
  FeOH2: 4.9e-17,
  FeOH3: 2.8e-39,
} as const;

/** ionisation constants of acetic acid and of ammonia solution; they hardly change with temperature */
export const KA_ACETIC = 1.75e-5;
export const KB_AMMONIA = 1.8e-5;

const KW_25 = 1e-14;
/** J/mol that neutralisation releases, and the ionisation of water takes up */
const NEUTRALISATION_HEAT = 57.3e3;

/** Ion product of water after van 't Hoff. `kelvin` 273.15 to 373.15 */
export const waterProduct = (kelvin: number): number =>
  atTemperature(KW_25, NEUTRALISATION_HEAT, clamp(kelvin, 273.15, 373.15));

/**
 * What is left of an ion in `volume` after `n` of it met `other` of the ion that it precipitates with, one to one: its
 * excess, or what the solid keeps dissolved beside the excess of the other.
 */
export function leftOver(n: number, other: number, volume: number, ksp: number): number {
  const excess = (n - other) / volume;
  return (excess + Math.sqrt(excess ** 2 + 4 * ksp)) / 2;
}

/** pH at which M(OH)n begins to precipitate from `c` mol/L of its ion, at 25 ℃. */
export function precipitationPH(ksp: number, c: number, n: number): number | null {
  if (!(ksp > 0 && c > 0 && n > 0)) return null;
  return 14 + Math.log10(ksp / c) / n;
}
