/**
 * Chlorine water: Cl2 + H2O ⇌ HCl + HClO, and in light 2HClO = 2HCl + O2↑
 * decomposed  1 − e^(−k·t/10)   share of the HClO after t hours; k 1 in the sun, 0.45 in a bright room, 0.04 in the dark
 * chlorine    start · (1 − 0.85 · decomposed)   relative to fresh saturated chlorine water
 * 0 to 240 h; the rates are estimates.
 */
import { type Conditions, clamp, isSel, pn, ps } from '../../kit/conditions';

const RATES: Readonly<Record<string, number>> = { sun: 1, light: 0.45 };

export function chlorineInWater(p: Conditions) {
  const light = ps(p, 'light', 'dark');
  const hours = pn(p, 'hours', 0, 0, 240);
  const isSaturated = ps(p, 'cl2', 'sat') === 'sat';
  const decomposed = clamp(1 - Math.exp((-(RATES[light] ?? 0.04) * hours) / 10), 0, 0.999);
  return {
    ...{ hours, isSaturated, decomposed },
    isDark: light === 'dark',
    isSunny: isSel(p, 'light', 'sun'),
    isWet: ps(p, 'dye', 'wet') === 'wet',
    chlorine: (isSaturated ? 1 : 0.35) * (1 - 0.85 * decomposed),
  };
}
