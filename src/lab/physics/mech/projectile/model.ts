/**
 * A steel ball rolls down a chute and flies off: x = v₀ cos β · t, y = v₀ sin β · t + ½gt²
 * Speed at the chute's end: v₀ = √(2gH(1 − η) / 1.4); a rolling solid ball keeps 2/7 of its energy as rotation
 * H  height of release above the chute's end, m (0.05 to 0.40)
 * f  strobe frequency, Hz (5 to 25): traced points are 1/f apart
 * β  how far the chute's end slopes down, ° (0 to 3); a well-set chute has 0
 * η  share of the energy that friction takes (0 to 0.30)
 */
import { radians, rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Settings } from '../../settings';
import { noise } from '../noise';

export const ID = 'projectile';

export const PARAMS = {
  H: { label: '释放点离末端高度 H', unit: 'm', min: 0.05, max: 0.4, step: 0.01, value: 0.2 },
  f: { label: '频闪/描点频率 f', unit: 'Hz', min: 5, max: 25, step: 1, value: 10 },
  be: { label: '斜槽末端倾角 β', unit: '°', min: 0, max: 3, step: 0.1, value: 0.5 },
  eta: { label: '斜槽能量损失 η', unit: '', min: 0, max: 0.3, step: 0.01, value: 0.08 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** of a traced point, cm */
const READING_ERROR = 0.05;

export const launchSpeed = ({ H, eta }: Setup): number => Math.sqrt((2 * G * H * (1 - eta)) / 1.4);

/** after t seconds: distances in cm, y downwards, and speeds in m/s */
export function flight(p: Setup, t: number): { x: number; y: number; vx: number; vy: number } {
  const v0 = launchSpeed(p);
  const [vx, fall] = [v0 * Math.cos(radians(p.be)), v0 * Math.sin(radians(p.be))];
  return { x: 100 * vx * t, y: 100 * (fall * t + 0.5 * G * t ** 2), vx, vy: fall + G * t };
}

export type Row = {
  k: number;
  t: number;
  x: number;
  x2: number;
  y: number;
  v0k: number;
  v0: number;
  vx: number;
  vy: number;
  be: number;
  f: number;
};

export function model(p: Setup, i: number): Row {
  const k = i + 1;
  const t = k / p.f;
  const at = flight(p, t);
  const x = rounded(at.x + noise(ID, k, 1, READING_ERROR), 2);
  const y = rounded(Math.max(0.05, at.y + noise(ID, k, 2, READING_ERROR)), 2);
  return {
    k,
    t: rounded(t, 3),
    x,
    x2: rounded(x * x, 3),
    y,
    v0k: rounded((x / 10) * Math.sqrt(G / (2 * y)), 3),
    v0: rounded(launchSpeed(p), 3),
    vx: rounded(at.vx, 3),
    vy: rounded(at.vy, 3),
    be: p.be,
    f: p.f,
  };
}
