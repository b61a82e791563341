/**
 * Two coloured complexes, by stoichiometry.
 *   Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃
 *   Cu²⁺ + 2NH₃·H₂O = Cu(OH)₂↓ + 2NH₄⁺, then Cu(OH)₂ + 4NH₃ = [Cu(NH₃)₄](OH)₂
 * The absorbance is proportional to the complex's concentration: A = c / (20 mmol/L).
 * Amounts in mmol, volumes in mL.
 */
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP } from '../../solutions';

/** mL of metal-ion solution */
const METAL_VOLUME = 5;
/** mmol/L at which A = 1 */
const UNIT_ABSORBANCE = 20;
/** mmol that count as nothing */
const SAME = 1e-9;
/** mmol/L of Fe(SCN)₃ from which on it is red as blood */
const BLOOD_RED = 0.5;

/** how much of the metal the complex has taken */
type Bound = 'all' | 'some' | 'none';

interface Formed {
  bound: Bound;
  nComplex: number;
  nHydroxide: number;
}

function ironComplex(nMetal: number, nLigand: number): Formed {
  if (nLigand >= 3 * nMetal - SAME) return { bound: 'all', nComplex: nMetal, nHydroxide: 0 };
  return { bound: 'some', nComplex: nLigand / 3, nHydroxide: 0 };
}

/** Two NH₃ precipitate a Cu²⁺, four more dissolve it again. */
function copperComplex(nMetal: number, nLigand: number): Formed {
  if (nLigand >= 6 * nMetal - SAME) return { bound: 'all', nComplex: nMetal, nHydroxide: 0 };
  if (nLigand <= 2 * nMetal + SAME) return { bound: 'none', nComplex: 0, nHydroxide: nLigand / 2 };
  const nComplex = (nLigand - 2 * nMetal) / 4;
  return { bound: 'some', nComplex, nHydroxide: nMetal - nComplex };
}

export function complexModel(p: Conditions) {
  const isIron = p.sys !== 'cuamm';
  const ligandVolume = Math.round(numberOf(p, 'dropsL', 40)) * DROP;
  const volume = METAL_VOLUME + ligandVolume;
  const nMetal = numberOf(p, 'cM', 0.01) * METAL_VOLUME;
  const nLigand = (isIron ? numberOf(p, 'cKSCN', 0.15) : numberOf(p, 'cNH3', 2)) * ligandVolume;
  const formed = (isIron ? ironComplex : copperComplex)(nMetal, nLigand);
  /** mmol/L */
  const concentration = (formed.nComplex / volume) * 1000;
  return {
    isIron,
    volume,
    nMetal,
    nLigand,
    concentration,
    ...formed,
    ratio: nLigand / nMetal,
    absorbance: concentration / UNIT_ABSORBANCE,
    isPale: isIron && concentration < BLOOD_RED,
    /** all Cu²⁺ lies in the precipitate */
    isColorless: formed.bound === 'none' && formed.nHydroxide >= nMetal - SAME,
    /** not in the complex: free, or in Cu(OH)₂ */
    nFree: nMetal - formed.nComplex,
  };
}

export type ComplexModel = ReturnType<typeof complexModel>;
