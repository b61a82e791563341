/**
 * Sodium in air. The conditions decide the product:
 * room temperature  4Na + O2 = 2Na2O, on the surface only; the oxidised share grows with √t up to 35 %
 * heated            2Na + O2 = Na2O2, complete after three minutes
 * Both shares are estimates for a bean-sized piece, 1 s to 1 h.
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';

/** of heated sodium; `burnt` when all of it is peroxide */
type Stage = 'melting' | 'burning' | 'burnt';

export function sodiumInOxygen(p: Conditions) {
  const isHeated = choiceOf(p, 'mode', 'room') === 'heat';
  const mass = numberWithin(p, 'naMass', 0.5, 0.02, 10); // g
  const time = numberWithin(p, 'time', 60, 1, 3600); // s
  const converted = isHeated
    ? clamp(0.25 + (0.75 * time) / 180, 0.05, 1)
    : clamp(0.35 * Math.sqrt(time / 300), 0.01, 0.35);
  const stage: Stage = time < 40 ? 'melting' : converted < 1 ? 'burning' : 'burnt';
  /** g of Na2O2 or Na2O when all sodium has reacted: two atoms of it in each unit */
  const fullYield = (mass / MOLAR_MASS.Na / 2) * (isHeated ? MOLAR_MASS.Na2O2 : MOLAR_MASS.Na2O);
  return {
    isHeated,
    mass,
    time,
    converted,
    fullYield,
    product: fullYield * converted,
    stage,
    /** at room temperature: the cut has hardly dulled */
    isFresh: time <= 30,
  };
}
