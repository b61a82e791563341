/**
 * A drop of oleic acid in alcohol spreads on water into a film one molecule thick: d = V/S
 * η  volume fraction of the acid in the solution, % (0.03 to 0.15)
 * N  drops in one millilitre of solution (40 to 120)
 * V  pure acid in one drop, 10⁻¹² m³: V = η · 1 mL / N
 * S  area of the film, cm²
 * d  diameter of a molecule, 10⁻¹⁰ m
 * Too much acid in a drop or too much powder keeps the film from spreading fully, so that V/S comes out larger.
 */
import type { Noise } from '../../lesson';
import type { Settings } from '../../settings';

export const PARAMS = {
  conc: {
    label: '溶液体积分数 η',
    unit: '%',
    min: 0.03,
    max: 0.15,
    step: 0.01,
    value: 0.06,
    takes: [0.001, 5],
  },
  drops: { label: '每毫升滴数 N', unit: '滴/mL', min: 40, max: 120, step: 1, value: 75, takes: [5, 500] },
  powder: {
    label: '痱子粉用量（适量=1）',
    unit: '',
    min: 0.3,
    max: 1.6,
    step: 0.1,
    value: 1,
    takes: [0.05, 3],
  },
  grid: { label: '坐标纸方格边长', unit: 'cm', min: 0.5, max: 2, step: 0.5, value: 1, takes: [0.2, 5] },
};
export type Setup = Settings<typeof PARAMS>;

export type Row = { eta: number; drops: number; V: number; N: number; S: number; d: number };

/** thickness of a film that has spread fully, 10⁻¹⁰ m */
const MOLECULE = 5.5;
/** acid in one drop of which only half spreads, 10⁻¹² m³ */
const HALF_SPREAD = 90;
/** share by which one more measure of powder holds the film back */
const POWDER_HINDRANCE = 0.35;
/** relative error of the area from tracing the outline; with too little powder it is hard to see */
const TRACING_ERROR = 0.02;
const DIM_OUTLINE = 0.6;

/** 10⁻¹² m³ */
const acidInDrop = ({ conc, drops }: Setup): number => (1e4 * conc) / drops;

/** How many times smaller too much powder keeps the film. */
export const hindranceOf = ({ powder }: Setup): number => 1 + POWDER_HINDRANCE * Math.max(0, powder - 1);

/** cm² */
export function filmArea(p: Setup): number {
  const V = acidInDrop(p);
  const spread = 1 / (1 + V / HALF_SPREAD);
  return ((100 * V) / MOLECULE) * (spread / hindranceOf(p));
}

export const cellsIn = (area: number, { grid }: Setup): number => Math.max(1, Math.round(area / grid ** 2));

/** Relative standard deviation of the area: tracing, and counting the cells that the outline cuts. */
export function areaError(p: Setup): number {
  const area = filmArea(p);
  const outline = 2 * Math.sqrt(Math.PI * area);
  const counting = (0.5 * Math.sqrt(outline / p.grid) * p.grid ** 2) / area;
  return Math.hypot(TRACING_ERROR * (1 + DIM_OUTLINE * Math.max(0, 1 - p.powder)), counting);
}

export function measure(p: Setup, noise: Noise): Row {
  const V = acidInDrop(p);
  const film = filmArea(p);
  const read = film * (1 + noise(areaError(p)));
  const S = read > 0 ? read : film;
  return { eta: p.conc, drops: p.drops, V, N: cellsIn(S, p), S, d: (100 * V) / S };
}
