/**
 * An iron salt with sodium hydroxide.
 *   Fe³⁺ + 3OH⁻ = Fe(OH)₃↓        Fe²⁺ + 2OH⁻ = Fe(OH)₂↓, which air oxidises
 * Amounts in mmol, volumes in mL.
 */
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP } from '../../solutions';
import { COMPLETE } from '../lacking';

export function ironModel(p: Conditions) {
  const isFerrous = p.iron === 'fe2';
  const alkaliVolume = Math.round(numberOf(p, 'dropsNaOH', 6)) * DROP;
  const ironVolume = numberOf(p, 'vFeCl3', 2);
  const nFe = numberOf(p, 'cFeCl3', 0.1) * ironVolume;
  const nOH = numberOf(p, 'cNaOH', 1) * alkaliVolume;
  /** OH⁻ that one iron ion takes */
  const need = isFerrous ? 2 : 3;
  const nPre = Math.min(nFe, nOH / need);
  /** % of the iron */
  const complete = (nPre / nFe) * 100;
  /** how many times the alkali covers what the iron needs */
  const excess = nOH / need / nFe;
  return {
    isFerrous,
    nFe,
    nOH,
    nPre,
    volume: ironVolume + alkaliVolume,
    complete,
    isComplete: complete >= COMPLETE,
    excess,
    isInExcess: excess >= 4,
    isHeated: p.heat === 'yes',
  };
}

export type IronModel = ReturnType<typeof ironModel>;
