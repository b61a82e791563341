/**
 * A weight falls and pulls a tape through a ticker timer: a = g − f/m, h = ½at²; compared are mgh and ½mv²
 * m  mass of the weight, kg (0.10 to 1.00)
 * f  resistance of tape and air, N (0 to 0.200)
 * h  distance of a dot from the first one, which is made at release, m
 * v  speed at a dot: the mean speed between its neighbours, m/s
 */
import { TICK } from '../../../apparatus/mechanics';
import { rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Settings } from '../../settings';
import { noise } from '../noise';

export const ID = 'mech-energy';

export const PARAMS = {
  m: { label: '重物质量 m（计算用）', unit: 'kg', min: 0.1, max: 1, step: 0.05, value: 0.3 },
  fd: { label: '纸带与空气阻力 f', unit: 'N', min: 0, max: 0.2, step: 0.002, value: 0.04 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 8;
/** the dots before it are too close together to be measured */
const FIRST = 3;
/** the last one whose neighbour is needed */
export const DOTS = FIRST + SERIES;
/** of a reading on the ruler, m */
const READING_ERROR = 1e-4;

/** % between mgh and ½mv²: beyond it the resistance can't be neglected */
export const TOO_FAR = 5;

export const acceleration = ({ m, fd }: Setup): number => G - fd / m;

/** m, after t seconds */
export const fall = (p: Setup, t: number): number => 0.5 * acceleration(p) * t ** 2;

/** s, when dot k is made; the first one at release */
export const timeOf = (k: number): number => (k - 1) * TICK;

export type Row = {
  n: number;
  t: number;
  h: number;
  v: number;
  v2: number;
  Ep: number;
  Ek: number;
  dev: number;
  /** between the first two dots, mm */
  d12: number;
  m: number;
  /** m/s² */
  a: number;
};

export function model(p: Setup, i: number): Row {
  const n = i + FIRST;
  const read = (k: number) => fall(p, timeOf(k)) + noise(ID, 0, k, READING_ERROR);
  const h = rounded(read(n), 4);
  const v = rounded((read(n + 1) - read(n - 1)) / (2 * TICK), 3);
  const [Ep, Ek] = [p.m * G * h, 0.5 * p.m * v ** 2];
  return {
    n,
    t: rounded(timeOf(n), 2),
    h,
    v,
    v2: rounded(v ** 2, 4),
    Ep: rounded(Ep, 4),
    Ek: rounded(Ek, 4),
    dev: rounded((1 - Ek / Ep) * 100, 2),
    d12: rounded((read(2) - read(1)) * 1000, 2),
    m: p.m,
    a: rounded(acceleration(p), 3),
  };
}
