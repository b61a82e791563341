/**
 * CH3COOH ⇌ CH3COO− + H+, alone or with sodium acetate, sodium hydroxide or hydrochloric acid in one litre:
 * Ka = c(H+)·c(CH3COO−) / c(CH3COOH)
 * c(H+) + c(Na+) = c(CH3COO−) + c(OH−) + c(Cl−)    the solution carries no charge
 * Ka  1.75×10⁻⁵ at 25 ℃; ionising takes up 2 kJ/mol
 * Kw  c(H+)·c(OH−) = 1.0×10⁻¹⁴ at 25 ℃; takes up 55.8 kJ/mol
 * Acid of 0.01 to 1 mol/L, diluted up to 100 times; up to 2 g added; 10 to 60 ℃.
 */
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { atTemperature, kelvin } from '../../temperature';
import { shiftOf } from '../shift';

const KA25 = 1.75e-5;
const KW25 = 1.0e-14;
const MOLAR_MASSES = { naac: 82.03, naoh: 40.0, hcl: 36.46 }; // g/mol

/** c(H+) of the acid alone, so much of it that water adds nothing: Ka = x² / (c − x) */
const ionisedAlone = (c: number, Ka: number): number => (Math.sqrt(Ka ** 2 + 4 * Ka * c) - Ka) / 2;

/** Concentrations in mol/L. The surplus of positive charge grows with c(H+), so halving pH's interval finds it. */
function solvedPH(acetate: (h: number) => number, sodium: number, chloride: number, Kw: number): number {
  let [low, high] = [-1, 15];
  for (let round = 0; round < 60; round++) {
    const pH = (low + high) / 2;
    const h = 10 ** -pH;
    if (h + sodium > acetate(h) + Kw / h + chloride) low = pH;
    else high = pH;
  }
  return (low + high) / 2;
}

/** what each operation does, if it changes anything */
const OPERATIONS = {
  dilute: 'diluted',
  naac: 'acetate added',
  naoh: 'base added',
  hcl: 'acid added',
  heat: 'heated',
} as const;
type Operation = keyof typeof OPERATIONS;
type Outcome =
  (typeof OPERATIONS)[Operation] | 'not diluted' | 'nothing added' | 'cooled' | 'same temperature';

function outcomeOf(op: Operation, n: number, m: number, temp: number): Outcome {
  if (op === 'heat') return temp > 25 ? 'heated' : temp < 25 ? 'cooled' : 'same temperature';
  if (op === 'dilute') return n > 1 ? 'diluted' : 'not diluted';
  return m > 0 ? OPERATIONS[op] : 'nothing added';
}

export function aceticEquilibrium(p: Conditions) {
  const op = keyIn(OPERATIONS, p, 'op', 'dilute');
  const n = numberWithin(p, 'n', 10, 1, 100);
  const m = numberWithin(p, 'm', 0.5, 0, 2);
  const c0 = numberWithin(p, 'c0', 0.1, 0.01, 1);
  const temp = numberWithin(p, 'temp', 25, 10, 60);
  const T = kelvin(temp);
  const Ka = atTemperature(KA25, 2000, T);
  const Kw = atTemperature(KW25, 55800, T);

  /** mol/L */
  const addedAs = (reagent: keyof typeof MOLAR_MASSES) => (op === reagent ? m / MOLAR_MASSES[reagent] : 0);
  const [salt, base, strong] = [addedAs('naac'), addedAs('naoh'), addedAs('hcl')];
  const acid = op === 'dilute' ? c0 / n : c0;
  const acetate = (h: number) => ((acid + salt) * Ka) / (Ka + h);
  const pH = solvedPH(acetate, salt + base, strong, Kw);
  const h = 10 ** -pH;
  /** of the acid itself, ionised or neutralised */
  const ionised = acetate(h) - salt;
  const alpha = (ionised / acid) * 100;
  /** of the acid before the operation; a bath finds it at 25 ℃ */
  const alphaRef = (ionisedAlone(c0, op === 'heat' ? KA25 : Ka) / c0) * 100;
  return {
    op,
    n,
    m,
    c0,
    temp,
    Ka,
    pH,
    h,
    ionised,
    alpha,
    alphaRef,
    left: op === 'naoh' ? Math.max(c0 - base, 1e-6) : acid,
    /** a few degrees move it little, but they do */
    shift: shiftOf(alpha / alphaRef, 1e-4),
    outcome: outcomeOf(op, n, m, temp),
  };
}

export type Equilibrium = ReturnType<typeof aceticEquilibrium>;
