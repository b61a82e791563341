/**
 * An ammonium salt with sodium hydroxide, heated: NH₄⁺ + OH⁻ =△= NH₃↑ + H₂O
 * Nearly all ammonia stays dissolved below 40 ℃; from 100 ℃ on as much escapes as ever will.
 * Amounts in mmol, volumes in mL.
 */

import { clamp, numberOr, wholeOr } from '../../kit/figures';
import { DROP } from '../../kit/solutions';
import type { Conditions } from '../reaction';

/** ℃ from which the gas at the mouth can't be missed */
const CLEARLY_HOT = 55;
/** mmol of escaping ammonia that the paper or the acid shows */
const NOTICEABLE = 0.002;

export function ammoniumModel(p: Conditions) {
  const alkaliVolume = wholeOr(p.dropsNaOH, 10) * DROP;
  const saltVolume = numberOr(p.vNH4Cl, 2);
  const nNH4 = numberOr(p.cNH4Cl, 0.5) * saltVolume;
  const nOH = numberOr(p.cNaOH, 1) * alkaliVolume;
  const nReact = Math.min(nNH4, nOH);
  const temperature = numberOr(p.temp, 20);
  const driven = clamp((temperature - 40) / 60, 0, 1) * (0.55 + 0.45 * clamp(nReact / 0.5, 0, 1));
  const nNH3 = nReact * (0.08 + 0.92 * driven);
  return {
    ...{ nNH4, nOH, nReact, nNH3, temperature, volume: saltVolume + alkaliVolume },
    isEnough: nOH >= nNH4 - 1e-9,
    isHot: temperature >= CLEARLY_HOT,
    isNoticed: nNH3 > NOTICEABLE,
    /** share of the NH₄⁺ that leaves as ammonia */
    escaped: nNH4 > 0 ? nNH3 / nNH4 : 0,
    probe: String(p.paper || 'red'),
  };
}

export type AmmoniumModel = ReturnType<typeof ammoniumModel>;
