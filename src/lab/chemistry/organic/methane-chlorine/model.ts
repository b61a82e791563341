/**
 * How far chlorine has replaced the hydrogen of methane; figures that put what is seen in its order,
 * not a law of rates.
 * extent = L · (0.6 + 0.7 r) · t / 6
 * L  light, 1 in diffuse daylight
 * r  V(Cl2) : V(CH4), 0.5 to 4
 * t  time in the light, min (1 to 30)
 * For each Cl2 that reacts one molecule of gas disappears: the HCl, into the brine.
 */
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** by the number of hydrogen atoms replaced */
export const SUBSTITUTIONS = [
  { equation: 'CH4 + Cl2 = CH3Cl + HCl', product: '一氯甲烷 CH3Cl（气体）' },
  { equation: 'CH4 + 2Cl2 = CH2Cl2 + 2HCl', product: '二氯甲烷 CH2Cl2（油状液体）' },
  { equation: 'CH4 + 3Cl2 = CHCl3 + 3HCl', product: '三氯甲烷 CHCl3（油状液体）' },
  { equation: 'CH4 + 4Cl2 = CCl4 + 4HCl', product: '四氯化碳 CCl4（油状液体）' },
] as const;
/** their condition, also where darkness keeps them from happening */
export const LIGHT = '光照';

const BRIGHTNESS: Readonly<Record<string, number>> = { diffuse: 1, lamp: 0.35, sun: 3, dark: 0 };
/** extents from which two, three and four atoms are replaced */
const STEPS = [1.6, 3.2, 5.2];

export function methaneInChlorine(p: Conditions) {
  const light = choiceOf(p, 'light', 'diffuse');
  const ratio = numberOf(p, 'ratio', 1);
  const time = numberOf(p, 'time', 6);
  const extent = ((BRIGHTNESS[light] ?? 1) * (0.6 + 0.7 * ratio) * time) / 6;
  const used = 1 - Math.exp(-extent / 3); // share of the chlorine
  return {
    light,
    ratio,
    time,
    extent,
    used,
    /** hydrogen atoms replaced in a molecule, at the most */
    depth: 1 + STEPS.filter(limit => extent >= limit).length,
    isDark: light === 'dark',
    /** too little light yet for drops; direct sunlight always gives them */
    isFaint: light !== 'dark' && light !== 'sun' && extent < 1,
    /** share of the gas that the brine has taken the place of */
    risen: (used * ratio) / (1 + ratio),
  };
}
