/** 2GM/c² collapses into a black hole that swallows the stage and then the tray. */
import { clamp } from '../../kit/numbers';
import { clearLetters, freeLetter } from '../bodies/body';
import { isHole, isSource } from '../bodies/kinds';
import { burstBody } from '../bodies/removal';
import { change, remove } from '../change';
import { HORIZON } from '../constants';
import { stateNumber } from '../dynamics/state';
import { middleOf } from '../geometry';
import { killLetter } from '../glyphs/glyph';
import { dockedGlyphs } from '../glyphs/tray';
import { isHeld } from '../hand';
import { moveOn, slow } from '../motion/velocity';
import type { Body, Glyph, HoleBody, Point, Velocity, World } from '../world';
import { killFragment } from './fragments';
import { burstParticles } from './particles';

const COLLAPSE = 0.8;
/** share of the collapse after which the letters are gone */
const GONE = 0.92;
/** Letters fade and shed particles this far from the horizon. */
const NEAR = 280;

interface Drawn {
  d: number;
  ux: number;
  uy: number;
  /** pull per frame, and nearness to the horizon from 0 to 1 */
  pull: number;
  near: number;
}

/** How the hole acts on a point; its pull reaches over the whole stage and fades to nothing there. */
function drawn(world: World, hole: HoleBody, { x, y }: Point, strength: number, dt: number): Drawn {
  const r = hole.hole.r;
  const reach = Math.hypot(world.width, world.groundY) + 240;
  const d = Math.max(1, Math.hypot(hole.x - x, hole.y - y));
  return {
    d,
    ux: (hole.x - x) / d,
    uy: (hole.y - y) / d,
    pull: ((strength * r) / d ** 2) * 60 * dt * clamp(1 - d / reach, 0, 1),
    near: clamp(1 - (d - r) / NEAR, 0, 1),
  };
}

/** Inwards and round, so that things spiral in. */
function draw(one: Velocity, { ux, uy, pull }: Drawn, inwards: number): void {
  one.vx += (ux * inwards - uy * 0.5) * pull;
  one.vy += (uy * inwards + ux * 0.5) * pull;
}

function shed(world: World, one: { shed: number }, at: Point, near: number, n: number, dt: number): void {
  one.shed += dt;
  if (one.shed < 0.06 - 0.045 * near) return;
  one.shed = 0;
  burstParticles(world, at, n, 0.45);
}

const STRENGTH: Readonly<Record<string, number>> = { q: 1600, I: 1600, B: 5000, E: 5000 };

function swallowBody(world: World, hole: HoleBody, body: Body, dt: number): void {
  const at = drawn(world, hole, body, STRENGTH[body.kind ?? ''] ?? 20000, dt);
  const horizon = hole.hole.r;
  draw(body, at, Math.min(1, at.d / 20));
  slow(body, 0.25, 1.6 * dt * Math.min(1, horizon / Math.max(at.d, 30)));
  if (isSource(body)) moveOn(body, dt);
  if (body.formula?.id === 'hooke' && body.formulaState) {
    // a spring swings about a centre of its own
    body.formulaState.x0 = stateNumber(body, 'x0') + body.vx * dt;
    body.formulaState.y0 = stateNumber(body, 'y0') + body.vy * dt;
  }
  body.holeFade = at.near > 0 ? clamp(1 - 1.1 * at.near, 0.06, 1) : undefined;
  if (at.near > 0) shed(world, body, body, at.near, 2 + 3 * at.near, dt);
  if (at.d < horizon + 16) burstBody(world, body, body.kind ? 16 : 22, 1.2);
}

function swallowLetter(world: World, hole: HoleBody, glyph: Glyph, dt: number): void {
  const at = drawn(world, hole, glyph, 26000, dt);
  draw(glyph, at, 2.2);
  glyph.fade = at.near > 0 ? clamp(1 - at.near, 0.1, 1) : undefined;
  if (at.near > 0) shed(world, glyph, glyph, at.near, 1 + 2 * at.near, dt);
  if (at.d >= hole.hole.r + 8) return;
  killLetter(world, glyph);
  burstParticles(world, hole, 14, 1);
}

function swallowRest(world: World, hole: HoleBody, dt: number): void {
  const { r } = hole.hole;
  for (const one of [...world.fragments]) {
    const at = drawn(world, hole, one, 20000, dt);
    draw(one, at, 2.2);
    if (at.d >= r + 10) continue;
    killFragment(world, one);
    burstParticles(world, hole, 14, 1);
  }
  for (const one of [...world.particles]) {
    const at = drawn(world, hole, one, 30000, dt);
    draw(one, at, 1.6);
    if (at.d <= 0.75 * r) remove(world.particles, one);
  }
}

const mealSize = (draw: number): number => [0.38, 0.68, 0.88].filter(limit => draw >= limit).length + 1;

/** Pulls some symbols out of the tray; their cells stay empty. */
function eatTray(world: World, hole: HoleBody, dt: number): void {
  const state = hole.hole;
  state.nextMeal = (state.nextMeal ?? 0.45 + 0.35 * Math.random()) - dt;
  if (state.nextMeal > 0) return;
  state.nextMeal = 0.5 + 1.15 * Math.random();
  const pool = dockedGlyphs(world);
  const meal = mealSize(Math.random());
  for (let i = 0; i < meal && pool.length; i++) {
    const [glyph] = pool.splice(Math.floor(Math.random() * pool.length), 1) as [Glyph];
    const { x, y } = middleOf(world, glyph.el);
    const d = Math.hypot(hole.x - x, hole.y - y) || 1;
    const speed = 180 + 300 * Math.random();
    const stray = () => (Math.random() - 0.5) * 130;
    const vx = ((hole.x - x) / d) * speed + stray();
    const vy = ((hole.y - y) / d) * speed + stray();
    freeLetter(world, glyph, { x, y }, { vx, vy });
  }
}

function collapse(world: World, hole: HoleBody): void {
  const state = hole.hole;
  const k = state.age / COLLAPSE;
  if (k >= GONE) clearLetters(world, hole);
  if (k >= 1) {
    change(state, { stage: 1, r: HORIZON });
    change(hole, { vx: 0, vy: 0 });
    return;
  }
  state.r = 0.5 * HORIZON * (1 - (1 - k) ** 3);
  state.fade = k > 0.7 ? clamp(1 - 4 * (k - 0.7), 0, 1) : 1;
  hole.swelling = clamp(1 - 1.4 * k, 0, 1);
  hole.wobble = 0.3 * k * Math.sin(30 * state.age);
}

function feed(world: World, hole: HoleBody, dt: number): void {
  for (const body of [...world.bodies]) {
    if (body !== hole && !body.hole && !isHeld(world, body)) swallowBody(world, hole, body, dt);
  }
  for (const glyph of [...world.looseGlyphs]) {
    if (!isHeld(world, glyph)) swallowLetter(world, hole, glyph, dt);
  }
  swallowRest(world, hole, dt);
  eatTray(world, hole, dt);
  hole.hole.r = HORIZON + 3 * Math.sin(2.2 * hole.hole.age);
}

export function stepBlackHole(world: World, dt: number): void {
  for (const hole of world.bodies.filter(isHole)) {
    const state = hole.hole;
    state.age += dt;
    state.spin += dt * (0.5 + state.r / 60);
    if (state.stage === 0) collapse(world, hole);
    else if (world.finale?.hole !== hole) feed(world, hole, dt);
  }
}
