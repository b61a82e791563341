/**
 * Electrolysis of copper chloride solution: CuCl₂ = Cu + Cl₂↑
 *   I = (U − 1.8 V) / R      R = 12 Ω − 0.5 Ω · c, at least 2 Ω
 *   m(Cu) = M·Q / (2F)       Q = I·t
 * U  voltage of the source, V (1.5 to 12); below 1.8 V next to nothing flows
 * c  mass fraction of CuCl₂, % (1 to 20)
 * A copper anode dissolves instead of giving chlorine, and keeps the solution as it is.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { gasVolumeOf, massOf } from '../faraday';

const DECOMPOSITION = 1.8; // V
/** mol of CuCl₂ in 20 mL of solution for each per cent */
const AMOUNT = 0.0743 * 0.02;

/** `idle`: next to no current flows */
type Pace = 'idle' | 'slow' | 'steady';

function paceOf(hasCopperAnode: boolean, voltage: number, current: number): Pace {
  if (!hasCopperAnode && voltage < DECOMPOSITION) return 'idle'; // a copper anode dissolves at any voltage
  return voltage <= 3 && current < 0.3 ? 'slow' : 'steady';
}

export function electrolysedChloride(p: Conditions) {
  const hasCopperAnode = p.anode === 'cu';
  const c = numberOf(p, 'c', 10);
  const voltage = numberOf(p, 'U', 6);
  const resistance = clamp(12 - 0.5 * c, 2, 12);
  const current = clamp((voltage - DECOMPOSITION) / resistance, 0.01, 6); // A
  const charge = current * numberOf(p, 't', 5) * 60; // C
  const copper = massOf(charge, MOLAR_MASS.Cu, 2); // mg
  const dissolved = AMOUNT * Math.max(c, 0) * MOLAR_MASS.Cu * 1000; // mg of copper in the solution at first
  return {
    hasCopperAnode,
    c,
    current,
    charge,
    copper,
    dissolved,
    pace: paceOf(hasCopperAnode, voltage, current),
    isConcentrated: c >= 15,
    isUsedUp: !hasCopperAnode && copper > dissolved,
    chlorine: hasCopperAnode ? null : gasVolumeOf(charge, 2), // mL
    anodeLoss: hasCopperAnode ? copper : null, // mg
    /** % of the Cu²⁺ */
    remaining: hasCopperAnode ? 100 : clamp(100 - (100 * copper) / Math.max(dissolved, 1e-6), 0, 100),
  };
}
