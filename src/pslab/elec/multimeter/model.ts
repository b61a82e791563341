/**
 * An ohmmeter: battery, meter and zeroing resistor in series with the resistor that is measured.
 * The pointer's share of full scale is f = Rin/(Rin + Rx), the dial value D = 15(1/f − 1), Rx = D × multiplier.
 * Rx   Ω (0.5 to 20000)
 * E    EMF of the battery, V (0.9 to 1.7); the dial is made for 1.5 V
 * Rin  internal resistance after zeroing, Ω: 15 × multiplier at 1.5 V, and proportional to E
 * u    relative uncertainty of a reading, δ/(f(1 − f)), smallest at f = 0.5
 */
import type { Params } from '../../../bench/params';
import { clamp } from '../../kit/numbers';
import { choice, setting } from '../kit/instruments';

/** dial value in the middle of the scale */
export const OHM_MID = 15;
export const OHM_E0 = 1.5;
/** Whether the battery is as the dial expects it. */
export const isNominal = (E: number): boolean => Math.abs(E - OHM_E0) < 0.005;
/** how well the pointer's place is read, as a share of the scale */
const OHM_DF = 0.004;
/** excess of the internal resistance while the meter hasn't been zeroed */
const OHM_EPS = 0.1;

export const OHM_RANGES = [
  { mult: 1, label: '×1' },
  { mult: 10, label: '×10' },
  { mult: 100, label: '×100' },
  { mult: 1000, label: '×1k' },
] as const;

/** What can be told apart on the dial from each value on. */
const OHM_STEPS = [
  { from: 1000, step: 100 },
  { from: 500, step: 50 },
  { from: 200, step: 20 },
  { from: 100, step: 10 },
  { from: 50, step: 5 },
  { from: 30, step: 2 },
  { from: 15, step: 1 },
  { from: 10, step: 0.5 },
  { from: 0, step: 0.2 },
];

export const dialStep = (D: number): number => OHM_STEPS.find(({ from }) => D >= from)?.step ?? 0.2;

/** Degrees from the right, counter-clockwise: 0 Ω at 10°, ∞ at 170°. */
export const dialAngle = (D: number): number => 10 + 160 * (1 - OHM_MID / (OHM_MID + D));

/** The ohmmeter at these settings, on the chosen range or another one. */
export function ohmSolve(p?: Params, range = choice(p, 'range', 0, 3)) {
  const { mult, label } = OHM_RANGES[range]!;
  const Rx = setting(p, 'Rx', 30, 0.5, 20000);
  const E = setting(p, 'E', OHM_E0, 0.9, 1.7);
  const isZeroed = choice(p, 'zero', 1, 1) === 1;
  const Rin = (OHM_MID * mult * E) / OHM_E0;
  const f = clamp(Rin / (Rin * (isZeroed ? 1 : 1 + OHM_EPS) + Rx), 1e-6, 1 - 1e-9);
  const D = OHM_MID * (1 / f - 1);
  return { range, mult, label, Rx, E, isZeroed, Rin, f, D, relU: clamp(OHM_DF / (f * (1 - f)), 0, 0.5) };
}

export type Ohmmeter = ReturnType<typeof ohmSolve>;

export type OhmRow = {
  mult: number;
  Rx: number;
  dial: number;
  R: number;
  /** % */
  u: number;
};
