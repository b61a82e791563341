/**
 * CH3COOH ⇌ CH3COO− + H+, alone or with sodium acetate, sodium hydroxide or hydrochloric acid in one litre:
 * Ka = x·(x + a) / (c − x)
 * x   c(H+) from the acid itself, c its concentration, a what another reagent brings of one of the ions, mol/L
 * Ka  1.75×10⁻⁵ at 25 ℃; ionising takes up 2 kJ/mol
 * Kw  c(H+)·c(OH−) = 1.0×10⁻¹⁴ at 25 ℃; takes up 55.8 kJ/mol; counts once a base has used up the acid
 * Acid of 0.01 to 1 mol/L, diluted up to 100 times; up to 2 g added; 10 to 60 ℃.
 */
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { KA_ACETIC, KW_25 } from '../../solutions';
import { atTemperature, kelvin } from '../../temperature';
import { shiftOf } from '../shift';

const MOLAR_MASSES = { naac: 82.03, naoh: 40.0, hcl: 36.46 }; // g/mol

/** The law solved for x. */
const ionisedBeside = (c: number, Ka: number, a = 0): number =>
  (Math.sqrt((Ka + a) ** 2 + 4 * Ka * Math.max(c, 0)) - Ka - a) / 2;

/** c(H+) of a neutralised acid: the surplus of positive charge grows with it, so halving pH's interval finds it. */
function hydrolysed(c: number, base: number, Ka: number, Kw: number): number {
  let [low, high] = [0, 15];
  for (let round = 0; round < 60; round++) {
    const pH = (low + high) / 2;
    const h = 10 ** -pH;
    if (h + base > (c * Ka) / (Ka + h) + Kw / h) low = pH;
    else high = pH;
  }
  return 10 ** -low;
}

/** c(H+) with a base in it. Beside much of its salt, what the acid ionises is left out, as in a textbook. */
function buffered(c: number, base: number, Ka: number, Kw: number): number {
  if (base >= 0.995 * c) return hydrolysed(c, base, Ka, Kw);
  const x = (Ka * (c - base)) / base;
  return x < 0.05 * base ? x : ionisedBeside(c - base, Ka, base);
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
  const n = Math.max(numberOf(p, 'n', 10), 1);
  const m = numberOf(p, 'm', 0.5);
  const c0 = numberOf(p, 'c0', 0.1);
  const temp = numberOf(p, 'temp', 25);
  const T = kelvin(temp);
  const Ka = atTemperature(KA_ACETIC, 2000, T);
  const Kw = atTemperature(KW_25, 55800, T);

  /** mol/L */
  const addedAs = (reagent: keyof typeof MOLAR_MASSES) => (op === reagent ? m / MOLAR_MASSES[reagent] : 0);
  const [salt, base, strong] = [addedAs('naac'), addedAs('naoh'), addedAs('hcl')];
  const acid = op === 'dilute' ? c0 / n : c0;
  const x = base > 0 ? buffered(c0, base, Ka, Kw) : ionisedBeside(acid, Ka, salt + strong);
  const h = Math.max(x, 1e-14) + strong;
  /** of the acid itself, ionised or neutralised */
  const ionised = x + Math.min(base, c0);
  const alpha = (ionised / Math.max(acid, 1e-9)) * 100;
  /** of the undiluted acid at 25 ℃ */
  const alphaRef = (ionisedBeside(c0, KA_ACETIC) / Math.max(c0, 1e-9)) * 100;
  return {
    op,
    n,
    m,
    c0,
    temp,
    Ka,
    pH: -Math.log10(h),
    h,
    ionised,
    alpha,
    /** as a weak electrolyte shows it */
    isPartlyIonised: alpha < 99,
    alphaRef,
    left: op === 'naoh' ? Math.max(c0 - base, 1e-6) : acid,
    shift: shiftOf(alpha / alphaRef, 0.02),
    outcome: outcomeOf(op, n, m, temp),
  };
}

export type Equilibrium = ReturnType<typeof aceticEquilibrium>;
