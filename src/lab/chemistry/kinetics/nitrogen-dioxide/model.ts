/**
 * 2NO2 ⇌ N2O4 in a closed syringe:
 * Kc = c(N2O4) / c(NO2)²,  n0 = a + 2b
 * a, b  amounts of NO2 and N2O4, mol;  n0  of NO2 if none had paired, 1 to 10 mmol
 * Kc    170 L/mol at 25 ℃; pairing gives off 57.2 kJ/mol; 0 to 80 ℃, 15 to 120 mL
 * Both count as ideal gases: that N2O4 may turn liquid when cold and compressed is left out.
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { type Shift, shiftOf } from '../shift';
import { atTemperature, kelvin, RGAS, T25 } from '../temperature';

const KC25 = 170;
const DH = -57200; // J/mol

/** Volume in mL, amount in mmol. Answers concentrations in mmol/L, pressure in kPa, conversion in %. */
function no2State(volume: number, T: number, n0: number) {
  const [V, N] = [volume / 1000, n0 / 1000];
  const Kc = atTemperature(KC25, DH, T);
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

const CHANGES = { compress: 'compressed', expand: 'expanded', cool: 'cooled', heat: 'heated' } as const;
export type Outcome = (typeof CHANGES)[keyof typeof CHANGES] | 'untouched' | 'as cold as before';

function outcomeOf(op: string, shift: Shift): Outcome {
  if (shift === 'none') return op === 'cool' ? 'as cold as before' : 'untouched';
  return CHANGES[op as keyof typeof CHANGES];
}

export function gasEquilibrium(p: Conditions) {
  const op = choiceOf(p, 'op', 'compress');
  const Vset = numberWithin(p, 'V', 60, 20, 100);
  const set = numberWithin(p, 'temp', 25, 0, 60);
  const n0 = numberWithin(p, 'n0', 4, 1, 10);
  const volumeFactor = { compress: 1 / 2.5, expand: 1.8 }[op] ?? 1;
  const V = clamp(Vset * volumeFactor, 15, 120);
  const temp = clamp(set + ({ cool: -20, heat: 25 }[op] ?? 0), 0, 80);
  const before = no2State(Vset, kelvin(set), n0);
  const after = no2State(V, kelvin(temp), n0);
  const reference = no2State(REFERENCE, T25, n0);
  const shift = shiftOf(after.b / before.b, 1e-6);
  const depth = (state: { cNO2: number }) => clamp(state.cNO2 / reference.cNO2, 0, DEEPEST);
  return {
    Vset,
    set,
    n0,
    V,
    temp,
    isMoved: V !== Vset,
    isHot: temp >= 60,
    isCold: temp <= 5,
    shift,
    outcome: outcomeOf(op, shift),
    before,
    after,
    /** c(NO2) right after the piston has moved, before anything has reacted, mmol/L */
    atOnce: (before.cNO2 * Vset) / V,
    abs: depth(after),
    absBefore: depth(no2State(V, T25, n0)),
  };
}
