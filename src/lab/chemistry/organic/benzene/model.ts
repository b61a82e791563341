/**
 * Benzene with bromine, or with nitric acid; figures for the order of what is seen, no law of rates.
 * Bromination: catalyst × warmth × time, 0 … 1.3; iron 0.1 to 3 g, less than 0.2 g being too little.
 * Nitration: 45 to 65 ℃ is the range of the water bath.
 * 20 to 80 ℃, 1 to 20 min
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** by the temperature: next to nothing, nitrobenzene, or dinitrobenzene beside it */
type Nitration = 'cold' | 'good' | 'hot';

export function benzeneSubstitution(p: Conditions) {
  const isNitration = choiceOf(p, 'rxn', 'bromo') === 'nitro';
  const catalyst = numberOf(p, 'cat', 0.5);
  const temp = numberOf(p, 'temp', 25);
  const time = numberOf(p, 'time', 5);
  /** enough iron for iron(III) bromide */
  const isCatalysed = catalyst >= 0.2;
  const speed = clamp(catalyst / 0.8, 0.2, 1.2);
  const warmth = clamp((temp - 5) / 35, 0.15, 1.1);
  const brominated = speed * warmth * (0.4 + 0.6 * clamp(time / 8, 0, 1.3));
  const nitration: Nitration = temp < 45 ? 'cold' : temp > 65 ? 'hot' : 'good';
  return {
    isNitration,
    catalyst,
    temp,
    time,
    isCatalysed,
    isThorough: isCatalysed && brominated > 0.8,
    /** nobody speaks of room temperature any more */
    isWarm: temp > 35,
    /** bromine boils at 59 ℃ */
    losesBromine: temp > 60,
    nitration,
    /** what the textbook asks for */
    isBathRight: temp >= 50 && temp <= 60,
    isAcidShort: catalyst < 0.5,
  };
}

export type Flask = ReturnType<typeof benzeneSubstitution>;
