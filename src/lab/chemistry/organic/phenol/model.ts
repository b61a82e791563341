/**
 * Bromine against phenol: 1 for the textbook's four drops of saturated bromine water to 1 mL of dilute
 * phenol solution, a slight excess.
 * ratio = drops · strength / (4 · V),  strength 1 saturated, 0.2 dilute;  1 to 10 drops, V 0.5 to 3 mL
 */
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** colour of the precipitate */
type Outcome = 'none' | 'white' | 'yellow';

export function phenolInBromineWater(p: Conditions) {
  const isDilute = choiceOf(p, 'br2Conc', 'conc') !== 'conc';
  const drops = numberOf(p, 'drops', 4);
  const volume = numberOf(p, 'phenolVol', 1);
  const ratio = (drops * (isDilute ? 0.2 : 1)) / (4 * volume);
  const outcome: Outcome = ratio < 0.6 ? 'none' : ratio <= 2 ? 'white' : 'yellow';
  return {
    isDilute,
    drops,
    volume,
    outcome,
    /** what the textbook counts its drops for */
    isUsual: !isDilute && volume === 1,
    isPhenolRich: volume >= 2,
  };
}
