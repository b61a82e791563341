/**
 * Copper sulfate with sodium hydroxide, then heated.
 *   Cu²⁺ + 2OH⁻ = Cu(OH)₂↓        Cu(OH)₂ =△= CuO + H₂O
 * Decomposition begins above 60 ℃ and reaches its full extent from 100 ℃, with a time constant of 60 s.
 * Amounts in mmol, volumes in mL, masses in mg.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { DROP, leftOver } from '../../solutions';
import { COMPLETE } from '../lacking';

/** of the solid */
type Colour = 'blue' | 'darkening' | 'black';

export function copperModel(p: Conditions) {
  const alkaliVolume = Math.round(numberOf(p, 'dropsNaOH', 10)) * DROP;
  const copperVolume = numberOf(p, 'vCuSO4', 2);
  const volume = copperVolume + alkaliVolume;
  const nCu = numberOf(p, 'cCuSO4', 0.1) * copperVolume;
  const nOH = numberOf(p, 'cNaOH', 1) * alkaliVolume;
  const nPre = Math.min(nCu, nOH / 2);
  const temperature = numberOf(p, 'temp', 20);
  const time = numberOf(p, 'time', 0);
  /** share of Cu(OH)₂ that has become CuO */
  const decomposed = clamp((temperature - 60) / 40, 0, 1) * (1 - Math.exp(-Math.max(0, time) / 60));
  const colour: Colour = decomposed > 0.85 ? 'black' : decomposed > 0.02 ? 'darkening' : 'blue';
  const cCuLeft = leftOver(nCu, nPre, volume);
  /** % of the Cu²⁺ */
  const complete = (nPre / nCu) * 100;
  /** how many times the alkali covers what the Cu²⁺ needs */
  const excess = nOH / 2 / nCu;
  const isHeated = temperature > 20 && time > 0;
  const mHydroxide = nPre * MOLAR_MASS.CuOH2;
  return {
    volume,
    nCu,
    nOH,
    nPre,
    temperature,
    time,
    decomposed,
    mHydroxide,
    mSolid: mHydroxide * (1 - decomposed) + nPre * MOLAR_MASS.CuO * decomposed,
    /** mol/L */
    cCuLeft,
    /** the liquid above the solid; else next to colourless */
    isBlueAbove: cCuLeft > 0.001,
    complete,
    isComplete: complete >= COMPLETE,
    excess,
    isInExcess: excess >= 4,
    isHeated,
    /** beyond boiling only the solid is heated, without the liquid above it */
    isDry: isHeated && temperature > 100,
    /** for Cu(OH)₂ to decompose at all */
    isTooCold: temperature < 60,
    colour,
    isDecomposing: colour !== 'blue',
  };
}

export type CopperModel = ReturnType<typeof copperModel>;
