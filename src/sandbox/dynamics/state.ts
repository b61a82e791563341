/**
 * What a formula body carries: its quantities as plain numbers on the stage's own scale.
 * A number under a symbol's own string is that symbol's setting; the other names are working values.
 */
import { isNumber } from '../../kit/kinds-of-value';
import { decimals } from '../events';
import { quantityOf } from '../formulas/values';
import type { Body, FormulaState } from '../world';
import { hasLaw, worthBy } from './laws';

/** px of a length that count as a metre */
export const METRE = 40;

const speed = ({ vx, vy }: Body): number => Math.hypot(vx, vy);

/** What every formula starts with. */
const START: Readonly<FormulaState> = {
  sx: 0,
  sv: 0,
  phi: 0,
  eps: 0,
  chargeState: 'idle',
  short: false,
  open: false,
  hits: 0,
};

/** The values with which a formula starts; its other symbols have their usual ones. */
const CREATION: Readonly<Record<string, (body: Body) => FormulaState>> = {
  newton2: () => ({ F: 2, m: 1 }),
  work: () => ({ F: 0 }),
  momentum: body => ({ m: 1, v: speed(body) }),
  kinetic: body => ({ m: 1, v: speed(body) }),
  hooke: ({ hw }) => ({ k: 40, m: 1, sx: 0.8 * hw, sv: 0 }),
  ohm: () => ({ U: 6, R: 2, I: 3 }),
  powerE: () => ({ U: 6, I: 2, P: 12, R: 3 }),
  joule: () => ({ I: 2, R: 2, t: 1, Q: 8 }),
  charge: () => ({ I: 2, t: 1, Q: 2 }),
  resis: () => ({ L: 1 }),
  ampere: () => ({ B: 0.5, I: 2, L: 0.4 }),
  flux: () => ({ B: 1 }),
  cap: () => ({ C: 2, U: 5, Q: 0, chargeState: 'charging' }),
  'uniform-field': () => ({ U: 6, d: 100 }),
  lorentz: body => ({ v: speed(body) || 40 }),
  photoelectric: () => ({ h: 2, ν: 3, W: 10 }),
};

/** The body's state; made when it is first asked for, and kept for the body's life. */
export function formulaStateOf(body: Body): FormulaState {
  if (!body.formulaState) {
    const { x, y, vx, vy } = body;
    const own = CREATION[body.formula?.id ?? '']?.(body);
    body.formulaState = { x0: x, y0: y, vx0: vx, vy0: vy, ...START, ...own };
    body.readout = {};
    if (body.formula?.id === 'thermal-balance') body.temp ??= 20;
    if (body.formula?.id === 'lorentz') body.justSet.add('v'); // a charge at rest would feel no force
  }
  return body.formulaState;
}

/** A student or a script sets a quantity; the formula's next step answers to that. */
export function setQuantity(body: Body, key: string, value: number): void {
  const state = formulaStateOf(body);
  if (state[key] !== value) body.justSet.add(key);
  state[key] = value;
  if (key === 'R' || key === 'U') state[`${key}set`] = value; // checks look for it there
}

/** A number of the state, or what stands in for it. */
export function stateNumber(body: Body, key: string, otherwise = 0): number {
  const value = body.formulaState?.[key];
  return isNumber(value) ? value : otherwise;
}

/** A copy whose numbers have at most so many decimals. */
export const roundedCopy = <T>(values: Record<string, T>, places: number) =>
  Object.fromEntries(
    Object.entries(values).map(([key, v]) => [key, typeof v === 'number' ? decimals(v, places) : v]),
  );

export const roundedReadout = ({ readout }: Body) => (readout ? roundedCopy(readout, 4) : null);

export function showValue(body: Body, key: string, value: number | string): void {
  body.readout ??= {};
  body.readout[key] = value;
}

type Warm = Partial<Pick<Body, 'temp' | 'formula' | 'formulaState'>>;

/** A T that the formula itself holds, or a spring's, is a period, a change or in kelvins. */
const hasOwnT = ({ formula }: Warm): boolean => formula?.id === 'hooke' || /T/.test(formula?.toks ?? '');

/** Temperature in °C: a live one, or what the state's T says. */
export function tempOf(one: Warm): number | undefined {
  const { temp, formulaState } = one;
  if (isNumber(temp)) return temp;
  return typeof formulaState?.T === 'number' && !hasOwnT(one) ? formulaState.T : undefined;
}

export function setTempOf(one: Warm, value: number): void {
  one.temp = value;
  if (one.formulaState && !hasOwnT(one)) one.formulaState.T = value;
}

/** What both sides of the formula are worth, also before its first step. */
export function worthOf(body: Body): number {
  const n = (ch: string) => quantityOf(body, ch);
  const { id, lead = '' } = body.formula ?? {};
  return hasLaw(id) ? worthBy(id, n) : n(lead);
}

/** Their left sides are no symbols of the tray: Ek, Ep and F₁. */
const UNWRITTEN: ReadonlySet<unknown> = new Set(['kinetic', 'potential', 'coscomp']);

export const unwrittenSide = (body: Body): number | undefined =>
  UNWRITTEN.has(body.formula?.id) ? worthOf(body) : undefined;
