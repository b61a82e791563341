/**
 * How far chlorine has replaced the hydrogen of methane; figures that put what is seen in its order,
 * not a law of rates.
 * extent = L · (0.6 + 0.7 r) · t / 6
 * L  light, 1 in diffuse daylight
 * r  V(Cl2) : V(CH4), 0.5 to 4
 * t  time in the light, min (1 to 30)
 * For each Cl2 that reacts one molecule of gas disappears: the HCl, into the brine.
 */
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** what is seen; faint is too weak a light yet for drops */
type Course = 'none' | 'faint' | 'plain' | 'violent';

const BRIGHTNESS = { diffuse: 1, lamp: 0.35, sun: 3, dark: 0 };
/** extents from which two, three and four atoms are replaced */
const STEPS = [1.6, 3.2, 5.2];

function courseOf(light: keyof typeof BRIGHTNESS, extent: number): Course {
  if (light === 'dark') return 'none';
  if (light === 'sun') return 'violent';
  return light === 'lamp' && extent < 1 ? 'faint' : 'plain';
}

export function methaneInChlorine(p: Conditions) {
  const light = keyIn(BRIGHTNESS, p, 'light', 'diffuse');
  const ratio = numberOf(p, 'ratio', 1);
  const time = numberOf(p, 'time', 6);
  const extent = (BRIGHTNESS[light] * (0.6 + 0.7 * ratio) * time) / 6;
  const course = courseOf(light, extent);
  /** share of the chlorine; in direct sunlight it takes no time */
  const used = course === 'violent' ? 0.95 : 1 - Math.exp(-extent / 3);
  const depth = 1 + STEPS.filter(limit => extent >= limit).length;
  return {
    light,
    ratio,
    time,
    course,
    used,
    isColourless: used > 0.6,
    /** hydrogen atoms replaced in a molecule, at the most */
    depth,
    /** so much oil that it runs down */
    oilSinks: depth >= 3,
    hasDrops: course === 'plain' || course === 'violent',
    isChlorineRich: ratio >= 3,
    /** share of the gas that the brine has taken the place of */
    risen: (used * ratio) / (1 + ratio),
  };
}

export type Mixture = ReturnType<typeof methaneInChlorine>;
