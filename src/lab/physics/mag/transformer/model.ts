/**
 * A transformer and what it loses: U2 = κ·U1·n2/n1 − I2·(r2 + r1·(n2/n1)²)
 * U1  voltage of the supply, V (2 to 12);  n1, n2  turns (50 to 400)
 * κ   share of the flux that passes through both coils (0.45 to 0.97)
 * r   resistance of a coil, 0.0035 Ω for each turn;  I2  current of the load, A
 */
import { rounded } from '../../../numbers';
import type { Noise, Settings } from '../../lesson';

export const PARAMS = {
  U1: { label: '原线圈电压 U₁ 设定值', unit: 'V', min: 2, max: 12, step: 0.5, value: 8 },
  n1: { label: '原线圈匝数 n₁', unit: '匝', min: 50, max: 400, step: 50, value: 200 },
  n2: { label: '副线圈匝数 n₂', unit: '匝', min: 50, max: 400, step: 50, value: 100 },
  j: { label: '负载轻重（副线圈电流）', unit: '%', min: 0, max: 100, step: 5, value: 50 },
  core: {
    label: '铁芯状态（0.97 闭合 / 0.45 未闭合）',
    unit: '',
    min: 0.45,
    max: 0.97,
    step: 0.01,
    value: 0.97,
  },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  n1: number;
  n2: number;
  U1: number;
  U2: number;
  k: number;
  ratioU: number;
  core: number;
  leak: number;
  cu: number;
  /** both together, % */
  dev: number;
  I2: number;
};

/** r² of U2 against n2/n1 through the origin: below it the points don't lie on a line */
export const STRAIGHT = 0.98;
/** V: a higher one is dangerous to touch */
export const SAFE = 36;

/** Whether the yoke lies on the limbs. */
export const isClosed = ({ core }: Setup): boolean => core >= 0.9;

const PER_TURN = 0.0035; // Ω
/** A, at full load with equal turns */
const FULL_LOAD = 0.25;
/** standard deviation of both voltages, as a share */
const READING_ERROR = 0.003;

function secondary({ U1, n1, n2, j, core }: Setup) {
  const ratio = n2 / n1;
  const I2 = FULL_LOAD * (j / 100) * ratio;
  const drop = I2 * PER_TURN * (n2 + n1 * ratio ** 2);
  const ideal = U1 * ratio;
  return { ratio, I2, drop, ideal, U2: Math.max(0, ideal * core - drop) };
}

export function measure(p: Setup, noise: Noise): Row {
  const U1 = p.U1 * (1 + noise(READING_ERROR));
  const { ratio, I2, drop, ideal, U2 } = secondary({ ...p, U1 });
  const shown = { U1: rounded(U1, 2), U2: rounded(U2 * (1 + noise(READING_ERROR)), 2) };
  return {
    n1: p.n1,
    n2: p.n2,
    U1: shown.U1,
    U2: shown.U2,
    k: rounded(ratio, 3),
    ratioU: rounded(shown.U2 / shown.U1, 3),
    core: p.core,
    leak: rounded((1 - p.core) * 100, 1),
    cu: rounded((drop / ideal) * 100, 2),
    dev: rounded((1 - shown.U2 / (shown.U1 * ratio)) * 100, 1),
    I2: rounded(I2, 3),
  };
}
