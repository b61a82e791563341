/**
 * How each textbook formula moves its body and what it reports, once per fixed step. The numbers
 * on a card always satisfy their formula: what the others determine is worked out here.
 * Speeds and accelerations count in px. A length on a card counts in metres, 40 px each; between
 * charged plates one px is 0.1 µm.
 */
import { clamp } from '../../kit/numbers';
import { change } from '../change';
import { GAP_PIXEL } from '../constants';
import { burstParticles } from '../effects/particles';
import { decimals, report } from '../events';
import { quantityOf } from '../formulas/values';
import { distance, nearest } from '../geometry';
import { roomOf, within } from '../motion/edges';
import { thrust, turnVelocity } from '../motion/velocity';
import type { Body, FormulaState, World } from '../world';
import { worthBy } from './laws';
import { METRE, setTempOf, showValue, stateNumber, tempOf, worthOf } from './state';

export const STEP = 1 / 120;
const dt = STEP;
export const SHORT_R = 0.05;
const OPEN_R = 1e6;
const HEAT_REACH = 260;

interface Step {
  world: World;
  body: Body;
  /** the formula's state, and the value of one of its symbols */
  state: FormulaState;
  n: (ch: string) => number;
}

type Rule = (step: Step) => void;

/** Reports something once in the body's life. */
function once({ world, body }: Step, type: string, data: Record<string, unknown>): void {
  if (body.reported.has(type)) return;
  body.reported.add(type);
  report(world, type, body, data);
}

const showValues = (body: Body, values: Record<string, number | string>): void => {
  for (const [key, value] of Object.entries(values)) showValue(body, key, value);
};

/** A formula without a motion of its own: its left symbol follows from the others. */
const follows =
  (symbol: string): Rule =>
  ({ body, state }) => {
    state[symbol] = worthOf(body);
  };

/** v is the body's own speed; a student who sets it sets the body going. */
function takeSpeed({ body, state }: Step): void {
  if (body.justSet.has('v')) {
    const now = Math.hypot(body.vx, body.vy);
    const [ux, uy] = now ? [body.vx / now, body.vy / now] : [Math.cos(body.turn), Math.sin(body.turn)];
    const set = stateNumber(body, 'v');
    body.vx = ux * set;
    body.vy = uy * set;
  }
  state.v = Math.hypot(body.vx, body.vy);
}

/** A block on an incline whose slope is the body's turn: it slides when tan θ > μ. N = mg speaks of level ground. */
const onIncline =
  (canSlide: boolean): Rule =>
  ({ body, state, n }) => {
    const mu = n('μ');
    const slope = Math.atan(Math.tan(body.turn)); // a plank turned by 180° has the same slope
    const normal = n('m') * n('g') * (canSlide ? Math.cos(slope) : 1);
    const tanTheta = Math.abs(Math.tan(slope));
    const slides = canSlide && tanTheta > mu;
    change(state, { theta: body.turn, tanTheta, slides, N: normal, f: mu * normal });
    if (!canSlide) return;
    if (slides) {
      const a = n('g') * (Math.sin(Math.abs(slope)) - mu * Math.cos(slope));
      body.vx += Math.sign(slope) * a * Math.cos(slope) * dt;
      body.vy += Math.sign(slope) * a * Math.sin(slope) * dt;
    } else {
      body.vx *= 0.9;
      body.vy *= 0.9;
    }
  };

/** P = UI, with the short and the open circuit at the ends of R. */
function power({ world, body, state }: Step, U: number, I: number, R: number): void {
  const short = R <= SHORT_R;
  const open = R >= OPEN_R;
  if (short && !state.short) report(world, 'short-circuit', body, { R, I });
  if (open && !state.open) report(world, 'open-circuit', body, { R, I });
  change(state, { P: U * I, Q: I * I * R, short, open });
  showValues(body, { I, U, P: U * I, R, short: short ? 1 : 0 });
}

/** 1 for a current to the right and for a positive charge, in field lines towards the viewer. */
const signOf = (body: Body): number =>
  stateNumber(body, 'Isign', stateNumber(body, 'qsign', stateNumber(body, 'chargeSign', 1)));

const gasLaw: Rule = step => {
  const { body, state, n } = step;
  const [V, T] = [Math.max(0.01, n('V')), Math.max(0.1, n('T'))];
  state.K ??= (n('p压') * V) / T; // the constant of this gas
  const K = n('K');
  const p = (K * T) / V;
  change(state, { p压: p, p });
  showValues(body, { p: decimals(p, 3), V, T });
  once(step, 'gas', { p: decimals(p, 3), V, T, K: decimals(K, 3) });
};

