/**
 * What ethanol gives up its water for in hot concentrated sulfuric acid: ethylene near 170 ℃, ether near
 * 140 ℃. Figures for the order of what is seen, no law of rates.
 * 100 to 200 ℃; 1 to 3 volumes of acid to one of ethanol; 2 to 20 min
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** ℃; above it the liquid turns black, however little acid there is */
export const BLACKENS = 175;

export function ethanolInAcid(p: Conditions) {
  const temp = numberOf(p, 'temp', 170);
  const acid = numberOf(p, 'acidRatio', 3);
  const time = numberOf(p, 'time', 8);
  const isFast = choiceOf(p, 'heat', 'fast') === 'fast';
  /** share that went to ether */
  const ether = clamp((isFast ? 0 : 0.45) + (temp <= 145 ? 0.6 : temp < 160 ? 0.25 : 0), 0, 1);
  return {
    temp,
    acid,
    isFast,
    ether,
    isEthylene: ether < 0.6,
    /** even for ether */
    isTooCold: temp < 125,
    charring: clamp(
      ((acid - 1) / 2) * 0.5 + Math.max(0, (temp - 140) / 60) * 0.4 + (time / 20) * 0.3,
      temp > BLACKENS ? 0.6 : 0,
      1.1,
    ),
    gas: clamp((temp - 130) / 60, 0.05, 1.1) * (1 - 0.45 * ether),
  };
}
