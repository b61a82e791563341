/** Things bounce off the tray and the toolbar: nobody could take what lies under them. */
import { isArrow } from '../arrow/ray';
import { arrowHandleOf, HANDLE_RADIUS, handleOf } from '../bodies/handle';
import { isSource } from '../bodies/kinds';
import { isHeld } from '../hand';
import { footOfPills } from '../pills/rows';
import type { Body, Box, Point, Velocity, World } from '../world';
import { roomOf } from './edges';

const BOUNCE = 0.6;

/** px from a thing's middle to its sides, to the top of its turning handle, and to the foot of its pills. */
interface Reach {
  x: number;
  up: number;
  down: number;
}

function reachOf(world: World, body: Body): Reach {
  const half = body.hh * body.scale;
  const handle = handleOf(body);
  const pills = body.formula ? footOfPills(world, body) : 0;
  return {
    x: body.hw * body.scale,
    up: Math.max(half, handle ? body.y - handle.y + HANDLE_RADIUS : 0),
    down: Math.max(half, pills),
  };
}

/** Pushes a thing out of a tray in the upper right corner: to the left or down, whichever is nearer. */
function pushAside({ left, bottom }: Box, one: Point & Velocity, reach: Reach): void {
  const intoLeft = one.x + reach.x - left;
  const intoBottom = bottom - (one.y - reach.up);
  if (intoLeft <= 0 || intoBottom <= 0) return;
  if (intoLeft < intoBottom) {
    one.x -= intoLeft;
    one.vx = -Math.abs(one.vx) * BOUNCE;
  } else {
    one.y += intoBottom;
    one.vy = Math.abs(one.vy) * BOUNCE;
  }
}

/** Lifts a thing above a tray at the foot of the stage, but not beyond the stage's upper edge. */
function lift({ top }: Box, one: Point & Velocity, { down }: Reach, highest: number): void {
  const y = Math.max(top - down, highest);
  if (one.y <= y) return;
  one.y = y;
  one.vy = -Math.abs(one.vy) * BOUNCE;
}

/** Lowers a thing that lies under the toolbar. */
function lower({ right, bottom }: Box, one: Point & Velocity, { x, up }: Reach): void {
  if (one.x - x >= right || one.y - up >= bottom) return;
  one.y = bottom + up;
  one.vy = Math.abs(one.vy) * BOUNCE;
}

export function keepOffControls(world: World): void {
  const { trayBox: tray, toolbar, width, groundY } = world;
  // a black hole pulls symbols right out of the tray
  if (!tray || world.bodies.some(b => b.hole)) return;
  const isBeside = tray.left > width / 2 && tray.top < groundY / 2;
  const isBelow = !isBeside && tray.top < groundY;
  const isMoving = tray.top !== world.trayTop;
  world.trayTop = tray.top;
  const push = (one: Point & Velocity, reach: Reach, highest: number) => {
    if (isBeside) pushAside(tray, one, reach);
    else if (isBelow) lift(tray, one, reach, highest);
    if (toolbar) lower(toolbar, one, reach);
  };
  for (const body of world.bodies) {
    if (isSource(body) || body.draft) continue; // a script's bodies stay where it has put them
    const reach = reachOf(world, body);
    // a tray that comes up covers the formulas there: lifted, they would lie on top of each other
    if (!isBelow || isHeld(world, body)) body.isCovered = false;
    else if (isMoving && body.formula && body.y + reach.down > tray.top) body.isCovered = true;
    if (!isHeld(world, body) && !body.isCovered) push(body, reach, roomOf(body).y);
  }
  for (const glyph of world.looseGlyphs) {
    if (isHeld(world, glyph) || glyph.ray?.host) continue;
    const half = glyph.h / 2;
    const up = isArrow(glyph) ? glyph.y - arrowHandleOf(glyph).y + HANDLE_RADIUS : half;
    push(glyph, { x: glyph.w / 2, up, down: half }, half);
  }
}
