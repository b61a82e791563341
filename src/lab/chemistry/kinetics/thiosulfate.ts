/**
 * How long thiosulfate and sulfuric acid take to cloud over with sulfur, until a cross below can't be seen:
 * v = k·c(Na2S2O3)·c(H2SO4),  t = Δc / v
 * c   after mixing 5 mL of each solution with the added water, mol/L
 * k   2.2×10⁻⁴ L/(mol·s) at 25 ℃, activation energy 52 kJ/mol: about double for every 10 ℃
 * Δc  1.0×10⁻⁴ mol/L of thiosulfate must react before the cross is hidden
 * Solutions of 0.05 to 1 mol/L, 10 to 60 ℃.
 */
import type { BenchContext } from '../../contract';
import { fitLinear } from '../../fits';
import { numberWithin } from '../conditions';
import type { ObservationRow } from '../contract';
import type { Conditions, Equation } from '../lesson';
import { atTemperature, kelvin, RGAS } from './temperature';

export const EQUATIONS: Equation = {
  equation: 'Na2S2O3 + H2SO4 = Na2SO4 + S↓ + SO2↑ + H2O',
  ionic: 'S2O32- + 2H+ = S↓ + SO2↑ + H2O',
};

/** ℃ */
const ROOM = 25;
const EA_THIO = 52000; // J/mol
const K298 = 2.2e-4;
const DTHR = 1.0e-4;

const kThio = (T: number): number => atTemperature(K298, EA_THIO, T);

/** Stock solutions in mol/L, water in mL. */
export function thioState(c1: number, c2: number, water: number, tempC: number) {
  const V = 10 + water; // mL
  const T = kelvin(tempC);
  const [cMix, cAcid] = [(c1 * 5) / V, (c2 * 5) / V];
  const rate = kThio(T) * cMix * cAcid; // mol/(L·s)
  return { V, T, cMix, cAcid, rate, t: DTHR / rate };
}

/** The time as read from a stopwatch, by eye: about ±(0.2 s + 2 %), `level` times as much with a worse method. */
export function timed(ctx: BenchContext, t: number, level = 1): number {
  const read = t + ctx.noise((0.2 + 0.02 * t) * level);
  return Math.round(Math.max(0.5, read) * 10) / 10;
}

type Level = 'low' | 'usual' | 'high';
const levelOf = (value: number, low: number, high: number): Level =>
  value <= low ? 'low' : value >= high ? 'high' : 'usual';

/** `cooling`: below room temperature, where a flame is of no use */
type Control = 'bath' | 'flame' | 'cooling';
const controlOf = (isFlameWanted: boolean, celsius: number): Control =>
  !isFlameWanted ? 'bath' : celsius >= ROOM ? 'flame' : 'cooling';

export function mixture(p: Conditions) {
  const c1 = numberWithin(p, 'c1', 0.2, 0.05, 0.5);
  const c2 = numberWithin(p, 'c2', 0.2, 0.05, 1);
  const water = numberWithin(p, 'water', 0, 0, 10);
  const temp = numberWithin(p, 'temp', 25, 10, 60);
  return {
    c1,
    c2,
    water,
    temp,
    thiosulfate: levelOf(c1, 0.1, 0.35),
    acid: levelOf(c2, 0.1, 0.6),
    isDiluted: water >= 4,
    warmth: levelOf(temp, 15, 45),
    control: controlOf(p.heating === 'direct', temp),
  };
}

type Bath = 'cold' | 'warm' | 'hot';
export const bathAt = (celsius: number): Bath => (celsius >= 35 ? 'hot' : celsius >= 20 ? 'warm' : 'cold');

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
  const fit = fitLinear(alike.map(({ invT, lnRate }) => ({ x: Number(invT), y: Number(lnRate) })));
  return fit && -1000 * fit.b * RGAS; // the axis counts in 10⁻³ K⁻¹
}
