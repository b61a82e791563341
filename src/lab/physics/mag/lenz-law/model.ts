/**
 * Current that a bar magnet induces while its pole passes the mouth of a coil:
 * ε = N·ΔΦ/Δt = N·k·v,  I = ε / R
 * N  turns (50 to 400);  v  speed of the magnet, m/s (0.2 to 2);  R  resistance of the circuit, Ω (20 to 200)
 * k  change of the flux through one turn for each metre that the magnet moves, 2.0×10⁻⁵ Wb/m
 * The current counts as positive when its own field points up; the galvanometer then swings to the right.
 */
import { clamp, rounded } from '../../../numbers';
import { kinds, type Noise, type Settings } from '../../lesson';

export const PARAMS = {
  dir: kinds('磁极', ['N 极朝下', 'S 极朝下']),
  act: kinds('动作', ['插入', '拔出']),
  N: { label: '螺线管匝数 N', unit: '匝', min: 50, max: 400, step: 50, value: 200 },
  v: { label: '插入/拔出速度 v', unit: 'm/s', min: 0.2, max: 2, step: 0.1, value: 1 },
  R: { label: '回路总电阻 R', unit: 'Ω', min: 20, max: 200, step: 5, value: 50 },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  dirPole: string;
  actC: string;
  v: number;
  fluxRate: number;
  absRate: number;
  emf: number;
  I: number;
  absI: number;
  needle: number;
  sense: string;
};

const GRADIENT = 2e-5; // Wb/m
/** of the flux gradient: the magnet never enters quite straight; and of the resistance */
const POSTURE = 0.06;
const CONTACTS = 0.015;
/** divisions of the galvanometer for each mA; it is read to a tenth of a division */
const SENSITIVITY = 25;
/** mA, below which friction holds the needle */
const DEAD_BAND = 0.004;
/** on each side of the dial; a stronger current drives the needle to its stop */
export const DIVISIONS = 6;

export const isNorthDown = ({ dir }: Setup): boolean => dir === 0;
export const isInsertion = ({ act }: Setup): boolean => act === 0;

/** In mA, for a pole that moves in (+1) or out (−1) at this speed. */
export function current(p: Setup, motion: number, speed = p.v, gradient = GRADIENT): number {
  const emf = p.N * gradient * speed;
  return (isNorthDown(p) ? 1 : -1) * motion * (emf / p.R) * 1000;
}

export const needle = (mA: number): number =>
  Math.abs(mA) < DEAD_BAND ? 0 : clamp(rounded(SENSITIVITY * mA, 1), -DIVISIONS, DIVISIONS);

export const sense = (divisions: number): string =>
  divisions === 0 ? '不偏' : divisions > 0 ? '向右偏' : '向左偏';

export function measure(p: Setup, noise: Noise): Row {
  const gradient = GRADIENT * (1 + noise(POSTURE));
  const R = p.R * (1 + noise(CONTACTS));
  const I = current({ ...p, R }, isInsertion(p) ? 1 : -1, p.v, gradient);
  /** flux upwards counts as positive, so it changes against the current */
  const fluxRate = rounded(-Math.sign(I) * p.N * gradient * p.v * 1000, 3);
  const deflection = needle(I);
  return {
    dirPole: isNorthDown(p) ? 'N 极朝下' : 'S 极朝下',
    actC: isInsertion(p) ? '插入' : '拔出',
    v: p.v,
    fluxRate,
    absRate: Math.abs(fluxRate),
    emf: Math.abs(fluxRate),
    I: rounded(I, 4),
    absI: rounded(Math.abs(I), 4),
    needle: deflection,
    sense: sense(deflection),
  };
}
