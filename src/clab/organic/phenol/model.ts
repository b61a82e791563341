/**
 * Bromine against phenol: 1 for the textbook's four drops of saturated bromine water to 1 mL of dilute
 * phenol solution, a slight excess.
 * ratio = drops · strength / (4 · V),  strength 1 saturated, 0.2 dilute;  1 to 10 drops, V 0.5 to 3 mL
 */
import { type Conditions, ps } from '../../kit/conditions';
import { amount } from '../kit/reaction';

export function phenolInBromineWater(p: Conditions) {
  const isDilute = ps(p, 'br2Conc', 'conc') !== 'conc';
  const drops = amount(p, 'drops', 4);
  const volume = amount(p, 'phenolVol', 1);
  const ratio = (drops * (isDilute ? 0.2 : 1)) / (4 * volume);
  const outcome = ratio < 0.6 ? 'none' : ratio <= 2 ? 'white' : 'yellow';
  return { isDilute, drops, volume, ratio, outcome } as const;
}
