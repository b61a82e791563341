/**
 * How long thiosulfate and sulfuric acid take to cloud over with sulfur, until a cross below can't be seen:
 * v = k·c(Na2S2O3)·c(H2SO4),  t = Δc / v
 * c   after mixing 5 mL of each solution with the added water, mol/L
 * k   2.2×10⁻⁴ L/(mol·s) at 25 ℃, activation energy 52 kJ/mol: about double for every 10 ℃
 * Δc  1.0×10⁻⁴ mol/L of thiosulfate must react before the cross is hidden
 * Meant for solutions of 0.05 to 1 mol/L, 10 to 60 ℃.
 */
import type { BenchContext } from '../../contract';
import { fitLinear, pointsOf } from '../../fits';
import { numberOf } from '../conditions';
import type { ObservationRow } from '../contract';
import type { Conditions, Equation } from '../lesson';
import { atTemperature, kelvin, RGAS } from '../temperature';
import { readingError } from './reading-error';

export const REACTION: Equation = {
  equation: 'Na2S2O3 + H2SO4 = Na2SO4 + S↓ + SO2↑ + H2O',
  ionic: 'S2O32- + 2H+ = S↓ + SO2↑ + H2O',
};

const K25 = 2.2e-4;
const ACTIVATION = 52000; // J/mol
const HIDING = 1.0e-4;
/** mol/(L·s), also where nothing reacts */
const LEAST_RATE = 1e-12;

/** The time as read from a stopwatch, by eye: about ±(0.2 s + 2 %), `level` times as much with a worse method. */
export function timed(ctx: BenchContext | undefined, t: number, level = 1): number {
  const read = t + readingError(ctx, (0.2 + 0.02 * t) * level);
  return Math.round(Math.max(0.5, read) * 10) / 10;
}

type Level = 'low' | 'usual' | 'high';
const levelOf = (value: number, low: number, high: number): Level =>
  value <= low ? 'low' : value >= high ? 'high' : 'usual';

type Bath = 'cold' | 'warm' | 'hot';

export function mixture(p: Conditions) {
  const c1 = numberOf(p, 'c1', 0.2);
  const c2 = numberOf(p, 'c2', 0.2);
  const water = numberOf(p, 'water', 0);
  const temp = numberOf(p, 'temp', 25);
  const V = 10 + Math.max(0, water); // mL
  const T = kelvin(temp);
  const [cMix, cAcid] = [(c1 * 5) / V, (c2 * 5) / V];
  const bath: Bath = temp >= 35 ? 'hot' : temp >= 20 ? 'warm' : 'cold';
  /** until the cross is hidden, s */
  const t = HIDING / Math.max(LEAST_RATE, atTemperature(K25, ACTIVATION, T) * cMix * cAcid);
  const [thiosulfate, acid] = [levelOf(c1, 0.1, 0.35), levelOf(c2, 0.1, 0.6)];
  return {
    c1,
    c2,
    water,
    temp,
    V,
    T,
    cMix,
    cAcid,
    t,
    /** quicker than the usual mixture at 25 ℃ */
    isQuick: t < 45,
    thiosulfate,
    acid,
    /** much of one and little of the other makes no strong mixture */
    isStrong: [thiosulfate, acid].includes('high') && thiosulfate !== 'low' && acid !== 'low',
    isDiluted: water >= 4,
    warmth: levelOf(temp, 15, 45),
    bath,
    isOverFlame: p.heating === 'direct',
  };
}

/**
 * Activation energy in J/mol from the slope of ln(1/t) against 1/T, over the measurements that share the
 * latest one's concentrations; null while these span less than 10 ℃, or there are none.
 */
export function activationEnergy(rows: readonly ObservationRow[]): number | null {
  const latest = rows.at(-1)?.measures;
  const alike = rows
    .map(({ measures }) => measures)
    .filter(({ cMix, cAcid }) => cMix === latest?.cMix && cAcid === latest?.cAcid);
  const temps = alike.map(({ T }) => Number(T));
  if (Math.max(...temps) - Math.min(...temps) < 10) return null;
  const fit = fitLinear(pointsOf(alike, 'invT', 'lnRate'));
  return fit && -1000 * fit.b * RGAS; // the axis counts in 10⁻³ K⁻¹
}
