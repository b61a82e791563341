/** What the ray does to the thing it hits: the left side of the formula that the arrow speaks for. */
import { GAP_PIXEL } from '../constants';
import { SHORT_R } from '../dynamics/rules';
import { formulaStateOf, setTempOf, showValue, stateNumber, tempOf } from '../dynamics/state';
import { burstParticles } from '../effects/particles';
import { shake } from '../effects/shake';
import { decimals, report } from '../events';
import { quantityOf } from '../formulas/values';
import { isHeld } from '../hand';
import type { Arrow, Body, FormulaBody, World } from '../world';
import { ahead, directionOf, emitterOf, type Hit, isArrow, rayHit } from './ray';

/** Heat flows this much faster than in the formula, or nobody would see it. */
const HASTE = 1000;
const WATER = 4200;
/** px/s² of a push for 1 N on 1 kg */
const PUSH = 20;
const BREAKDOWN_FIELD = 3e6;

interface Output {
  world: World;
  arrow: Arrow;
  emitter: FormulaBody;
  hit: Hit;
  dt: number;
  /** a value of the emitting formula */
  n: (ch: string) => number;
}

/** True at most once in so many seconds, for each arrow and kind of report. */
function isDue({ world, arrow }: Output, kind: string, seconds: number): boolean {
  const last = arrow.ray.reportedAt[kind] ?? Number.NEGATIVE_INFINITY;
  if (world.time - last < seconds && world.time >= last) return false;
  arrow.ray.reportedAt[kind] = world.time;
  return true;
}

const targetName = ({ body, letter }: Hit): string => letter?.ch ?? body?.formula?.id ?? body?.kind ?? 'body';

/** Warms the target by so many degrees and answers its temperature. */
function warm(hit: Hit, degrees: number): number {
  const target = hit.body ?? hit.letter;
  const temp = (tempOf(target) ?? 20) + degrees;
  setTempOf(target, temp);
  if (hit.body?.formula) showValue(hit.body, 'T', decimals(temp, 4));
  return temp;
}

function reportHeat(output: Output, temp: number, data: Record<string, unknown>): void {
  if (!isDue(output, 'heat', 0.3)) return;
  const { world, hit } = output;
  const rounded = decimals(temp, 1);
  report(world, 'heat', hit.body, { temp: rounded, ...data });
  world.log.add('heat', { target: targetName(hit), temp: rounded });
}

function melt(output: Output): void {
  const { world, hit, dt, n } = output;
  const { struck } = hit.body ?? hit.letter;
  const need = n('λ熔') * n('m');
  struck.heat = (struck.heat ?? 0) + n('Q') * dt; // the whole heat within a second
  if (!struck.melted && struck.heat >= need) {
    struck.melted = true;
    report(world, 'phase-change', hit.body, { phase: 'liquid', Q: n('Q'), need, by: 'emit' });
    world.log.add('phase-change', { target: targetName(hit), phase: 'liquid' });
    burstParticles(world, hit, 8, 0.5);
  }
  if (hit.body?.formula) showValue(hit.body, 'phase', struck.melted ? '液' : '固');
}

function pushTarget(output: Output, F: number, data: Record<string, unknown> = {}): void {
  const { world, arrow, hit, dt } = output;
  const { body } = hit;
  if (!body || body.kind || isHeld(world, body)) return;
  const a = F / Math.max(0.05, body.mass);
  const d = directionOf(arrow);
  body.vx += d.x * a * PUSH * dt;
  body.vy += d.y * a * PUSH * dt;
  if (isDue(output, 'force', 0.5)) report(world, 'force', body, { F, ...data, by: 'emit' });
}

function induce(output: Output, value: number): void {
  const { world, hit } = output;
  if (!hit.body || hit.body.kind || !isDue(output, 'induction', 0.5)) return;
  report(world, 'induction', hit.body, { eps: decimals(value, 4), by: 'emit' });
}

/** Extent of a body's box in a direction; half a symbol without a body. */
const extent = (body: Body | undefined, ux: number, uy: number): number =>
  Math.abs(ux) * (body?.hw ?? 12) + Math.abs(uy) * (body?.hh ?? 12);

/** The air between two charged things breaks down when the field is strong enough. */
function breakDown({ world, arrow, emitter, hit, n }: Output): void {
  const { x, y, struck } = hit.body ?? hit.letter;
  const [dx, dy] = [x - emitter.x, y - emitter.y];
  const d = Math.hypot(dx, dy) || 1;
  const gap = Math.max(1, d - extent(emitter, dx / d, dy / d) - extent(hit.body, dx / d, dy / d));
  const U = n('U');
  const dM = gap * GAP_PIXEL;
  const E = U / dM;
  formulaStateOf(emitter).d = decimals(gap, 2);
  if (E < 0.8 * BREAKDOWN_FIELD) struck.brokenDown = false;
  if (E < BREAKDOWN_FIELD * (1 - 1e-9) || struck.brokenDown) return;
  struck.brokenDown = true;
  const strength = Number(E.toPrecision(3));
  report(world, 'breakdown', hit.body, { U, d: gap, dM: Number(dM.toPrecision(2)), E: strength });
  world.log.add('breakdown', { U, d: gap, E: strength });
  arrow.ray.spark = 0.4;
  burstParticles(world, hit, 10, 0.6);
  shake(world, 2, 0.08);
}

