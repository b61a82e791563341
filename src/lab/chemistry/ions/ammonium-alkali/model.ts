/**
 * An ammonium salt with sodium hydroxide, heated: NH₄⁺ + OH⁻ =△= NH₃↑ + H₂O
 * Nearly all ammonia stays dissolved up to 40 ℃; at 100 ℃ as much escapes as ever will.
 * Amounts in mmol, volumes in mL.
 */
import { clamp } from '../../../numbers';
import { ROOM } from '../../../room';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, ROUNDING } from '../../solutions';

/** of ammonia at the tube's mouth */
type Signs = 'none' | 'faint' | 'clear';

/** what is held at the tube's mouth: red or blue litmus, or a rod with acid */
export type Probe = 'red' | 'blue' | 'hcl';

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
  /** below that most of the ammonia stays dissolved */
  const isHot = temperature >= 55;
  const signs: Signs = nNH3 <= NOTICEABLE ? 'none' : isHot ? 'clear' : 'faint';
  const probe: Probe = p.paper === 'blue' || p.paper === 'hcl' ? p.paper : 'red';
  const escaped = nNH3 / nNH4;
  return {
    nNH4,
    nOH,
    nReact,
    nNH3,
    temperature,
    volume: saltVolume + alkaliVolume,
    isEnough: nOH >= nNH4 - ROUNDING,
    isHeated: temperature > ROOM,
    isHot,
    signs,
    /** share of the NH₄⁺ that the alkali turns into ammonia, and of that which leaves as gas */
    converted: nReact / nNH4,
    escaped,
    isDrivenOut: escaped >= 0.995,
    /** water, on the tube's wall */
    hasDroplets: escaped > 0.6,
    probe,
  };
}

export type AmmoniumModel = ReturnType<typeof ammoniumModel>;
