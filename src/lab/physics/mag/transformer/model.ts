/**
 * A transformer and what it loses: U2 = κ·U1·n2/n1 − I2·(r2 + r1·n1/n2)
 * U1  voltage of the supply, V (2 to 12);  n1, n2  turns (50 to 400)
 * κ   share of the flux that passes through both coils (0.45 to 0.97)
 * r   resistance of a coil, 0.0035 Ω for each turn;  I2  current of the load, A
 */
import { significant } from '../../../numbers';
import type { Chance, Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const PARAMS = {
  U1: { label: '原线圈电压 U₁', unit: 'V', min: 2, max: 12, step: 0.5, value: 8, takes: [0.5, Infinity] },
  n1: { label: '原线圈匝数 n₁', unit: '匝', min: 50, max: 400, step: 50, value: 200, takes: [10, Infinity] },
  n2: { label: '副线圈匝数 n₂', unit: '匝', min: 50, max: 400, step: 50, value: 100, takes: [10, Infinity] },
  j: { label: '负载轻重（副线圈电流）', unit: '%', min: 0, max: 100, step: 5, value: 50 },
  core: {
    label: '铁芯状态',
    unit: '',
    min: 0.45,
    max: 0.97,
    step: 0.01,
    value: 0.97,
    takes: [0.2, 1],
    labels: { '0.97': '闭合硅钢片铁芯', '0.90': '含气隙的铁芯', '0.45': '铁芯未闭合（漏磁大）' },
  },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  /** counts the measurements since the table was cleared */
  trial: number;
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
  I1: number;
};

/** V: a higher one is dangerous to touch */
export const SAFE = 36;

/** %: a secondary voltage that is lower by more isn't just a little below the ideal one */
const LARGEST_SLIGHT_LOSS = 20;

export const isSlight = ({ dev }: Row): boolean => dev <= LARGEST_SLIGHT_LOSS;

/** Whether the yoke lies on the limbs. */
export const isClosed = ({ core }: Setup): boolean => core >= 0.9;

const PER_TURN = 0.0035; // Ω
/** A, at full load with equal turns */
const FULL_LOAD = 0.25;
/** how far both voltages may be off, as a share */
const READING_ERROR = 0.005;

function secondary({ U1, n1, n2, j, core }: Setup) {
  const ratio = n2 / n1;
  const I2 = FULL_LOAD * (j / 100) * ratio;
  const drop = I2 * PER_TURN * (n2 + n1 / ratio);
  return { ratio, I2, drop, U2: Math.max(0, U1 * ratio * core - drop) };
}

export function measure(p: Setup, _noise: Noise, { rnd, index }: Chance): Row {
  const off = () => 1 + READING_ERROR * (2 * rnd() - 1);
  const supply = p.U1 * off();
  const { ratio, I2, drop, U2: secondaryVoltage } = secondary({ ...p, U1: supply });
  const [U1, U2] = [significant(supply, 3), significant(secondaryVoltage * off(), 3)];
  const ideal = U1 * ratio;
  return {
    trial: index + 1,
    n1: Math.round(p.n1),
    n2: Math.round(p.n2),
    U1,
    U2,
    k: significant(ratio, 4),
    ratioU: significant(U2 / U1, 4),
    core: significant(p.core, 3),
    leak: significant((1 - p.core) * 100, 3),
    cu: significant((drop / ideal) * 100, 3),
    dev: significant((1 - U2 / ideal) * 100, 3),
    I2: significant(I2, 3),
    // both coils turn over the same power, but for the leakage
    I1: significant((I2 * ratio) / p.core, 3),
  };
}
