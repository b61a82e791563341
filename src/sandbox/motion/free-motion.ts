/**
 * How letters move a body that is no textbook formula: g falls, a thrusts, μ brakes, v bounces,
 * and what hits a wall too fast breaks into its letters.
 */
import { freeLetter } from '../bodies/body';
import { isSource } from '../bodies/kinds';
import { count, has } from '../bodies/letters';
import { remove } from '../change';
import { HALF, MU, PLANK_LENGTH } from '../constants';
import { spawnCollisionFormulas } from '../effects/fragments';
import { lettersOf } from '../formulas/recognition';
import { killLetter, showRing } from '../glyphs/glyph';
import { isHeld } from '../hand';
import { dropStructure } from '../typesetting/structure';
import type { Body, Glyph, Point, World } from '../world';
import { halfExtents, looseArea } from './edges';
import { moveOn, slow, thrust } from './velocity';

/** acceleration of a body with g, and of one with a, px/s² */
const FALLING = 2600;
const THRUST = 1300;
/** speed at which a body breaks on a wall, px/s */
const SHATTER_SPEED = 1100;
/** Factors per sixtieth of a second. */
const AIR = 0.9992;
const LOOSE_DRAG = 0.94;
const LOOSE_BOUNCE = 0.6;

const SPACING = 28;
/** Share of the impact speed with which the pieces leave. */
const SCATTER = 0.275;

/** How far from its own place a body is drawn, which is on its orbit ring. */
export const drawnOffset = ({ x, y, orbit }: Body): Point =>
  orbit && orbit.growth >= 0.02 ? { x: orbit.drawnX - x, y: orbit.drawnY - y } : { x: 0, y: 0 };

/** Breaks a body into its letters; one with ½v² leaves the formulas of a collision instead. */
function shatter(world: World, body: Body, mode: 'split' | 'formula'): void {
  remove(world.bodies, body);
  dropStructure(world, body);
  const letters = lettersOf(body);
  const speed = Math.hypot(body.vx, body.vy) || 1;
  const back = { x: -body.vx / speed, y: -body.vy / speed };
  const across = { x: -back.y, y: back.x };
  const base = SCATTER * speed;
  if (mode === 'formula') {
    spawnCollisionFormulas(world, body, back, across, base);
    for (const glyph of letters) killLetter(world, glyph);
  } else {
    letters.forEach((glyph, i) => {
      const away = i - (letters.length - 1) / 2;
      freeLetter(
        world,
        glyph,
        { x: body.x + across.x * away * SPACING, y: body.y + across.y * away * SPACING },
        { vx: (back.x + across.x * away) * base, vy: (back.y + across.y * away) * base },
      );
    });
  }
  showRing(world, body);
}

/** A wall by its inward direction, how much of the speed along it is left, and how far the body is through it. */
interface Wall {
  nx: number;
  ny: number;
  grip: number;
  depth: number;
}

function bounce(body: Body, { nx, ny, depth }: Wall, e: number, grip: number): void {
  body.x += nx * depth;
  body.y += ny * depth;
  if (nx) {
    body.vx = nx * Math.abs(body.vx) * e;
    body.vy *= grip;
  } else {
    body.vy = ny * Math.abs(body.vy) * e;
    body.vx *= grip;
  }
}

/** The walls that a box of this half width and half height goes through. */
function wallsAt({ width, groundY }: World, { x, y }: Point, half: Point): Wall[] {
  return [
    { nx: 0, ny: 1, grip: 0.4, depth: -8 - (y - half.y) },
    { nx: 0, ny: -1, grip: 0.35, depth: y + half.y - groundY },
    { nx: 1, ny: 0, grip: 0.55, depth: -8 - (x - half.x) },
    { nx: -1, ny: 0, grip: 0.55, depth: x + half.x - (width + 8) },
  ].filter(({ depth }) => depth > 0);
}

function plankWalls(world: World, body: Body): void {
  const half = halfExtents({ turn: body.turn, hw: PLANK_LENGTH / 2, hh: body.hh });
  for (const wall of wallsAt(world, body, half)) {
    bounce(body, wall, 0.5, 1);
    if (wall.nx && Math.abs(body.vx) < 60) body.vx = 0;
    if (wall.ny && Math.abs(body.vy) < 60) body.vy = 0;
  }
}

function breaksAt(body: Body, wall: Wall): 'split' | 'formula' | undefined {
  const speed = Math.abs(wall.nx ? body.vx : body.vy);
  if (speed < SHATTER_SPEED || count(body, 'c') >= 2) return undefined;
  return has(body, HALF) && count(body, 'v') >= 2 ? 'formula' : 'split';
}

function letterWalls(world: World, body: Body): void {
  const e = has(body, 'v') ? 0.92 : 0.28;
  const off = drawnOffset(body);
  const half = { x: body.hw * body.scale, y: body.hh * body.scale };
  for (const wall of wallsAt(world, { x: body.x + off.x, y: body.y + off.y }, half)) {
    const mode = breaksAt(body, wall);
    if (mode) {
      shatter(world, body, mode);
      return;
    }
    bounce(body, wall, e, has(body, 'v') ? 1 : wall.grip);
  }
}

function moveBody(world: World, body: Body, dt: number): void {
  if (body.shatterBlast) {
    body.shatterBlast = false;
    if (!body.kind) {
      shatter(world, body, 'split');
      return;
    }
  }
  if (has(body, 'g')) body.vy += FALLING * dt;
  if (has(body, 'a')) thrust(body, THRUST, dt);
  if (body.kind !== 'q') slow(body, AIR, 60 * dt);
  moveOn(body, dt);
  if (body.kind === 'T') plankWalls(world, body);
  if (body.kind) return;
  if (has(body, MU)) slow(body, 0.9, 60 * dt);
  letterWalls(world, body);
}

/** Where a loose symbol comes to between two walls, and its speed there. */
function between(from: number, to: number, at: number, v: number): [number, number] {
  if (at < from) return [from, Math.abs(v) * LOOSE_BOUNCE];
  return at > to ? [to, -Math.abs(v) * LOOSE_BOUNCE] : [at, v];
}

function moveLoose(world: World, glyph: Glyph, dt: number): void {
  const { left, right, top, bottom } = looseArea(world);
  slow(glyph, LOOSE_DRAG, 60 * dt);
  [glyph.x, glyph.vx] = between(left, right, glyph.x + glyph.vx * dt, glyph.vx);
  [glyph.y, glyph.vy] = between(top, bottom, glyph.y + glyph.vy * dt, glyph.vy);
}

export function stepPhysics(world: World, dt: number): void {
  for (const body of [...world.bodies]) {
    const isStill = body.formula || isSource(body) || body.hole || isHeld(world, body);
    if (!isStill) moveBody(world, body, dt);
  }
  for (const glyph of world.looseGlyphs) if (!isHeld(world, glyph)) moveLoose(world, glyph, dt);
}
