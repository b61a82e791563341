/**
 * An iron salt with sodium hydroxide.
 *   Fe³⁺ + 3OH⁻ = Fe(OH)₃↓        Fe²⁺ + 2OH⁻ = Fe(OH)₂↓, which air oxidises
 * Amounts in mmol, volumes in mL.
 */
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP } from '../../solutions';

export function ironModel(p: Conditions) {
  const isFerrous = p.iron === 'fe2';
  const alkaliVolume = Math.round(numberOf(p, 'dropsNaOH', 6)) * DROP;
  const ironVolume = numberOf(p, 'vFeCl3', 2);
  const nFe = numberOf(p, 'cFeCl3', 0.1) * ironVolume;
  const nOH = numberOf(p, 'cNaOH', 1) * alkaliVolume;
  /** OH⁻ that one iron ion takes */
  const need = isFerrous ? 2 : 3;
  const nPre = Math.min(nFe, nOH / need);
  /** how many times the alkali covers what the iron needs */
  const excess = nOH / need / nFe;
  return {
    isFerrous,
    nFe,
    nOH,
    need,
    nPre,
    volume: ironVolume + alkaliVolume,
    /** % of the iron */
    complete: (nPre / nFe) * 100,
    /** but for 0.001 mmol at most */
    isComplete: nFe - nPre <= 0.001,
    excess,
    isInExcess: excess >= 4,
    isHeated: p.heat === 'yes',
  };
}

export type IronModel = ReturnType<typeof ironModel>;
