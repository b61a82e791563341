/**
 * Chlorine water: Cl2 + H2O ⇌ HCl + HClO, and in light 2HClO = 2HCl + O2↑
 * decomposed  1 − e^(−k·t/10)   share of the HClO after t hours; k 1 in the sun, 0.45 in a bright room, 0.04 in the dark
 * chlorine    start · (1 − 0.85 · decomposed)   relative to fresh saturated chlorine water
 * 0 to 240 h; the rates are estimates.
 */
import { choiceOf, keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

const RATES = { sun: 1, light: 0.45, dark: 0.04 };

/** `aged`: little hypochlorous acid is left, and it no longer bleaches */
type Stage = 'fresh' | 'fading' | 'aged';

export function chlorineInWater(p: Conditions) {
  const light = keyIn(RATES, p, 'light', 'dark');
  const hours = numberWithin(p, 'hours', 0, 0, 240);
  const isSaturated = choiceOf(p, 'cl2', 'sat') === 'sat';
  const decomposed = Math.min(0.999, 1 - Math.exp((-RATES[light] * hours) / 10));
  const stage: Stage = decomposed < 0.05 ? 'fresh' : decomposed < 0.6 ? 'fading' : 'aged';
  return {
    hours,
    isSaturated,
    decomposed,
    isDark: light === 'dark',
    isSunny: light === 'sun',
    stage,
    isAged: stage === 'aged',
    /** what happens in light outweighs the reaction with water */
    isDecomposing: decomposed >= 0.5,
    isWet: choiceOf(p, 'dye', 'wet') === 'wet',
    chlorine: (isSaturated ? 1 : 0.35) * (1 - 0.85 * decomposed),
  };
}
