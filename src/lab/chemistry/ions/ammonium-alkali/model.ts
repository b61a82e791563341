/**
 * An ammonium salt with sodium hydroxide, heated: NH₄⁺ + OH⁻ =△= NH₃↑ + H₂O
 * Nearly all ammonia stays dissolved below 40 ℃; from 100 ℃ on as much escapes as ever will.
 * Amounts in mmol, volumes in mL.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP } from '../../solutions';

/** ℃ from which the gas at the mouth can't be missed */
const CLEARLY_HOT = 55;
/** mmol of escaping ammonia that the paper or the acid shows */
const NOTICEABLE = 0.002;

export function ammoniumModel(p: Conditions) {
  const alkaliVolume = Math.round(numberOf(p, 'dropsNaOH', 10)) * DROP;
  const saltVolume = numberOf(p, 'vNH4Cl', 2);
  const nNH4 = numberOf(p, 'cNH4Cl', 0.5) * saltVolume;
  const nOH = numberOf(p, 'cNaOH', 1) * alkaliVolume;
  const nReact = Math.min(nNH4, nOH);
  const temperature = numberOf(p, 'temp', 20);
  const driven = clamp((temperature - 40) / 60, 0, 1) * (0.55 + 0.45 * clamp(nReact / 0.5, 0, 1));
  const nNH3 = nReact * (0.08 + 0.92 * driven);
  return {
    nNH4,
    nOH,
    nReact,
    nNH3,
    temperature,
    volume: saltVolume + alkaliVolume,
    isEnough: nOH >= nNH4 - 1e-9,
    isHot: temperature >= CLEARLY_HOT,
    isNoticed: nNH3 > NOTICEABLE,
    /** share of the NH₄⁺ that leaves as ammonia */
    escaped: nNH4 > 0 ? nNH3 / nNH4 : 0,
    probe: String(p.paper || 'red'),
  };
}

export type AmmoniumModel = ReturnType<typeof ammoniumModel>;
