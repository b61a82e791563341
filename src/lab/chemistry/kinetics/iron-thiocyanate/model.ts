/**
 * Fe3+ + 3SCN− ⇌ Fe(SCN)3 in 10 mL of mixed solutions, changed by one operation:
 * K = x / ((cFe − x)·(cSCN − 3x)³)
 * x     complex at equilibrium, mol/L
 * cFe   all iron in solution, cSCN  all thiocyanate, mol/L
 * K     1.0×10⁵ (L/mol)³ at 25 ℃, a model value; the reaction gives off 5 kJ/mol; 10 to 60 ℃
 * A     depth of the red, 0.62 for 1.0×10⁻⁴ mol/L of complex, at most 2
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { atTemperature, kelvin } from '../../temperature';
import { type Shift, shiftOf } from '../shift';

const K25 = 1.0e5;
const ENTHALPY = -5000; // J/mol
const MIXED = 10; // mL, half of each solution
const ADDED = 0.05; // mol/L, of every solution that is dropped in

/** The right side of the law grows with x, so halving the interval finds it. */
function complexIn(cFe: number, cSCN: number, K: number): number {
  let [low, high] = [0, Math.min(cFe, cSCN / 3)];
  if (!(high > 0)) return 0;
  for (let round = 0; round < 90; round++) {
    const x = (low + high) / 2;
    if (x < K * (cFe - x) * (cSCN - 3 * x) ** 3) low = x;
    else high = x;
  }
  return (low + high) / 2;
}

/** where the scale of A ends */
export const DEEPEST = 2;
const depthOf = (x: number): number => clamp((x / 1.0e-4) * 0.62, 0, DEEPEST);

/** what each operation does, if it changes anything */
const OPERATIONS = {
  fecl3: 'more iron',
  kscn: 'more thiocyanate',
  naoh: 'iron precipitated',
  water: 'diluted',
  heat: 'heated',
  pressure: 'pressed',
} as const;
type Operation = keyof typeof OPERATIONS;
type Outcome =
  | (typeof OPERATIONS)[Operation]
  | 'nothing added'
  | 'too little'
  | 'cooled'
  | 'same temperature'
  | 'almost the same temperature';

function outcomeOf(op: Operation, drops: number, temp: number, shift: Shift): Outcome {
  if (op === 'heat') {
    if (temp === 25) return 'same temperature';
    if (shift === 'none') return 'almost the same temperature';
    return temp > 25 ? 'heated' : 'cooled';
  }
  if (op === 'pressure') return 'pressed';
  if (!drops) return 'nothing added';
  return shift === 'none' ? 'too little' : OPERATIONS[op];
}

/** of the red */
type Colour = 'deeper' | 'same' | 'paler' | 'gone';
const colourOf = (x: number, shift: Shift): Colour =>
  x === 0 ? 'gone' : ({ forward: 'deeper', none: 'same', reverse: 'paler' } as const)[shift];

export function complexEquilibrium(p: Conditions) {
  const op = keyIn(OPERATIONS, p, 'op', 'fecl3');
  const drops = numberOf(p, 'drops', 4);
  const temp = numberOf(p, 'temp', 25);
  const stockFe = numberOf(p, 'cFe', 0.005);
  const stockSCN = numberOf(p, 'cKSCN', 0.015);

  const dropML = op === 'water' ? 0.5 : 0.05;
  /** a liquid keeps its volume when the space above it is compressed */
  const Vadd = op === 'heat' || op === 'pressure' ? 0 : drops * dropML;
  const added = (ADDED * Vadd) / 1000; // mol
  const volume = (MIXED + Vadd) / 1000; // L
  const iron =
    (stockFe / 2) * (MIXED / 1000) + (op === 'fecl3' ? added : 0) - (op === 'naoh' ? added / 3 : 0);
  const thiocyanate = (stockSCN / 2) * (MIXED / 1000) + (op === 'kscn' ? added : 0);
  const [cFe, cSCN] = [Math.max(0, iron) / volume, thiocyanate / volume];

  const K = atTemperature(K25, ENTHALPY, kelvin(temp));
  const x = complexIn(cFe, cSCN, K);
  /** the same mixture before the operation; a bath finds it at 25 ℃ */
  const before = complexIn(stockFe / 2, stockSCN / 2, op === 'heat' ? K25 : K);
  const shift = shiftOf(x / before, 0.03);
  return {
    op,
    drops,
    temp,
    stockFe,
    stockSCN,
    dropML,
    Vadd,
    K,
    x,
    before,
    free: { iron: cFe - x, thiocyanate: cSCN - 3 * x },
    abs: depthOf(x),
    absRef: depthOf(before),
    shift,
    outcome: outcomeOf(op, drops, temp, shift),
    colour: colourOf(x, shift),
    /** Fe(OH)3 */
    hasPrecipitate: op === 'naoh' && drops > 0,
  };
}

export type Equilibrium = ReturnType<typeof complexEquilibrium>;
