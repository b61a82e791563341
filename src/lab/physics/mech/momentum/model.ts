/**
 * Slider 1 hits slider 2, which rests on the air track: m₁v₁ = m₁v₁′ + m₂v₂′
 * v₁′ = (m₁ − e·m₂)v₁ / (m₁ + m₂), v₂′ = m₁(1 + e)v₁ / (m₁ + m₂)
 * m₁, m₂  masses, kg (0.10 to 0.50)
 * v₁      speed before the collision, m/s (0.20 to 1.00)
 * e       coefficient of restitution (v₂′ − v₁′) / v₁: 1 elastic, 0 the sliders stay together
 * Each speed is d / Δt: width of the flag by the time for which it blocks a photogate.
 */
import { rounded } from '../../../numbers';
import type { Settings } from '../../settings';
import { noise } from '../noise';
import { raised } from '../series';

export const ID = 'momentum';

export const PARAMS = {
  m1: { label: '滑块1质量 m₁', unit: 'kg', min: 0.1, max: 0.5, step: 0.01, value: 0.3 },
  m2: { label: '滑块2质量 m₂', unit: 'kg', min: 0.1, max: 0.5, step: 0.01, value: 0.2 },
  v1: { label: '碰前速度 v₁', unit: 'm/s', min: 0.2, max: 1, step: 0.02, value: 0.5, missing: 0.6 },
  e: { label: '恢复系数 e（1 弹性 / 0 完全非弹性）', unit: '', min: 0, max: 1, step: 0.05, value: 1 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** of v₁ in one series, m/s */
const RISE = 0.4;
/** width of a slider's flag, m */
const FLAG = 0.01;
/** of a speed reading */
const READING_ERROR = 0.004;

/** speeds after the collision, m/s */
export const afterwards = ({ m1, m2, e }: Omit<Setup, 'v1'>, v1: number): { v1a: number; v2a: number } => ({
  v1a: ((m1 - e * m2) * v1) / (m1 + m2),
  v2a: (m1 * (1 + e) * v1) / (m1 + m2),
});

export const kindOf = (e: number): 'elastic' | 'general' | 'together' =>
  e >= 0.95 ? 'elastic' : e < 0.05 ? 'together' : 'general';

export type Row = {
  m1: number;
  m2: number;
  v1: number;
  v1a: number;
  v2a: number;
  p1: number;
  p2: number;
  dev: number;
  e: number;
  /** ms for which slider 1 blocks the first gate */
  dt1: number;
  Ek1: number;
  Ek2: number;
  /** share of the kinetic energy that is lost, % */
  loss: number;
};

export function model(p: Setup, i: number): Row {
  const { m1, m2, e } = p;
  const speed = raised(PARAMS.v1, p.v1, i, SERIES, RISE);
  const after = afterwards(p, speed);
  const read = (v: number, gate: number) => rounded(v * (1 + noise(ID, i, gate, READING_ERROR)), 4);
  const [v1, v1a, v2a] = [read(speed, 1), read(after.v1a, 2), read(after.v2a, 3)];
  const [p1, p2] = [m1 * v1, m1 * v1a + m2 * v2a];
  const [Ek1, Ek2] = [0.5 * m1 * v1 ** 2, 0.5 * m1 * v1a ** 2 + 0.5 * m2 * v2a ** 2];
  return {
    m1,
    m2,
    v1,
    v1a,
    v2a,
    p1: rounded(p1, 4),
    p2: rounded(p2, 4),
    dev: rounded((p2 / p1 - 1) * 100, 2),
    e,
    dt1: rounded((FLAG / v1) * 1000, 2),
    Ek1: rounded(Ek1, 4),
    Ek2: rounded(Ek2, 4),
    loss: rounded((1 - Ek2 / Ek1) * 100, 2),
  };
}