const heatBalance: Rule = step => {
  const { world, body, n } = step;
  const others = world.bodies.filter(b => b !== body && !b.hole && tempOf(b) !== undefined);
  const partner = nearest(others, b => distance(b, body), HEAT_REACH);
  const t1 = tempOf(body) ?? 20;
  const t2 = partner && tempOf(partner);
  if (partner && t2 !== undefined) {
    const c1 = n('c比') * Math.max(0.01, n('m'));
    const c2 = quantityOf(partner, 'c比') * Math.max(0.01, quantityOf(partner, 'm'));
    const Teq = (c1 * t1 + c2 * t2) / (c1 + c2);
    const k = Math.min(1, 1.2 * dt);
    setTempOf(body, t1 + (Teq - t1) * k);
    setTempOf(partner, t2 + (Teq - t2) * k);
    const other = world.bodies.indexOf(partner);
    const found = { Teq: decimals(Teq, 3), other, T1: decimals(t1, 3), T2: decimals(t2, 3) };
    once(step, 'thermal-balance', found);
  }
  showValues(body, { T: decimals(t1, 3) });
};

export const RULES: Readonly<Record<string, Rule>> = {
  newton2({ body, state, n }) {
    const a = n('F') / Math.max(0.01, n('m'));
    state.a = a;
    thrust(body, a, dt);
  },
  momentum(step) {
    takeSpeed(step);
    step.state.p = worthBy('momentum', step.n);
  },
  work({ body, state, n }) {
    const s = Math.abs(body.x - stateNumber(body, 'x0')) / METRE;
    state.s = s;
    state.W = worthBy('work', n);
  },
  weight: onIncline(false),
  friction: onIncline(true),
  hooke({ world, body, state, n }) {
    const [k, m] = [n('k'), Math.max(0.01, n('m'))];
    const a = (-k * stateNumber(body, 'sx')) / m;
    const sv = stateNumber(body, 'sv') + a * dt;
    const sx = stateNumber(body, 'sx') + sv * dt;
    const x = Math.abs(sx) / METRE;
    // the whole swing has its place on the stage, also after the window has become smaller
    const [cos, sin] = [Math.cos(body.turn), Math.sin(body.turn)];
    const amplitude = Math.hypot(sx, sv * Math.sqrt(m / k));
    const room = roomOf(body);
    const x0 = within(stateNumber(body, 'x0'), room.x + amplitude * Math.abs(cos), world.width);
    const y0 = within(stateNumber(body, 'y0'), room.y + amplitude * Math.abs(sin), world.groundY);
    change(state, { a, sv, sx, x, x0, y0, F: k * x, T: 2 * Math.PI * Math.sqrt(m / k) });
    change(state, { Ek: 0.5 * m * sv ** 2, Ep: 0.5 * k * sx ** 2 });
    body.x = x0 + cos * sx;
    body.y = y0 + sin * sx;
  },
  circular(step) {
    const { body, state, n } = step;
    takeSpeed(step);
    const omega = worthBy('circular', n);
    change(state, { omega, ω: omega, a: n('v') ** 2 / Math.max(20, body.hw) });
  },
  powerW: follows('P'),
  kinetic(step) {
    takeSpeed(step);
    step.state.Ek = worthBy('kinetic', step.n);
  },
  potential({ world, body, state, n }) {
    state.h = (world.groundY - body.y) / METRE;
    state.Ep = worthBy('potential', n);
  },
  ohm(step) {
    const [U, R] = [step.n('U'), step.n('R')];
    const I = U / Math.max(SHORT_R, R);
    step.state.I = I;
    power(step, U, I, R);
  },
  powerE(step) {
    const [U, I] = [step.n('U'), step.n('I')];
    const R = I ? U / I : OPEN_R;
    step.state.R = R;
    power(step, U, I, R);
  },
  joule({ body, state, n }) {
    state.t = n('t') + dt;
    state.Q = worthBy('joule', n);
    showValues(body, { Q: state.Q });
  },
  charge({ body, state, n }) {
    state.t = n('t') + dt;
    state.Q = worthBy('charge', n);
    showValues(body, { Q: state.Q });
  },
  /** the source works on an outer resistance that the formula doesn't hold */
  emf({ body, state, n }) {
    const I = n('ε') / (n('r') + Math.max(SHORT_R, n('R')));
    const U = n('ε') - I * n('r');
    change(state, { I, U });
    showValues(body, { I, U });
  },
  /** U is the voltage between the plates; a student who sets it sets the source that charges them */
  cap({ world, body, state, n }) {
    if (state.source === undefined || body.justSet.has('U')) state.source = n('U');
    const C = Math.max(0.01, n('C'));
    const full = C * stateNumber(body, 'source');
    const Q = n('Q') + (full - n('Q')) * Math.min(1, 3 * dt);
    const [U, I] = [Q / C, 3 * (full - Q)];
    const isFull = Math.abs(full - Q) < 0.01 * Math.max(1, full);
    change(state, { Q, U, I });
    if (isFull && state.chargeState === 'charging') report(world, 'cap-charged', body, { Q, U });
    state.chargeState = isFull ? 'charged' : 'charging';
    showValues(body, { Q, U, I });
  },
  resis: follows('R'),
  field: follows('E'),
  epot: follows('W'),
  flux: follows('Φ'),
  wave: follows('v'),
  photon: follows('ε'),
  /** ΔΦ is measured against the flux that follows within about Δt: a hand moves a source in jumps */
  faraday({ world, body, state, n }) {
    const sources = world.bodies.filter(
      b => b !== body && (b.formula?.id === 'ampere' || b.formula?.id === 'lorentz'),
    );
    const source = nearest(sources, b => distance(b, body));
    const phi = source ? 1 / Math.max(40, distance(source, body)) : 0;
    const t = Math.max(dt, n('t'));
    const before = stateNumber(body, 'phi');
    const rise = Math.abs(phi - before) < 1e-6 ? 0 : phi - before;
    const eps = -rise / t;
    const dir = rise === 0 ? 'still' : rise > 0 ? 'closer' : 'away';
    change(state, { phi: before + (rise * dt) / t, eps, approach: dir, Φ: Math.abs(rise), E: Math.abs(eps) });
    if (Math.abs(eps) > 1e-4 && dir !== state.lastApproach) {
      state.lastApproach = dir;
      report(world, 'induction', body, { eps: decimals(eps, 4), dir });
    }
    showValues(body, { ε: eps, Φ: phi });
  },
  ampere({ body, state, n }) {
    const F = worthBy('ampere', n);
    state.F = F;
    body.vy += signOf(body) * F * 8 * dt;
    showValues(body, { F, B: n('B') });
  },
  /** always across the motion: it turns the charge and leaves its speed */
  lorentz(step) {
    const { body, state, n } = step;
    takeSpeed(step);
    const F = worthBy('lorentz', n);
    state.F = F;
    turnVelocity(body, (signOf(body) * n('q') * n('B') * dt) / Math.max(0.01, n('m')));
    showValues(body, { F, B: n('B') });
  },
  heatmass(step) {
    const { body, n } = step;
    const [Q, c, m] = [n('Q'), n('c比'), Math.max(0.01, n('m'))];
    const dT = Q / (c * m);
    change(step.state, { c, m, dT, T: dT }); // the card's T stands behind a Δ
    const now = { temp: decimals(20 + dT, 3), dT: decimals(dT, 3) };
    body.temp = Math.max(body.temp ?? 20, 20 + dT);
    showValues(body, { T: now.temp, dT: now.dT, Q });
    once(step, 'heat', { ...now, by: 'cm' });
  },
  /** Q is just what melts the body, which stays at its melting point */
  melt(step) {
    const { body, state, n } = step;
    const Q = n('λ熔') * Math.max(0.01, n('m'));
    change(state, { Q, Qneed: Q, lam: n('λ熔'), phase: 'liquid' });
    showValues(body, { phase: '液', T: 0, Q, Qneed: Q });
    once(step, 'phase-change', { phase: 'liquid', Q, Qneed: Q });
  },
  'thermal-balance': heatBalance,
  'ideal-gas': gasLaw,
  isothermal: gasLaw,
  isochoric: gasLaw,
  'uniform-field'({ body, state, n }) {
    const [U, d] = [n('U'), Math.max(0.5, n('d'))];
    const E = U / (d * GAP_PIXEL);
    state.E = E;
    showValues(body, { U, d, E: Number(E.toPrecision(3)) });
  },
  /** F acts for the time t, and for t again whenever the impulse is set anew */
  impetus(step) {
    const { body, state, n } = step;
    const [F, t, m] = [n('F'), n('t'), Math.max(0.01, n('m'))];
    const p = worthBy('impetus', n);
    const isAnew = ['F', 't', 'p'].some(ch => body.justSet.has(ch));
    const acted = isAnew ? 0 : stateNumber(body, 'acted');
    if (acted < t) thrust(body, F / m, dt);
    change(state, { p, dp: p, acted: acted + dt });
    showValues(body, { dp: decimals(p, 3) });
    once(step, 'impulse', { dp: p, F, t });
  },
  buoyancy({ world, body, state, n }) {
    const m = Math.max(0.01, n('m'));
    const Fb = worthBy('buoyancy', n);
    const W = m * n('g');
    const now = Fb > 1.01 * W ? 'float' : Fb < 0.99 * W ? 'sink' : 'hover';
    body.vy += now === 'hover' ? 0 : clamp((W - Fb) / m, -400, 400) * dt;
    if (now !== state.state) report(world, 'buoy', body, { state: now, Fb, W });
    change(state, { F: Fb, Fb, W, rho: n('ρ'), state: now });
    showValues(body, { Fb: decimals(Fb, 3), W, state: now });
  },
  pressure(step) {
    const { body, state, n } = step;
    const [F, S] = [n('F'), n('S')];
    const p = F / Math.max(0.01, S);
    change(state, { p压: p, p });
    showValues(body, { p: decimals(p, 3) });
    once(step, 'pressure', { p: decimals(p, 3), F, S });
  },
  photoelectric(step) {
    const { world, body, state, n } = step;
    const hnu = n('h') * n('ν');
    const W = n('W');
    const E = hnu - W;
    change(state, { nu: n('ν'), E, E能: Math.max(0, E) });
    showValues(body, { E: decimals(E, 3), escape: E >= 0 ? 1 : 0 });
    if (E < 0 || body.reported.has('photoescape')) return;
    once(step, 'photoescape', { E: decimals(E, 3), hnu: decimals(hnu, 3), W });
    burstParticles(world, { x: body.x, y: body.y - 12 }, 14, 0.7);
  },
};
