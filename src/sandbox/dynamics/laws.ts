/** What the left side of a textbook formula is worth, when it follows from the other quantities. */

/** of a symbol, on the stage's own scale */
type Read = (symbol: string) => number;

const LAWS = {
  delta: () => 0,
  work: n => n('F') * n('s'),
  momentum: n => n('m') * n('v'),
  kinetic: n => 0.5 * n('m') * n('v') ** 2,
  potential: n => n('m') * n('g') * n('h'),
  coscomp: n => n('F') * Math.cos(n('θ')),
  weight: n => n('m') * n('g'),
  friction: n => n('μ') * n('N'),
  hooke: n => n('k') * n('x'),
  circular: n => (2 * Math.PI) / n('T'),
  eff: n => n('η') * n('W'),
  powerW: n => n('W') / n('t'),
  powerE: n => n('U') * n('I'),
  joule: n => n('I') ** 2 * n('R') * n('t'),
  charge: n => n('I') * n('t'),
  cap: n => n('C') * n('U'),
  faraday: n => n('eps'),
  resis: n => (n('ρ') * n('L')) / n('S'),
  field: n => n('F') / Math.max(1e-6, n('q')),
  ampere: n => n('B') * n('I') * n('L'),
  lorentz: n => n('q') * n('v') * n('B'),
  epot: n => n('q') * n('U'),
  flux: n => n('B') * n('S'),
  wave: n => n('λ') * n('f'),
  photon: n => n('h') * n('ν'),
  melt: n => n('λ熔') * n('m'),
  impetus: n => n('F') * n('t'),
  buoyancy: n => n('ρ') * n('g') * n('V'),
} satisfies Readonly<Record<string, (n: Read) => number>>;

type Law = keyof typeof LAWS;

export const worthBy = (law: Law, n: Read): number => LAWS[law](n);

export const hasLaw = (formula = ''): formula is Law => Object.hasOwn(LAWS, formula);
