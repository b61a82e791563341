/**
 * Einstein's equation of the photoelectric effect: E_k = h·ν − W0,  e·U_c = E_k,  ν = c / λ
 * λ   wavelength of the light, nm;  ν  its frequency, Hz
 * W0  work function of the cathode, eV;  ν_c = W0 / h  cut-off frequency: below it nothing leaves the metal
 * U_c stopping voltage, V: it depends on ν alone; the light's intensity sets how many electrons arrive
 */
import { clamp, rounded } from '../../../numbers';
import type { Noise, Settings } from '../../lesson';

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
  lambda: { label: '入射光波长 λ', value: 435.8, options: LINES },
  material: {
    label: '阴极材料',
    value: 'na',
    options: Object.entries(METALS).map(([value, { name, W }]) => ({
      value,
      label: `${name}（W₀ = ${W.toFixed(2)} eV）`,
    })),
  },
  intensity: { label: '入射光强（相对值）', unit: '%', min: 10, max: 100, step: 5, value: 100 },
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

export function photoelectric({ lambda, material, intensity }: Setup) {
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
    /** μA; the lamp gives less in the ultraviolet */
    saturation: emits ? 1.6 * (intensity / 100) * (0.7 + 0.6 * 10 ** ((lambda - 400) / 1200)) : 0,
  };
}

/** V, beyond which every electron arrives */
const SATURATED = 1.2;

/** μA: none from −U_c downwards, all from 1.2 V upwards; between them this bench's own curve. */
export function tubeCurrent(setup: Setup, U: number): number {
  const { Uc, emits, saturation } = photoelectric(setup);
  if (!emits) return 0;
  const missing = 1 - clamp((U + Uc) / (Uc + SATURATED), 0, 1);
  return saturation * (1 - missing ** 2);
}

/** standard deviations: of the voltmeter, V, and of the microammeter, μA */
const VOLT_ERROR = 0.01;
const AMPERE_ERROR = 0.005;

export function measure(setup: Setup, noise: Noise): Row {
  const { nu, eps, W, Uc, emits, saturation, cutOff } = photoelectric(setup);
  const I = tubeCurrent(setup, setup.voltage);
  return {
    lambda: setup.lambda,
    nu: Math.round(nu),
    eps: rounded(eps, 3),
    Ek: rounded(Uc, 3),
    Uc: emits ? rounded(Math.max(0.01, Uc + noise(VOLT_ERROR)), 3) : null,
    I: I ? rounded(Math.max(0, I + noise(AMPERE_ERROR)), 2) : 0,
    U: rounded(setup.voltage, 2),
    Isat: rounded(saturation, 2),
    W,
    nuc: Math.round(cutOff),
    sat: Number(emits && setup.voltage >= SATURATED),
    emit: Number(emits),
  };
}
