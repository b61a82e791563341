/**
 * How much of the ester has been hydrolysed in each of three test tubes in one water bath; figures for
 * the order of what is seen, no law of rates. Acid speeds up a reaction that stops at its equilibrium,
 * alkali takes the acetic acid away and completes it.
 * 30 to 100 ℃, 1 to 20 min, 0.5 to 3 mL of ester
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

export const MEDIA = ['acid', 'base', 'water'] as const;
export type Medium = (typeof MEDIA)[number];

const SPEED = { acid: 0.8, base: 1.15, water: 0.2 };
/** the most that is hydrolysed */
const LIMIT = { acid: 0.72, base: 1, water: 0.16 };
/** extent at which the alkali has left no layer */
const COMPLETE = 0.75;

/** of ester that is left; what is less than a sixth thinner looks the same */
type Layer = 'same' | 'thinner' | 'little' | 'gone';
const layerOf = (hydrolysed: number): Layer =>
  hydrolysed < 0.17 ? 'same' : hydrolysed <= 0.6 ? 'thinner' : hydrolysed < 0.995 ? 'little' : 'gone';

export function esterInThreeMedia(p: Conditions) {
  const chosen = choiceOf(p, 'medium', 'acid');
  const medium = MEDIA.find(one => one === chosen) ?? 'water';
  const temp = numberOf(p, 'temp', 70);
  const time = numberOf(p, 'time', 5);
  const ester = numberOf(p, 'ester', 1);
  const warmth = clamp((temp - 30) / 60, 0.05, 1.1);
  const duration = 0.4 + 0.6 * clamp(time / 8, 0, 1.4);
  const share = 1 - 0.12 * (ester - 1); // of more ester a smaller part has gone by then
  const extent = (one: Medium) => SPEED[one] * warmth * duration * share;
  const gone = (one: Medium) => clamp(one === 'base' ? extent(one) / COMPLETE : extent(one), 0, LIMIT[one]);
  const hydrolysed = { acid: gone('acid'), base: gone('base'), water: gone('water') };
  return {
    medium,
    temp,
    time,
    ester,
    hydrolysed,
    layers: {
      acid: layerOf(hydrolysed.acid),
      base: layerOf(hydrolysed.base),
      water: layerOf(hydrolysed.water),
    },
    /** ethyl acetate boils at 77 ℃ */
    evaporates: temp >= 80,
    isPlenty: ester >= 2,
  };
}
