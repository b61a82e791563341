/**
 * A hanging spring with n hook masses: F = nmg = kx (within the elastic limit)
 * k    stiffness, N/m (10 to 80)
 * m    one hook mass, g (20 to 100)
 * m_s  mass of the spring, g (10 to 40): it stretches itself as half of it would, hung at its end
 * L    reading of the lower end, from the upper end down, cm; L₀ without hook masses
 * x    extension L − L₀, cm
 */
import { rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Settings } from '../../settings';
import { noise } from '../noise';

export const ID = 'hooke-law';

export const PARAMS = {
  k: { label: '弹簧劲度系数 k', unit: 'N/m', min: 10, max: 80, step: 1, value: 25 },
  mg: { label: '单个钩码质量 m', unit: 'g', min: 20, max: 100, step: 5, value: 50 },
  ms: { label: '弹簧质量 m_s', unit: 'g', min: 10, max: 40, step: 1, value: 20 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** length of the spring lying on the table, cm */
const NATURAL = 12;
/** of a reading on the ruler, cm */
const READING_ERROR = 0.012;

export type Row = {
  n: number;
  m: number;
  F: number;
  L: number;
  x: number;
  xn: number;
  xm: number;
  L0: number;
  /** N that would stretch the spring as its own weight does */
  Fself: number;
};

export function model({ k, mg, ms }: Setup, i: number): Row {
  const n = i + 1;
  const F = ((n * mg) / 1000) * G;
  const Fself = ((ms / 1000) * G) / 2;
  const read = (cm: number, channel: number) => rounded(cm + noise(ID, 0, channel, READING_ERROR), 2);
  const L0 = read(NATURAL + (100 * Fself) / k, 0);
  const L = read(L0 + (100 * F) / k, n);
  const x = rounded(L - L0, 2);
  return {
    n,
    m: n * mg,
    F: rounded(F, 3),
    L,
    x,
    xn: rounded(L - NATURAL, 2),
    xm: rounded(x / 100, 4),
    L0,
    Fself: rounded(Fself, 4),
  };
}
