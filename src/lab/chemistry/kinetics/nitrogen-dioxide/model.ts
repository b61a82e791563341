/**
 * 2NO2 ⇌ N2O4 in a closed syringe:
 * Kc = c(N2O4) / c(NO2)²,  n0 = a + 2b
 * a, b  amounts of NO2 and N2O4, mol;  n0  of NO2 if none had paired, 1 to 10 mmol
 * Kc    170 L/mol at 25 ℃; pairing gives off 57.2 kJ/mol; 0 to 80 ℃, 15 to 120 mL
 * Both count as ideal gases: that N2O4 may turn liquid when cold and compressed is left out.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { atTemperature, kelvin, RGAS, T25 } from '../../temperature';
import { shiftOf } from '../shift';

const KC25 = 170;
const ENTHALPY = -57200; // J/mol

/** Volume in mL, amount in mmol. Answers concentrations in mmol/L, pressure in kPa, conversion in %. */
function mixtureAt(volume: number, T: number, n0: number) {
  const [V, N] = [Math.max(volume, 1) / 1000, Math.max(n0, 1e-6) / 1000];
  const Kc = atTemperature(KC25, ENTHALPY, T);
  const A = (4 * Kc) / V;
  const a = (Math.sqrt(1 + 2 * A * N) - 1) / A;
  const b = (N - a) / 2;
  return {
    Kc,
    a,
    b,
    cNO2: (1000 * a) / V,
    cN2O4: (1000 * b) / V,
    p: ((a + b) * RGAS * T) / V,
    alpha: ((N - a) / N) * 100,
    /** mean molar mass, g/mol */
    M: (46 * a + 92 * b) / (a + b),
  };
}

const REFERENCE = 60; // mL, at 25 ℃
/** where the scale of A ends */
export const DEEPEST = 3;

/** `volume`: factor; `warming` in ℃ */
const OPERATIONS = {
  compress: { volume: 1 / 2.5, warming: 0, outcome: 'compressed' },
  expand: { volume: 1.8, warming: 0, outcome: 'expanded' },
  cool: { volume: 1, warming: -20, outcome: 'cooled' },
  heat: { volume: 1, warming: 25, outcome: 'heated' },
  none: { volume: 1, warming: 0, outcome: 'untouched' },
} as const;
export type Outcome = (typeof OPERATIONS)[keyof typeof OPERATIONS]['outcome'] | 'as cold as before';

export function gasEquilibrium(p: Conditions) {
  const operation = OPERATIONS[keyIn(OPERATIONS, p, 'op', 'compress')];
  const Vset = numberOf(p, 'V', 60);
  const tempSet = numberOf(p, 'temp', 25);
  const n0 = numberOf(p, 'n0', 4);
  const V = clamp(Vset * operation.volume, 15, 120);
  const temp = clamp(tempSet + operation.warming, 0, 80);
  const outcome: Outcome =
    operation.outcome === 'cooled' && temp === tempSet ? 'as cold as before' : operation.outcome;
  const before = mixtureAt(Vset, kelvin(tempSet), n0);
  const after = mixtureAt(V, kelvin(temp), n0);
  const reference = mixtureAt(REFERENCE, T25, n0);
  const shift = shiftOf(after.b / before.b, 1e-6);
  const depth = (state: { cNO2: number }) => clamp(state.cNO2 / reference.cNO2, 0, DEEPEST);
  return {
    Vset,
    tempSet,
    V,
    temp,
    isMoved: V !== Vset,
    isHot: temp >= 60,
    isCold: temp <= 5,
    shift,
    outcome,
    before,
    after,
    /** c(NO2) right after the piston has moved, before anything has reacted, mmol/L */
    atOnce: (before.cNO2 * Vset) / V,
    abs: depth(after),
    absBefore: depth(mixtureAt(V, T25, n0)),
  };
}
