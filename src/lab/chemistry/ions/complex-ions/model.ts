/**
 * Two coloured complexes, by stoichiometry.
 *   Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃
 *   Cu²⁺ + 2NH₃·H₂O = Cu(OH)₂↓ + 2NH₄⁺, then Cu(OH)₂ + 4NH₃ = [Cu(NH₃)₄](OH)₂
 * The absorbance is proportional to the complex's concentration: A = c / (20 mmol/L).
 * Amounts in mmol, volumes in mL.
 */
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, ROUNDING } from '../../solutions';

/** mL of metal-ion solution */
const METAL_VOLUME = 5;
/** mmol/L at which A = 1 */
const UNIT_ABSORBANCE = 20;
/** absorbance up to which nobody sees the red */
const COLORLESS = 0.016;

/** how far the ligand reaches: `precipitated` is copper that has only become Cu(OH)₂ */
type Stage = 'full' | 'short' | 'precipitated';

interface Formed {
  stage: Stage;
  nComplex: number;
  nHydroxide: number;
}

function ironComplex(nMetal: number, nLigand: number): Formed {
  if (nLigand >= 3 * nMetal - ROUNDING) return { stage: 'full', nComplex: nMetal, nHydroxide: 0 };
  return { stage: 'short', nComplex: nLigand / 3, nHydroxide: 0 };
}

/** Two NH₃ precipitate a Cu²⁺, four more dissolve it again. */
function copperComplex(nMetal: number, nLigand: number): Formed {
  if (nLigand >= 6 * nMetal - ROUNDING) return { stage: 'full', nComplex: nMetal, nHydroxide: 0 };
  if (nLigand < 2 * nMetal - ROUNDING) return { stage: 'precipitated', nComplex: 0, nHydroxide: nLigand / 2 };
  const nComplex = Math.max(0, nLigand - 2 * nMetal) / 4;
  return { stage: 'short', nComplex, nHydroxide: nMetal - nComplex };
}

export function complexModel(p: Conditions) {
  const isIron = choiceOf(p, 'sys', 'fescn') === 'fescn';
  const ligandVolume = Math.round(numberOf(p, 'dropsL', 40)) * DROP;
  const volume = METAL_VOLUME + ligandVolume;
  const nMetal = numberOf(p, 'cM', 0.01) * METAL_VOLUME;
  const nLigand = (isIron ? numberOf(p, 'cKSCN', 0.15) : numberOf(p, 'cNH3', 2)) * ligandVolume;
  const formed = (isIron ? ironComplex : copperComplex)(nMetal, nLigand);
  /** mmol/L */
  const concentration = (formed.nComplex / volume) * 1000;
  const absorbance = concentration / UNIT_ABSORBANCE;
  return {
    isIron,
    volume,
    nMetal,
    nLigand,
    concentration,
    ...formed,
    ratio: nLigand / nMetal,
    absorbance,
    isColorless: isIron && absorbance <= COLORLESS,
    /** not in the complex: free, or in Cu(OH)₂ */
    nFree: nMetal - formed.nComplex,
  };
}

export type ComplexModel = ReturnType<typeof complexModel>;
