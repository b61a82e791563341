/**
 * A fixed amount of gas at constant temperature: pV = nRT = C
 * V     volume as read on the syringe, mL (2 to 20)
 * V死   gas in the hose to the pressure sensor, mL (0 to 0.8): it belongs to the gas, and is not read
 * p     pressure, kPa: p = nRT / (V + V死)
 * T     temperature, ℃ (15 to 35)
 * The piston stands where it was read: an error of the reading moves a point along the curve, not off it.
 */
import type { Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const PARAMS = {
  V: { label: '气体体积读数 V', unit: 'mL', min: 2, max: 20, step: 0.5, value: 10, takes: [0.2, 100] },
  T: { label: '环境温度 T', unit: '℃', min: 15, max: 35, step: 0.5, value: 25, takes: [-20, 80] },
  dead: { label: '软管死体积 V死', unit: 'mL', min: 0, max: 0.8, step: 0.1, value: 0, takes: [0, 20] },
  fluc: { label: '温度波动幅度', unit: '℃', min: 0, max: 1.5, step: 0.1, value: 0.3, takes: [0, 5] },
  readErr: { label: '读数误差水平（倍）', unit: '', min: 0.5, max: 2, step: 0.1, value: 1, takes: [0.05, 5] },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  V: number;
  p: number;
  pV: number;
  invV: number;
  T: number;
};

/** of the gas, kPa·mL/K: 100 kPa at 10 mL and 25 ℃ */
const NR = 3.3557;
/** at `readErr` 1: of a volume, mL, and the relative one of a pressure */
export const VOLUME_ERROR = 0.4;
export const PRESSURE_ERROR = 0.002;
/** % that pV may scatter and still count as constant */
export const STEADY = 3;
/** mL: what reads as less is read again */
const LEAST = 0.05;

/** kPa */
export const pressure = (V: number, T: number, dead: number): number => (NR * (273.15 + T)) / (V + dead);

export function measure(set: Setup, noise: Noise): Row {
  const { T, dead, readErr } = set;
  const gas = T + (set.fluc && noise(set.fluc / 2));
  const read = set.V + noise(VOLUME_ERROR * readErr);
  const V = read > LEAST ? read : set.V;
  const p = pressure(V, gas, dead) * (1 + noise(PRESSURE_ERROR * readErr));
  return { V, p, pV: p * V, invV: 1 / V, T };
}
