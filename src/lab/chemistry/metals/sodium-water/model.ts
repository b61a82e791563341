/**
 * Sodium in 100 g of water: 2Na + 2H2O = 2NaOH + H2↑
 * hydrogen  V = n(Na)/2 · 22.4 L/mol, at standard conditions
 * warming   ΔT = n(Na) · 184 kJ/mol ÷ (100 g · 4.18 J/(g·℃)), nothing lost to the beaker or the air
 * Holds for up to 5 g of sodium and for liquid water.
 */
import { numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS, MOLAR_VOLUME } from '../../molar';

/** of the ball on the water */
type Pace = 'slow' | 'lively' | 'racing';

export function sodiumInWater(p: Conditions) {
  const mass = numberWithin(p, 'naMass', 0.2, 0.02, 5); // g
  const temp = numberWithin(p, 'temp', 25, 0, 100); // ℃
  const drops = numberWithin(p, 'drops', 2, 0, 10);
  const vigour = mass * (1 + (temp - 25) / 45);
  const pace: Pace = vigour < 0.16 ? 'slow' : vigour < 0.35 ? 'lively' : 'racing';
  const amount = mass / MOLAR_MASS.Na; // mol
  const heat = amount * 184; // kJ
  const warming = (heat * 1000) / (100 * 4.18);
  return {
    mass,
    temp,
    drops,
    heat,
    warming,
    /** mL */
    hydrogen: (amount / 2) * MOLAR_VOLUME,
    finalTemp: temp + warming,
    /** on a scale of its own */
    vigour,
    pace,
    /** larger pieces catch fire */
    burns: mass >= 0.4,
    /** in hot water, unless the piece is tiny */
    startsFast: temp >= 60 && pace !== 'slow',
    /** by phenolphthalein */
    isRed: drops > 0,
  };
}
