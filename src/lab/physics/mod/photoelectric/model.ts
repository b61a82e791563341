/**
 * Einstein's equation of the photoelectric effect: E_k = h·ν − W0,  e·U_c = E_k,  ν = c / λ
 * λ   wavelength of the light, nm;  ν  its frequency, Hz
 * W0  work function of the cathode, eV;  ν_c = W0 / h  cut-off frequency: below it nothing leaves the metal
 * U_c stopping voltage, V: it depends on ν alone; the light's intensity sets how many electrons arrive
 */
import { clamp, rounded } from '../../../numbers';
import type { Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const H = 6.62607015e-34; // J·s
export const E = 1.602176634e-19; // C
/** % from the known value of h, up to which a measured one agrees with it */
export const AGREES = 5;
const LIGHT_SPEED = 2.99792458e8; // m/s

/** nm, from red to ultraviolet */
const LINES = [
  { value: 750, label: '750.0 nm 红光（滤光片）' },
  { value: 589.3, label: '589.3 nm 钠黄光' },
  { value: 435.8, label: '435.8 nm 蓝光（汞灯）' },
  { value: 400, label: '400.0 nm 紫光' },
  { value: 253.7, label: '253.7 nm 紫外（汞灯）' },
  { value: 220, label: '220.0 nm 紫外（重氢灯）' },
  { value: 200, label: '200.0 nm 紫外（重氢灯）' },
  { value: 180, label: '180.0 nm 紫外（重氢灯）' },
  { value: 160, label: '160.0 nm 紫外（重氢灯）' },
  { value: 150, label: '150.0 nm 紫外（重氢灯）' },
];

const METALS: Readonly<Record<string, { name: string; W: number }>> = {
  na: { name: '钠 Na', W: 2.28 },
  zn: { name: '锌 Zn', W: 4.3 },
  pt: { name: '铂 Pt', W: 6.35 },
};

export const PARAMS = {
  lambda: { label: '入射光波长 λ', unit: 'nm', value: 435.8, options: LINES },
  material: {
    label: '阴极材料',
    value: 'na',
    options: Object.entries(METALS).map(([value, { name, W }]) => ({
      value,
      label: `${name}（W₀ = ${W.toFixed(2)} eV）`,
    })),
  },
  intensity: {
    label: '入射光强（相对值）',
    unit: '%',
    min: 10,
    max: 100,
    step: 5,
    value: 100,
    isWhole: true,
  },
  voltage: { label: '光电管电压 U（负值即反向偏压）', unit: 'V', min: -4, max: 4, step: 0.05, value: 0 },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  lambda: number;
  nu: number;
  eps: number;
  Ek: number;
  Uc: number | null;
  I: number;
  U: number;
  Isat: number;
  W: number;
  nuc: number;
  /** 1 when every electron arrives, and when there are any */
  sat: number;
  emit: number;
};

/** The eye doesn't see it, and glass keeps it out. */
export const isUltraviolet = ({ lambda }: Setup): boolean => lambda < 380;

/** μA, when the light frees electrons; the lamp gives less in the ultraviolet */
const fullCurrent = ({ lambda, intensity }: Setup): number =>
  1.6 * (intensity / 100) * (0.7 + 0.6 * 10 ** ((lambda - 400) / 1200));

export function photoelectric(setup: Setup) {
  const { lambda, material } = setup;
  const nu = LIGHT_SPEED / (lambda * 1e-9);
  const { name, W } = METALS[material];
  const eps = (H * nu) / E; // eV
  const Uc = Math.max(0, eps - W);
  const emits = eps > W;
  return {
    nu,
    name,
    W,
    eps,
    Uc,
    emits,
    cutOff: (W * E) / H,
    saturation: emits ? fullCurrent(setup) : 0,
  };
}

/** μA that flow as soon as light frees electrons, whatever the voltage */
const DARK = 0.008;
/** V: how steeply the current rises about U = 0, and from where on nearly every electron arrives */
const KNEE = 0.06;
const SATURATED = 0.25;

/** μA: from the dark current at −U_c up to saturation; the way between them is this bench's own curve. */
export function tubeCurrent(setup: Setup, U: number): number {
  const { Uc, emits, saturation } = photoelectric(setup);
  if (!emits) return 0;
  const arriving = (voltage: number) => saturation / (1 + Math.exp(-(voltage - KNEE / 2) / KNEE));
  if (U >= 0) return DARK + arriving(U);
  return DARK + arriving(0) * Math.max(0, 1 + U / Uc) ** 2;
}

export function measure(setup: Setup, noise: Noise): Row {
  const { nu, eps, W, Uc, emits, saturation, cutOff } = photoelectric(setup);
  const U = setup.voltage;
  const full = fullCurrent(setup);
  const I = tubeCurrent(setup, U) + full * (0.005 * noise(1) + 0.0035 * noise(1)) + 0.003 * noise(1);
  const shownU = U + 0.01 * noise(1) + 0.004 * Math.abs(U) * noise(1);
  /** never further off than 15 %, so that light which frees electrons is always seen to do so */
  const read = () => Uc + clamp(0.01 * noise(1) + 0.004 * Uc * noise(1), -0.15 * Uc, 0.15 * Uc);
  return {
    lambda: setup.lambda,
    nu: Math.round(nu),
    eps: rounded(eps, 3),
    Ek: rounded(Uc, 3),
    Uc: emits ? rounded(read(), 3) : null,
    I: rounded(Math.max(0, I), 2),
    U: rounded(shownU, 3),
    Isat: rounded(saturation, 2),
    W,
    nuc: Math.round(cutOff),
    sat: Number(emits && U > SATURATED),
    emit: Number(emits),
  };
}
