/** What a symbol reads on a formula's card, and how far it can be set. */
import { GAP_PIXEL } from '../constants';
import type { Body } from '../world';

export interface ParamDef {
  val: number;
  lo: number;
  hi: number;
  step: number;
  unit: string;
  /** set on a logarithmic scale */
  log?: true;
  /** what the card shows for 1, where the stage counts in something else than the unit */
  one?: number;
}

const def = (val: number, lo: number, hi: number, step: number, unit = ''): ParamDef => ({
  val,
  lo,
  hi,
  step,
  unit,
});

export const QUANTITIES: Readonly<Record<string, ParamDef>> = {
  // both ends of R can be reached: a short circuit and an open one
  R: { ...def(2, 0.05, 1e6, 0.05, 'Ω'), log: true },
  U: def(6, 0, 60, 0.2, 'V'),
  I: def(3, 0, 60, 0.1, 'A'),
  q: def(2, 0, 50, 0.1, 'C'),
  m: def(1, 0.2, 20, 0.1, 'kg'),
  M: def(1, 0.2, 20, 0.1, 'kg'),
  v: def(5, 0, 60, 0.5, 'm/s'),
  p: def(5, 0, 1200, 0.5, 'kg·m/s'),
  F: def(10, 0, 100, 0.5, 'N'),
  f: def(2, 0, 50, 0.2, 'N'),
  N: def(10, 0, 100, 0.5, 'N'),
  k: def(40, 1, 400, 1, 'N/m'),
  C: def(2, 0.05, 20, 0.05, 'F'),
  L: def(0.4, 0.02, 10, 0.02, 'm'),
  B: def(0.5, 0, 5, 0.01, 'T'),
  t: def(1, 0.1, 20, 0.1, 's'),
  T: def(2, 0.1, 20, 0.1, 's'),
  x: def(2, 0, 40, 0.1, 'm'),
  h: def(2, 0, 30, 0.1, 'm'),
  S: def(2, 0.05, 40, 0.05, 'm²'),
  A: def(3, 0, 40, 0.1, 'm'),
  s: def(5, 0, 60, 0.5, 'm'),
  r: def(2, 0.1, 20, 0.1, 'm'),
  e: def(1, 0, 1, 0.05),
  μ: def(0.2, 0, 1, 0.01),
  θ: def(0.3, 0, 1.5, 0.01, 'rad'),
  ω: def(3.14, 0.1, 20, 0.1, 'rad/s'),
  η: def(0.8, 0, 1, 0.01),
  Q: def(4, 0, 200, 0.2, 'C'),
  W: def(10, 0, 500, 0.5, 'J'),
  P: def(12, 0, 400, 0.5, 'W'),
  ε: def(9, 0, 60, 0.2, 'V'),
  E: def(4, 0, 60, 0.2, 'V/m'),
  ρ: def(1.7, 0, 40, 0.1),
  λ: def(2, 0.05, 40, 0.05, 'm'),
  ν: def(3, 0.1, 60, 0.1, 'Hz'),
  Φ: def(1, 0, 40, 0.1, 'Wb'),
  n: def(1.5, 1, 4, 0.01),
  g: def(9.8, 0.1, 30, 0.1, 'm/s²'),
  a: def(2, 0, 40, 0.2, 'm/s²'),
  V: def(2, 0.05, 40, 0.05, 'm³'),
  d: { ...def(100, 0.5, 300, 0.5, 'μm'), one: GAP_PIXEL * 1e6 },
  c比: def(4200, 100, 8400, 50, 'J/(kg·°C)'),
  p压: def(1e5, 1e4, 1e6, 1e4, 'Pa'),
  λ熔: def(334000, 1e4, 1e6, 1e4, 'J/kg'),
  E能: def(3, 0, 100, 0.5, 'J'),
};

