/**
 * A bucket of sand pulls a cart over a pulley: a = (mg − f) / (M + m), string tension T = Ma + f
 * M  mass of the cart, kg (0.20 to 1.00)
 * m  mass of bucket and sand, kg (0.005 to 0.100)
 * f  friction that the tilt of the board leaves, N (0 to 0.15): a weaker pull doesn't move the cart
 * Only for m much smaller than M does T come close to mg, and a become proportional to F = mg.
 */
import { rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Settings } from '../../settings';
import { noise } from '../noise';
import { raised } from '../series';

export const ID = 'newton-second';

export const PARAMS = {
  M: { label: '小车总质量 M', unit: 'kg', min: 0.2, max: 1, step: 0.05, value: 0.5 },
  m: {
    label: '砂和砂桶总质量 m（应远小于 M）',
    unit: 'kg',
    min: 0.005,
    max: 0.1,
    step: 0.005,
    value: 0.01,
    missing: 0.0525,
  },
  f: { label: '未补偿的阻力 f', unit: 'N', min: 0, max: 0.15, step: 0.01, value: 0.02 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** of m in one series, kg */
const RISE = 0.0095;

/** share of the cart's mass from which on the bucket isn't light any more */
export const HEAVY = 0.05;
/** % between the fitted and the weighed mass: more than the errors of a whole series */
export const TOO_FAR = 8;

export const acceleration = ({ M, f }: Setup, m: number): number => Math.max(0, (m * G - f) / (M + m));

export type Row = {
  M: number;
  m: number;
  F: number;
  T: number;
  /** null: the cart stays at rest, and there is no tape to measure */
  a: number | null;
  invM: number;
};

export function model(p: Setup, i: number): Row {
  const { M, f } = p;
  const m = raised(PARAMS.m, p.m, i, SERIES, RISE);
  const pull = m * G;
  const a = acceleration(p, m);
  const error = noise(ID, i, 0, 0.012 * Math.max(a, 0.2));
  return {
    M,
    m: rounded(m, 4),
    F: rounded(pull, 3),
    T: rounded(a > 0 ? M * a + f : pull, 3),
    a: a > 0 ? rounded(a + error, 3) : null,
    invM: rounded(1 / M, 3),
  };
}
