/**
 * CH3COOH ⇌ CH3COO− + H+, alone or with sodium acetate, sodium hydroxide or hydrochloric acid in one litre:
 * Ka = c(H+)·c(CH3COO−) / c(CH3COOH)
 * c(H+) + c(Na+) = c(CH3COO−) + c(OH−) + c(Cl−)    the solution carries no charge
 * Ka  1.75×10⁻⁵ at 25 ℃; ionising takes up 2 kJ/mol
 * Kw  c(H+)·c(OH−) = 1.0×10⁻¹⁴ at 25 ℃; takes up 55.8 kJ/mol
 * Acid of 0.01 to 1 mol/L, diluted up to 100 times; up to 2 g added; 10 to 60 ℃.
 */
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { shiftOf } from '../shift';
import { atTemperature, kelvin } from '../temperature';

const KA25 = 1.75e-5;
const M = { naac: 82.03, naoh: 40.0, hcl: 36.46 }; // g/mol

const kaOf = (T: number): number => atTemperature(KA25, 2000, T);
const kwOf = (T: number): number => atTemperature(1.0e-14, 55800, T);

/** c(H+) of the acid alone, so much of it that water adds nothing: Ka = x² / (c − x) */
const hacX = (c: number, Ka: number): number => (Math.sqrt(Ka ** 2 + 4 * Ka * c) - Ka) / 2;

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

const CHANGES = { naac: 'acetate added', naoh: 'base added', hcl: 'acid added' } as const;
export type Outcome =
  | (typeof CHANGES)[keyof typeof CHANGES]
  | 'diluted'
  | 'not diluted'
  | 'nothing added'
  | 'heated'
  | 'cooled'
  | 'same temperature';

function outcomeOf(op: string, n: number, m: number, temp: number): Outcome {
  if (op === 'heat') return temp > 25 ? 'heated' : temp < 25 ? 'cooled' : 'same temperature';
  if (op === 'dilute') return n > 1 ? 'diluted' : 'not diluted';
  return m > 0 ? CHANGES[op as keyof typeof CHANGES] : 'nothing added';
}

export function aceticEquilibrium(p: Conditions) {
  const op = choiceOf(p, 'op', 'dilute');
  const n = numberWithin(p, 'n', 10, 1, 100);
  const m = numberWithin(p, 'm', 0.5, 0, 2);
  const c0 = numberWithin(p, 'c0', 0.1, 0.01, 1);
  const temp = numberWithin(p, 'temp', 25, 10, 60);
  const T = kelvin(temp);
  const Ka = kaOf(T);

  const addedAs = (reagent: keyof typeof M) => (op === reagent ? m / M[reagent] : 0); // mol/L
  const [salt, base, strong] = [addedAs('naac'), addedAs('naoh'), addedAs('hcl')];
  const acid = op === 'dilute' ? c0 / n : c0;
  const acetate = (h: number) => ((acid + salt) * Ka) / (Ka + h);
  const pH = solvedPH(acetate, salt + base, strong, kwOf(T));
  const h = 10 ** -pH;
  /** of the acid itself, ionised or neutralised */
  const ionised = acetate(h) - salt;
  const alpha = (ionised / acid) * 100;
  /** the acid before the operation */
  const alphaRef = (hacX(c0, op === 'heat' ? KA25 : Ka) / c0) * 100;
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
