/**
 * An ohmmeter: battery, meter and zeroing resistor in series with the resistor that is measured.
 * The pointer's share of full scale is f = Rin/(Rin + Rx), the dial value D = 15(1/f − 1), Rx = D × multiplier.
 * Rx   Ω (5 to 500)
 * E    EMF of the battery, V (1.2 to 1.6); the dial is made for 1.5 V
 * Rin  internal resistance after zeroing, Ω: 15 × multiplier at 1.5 V, and proportional to E
 * u    relative uncertainty of a reading, δ/(f(1 − f)), smallest at f = 0.5
 */
import { clamp, rounded } from '../../../numbers';
import type { Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';

export const RANGES = ['×1', '×10', '×100', '×1k'] as const;
export const multiplier = (range: number): number => 10 ** range;

export const PARAMS = {
  Rx: { label: '被测电阻 Rx（标称）', unit: 'Ω', min: 5, max: 500, step: 5, value: 30, takes: [0.5, 20000] },
  range: kinds('倍率挡（0 ×1 / 1 ×10 / 2 ×100 / 3 ×1k）', RANGES),
  zero: kinds('欧姆调零（0 未调准 / 1 已调准）', ['未调准', '已调准'], 1),
  E: { label: '表内电池电动势 E', unit: 'V', min: 1.2, max: 1.6, step: 0.01, value: 1.5, takes: [0.9, 1.7] },
};
export type Setup = Settings<typeof PARAMS>;

/** dial value in the middle of the scale */
export const MIDDLE = 15;
/** V, of the battery that the dial is made for */
export const NOMINAL_EMF = 1.5;
/** how well the pointer's place is read, as a share of the scale */
const POINTER_ERROR = 0.004;
/** relative uncertainty, up to which the range suits the resistor */
export const WELL_READ = 0.05;
/** excess of the internal resistance while the meter hasn't been zeroed */
export const EXCESS = 0.1;

/** What can be told apart on the dial from each value on. */
const DIAL_STEPS = [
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

export const dialStep = (D: number): number => DIAL_STEPS.find(({ from }) => D >= from)?.step ?? 0.2;

/** What is read off the dial where the pointer stands on D, and seems to stand on `seen`. */
export function dialValue(D: number, seen = D): number {
  const step = dialStep(D);
  return Math.max(step, rounded(Math.round(seen / step) * step, 1));
}

/** Degrees from the right, counter-clockwise: 0 Ω at 10°, ∞ at 170°. */
export const dialAngle = (D: number): number => 10 + 160 * (1 - MIDDLE / (MIDDLE + D));

export function ohmmeterOf({ Rx, E, range, zero }: Setup) {
  const mult = multiplier(range);
  const isZeroed = zero === 1;
  const Rin = (MIDDLE * mult * E) / NOMINAL_EMF;
  const f = Rin / (Rin * (isZeroed ? 1 : 1 + EXCESS) + Rx);
  const D = MIDDLE * (1 / f - 1);
  return {
    mult,
    label: RANGES[range],
    isZeroed,
    Rin,
    f,
    D,
    relU: clamp(POINTER_ERROR / (f * (1 - f)), 0, 0.5),
  };
}

export type Row = {
  mult: number;
  Rx: number;
  dial: number;
  R: number;
  /** % */
  u: number;
};

export function measure(p: Setup, noise: Noise): Row {
  const { mult, D, relU } = ohmmeterOf(p);
  // log-normal with mean 1: never below 0, however uncertain the reading is
  const dial = dialValue(D, D * Math.exp(noise(relU) - relU ** 2 / 2));
  return { mult, Rx: p.Rx, dial, R: rounded(dial * mult, 1), u: relU * 100 };
}
