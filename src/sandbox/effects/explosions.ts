/** mc² swells and bursts; the blast drives bodies away and breaks them. */
import { clamp } from '../../kit/numbers';
import { killBody } from '../bodies/removal';
import { distance, isHeld } from '../geometry';
import { killLetter } from '../glyphs/glyph';
import type { Body, Point, Velocity, World } from '../world';
import { spawnExplosion } from './particles';
import { shake } from './shake';

const COUNT_DOWN = 0.9;
const BLAST = 300;

function push(one: Point & Velocity, from: Point, speed: number): void {
  const d = distance(one, from);
  if (!d) return;
  one.vx += ((one.x - from.x) / d) * speed;
  one.vy += ((one.y - from.y) / d) * speed;
}

function blastAt(world: World, at: Point, R: number): void {
  const isNear = (one: Point) => distance(one, at) <= R;
  for (const body of world.bodies) {
    if (body.kind || body.hole || isHeld(world, body) || !isNear(body)) continue;
    push(body, at, 1200 * (1 - distance(body, at) / R) + 240);
    body.shatterBlast = !body.formula;
  }
  for (const glyph of [...world.looseGlyphs]) {
    if (!isHeld(world, glyph) && isNear({ x: glyph.wx, y: glyph.wy })) killLetter(world, glyph);
  }
  for (const one of world.fragments) {
    if (isNear(one)) push(one, at, 900 + 500 * (1 - distance(one, at) / R));
  }
}

function explodeBody(world: World, body: Body): void {
  const at = { x: body.x, y: body.y };
  killBody(world, body);
  spawnExplosion(world, at);
  blastAt(world, at, BLAST);
  shake(world, 16, 0.55);
}

export function stepExplode(world: World, dt: number): void {
  for (const body of world.bodies) {
    if (!body.explosion) continue;
    body.explosion.t += dt;
    const k = clamp(body.explosion.t / COUNT_DOWN, 0, 1);
    body.swelling = 1 + 0.7 * k;
    body.wobble = 0.05 * k * Math.sin(38 * body.explosion.t);
    if (k < 1) continue;
    explodeBody(world, body);
    return; // one explosion a frame
  }
}
