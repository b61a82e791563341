/**
 * Current that a bar magnet induces while its pole moves into a coil or out of it:
 * ε = N·ΔΦ/Δt = N·k·v,  I = ε / R
 * N  turns (50 to 400);  v  speed of the magnet, m/s (0.2 to 2);  R  resistance of the circuit, Ω (20 to 200)
 * k  change of the flux through one turn for each metre that the magnet moves, 2.0×10⁻⁵ Wb/m
 * The current counts as positive when its own field points up; the galvanometer then swings to the right.
 */
import { clamp, rounded, significant } from '../../../numbers';
import type { Chance, Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';

export const PARAMS = {
  dir: kinds('磁极（0=N 极朝下, 1=S 极朝下）', ['N 极朝下', 'S 极朝下']),
  act: kinds('动作（0=插入, 1=拔出）', ['插入（磁通量增大）', '拔出（磁通量减小）']),
  N: { label: '螺线管匝数 N', unit: '匝', min: 50, max: 400, step: 50, value: 200, takes: [0, Infinity] },
  v: { label: '插入/拔出速度 v', unit: 'm/s', min: 0.2, max: 2, step: 0.1, value: 1, takes: [0, Infinity] },
  R: { label: '回路总电阻 R', unit: 'Ω', min: 20, max: 200, step: 5, value: 50, takes: [1, Infinity] },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  /** counts the measurements since the table was cleared */
  trial: number;
  dirPole: string;
  dir: string;
  actC: string;
  act: string;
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
/** how far the flux gradient may be off, since the magnet never enters quite straight; and the resistance */
const POSTURE = 0.12;
const CONTACTS = 0.03;
/** divisions of the galvanometer for each mA; it is read to a tenth of a division */
const SENSITIVITY = 2;
/** mA, below which friction holds the needle */
const DEAD_BAND = 0.02;
/** on each side of the dial; a stronger current drives the needle to its stop */
export const DIVISIONS = 6;

export const isNorthDown = ({ dir }: Setup): boolean => dir === 0;
export const isInsertion = ({ act }: Setup): boolean => act === 0;

/** In mA, for a pole that moves in (+1) or out (−1). */
export function current(p: Setup, motion: number, gradient = GRADIENT): number {
  const emf = p.N * gradient * p.v;
  return (isNorthDown(p) ? 1 : -1) * motion * (emf / p.R) * 1000;
}

export const needle = (mA: number): number =>
  Math.abs(mA) < DEAD_BAND ? 0 : clamp(rounded(SENSITIVITY * mA, 1), -DIVISIONS, DIVISIONS);

export const sense = (divisions: number): string =>
  divisions === 0 ? '不偏' : divisions > 0 ? '向右偏' : '向左偏';

export function measure(p: Setup, _noise: Noise, { rnd, index }: Chance): Row {
  const gradient = GRADIENT * (1 + POSTURE * (2 * rnd() - 1));
  const R = p.R * (1 + CONTACTS * (2 * rnd() - 1));
  const I = current({ ...p, R }, isInsertion(p) ? 1 : -1, gradient);
  /** flux upwards counts as positive, so it changes against the current */
  const fluxRate = significant(-Math.sign(I) * p.N * gradient * p.v * 1000, 3);
  const deflection = needle(I);
  const [pole, motion] = [isNorthDown(p) ? 'N 极朝下' : 'S 极朝下', isInsertion(p) ? '插入' : '拔出'];
  return {
    trial: index + 1,
    dirPole: pole,
    dir: pole,
    actC: motion,
    act: motion,
    v: rounded(p.v, 2),
    fluxRate,
    absRate: Math.abs(fluxRate),
    emf: Math.abs(fluxRate),
    I: significant(I, 3),
    absI: significant(Math.abs(I), 3),
    needle: deflection,
    sense: sense(deflection),
  };
}
