/**
 * What a formula body carries: its quantities as plain numbers on the stage's own scale.
 * A number under a symbol's own string is that symbol's setting; the other names are working values.
 */
import { decimals } from '../events';
import { quantityOf } from '../formulas/values';
import type { Body, FormulaState, Readout } from '../world';

/** px that count as a metre */
export const METRE = 40;

const speed = ({ vx, vy }: Body): number => Math.hypot(vx, vy) / METRE;

/** The values with which a formula starts, where they aren't the symbols' usual ones. */
const CREATION: Readonly<Record<string, (body: Body) => FormulaState>> = {
  newton2: () => ({ F: 2, m: 1 }),
  momentum: body => ({ m: 1, v: speed(body) }),
  kinetic: body => ({ m: 1, v: speed(body) }),
  hooke: ({ hw }) => ({ k: 40, m: 1, sx: 0.8 * hw, sv: 0 }),
  ohm: () => ({ U: 6, R: 2, I: 3 }),
  powerE: () => ({ U: 6, I: 2 }),
  joule: () => ({ I: 2, R: 2, t: 0, Q: 0 }),
  charge: () => ({ I: 2, t: 0, Q: 0 }),
  cap: () => ({ C: 2, U: 5, Q: 0, chargeState: 'charging' }),
  'uniform-field': () => ({ U: 6, d: 100 }),
  // a charge at rest would feel no force: the rule sets it going
  lorentz: body => ({ v: speed(body) || 1, vSeen: 0 }),
  photoelectric: () => ({ h: 2, ν: 3, W: 10 }),
};

/** The body's state; made when it is first asked for, and kept for the body's life. */
export function formulaStateOf(body: Body): FormulaState {
  if (!body.formulaState) {
    const { x, y, vx, vy } = body;
    body.formulaState = { x0: x, y0: y, vx0: vx, vy0: vy, ...CREATION[body.formula?.id ?? '']?.(body) };
    body.readout = {};
    if (body.formula?.id === 'thermal-balance') body.temp ??= 20;
  }
  return body.formulaState;
}

/** A number of the state, or what stands in for it. */
export function stateNumber(body: Body, key: string, otherwise = 0): number {
  const value = body.formulaState?.[key];
  return typeof value === 'number' && Number.isFinite(value) ? value : otherwise;
}

export function roundedReadout({ readout }: Body): Readout | null {
  if (!readout) return null;
  const round = (v: number | string) => (typeof v === 'number' ? decimals(v, 4) : v);
  return Object.fromEntries(Object.entries(readout).map(([key, v]) => [key, round(v)]));
}

export function showValue(body: Body, key: string, value: number | string): void {
  body.readout ??= {};
  body.readout[key] = value;
}

type Warm = Partial<Pick<Body, 'temp' | 'formula' | 'formulaState'>>;

/** A T that the formula itself holds is a period, a change or in kelvins. */
const hasOwnT = ({ formula }: Warm): boolean => formula?.toks.includes('T') ?? false;

/** Temperature in °C: a live one, or what the state's T says. */
export function tempOf(one: Warm): number | undefined {
  const { temp, formulaState } = one;
  if (temp !== undefined && Number.isFinite(temp)) return temp;
  return typeof formulaState?.T === 'number' && !hasOwnT(one) ? formulaState.T : undefined;
}

export function setTempOf(one: Warm, value: number): void {
  one.temp = value;
  if (one.formulaState && !hasOwnT(one)) one.formulaState.T = value;
}

/** Formulas whose left side is no symbol of the tray. */
const VALUE: Readonly<Record<string, (n: (ch: string) => number) => number>> = {
  kinetic: n => 0.5 * n('m') * n('v') ** 2,
  potential: n => n('m') * n('g') * n('h'),
  coscomp: n => n('F') * Math.cos(n('θ')),
};

/** Ek, Ep and F₁, which no symbol on the stage stands for. */
export const unwrittenSide = (body: Body): number | undefined =>
  VALUE[body.formula?.id ?? '']?.(ch => quantityOf(body, ch));

/** What the formula's left side is worth. */
export const leftSideOf = (body: Body): number =>
  unwrittenSide(body) ?? (body.formula?.id === 'delta' ? 0 : quantityOf(body, body.formula?.lead ?? ''));
