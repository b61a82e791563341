/** mc² swells and bursts; the blast drives bodies away and breaks them. */
import { clamp } from '../../kit/numbers';
import { killBody } from '../bodies/removal';
import { distance } from '../geometry';
import { killLetter } from '../glyphs/glyph';
import { isHeld } from '../hand';
import type { Point, Velocity, World } from '../world';
import { spawnExplosion } from './particles';
import { shake } from './shake';

const COUNT_DOWN = 0.9;
/** px */
const BLAST = 300;

function push(one: Point & Velocity, from: Point, speed: number): void {
  const d = distance(one, from);
  if (!d) return;
  one.vx += ((one.x - from.x) / d) * speed;
  one.vy += ((one.y - from.y) / d) * speed;
}

function blast(world: World, at: Point): void {
  const isNear = (one: Point) => distance(one, at) <= BLAST;
  const nearness = (one: Point) => 1 - distance(one, at) / BLAST;
  for (const body of world.bodies) {
    if (body.kind || body.hole || isHeld(world, body) || !isNear(body)) continue;
    push(body, at, 1200 * nearness(body) + 240);
    body.shatterBlast = !body.formula;
  }
  for (const glyph of [...world.looseGlyphs]) {
    if (!isHeld(world, glyph) && isNear(glyph)) killLetter(world, glyph);
  }
  for (const one of world.fragments) if (isNear(one)) push(one, at, 900 + 500 * nearness(one));
}

export function stepExplosions(world: World, dt: number): void {
  for (const body of world.bodies) {
    if (body.fuse === undefined) continue;
    body.fuse += dt;
    const k = clamp(body.fuse / COUNT_DOWN, 0, 1);
    body.swelling = 1 + 0.7 * k;
    body.wobble = 0.05 * k * Math.sin(38 * body.fuse);
    if (k < 1) continue;
    killBody(world, body);
    spawnExplosion(world, body);
    blast(world, body);
    shake(world, 16, 0.55);
    return; // one explosion a frame
  }
}