/** Units of the symbols that stand for another quantity in a formula, or that have one only there. */
const UNIT_IN: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  kinetic: { Ek: 'J' },
  potential: { Ep: 'J' },
  coscomp: { 'F₁': 'N' },
  joule: { Q: 'J' },
  emf: { r: 'Ω' },
  faraday: { E: 'V' },
  field: { E: 'N/C' },
  resis: { ρ: 'Ω·m' },
  wave: { f: 'Hz' },
  // h can be set and is no true Planck constant: relative numbers without a unit
  photon: { ε: '', h: '', ν: '' },
  photoelectric: { E能: '', h: '', ν: '', W: '' },
  heatmass: { Q: 'J', T: '°C' },
  melt: { Q: 'J' },
  'thermal-balance': { Q: 'J' },
  'ideal-gas': { T: '×100 K' },
  isochoric: { T: '×100 K' },
  buoyancy: { ρ: 'kg/m³' },
};

export const unitOf = ({ formula }: Body, ch: string): string =>
  UNIT_IN[formula?.id ?? '']?.[ch] ?? QUANTITIES[ch]?.unit ?? '';

/** What the other quantities of a formula determine: a card shows it and lets nobody set it. */
const FOLLOWS: Readonly<Record<string, string>> = {
  newton2: 'a',
  momentum: 'p',
  work: 'Ws',
  weight: 'N',
  friction: 'fN',
  hooke: 'Fx',
  circular: 'ω',
  powerW: 'P',
  potential: 'h',
  ohm: 'I',
  powerE: 'P',
  joule: 'Q',
  charge: 'Q',
  cap: 'Q',
  emf: 'UI',
  faraday: 'EΦ',
  resis: 'R',
  field: 'E',
  ampere: 'F',
  lorentz: 'F',
  epot: 'W',
  flux: 'Φ',
  wave: 'v',
  photon: 'ε',
  heatmass: 'T',
  melt: 'Q',
  'ideal-gas': 'p压',
  isothermal: 'p压',
  isochoric: 'p压',
  'uniform-field': 'E',
  impetus: 'p',
  buoyancy: 'F',
  pressure: 'p压',
  photoelectric: 'E能',
};

export const isSettable = ({ formula }: Body, ch: string): boolean =>
  !FOLLOWS[formula?.id ?? '']?.includes(ch);

const OUTER_RESISTANCE = `外电路的电阻按 ${QUANTITIES.R.val} Ω 计算`;

/** What the stage determines, and not the formula's other quantities. */
const ORIGIN: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  work: { s: '物体离开起点的水平距离，拖动它就变' },
  friction: { N: `按水平面上质量 ${QUANTITIES.m.val} kg 的物体计算` },
  hooke: { x: '弹簧此刻的形变量，随振动变化' },
  potential: { h: '物体离地面的高度，拖动它就变' },
  emf: { U: OUTER_RESISTANCE, I: OUTER_RESISTANCE },
  faraday: { Φ: '把 F = BIL 或 F = qvB 拖近、拖远，磁通量就变' },
  photoelectric: { E能: '由式中其他量算出；hν 小于 W 时没有光电子逸出' },
};

/** Where the value of a quantity comes from that can't be set. */
export const originOf = ({ formula }: Body, ch: string): string =>
  ORIGIN[formula?.id ?? '']?.[ch] ?? '由式中其他量算出';

/** The symbols whose change the formula speaks of: Δx, Δp, ΔT, ΔΦ in Δt. */
const CHANGING: Readonly<Record<string, string>> = { delta: 'x', impetus: 'p', heatmass: 'T', faraday: 'Φt' };

export const nameOnCard = ({ formula }: Body, ch: string): string =>
  CHANGING[formula?.id ?? '']?.includes(ch) ? `Δ${ch}` : ch;

/** The symbol's value on this body: set, or as the table has it, or 1. */
export function quantityOf(body: Body, ch: string): number {
  const set = body.formulaState?.[ch];
  return typeof set === 'number' ? set : (QUANTITIES[ch]?.val ?? 1);
}

/** Without a charge no field can be measured, and where hν is less than W no electron has an energy. */
export function hasValue(body: Body, ch: string): boolean {
  const n = (symbol: string) => quantityOf(body, symbol);
  if (body.formula?.id === 'field' && ch === 'E') return n('q') > 0;
  return ch !== 'E能' || n('h') * n('ν') >= n('W');
}
