/**
 * Two forces at an angle: F = √(F₁² + F₂² + 2F₁F₂ cos θ), φ = atan2(F₂ sin θ, F₁ + F₂ cos θ)
 * F₁, F₂  readings of the two spring balances, N (1 to 6)
 * θ       angle between them, ° (30 to 150)
 * φ       angle between F and F₁, °
 * F′      what a single balance reads when it pulls the knot to the same place, N
 */
import { degrees, radians, rounded } from '../../../numbers';
import type { Settings } from '../../settings';
import { noise } from '../noise';
import { raised } from '../series';

export const ID = 'force-composition';

export const PARAMS = {
  F1: { label: '分力 F₁', unit: 'N', min: 1, max: 6, step: 0.1, value: 3 },
  F2: { label: '分力 F₂', unit: 'N', min: 1, max: 6, step: 0.1, value: 2.5 },
  th: { label: '两分力夹角 θ', unit: '°', min: 30, max: 150, step: 5, value: 60, missing: 90 },
  err: { label: '读数与作图误差', unit: '%', min: 0, max: 3, step: 0.1, value: 1 },
};
export type Setup = Settings<typeof PARAMS>;

export const SERIES = 6;
/** of θ in one series, ° */
const RISE = 42;
/** the single balance reads this much too high */
const EXCESS = 0.003;

export function resultant(F1: number, F2: number, theta: number): { F: number; phi: number } {
  const along = F1 + F2 * Math.cos(radians(theta));
  const across = F2 * Math.sin(radians(theta));
  return { F: Math.hypot(along, across), phi: degrees(Math.atan2(across, along)) };
}

export type Row = { F1: number; F2: number; th: number; F: number; phi: number; Fexp: number; dev: number };

export function model({ F1, F2, th, err }: Setup, i: number): Row {
  const theta = raised(PARAMS.th, th, i, SERIES, RISE);
  const { F, phi } = resultant(F1, F2, theta);
  const measured = F * (1 + EXCESS) + noise(ID, i, 0, F * (err / 100) * 0.55);
  return {
    F1,
    F2,
    th: rounded(theta, 1),
    F: rounded(F, 3),
    phi: rounded(phi, 1),
    Fexp: rounded(measured, 3),
    dev: rounded((measured / F - 1) * 100, 2),
  };
}
