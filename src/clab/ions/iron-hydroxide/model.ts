/**
 * An iron salt with sodium hydroxide.
 *   Fe³⁺ + 3OH⁻ = Fe(OH)₃↓        Fe²⁺ + 2OH⁻ = Fe(OH)₂↓, which air oxidises
 * Amounts in mmol, volumes in mL.
 */

import { numberOr, wholeOr } from '../../kit/figures';
import { DROP } from '../../kit/solutions';
import type { Conditions } from '../reaction';

export function ironModel(p: Conditions) {
  const isFerrous = p.iron === 'fe2';
  const alkaliVolume = wholeOr(p.dropsNaOH, 6) * DROP;
  const ironVolume = numberOr(p.vFeCl3, 2);
  const nFe = numberOr(p.cFeCl3, 0.1) * ironVolume;
  const nOH = numberOr(p.cNaOH, 1) * alkaliVolume;
  /** OH⁻ that one iron ion takes */
  const need = isFerrous ? 2 : 3;
  const nPre = Math.min(nFe, nOH / need);
  const left = nFe - nPre;
  return {
    ...{ isFerrous, nFe, nOH, need, nPre, left, volume: ironVolume + alkaliVolume },
    isIncomplete: left > 0.001,
    /** how many times the alkali covers what the iron needs */
    excess: nFe > 0 ? nOH / need / nFe : 0,
    isHeated: p.heat === 'yes',
  };
}

export type IronModel = ReturnType<typeof ironModel>;
