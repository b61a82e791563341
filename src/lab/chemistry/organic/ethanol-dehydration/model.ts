/**
 * What ethanol gives up its water for in hot concentrated sulfuric acid: ethylene near 170 ℃, ether near
 * 140 ℃. Figures for the order of what is seen, no law of rates.
 * 100 to 200 ℃; 1 to 3 volumes of acid to one of ethanol; 2 to 20 min
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** most of what forms */
type Product = 'ethylene' | 'ether';

export function ethanolInAcid(p: Conditions) {
  const temp = numberOf(p, 'temp', 170);
  const acid = numberOf(p, 'acidRatio', 3);
  const time = numberOf(p, 'time', 8);
  const isFast = choiceOf(p, 'heat', 'fast') === 'fast';
  // slow heating leaves the liquid near 140 ℃ for long
  const product: Product = temp > (isFast ? 145 : 159) ? 'ethylene' : 'ether';
  /** however little acid there is */
  const isOverheated = temp > 175;
  const charring = (acid - 1) / 4 + Math.max(0, (temp - 140) / 150) + (time / 20) * 0.3;
  /** the acid turns ethanol into carbon */
  const isBlack = product === 'ethylene' && (isOverheated || charring > 0.55);
  /** how fast it bubbles, 0 … 1 */
  const gas = clamp((temp - 130) / 60, 0.05, 1) * (isFast ? 1 : 0.8);
  return {
    temp,
    acid,
    isFast,
    product,
    isBlack,
    /** sulfur dioxide, by what it takes to turn ethanol into carbon */
    givesDioxide: isBlack || charring > 0.45,
    /** here and there, though it stays yellow as a whole */
    darkens: charring > 0.6,
    isOverheated,
    gas,
    /** more gas comes at 170 ℃ */
    isSlow: gas < 0.5,
    isAcidRich: acid >= 3,
  };
}

export type Flask = ReturnType<typeof ethanolInAcid>;
