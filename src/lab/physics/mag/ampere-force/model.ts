/**
 * Force on a straight wire in a magnetic field: F = B·I·L·sin θ
 * B  field, T (0.05 to 0.5);  I  current, A (0.5 to 3);  L  wire inside the field, m (0.02 to 0.12)
 * θ  angle between current and field, degrees (0 to 90)
 * The magnet stands on a balance and is pushed back by the same force: Δm = F / g
 */
import { radians, rounded } from '../../../numbers';
import { G } from '../../constants';
import { kinds, type Noise, type Settings } from '../../lesson';

export const PARAMS = {
  B: { label: '磁感应强度 B', unit: 'T', min: 0.05, max: 0.5, step: 0.01, value: 0.35 },
  I: { label: '电流 I', unit: 'A', min: 0.5, max: 3, step: 0.1, value: 2 },
  L: { label: '磁场中导线长度 L', unit: 'm', min: 0.02, max: 0.12, step: 0.01, value: 0.08 },
  theta: { label: 'I 与 B 的夹角 θ', unit: '°', min: 0, max: 90, step: 5, value: 90 },
  dir: kinds('电流方向', ['正向：左→右', '反向：右→左']),
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  dir: string;
  I: number;
  L: number;
  theta: number;
  /** that was set */
  B: number;
  IL: number;
  dm: number;
  F: number;
  Fx: string;
};

/** standard deviations, as shares: of the length inside the field, and of the field at the wire */
const LENGTH_ERROR = 0.01;
const FIELD_ERROR = 0.006;
/** the balance shows 0.01 g */
const BALANCE = 2;

export const isForward = ({ dir }: Setup): boolean => dir === 0;

export function measure(p: Setup, noise: Noise): Row {
  const { B, I, L, theta } = p;
  const newton = B * I * L * Math.sin(radians(theta)) * (1 + noise(LENGTH_ERROR)) * (1 + noise(FIELD_ERROR));
  // with the current reversed the balance shows less
  const dm = rounded(((isForward(p) ? 1 : -1) * newton * 1000) / G, BALANCE);
  return {
    dir: isForward(p) ? '正向' : '反向',
    I,
    L,
    theta,
    B,
    IL: rounded(I * L * Math.sin(radians(theta)), 4),
    dm,
    F: rounded(Math.abs(dm) * G, 1), // g · m/s² = mN
    Fx: dm === 0 ? '—' : dm > 0 ? '↑ 竖直向上' : '↓ 竖直向下',
  };
}
