/**
 * Benzene with bromine, or with nitric acid; figures for the order of what is seen, no law of rates.
 * Bromination: catalyst × warmth × time, 0 … 1.3; iron 0.1 to 3 g, less than 0.2 g being too little.
 * Nitration: 45 to 65 ℃ is the range of the water bath.
 * 20 to 80 ℃, 1 to 20 min
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** ℃; above it nobody speaks of room temperature */
export const ROOM = 35;
const LEAST_IRON = 0.2; // g

export function benzeneSubstitution(p: Conditions) {
  const isNitration = choiceOf(p, 'rxn', 'bromo') === 'nitro';
  const catalyst = numberOf(p, 'cat', 0.5);
  const temp = numberOf(p, 'temp', 25);
  const time = numberOf(p, 'time', 5);
  const isCatalysed = catalyst >= LEAST_IRON;
  const speed = isCatalysed ? clamp(catalyst / 0.8, 0.2, 1.2) : 0.08;
  const warmth = clamp((temp - 5) / 35, 0.15, 1.1);
  return {
    isNitration,
    catalyst,
    temp,
    time,
    isCatalysed,
    brominated: clamp(speed * warmth * (0.4 + 0.6 * clamp(time / 8, 0, 1.3)), 0, 1.3),
    isCold: temp < 45,
    isHot: temp > 65,
  };
}
