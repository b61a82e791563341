/** The tray stands firm: what moves bounces off it, so that nothing hides behind it. */
import type { Point, Velocity, World } from '../world';
import { isHeld } from '../world';

const BOUNCE = 0.6;

/** Pushes a thing out of the tray by the nearer of its two open sides. */
function push(world: World, one: Point & Velocity, ex: number, ey: number): void {
  const { left, bottom } = world.trayBox!;
  const intoLeft = one.x + ex - left;
  const intoBottom = bottom - (one.y - ey);
  if (intoLeft <= 0 || intoBottom <= 0) return;
  if (intoLeft < intoBottom) {
    one.x -= intoLeft;
    one.vx = -Math.abs(one.vx) * BOUNCE;
  } else {
    one.y += intoBottom;
    one.vy = Math.abs(one.vy) * BOUNCE;
  }
}

export function keepOffTray(world: World): void {
  // a black hole pulls symbols right out of the tray
  if (!world.trayBox || world.bodies.some(b => b.bh)) return;
  for (const body of world.bodies) {
    const isSource = body.kind === 'B' || body.kind === 'E';
    if (!isSource && !isHeld(world, body)) push(world, body, body.hw * body.sc, body.hh * body.sc);
  }
  for (const glyph of world.freeL) {
    if (isHeld(world, glyph) || glyph.ray?.host) continue;
    const at = { x: glyph.wx, y: glyph.wy, vx: glyph.vx, vy: glyph.vy };
    push(world, at, glyph.w / 2, glyph.h / 2);
    Object.assign(glyph, { wx: at.x, wy: at.y, vx: at.vx, vy: at.vy });
  }
}