const OUTPUTS: Readonly<Record<string, (output: Output) => void>> = {
  heatmass(output) {
    const { hit, dt, n } = output;
    const dT = n('Q') / (n('c比') * Math.max(0.01, n('m')));
    const temp = warm(hit, dT * HASTE * dt);
    reportHeat(output, temp, { Q: n('Q'), c: n('c比'), m: n('m'), dT, by: 'emit' });
  },
  melt,
  joule(output) {
    const { hit, dt, n } = output;
    reportHeat(output, warm(hit, (n('I') ** 2 * n('R') * HASTE * dt) / WATER), { by: 'joule' });
  },
  powerE(output) {
    const { world, hit, dt, n } = output;
    warm(hit, (n('P') * HASTE * dt) / WATER);
    if (isDue(output, 'power', 0.5)) report(world, 'power', hit.body, { P: n('P'), by: 'emit' });
  },
  wave(output) {
    const { world, arrow, hit, n } = output;
    arrow.ray.waveT = 0.6;
    if (!isDue(output, 'wave', 0.5)) return;
    report(world, 'wave', hit.body, { v: n('v'), lam: n('λ'), f: n('f'), by: 'emit' });
    world.log.add('wave', { lam: n('λ'), f: n('f') });
  },
  photon(output) {
    const { world, arrow, hit, n } = output;
    arrow.ray.photonT = 0.5;
    if (isDue(output, 'dots', 0.2)) burstParticles(world, ahead(arrow, 20), 3, 0.8);
    if (isDue(output, 'photon', 0.5)) report(world, 'photon', hit.body, { eps: n('ε'), by: 'emit' });
  },
  photoelectric(output) {
    const { world, hit, n } = output;
    const hnu = n('h') * n('ν');
    const E = decimals(hnu - n('W'), 3);
    if (E < 0 || !isDue(output, 'photoescape', 0.25)) return;
    burstParticles(world, hit, 6, 0.7);
    report(world, 'photoescape', hit.body, { E, hnu: decimals(hnu, 3), W: n('W'), by: 'emit' });
    world.log.add('photoescape', { E });
  },
  ohm(output) {
    const { world, arrow, hit, n } = output;
    if (isDue(output, 'dots', 0.15)) burstParticles(world, ahead(arrow, 18), 2, 0.5);
    if (!isDue(output, 'current', 0.5)) return;
    report(world, 'current', hit.body, { U: n('U'), I: n('U') / Math.max(SHORT_R, n('R')), by: 'emit' });
  },
  'uniform-field': breakDown,
  newton2(output) {
    const F = output.n('F');
    pushTarget(output, F, { a: decimals(F / Math.max(0.05, output.hit.body?.mass ?? 1), 3) });
  },
  ampere: output => pushTarget(output, output.n('B') * output.n('I') * output.n('L')),
  lorentz: output => pushTarget(output, output.n('q') * output.n('v') * output.n('B')),
  faraday: output => induce(output, stateNumber(output.emitter, 'eps')),
  /** only a change of the flux induces something */
  flux(output) {
    const { emitter, dt, n } = output;
    const phi = n('B') * n('S');
    const before = stateNumber(emitter, 'phi') || phi;
    formulaStateOf(emitter).phi = phi;
    if (phi !== before) induce(output, (before - phi) / dt);
  },
};

function stepArrow(world: World, arrow: Arrow, dt: number): void {
  const ray = arrow.ray;
  for (const key of ['life', 'spark', 'waveT', 'photonT'] as const) ray[key] = Math.max(0, ray[key] - dt);
  const emitter = emitterOf(world, arrow);
  const hit = rayHit(world, arrow, emitter);
  if (!hit) return;
  ray.life = 0.35;
  ray.at = { x: hit.x, y: hit.y };
  if (!emitter) return;
  const n = (ch: string) => quantityOf(emitter, ch);
  OUTPUTS[emitter.formula.id]?.({ world, arrow, emitter, hit, dt, n });
}

export function stepArrows(world: World, dt: number): void {
  for (const arrow of world.looseGlyphs.filter(isArrow))
    if (!isHeld(world, arrow)) stepArrow(world, arrow, dt);
}
