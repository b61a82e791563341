/**
 * How much of the ester has been hydrolysed in each of three test tubes in one water bath; figures for
 * the order of what is seen, no law of rates. Acid speeds up a reaction that stops at its equilibrium,
 * alkali takes the acetic acid away and completes it.
 * 30 to 100 ℃, 1 to 20 min, 0.5 to 3 mL of ester
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** `most`: share of the ester that can be hydrolysed */
export const MEDIA = {
  acid: { name: '稀硫酸', speed: 0.8, most: 0.72 },
  base: { name: 'NaOH 溶液', speed: 1.15, most: 1 },
  water: { name: '蒸馏水', speed: 0.2, most: 0.16 },
};

/** extent at which the alkali has left no layer */
const COMPLETE = 0.75;

/** of ester that is left; what is less than a sixth thinner looks the same */
type Layer = 'same' | 'thinner' | 'gone';
export const layerOf = (hydrolysed: number): Layer =>
  hydrolysed < 0.17 ? 'same' : hydrolysed < 1 ? 'thinner' : 'gone';

export function esterInThreeMedia(p: Conditions) {
  const medium = keyIn(MEDIA, p, 'medium', 'acid', 'water');
  const temp = numberOf(p, 'temp', 70);
  const time = numberOf(p, 'time', 5);
  const ester = numberOf(p, 'ester', 1);
  const warmth = clamp((temp - 30) / 60, 0.05, 1.1);
  const duration = 0.4 + 0.6 * clamp(time / 8, 0, 1.4);
  const share = 1 - 0.12 * (ester - 1); // of more ester a smaller part has gone by then
  const hydrolysedIn = (one: keyof typeof MEDIA): number => {
    const { speed, most } = MEDIA[one];
    const extent = speed * warmth * duration * share;
    return one === 'base' && extent >= COMPLETE ? 1 : Math.min(extent, most);
  };
  return {
    medium,
    temp,
    time,
    ester,
    hydrolysed: { acid: hydrolysedIn('acid'), base: hydrolysedIn('base'), water: hydrolysedIn('water') },
    /** in the chosen medium */
    layer: layerOf(hydrolysedIn(medium)),
    leavesLittle: hydrolysedIn(medium) >= 0.5,
    isNearlyBoiling: temp >= 90,
    isPlenty: ester >= 2,
  };
}

export type Tubes = ReturnType<typeof esterInThreeMedia>;
