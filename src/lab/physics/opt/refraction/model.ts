/**
 * Light through a glass block with parallel faces: sin θ1 = n sin θ2
 * θ1  angle of incidence, degrees (15 to 75), set by the student and taken as exact
 * θ2  angle of refraction, degrees
 * n   refractive index (1.40 to 1.80)
 * t   width of the block, mm (15 to 60)
 * d   distance between the two pins on each side, mm (20 to 150)
 * Δ   sideways shift of the emergent ray, mm: Δ = t sin(θ1 − θ2) / cos θ2
 */
import { degrees, radians } from '../../../numbers';
import type { Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const PARAMS = {
  theta1: { label: '入射角 θ1', unit: '°', min: 15, max: 75, step: 1, value: 45, takes: [1, 89] },
  nTrue: {
    label: '玻璃砖实际折射率 n0',
    unit: '',
    min: 1.4,
    max: 1.8,
    step: 0.01,
    value: 1.5,
    takes: [1.01, 2.5],
  },
  t: { label: '玻璃砖宽度 t', unit: 'mm', min: 15, max: 60, step: 1, value: 40, takes: [1, 200] },
  pinGap: { label: '大头针间距 d', unit: 'mm', min: 20, max: 150, step: 5, value: 60, takes: [5, 400] },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = {
  theta1: number;
  theta2: number;
  sini: number;
  sinr: number;
  /** null where the construction came out as no refraction at all */
  n: number | null;
  disp: number;
};

/** from the glass to the nearer pin, along the ray, mm */
const PIN_FROM_GLASS = 20;
/** of a pin or a pencil line, mm */
const PLACING_ERROR = 0.5;
/** of the protractor: reading, and base line beside the normal, radians */
const READING_ERROR = radians(0.3);
const BASE_LINE_ERROR = radians(0.2);

/** radians */
const refracted = ({ theta1, nTrue }: Setup): number => Math.asin(Math.sin(radians(theta1)) / nTrue);

export const angleOfRefraction = (p: Setup): number => degrees(refracted(p));

export const sidewaysShift = (p: Setup): number =>
  (p.t * Math.sin(radians(p.theta1) - refracted(p))) / Math.cos(refracted(p));

/** Standard deviation of the angle of refraction as it is constructed and read, radians. */
export function angleError(p: Setup): number {
  const cos2 = Math.cos(refracted(p));
  const ofTwoPins = (Math.SQRT2 * PLACING_ERROR) / p.pinGap;
  const incident = (ofTwoPins * Math.cos(radians(p.theta1))) / (p.nTrue * cos2);
  const pathInGlass = p.t / cos2;
  const emergent = (ofTwoPins * (PIN_FROM_GLASS + p.pinGap / 2)) / pathInGlass;
  return Math.hypot(READING_ERROR, BASE_LINE_ERROR, incident, emergent);
}

/** share of the angle of refraction, beyond which its error makes the index a matter of luck */
const LARGEST_ERROR = 0.15;

export const isCoarse = (p: Setup): boolean => angleError(p) > LARGEST_ERROR * refracted(p);

export function measure(p: Setup, noise: Noise): Row {
  const theta2 = Math.max(0, refracted(p) + noise(angleError(p)));
  const [sini, sinr] = [Math.sin(radians(p.theta1)), Math.sin(theta2)];
  return {
    theta1: p.theta1,
    theta2: degrees(theta2),
    sini,
    sinr,
    n: sinr > 1e-6 ? sini / sinr : null,
    disp: sidewaysShift(p),
  };
}

export type Spot = readonly [x: number, y: number];

/** Where the light goes, in mm from the point of incidence O; y points down into the glass. */
export function lightPath(p: Setup): { pins: readonly [Spot, Spot, Spot, Spot]; O: Spot; E: Spot } {
  const [sin, cos] = [Math.sin(radians(p.theta1)), Math.cos(radians(p.theta1))];
  const E: Spot = [p.t * Math.tan(refracted(p)), p.t];
  const along = ([x, y]: Spot, distance: number): Spot => [x + distance * sin, y + distance * cos];
  const O: Spot = [0, 0];
  const [near, far] = [PIN_FROM_GLASS, PIN_FROM_GLASS + p.pinGap];
  return { pins: [along(O, -far), along(O, -near), along(E, near), along(E, far)], O, E };
}
