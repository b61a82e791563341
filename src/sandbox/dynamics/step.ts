/** Formula bodies run in fixed steps, so that what they show doesn't depend on the frame rate. */
import { isFormula } from '../bodies/kinds';
import { change } from '../change';
import { shake } from '../effects/shake';
import { decimals, report } from '../events';
import { quantityOf } from '../formulas/values';
import { distance } from '../geometry';
import { showRing } from '../glyphs/glyph';
import { isHeld } from '../hand';
import { holdInside, roomOf } from '../motion/edges';
import { moveOn } from '../motion/velocity';
import type { Body, World } from '../world';
import { RULES, STEP } from './rules';
import { formulaStateOf, showValue, stateNumber } from './state';

const MOST_STEPS = 8;
const BOUNCE = 0.9;
const COOL_DOWN = 0.02;

/** Speeds along the line of impact after a collision: e = 1 keeps the kinetic energy, e = 0 joins the bodies. */
function speedsAfter(m1: number, u1: number, m2: number, u2: number, e: number): [number, number] {
  const common = (m1 * u1 + m2 * u2) / (m1 + m2);
  const parting = (e * (u2 - u1)) / (m1 + m2);
  return [common + m2 * parting, common - m1 * parting];
}

function collide(world: World, a: Body, b: Body): void {
  const gap = distance(a, b);
  if (gap === 0 || gap > a.hw + b.hw + 10) return;
  const [nx, ny] = [(b.x - a.x) / gap, (b.y - a.y) / gap];
  const [u1, u2] = [a.vx * nx + a.vy * ny, b.vx * nx + b.vy * ny];
  if (u1 <= u2) return;
  const sinceHit = (body: Body) => world.formulaTime - stateNumber(body, 'lastHitT', -9);
  if (sinceHit(a) < COOL_DOWN && sinceHit(b) < COOL_DOWN) return;

  const [m1, m2] = [quantityOf(a, 'm'), quantityOf(b, 'm')];
  const e = stateNumber(a, 'e', 1);
  const [v1, v2] = speedsAfter(m1, u1, m2, u2, e);
  const energy = (w1: number, w2: number) => 0.5 * m1 * w1 ** 2 + 0.5 * m2 * w2 ** 2;
  const [before, after] = [energy(u1, u2), energy(v1, v2)];
  const hit = (body: Body, u: number, v: number, side: 1 | -1) => {
    body.vx += (v - u) * nx;
    body.vy += (v - u) * ny;
    body.x += side * 3 * nx;
    body.y += side * 3 * ny;
    const hits = stateNumber(body, 'hits') + 1;
    change(formulaStateOf(body), { hits, u0: u, u1: v, e, lastHitT: world.formulaTime });
  };
  hit(a, u1, v1, -1);
  hit(b, u2, v2, 1);
  const EkLoss = decimals(before - after, 6);
  formulaStateOf(a).EkLoss = EkLoss;
  showValue(a, 'Σp', m1 * v1 + m2 * v2);
  showValue(a, 'ΣEk', after);
  const speeds = { u1: decimals(u1, 4), v1: decimals(v1, 4), u2: decimals(u2, 4), v2: decimals(v2, 4) };
  const energies = {
    EkBefore: decimals(before, 6),
    EkAfter: decimals(after, 6),
    EkLoss,
  };
  report(world, 'collide', a, { e, ...speeds, ...energies });
  showRing(world, { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
  shake(world, 3, 0.12);
}

function collideBalls(world: World): void {
  const balls = world.bodies.filter(b => b.formula?.id === 'momentum' && !b.hole);
  for (const ball of balls) formulaStateOf(ball);
  balls.forEach((a, i) => {
    for (const b of balls.slice(i + 1)) collide(world, a, b);
  });
}

export function stepFormulasOnce(world: World): void {
  world.formulaTime += STEP;
  for (const body of world.bodies.filter(isFormula)) {
    if (isHeld(world, body)) continue;
    const state = formulaStateOf(body);
    RULES[body.formula.id]?.({ world, body, state, n: ch => quantityOf(body, ch) });
    body.justSet.clear();
    if (body.formula.id !== 'hooke') moveOn(body, STEP);
    holdInside(world, body, BOUNCE, roomOf(body));
  }
  collideBalls(world);
}

/** Runs the steps that are due; what a stalled frame missed is dropped. */
export function stepFormulas(world: World, dt: number): void {
  if (!world.bodies.some(isFormula)) {
    world.unsteppedTime = 0;
    return;
  }
  world.unsteppedTime += dt;
  for (let steps = 0; world.unsteppedTime >= STEP && steps < MOST_STEPS; steps++) {
    stepFormulasOnce(world);
    world.unsteppedTime -= STEP;
  }
  if (world.unsteppedTime > MOST_STEPS * STEP) world.unsteppedTime = 0;
}
