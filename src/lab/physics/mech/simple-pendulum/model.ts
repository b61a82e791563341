/**
 * Simple pendulum: T = 2π √(L / g) · (1 + θ₀² / 16), so g = 4π²L / T² at small swings
 * L   length l + r from the pivot to the middle of the ball, m
 * l   length of the string, m (0.40 to 1.20)
 * r   radius of the ball, mm (5 to 15)
 * θ₀  largest angle from the vertical, radians in the formula, ° as a setting (1 to 12)
 * n   full swings that are timed (30 to 50)
 */
import { radians, rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Settings } from '../../settings';
import { noise } from '../noise';
import { raised } from '../series';

export const ID = 'simple-pendulum';

export const PARAMS = {
  L: { label: '摆线长 l', unit: 'm', min: 0.4, max: 1.2, step: 0.01, value: 0.8 },
  r: { label: '小球半径 r', unit: 'mm', min: 5, max: 15, step: 1, value: 10 },
  th0: { label: '最大摆角 θ₀', unit: '°', min: 1, max: 12, step: 1, value: 5 },
  n: { label: '全振动次数 n', unit: '次', min: 30, max: 50, step: 1, value: 30, isWhole: true },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** of l in one series, m */
const RISE = 0.4;
/** °: up to it the period hardly depends on the swing */
export const SMALL_SWING = 5;
/** reaction with the stopwatch, s */
const TIMING_ERROR = 0.12;

/** `swing` in degrees */
export const period = (length: number, swing: number): number =>
  2 * Math.PI * Math.sqrt(length / G) * (1 + radians(swing) ** 2 / 16);

export type Row = {
  n: number;
  L: number;
  t: number;
  T: number;
  T2: number;
  g: number;
  l: number;
  r: number;
  th0: number;
};

export function model(p: Setup, i: number): Row {
  const { n, r, th0 } = p;
  const l = raised(PARAMS.L, p.L, i, SERIES, RISE);
  const length = l + r / 1000;
  const time = n * period(length, th0) + noise(ID, i, 0, TIMING_ERROR);
  const [L, T] = [rounded(length, 3), rounded(time / n, 4)];
  return {
    n,
    L,
    t: rounded(time, 2),
    T,
    T2: rounded(T ** 2, 4),
    g: rounded((4 * Math.PI ** 2 * L) / T ** 2, 3),
    l: rounded(l, 3),
    r,
    th0,
  };
}
