/**
 * Force on a straight wire in a magnetic field: F = B·I·L·sin θ
 * B  field, T (0.05 to 0.5);  I  current, A (0.5 to 3);  L  wire inside the field, m (0.02 to 0.12)
 * θ  angle between current and field, degrees (0 to 90)
 * The magnet stands on a balance and is pushed back by the same force: Δm = F / g
 */
import { radians, rounded, significant } from '../../../numbers';
import { G } from '../../constants';
import type { Chance, Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';

export const PARAMS = {
  B: { label: '磁感应强度 B', unit: 'T', min: 0.05, max: 0.5, step: 0.01, value: 0.35 },
  I: { label: '电流 I', unit: 'A', min: 0.5, max: 3, step: 0.1, value: 2 },
  L: { label: '磁场中导线长度 L', unit: 'm', min: 0.02, max: 0.12, step: 0.01, value: 0.08 },
  theta: { label: 'I 与 B 的夹角 θ', unit: '°', min: 0, max: 90, step: 5, value: 90 },
  dir: kinds('电流方向（0=正向左→右, 1=反向右→左）', ['正向', '反向']),
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  /** counts the measurements since the table was cleared */
  trial: number;
  dir: string;
  I: number;
  L: number;
  theta: number;
  /** at the wire, T */
  B: number;
  IL: number;
  F: number;
  /** size of the change */
  dm: number;
  /** 0 without a force that the balance could show */
  Fx: string | 0;
  /** how far the reading is off, % */
  err?: number;
  /** why there is no force */
  note?: string;
};

/** how far these may be off, as shares: the length inside the field, the field at the wire, the current, the balance */
const [LENGTH_ERROR, FIELD_ERROR, CURRENT_ERROR, READING_ERROR] = [0.03, 0.015, 0.01, 0.02];
/** mN, below which the balance shows no change */
const FLOOR = 1.5;

export const isForward = ({ dir }: Setup): boolean => dir === 0;

export function measure(p: Setup, _noise: Noise, { rnd, index }: Chance): Row {
  const sine = rounded(Math.sin(radians(p.theta)), 9);
  const off = (share: number) => 1 + share * (2 * rnd() - 1);
  const [L, B, I] = [p.L * off(LENGTH_ERROR), p.B * off(FIELD_ERROR), p.I * off(CURRENT_ERROR)];
  const force = 1000 * B * I * L * sine;
  const set = {
    trial: index + 1,
    dir: isForward(p) ? '正向' : '反向',
    I: rounded(p.I, 2),
    L: rounded(p.L, 3),
    theta: Math.round(p.theta),
    B: significant(B, 3),
    IL: significant(p.I * p.L * sine, 3),
  };
  if (force < FLOOR) return { ...set, F: 0, dm: 0, Fx: 0, note: sine ? '力小于天平分辨力' : 'B ∥ I，F = 0' };
  const F = significant(force * off(READING_ERROR), 4);
  return {
    ...set,
    F,
    dm: rounded(F / G, 2), // mN / (m/s²) = g
    Fx: isForward(p) ? '↑ 竖直向上' : '↓ 竖直向下',
    err: significant((Math.abs(F - force) / force) * 100, 3),
  };
}
