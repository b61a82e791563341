/**
 * How letters move a body that is no textbook formula: g falls, a thrusts, μ brakes, v bounces,
 * and what hits a wall too fast breaks into its letters.
 */
import { freeLetter } from '../bodies/body';
import { isSource } from '../bodies/kinds';
import { count, has } from '../bodies/letters';
import { FALLING, HALF, isMass, MU, PLANK_LENGTH, SHATTER_SPEED, THRUST } from '../constants';
import { spawnCollisionFormulas } from '../effects/fragments';
import { lettersOf } from '../formulas/recognition';
import { isHeld, remove } from '../geometry';
import { killLetter, showRing } from '../glyphs/glyph';
import { dropStructure } from '../typesetting/structure';
import type { Body, Glyph, Velocity, World } from '../world';

/** Factors per sixtieth of a second. */
const AIR = 0.9992;
const LOOSE_DRAG = 0.94;
const LOOSE_BOUNCE = 0.6;

const SPACING = 28;
/** Share of the impact speed with which the pieces leave. */
const SCATTER = 0.275;

/** Where the body is drawn: on its orbit ring, or at its own place. */
export const drawnOffset = ({ x, y, orbit }: Body): { x: number; y: number } =>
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

function bounce(body: Velocity, { nx, ny }: Wall, e: number, grip: number): void {
  if (nx) {
    body.vx = nx * Math.abs(body.vx) * e;
    body.vy *= grip;
  } else {
    body.vy = ny * Math.abs(body.vy) * e;
    body.vx *= grip;
  }
}

function wallsAround(world: World, x: number, y: number, ex: number, ey: number): Wall[] {
  return [
    { nx: 0, ny: 1, grip: 0.4, depth: -8 - (y - ey) },
    { nx: 0, ny: -1, grip: 0.35, depth: y + ey - world.groundY },
    { nx: 1, ny: 0, grip: 0.55, depth: -8 - (x - ex) },
    { nx: -1, ny: 0, grip: 0.55, depth: x + ex - (world.width + 8) },
  ].filter(({ depth }) => depth > 0);
}

function plankWalls(world: World, body: Body): void {
  const [cos, sin] = [Math.abs(Math.cos(body.turn)), Math.abs(Math.sin(body.turn))];
  const half = PLANK_LENGTH / 2;
  for (const wall of wallsAround(
    world,
    body.x,
    body.y,
    half * cos + body.hh * sin,
    half * sin + body.hh * cos,
  )) {
    body.x += wall.nx * wall.depth;
    body.y += wall.ny * wall.depth;
    bounce(body, wall, 0.5, 1);
    if (wall.nx && Math.abs(body.vx) < 60) body.vx = 0;
    if (wall.ny && Math.abs(body.vy) < 60) body.vy = 0;
  }
}

/** The speed that g and a have given a body breaks it nowhere: its letters would never become a formula. */
function breaksAt(body: Body, wall: Wall): 'split' | 'formula' | undefined {
  const speed = Math.abs(wall.nx ? body.vx - body.own.vx : body.vy - body.own.vy);
  if (speed < SHATTER_SPEED || count(body, 'c') >= 2) return undefined;
  return has(body, HALF) && count(body, 'v') >= 2 ? 'formula' : 'split';
}

function walls(world: World, body: Body, dt: number): void {
  if (body.kind === 'T') plankWalls(world, body);
  if (body.kind) return;
  if (has(body, MU)) {
    const left = 0.9 ** (60 * dt);
    body.vx *= left;
    body.vy *= left;
  }
  const e = has(body, 'v') ? 0.92 : 0.28;
  const off = drawnOffset(body);
  for (const wall of wallsAround(
    world,
    body.x + off.x,
    body.y + off.y,
    body.hw * body.scale,
    body.hh * body.scale,
  )) {
    const mode = breaksAt(body, wall);
    if (mode) {
      shatter(world, body, mode);
      return;
    }
    body.x += wall.nx * wall.depth;
    body.y += wall.ny * wall.depth;
    bounce(body, wall, e, has(body, 'v') ? 1 : wall.grip);
    body.own = { vx: 0, vy: 0 };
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
  // letters on their way to a formula such as F = ρgV wait where they were put: only a mass falls
  const hasMass = body.kind === 'T' || lettersOf(body).some(g => isMass(g.ch));
  const drive = (x: number, y: number) => {
    for (const velocity of [body, body.own]) {
      velocity.vx += x * dt;
      velocity.vy += y * dt;
    }
  };
  if (has(body, 'g') && hasMass) drive(0, FALLING);
  if (has(body, 'a') && hasMass) drive(THRUST * Math.cos(body.turn), THRUST * Math.sin(body.turn));
  if (body.kind !== 'q') {
    const left = AIR ** (60 * dt);
    body.vx *= left;
    body.vy *= left;
  }
  body.x += body.vx * dt;
  body.y += body.vy * dt;
  walls(world, body, dt);
}

function moveLoose(world: World, glyph: Glyph, dt: number): void {
  const left = LOOSE_DRAG ** (60 * dt);
  glyph.vx *= left;
  glyph.vy *= left;
  glyph.wx += glyph.vx * dt;
  glyph.wy += glyph.vy * dt;
  if (glyph.wx < 20) [glyph.wx, glyph.vx] = [20, Math.abs(glyph.vx) * LOOSE_BOUNCE];
  if (glyph.wx > world.width - 20)
    [glyph.wx, glyph.vx] = [world.width - 20, -Math.abs(glyph.vx) * LOOSE_BOUNCE];
  if (glyph.wy < 20) [glyph.wy, glyph.vy] = [20, Math.abs(glyph.vy) * LOOSE_BOUNCE];
  const floor = world.groundY - 8;
  if (glyph.wy > floor) [glyph.wy, glyph.vy] = [floor, -Math.abs(glyph.vy) * LOOSE_BOUNCE];
}

export function stepPhysics(world: World, dt: number): void {
  for (const body of [...world.bodies]) {
    const isStill = body.formula || isSource(body) || body.hole || isHeld(world, body);
    if (!isStill) moveBody(world, body, dt);
  }
  for (const glyph of world.looseGlyphs) if (!isHeld(world, glyph)) moveLoose(world, glyph, dt);
}
