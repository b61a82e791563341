/**
 * Copper sulfate with sodium hydroxide, then heated.
 *   Cu²⁺ + 2OH⁻ = Cu(OH)₂↓        Cu(OH)₂ =△= CuO + H₂O
 * Decomposition begins above 60 ℃ and reaches its full extent from 100 ℃, with a time constant of 60 s.
 * Amounts in mmol, volumes in mL, masses in mg.
 */

import { clamp, numberOr, wholeOr } from '../../kit/figures';
import { DROP, MOLAR_MASS } from '../../kit/solutions';
import type { Conditions } from '../reaction';

export function copperModel(p: Conditions) {
  const alkaliVolume = wholeOr(p.dropsNaOH, 10) * DROP;
  const copperVolume = numberOr(p.vCuSO4, 2);
  const volume = copperVolume + alkaliVolume;
  const nCu = numberOr(p.cCuSO4, 0.1) * copperVolume;
  const nOH = numberOr(p.cNaOH, 1) * alkaliVolume;
  const nPre = Math.min(nCu, nOH / 2);
  const temperature = numberOr(p.temp, 20);
  const time = numberOr(p.time, 0);
  /** share of Cu(OH)₂ that has become CuO */
  const decomposed = clamp((temperature - 60) / 40, 0, 1) * (1 - Math.exp(-Math.max(time, 0) / 60));
  const mHydroxide = nPre * MOLAR_MASS.CuOH2;
  return {
    ...{ volume, nCu, nOH, nPre, temperature, time, decomposed, mHydroxide },
    mSolid: mHydroxide * (1 - decomposed) + nPre * MOLAR_MASS.CuO * decomposed,
    /** mol/L */
    cCuLeft: Math.max(0, (nCu - nPre) / volume),
    /** % of the Cu²⁺ */
    complete: nCu > 0 ? (nPre / nCu) * 100 : 0,
    /** how many times the alkali covers what the Cu²⁺ needs */
    excess: nCu > 0 ? nOH / 2 / nCu : 0,
    isDecomposing: decomposed > 0.02,
  };
}

export type CopperModel = ReturnType<typeof copperModel>;
