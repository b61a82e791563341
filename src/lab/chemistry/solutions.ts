/**
 * Constants of solutions at 25 ℃, from the appendices of the textbook, and what follows from them.
 * Amounts are in mmol, volumes in mL: 1 mmol/mL is 1 mol/L, and mmol × g/mol gives mg.
 */
import { clamp } from '../numbers';
import { atTemperature } from './temperature';

/** mmol by which equal amounts may differ through rounding */
export const ROUNDING = 1e-9;

/** mL; 20 drops make 1 mL */
export const DROP = 0.05;

/** solubility products */
export const KSP = {
  AgCl: 1.8e-10,
  AgBr: 5.4e-13,
  AgI: 8.5e-17,
  Ag2S: 6.3e-50,
  FeOH3: 2.8e-39,
} as const;

/** ionisation constants of acetic acid and of ammonia solution, which hardly change with temperature, and of water */
export const KA_ACETIC = 1.75e-5;
export const KB_AMMONIA = 1.8e-5;
export const KW_25 = 1e-14;

/** J/mol that neutralisation releases, and the ionisation of water takes up */
const NEUTRALISATION_HEAT = 57.3e3;

/** Ion product of water after van 't Hoff. `kelvin` 273.15 to 373.15 */
export const waterProduct = (kelvin: number): number =>
  atTemperature(KW_25, NEUTRALISATION_HEAT, clamp(kelvin, 273.15, 373.15));

/** Concentration of an ion of which `precipitated` has left the `volume`. What the solid keeps dissolved counts as nothing. */
export function leftOver(n: number, precipitated: number, volume: number): number {
  const excess = n - precipitated;
  return excess > ROUNDING ? excess / volume : 0;
}

/** pH at which M(OH)n begins to precipitate from `c` mol/L of its ion, at 25 ℃. */
export function precipitationPH(ksp: number, c: number, n: number): number | null {
  if (!(ksp > 0 && c > 0 && n > 0)) return null;
  return 14 + Math.log10(ksp / c) / n;
}
