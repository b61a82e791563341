/** Tray and toolbar stand firm: what moves bounces off them, and nothing hides behind them, where a press would hit a button. */
import { isArrow } from '../arrow/ray';
import { arrowHandleOf, HANDLE_RADIUS, handleOf } from '../bodies/handle';
import { isSource } from '../bodies/kinds';
import { change } from '../change';
import { isHeld } from '../geometry';
import type { Body, CardBox, Point, Velocity, World } from '../world';
import { roomOf } from './edges';

const BOUNCE = 0.6;
/** height of a row of pills with its distance from the card */
const PILLS = 40;

/** How far a thing reaches from its middle: to both sides, upwards with the handle that turns it, and downwards with what hangs below it. */
interface Reach {
  x: number;
  up: number;
  down: number;
}

function reachOf(body: Body): Reach {
  const half = body.hh * body.scale;
  const handle = handleOf(body);
  const card = body.formula && body.card ? body.card.bottom + PILLS - body.y : 0;
  return {
    x: body.hw * body.scale,
    up: Math.max(half, handle ? body.y - handle.y + HANDLE_RADIUS : 0),
    down: Math.max(half, card),
  };
}

/** Pushes a thing out of a tray at the right edge, by the nearer of its two open sides. */
function pushAside({ left, bottom }: CardBox, one: Point & Velocity, reach: Reach): void {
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

/** Lifts a thing above an open tray at the foot of the stage, but never off the stage. */
function lift({ top }: CardBox, one: Point & Velocity, { down }: Reach, highest: number): void {
  const y = Math.max(top - down, highest);
  if (one.y <= y) return;
  one.y = y;
  one.vy = -Math.abs(one.vy) * BOUNCE;
}

/** Brings a thing down from under the toolbar. */
function lower({ right, bottom }: CardBox, one: Point & Velocity, { x, up }: Reach): void {
  if (one.x - x >= right || one.y - up >= bottom) return;
  one.y = bottom + up;
  one.vy = Math.abs(one.vy) * BOUNCE;
}

export function keepOffControls(world: World): void {
  const { trayBox: tray, toolbar, width, groundY } = world;
  // a black hole pulls symbols right out of the tray
  if (!tray || world.bodies.some(b => b.hole)) return;
  const isOpen = tray.top < groundY;
  const isBeside = tray.left > width / 2 && tray.top < groundY / 2;
  const isMoving = tray.top !== world.trayTop;
  world.trayTop = tray.top;
  const push = (one: Point & Velocity, reach: Reach, highest: number) => {
    if (isBeside) pushAside(tray, one, reach);
    else if (isOpen) lift(tray, one, reach, highest);
    if (toolbar) lower(toolbar, one, reach);
  };
  for (const body of world.bodies) {
    if (isSource(body)) continue;
    const reach = reachOf(body);
    // finished formulas wait under the tray: lifted, they would lie on top of each other
    if (!isOpen || isBeside || isHeld(world, body)) body.isCovered = false;
    else if (isMoving && body.formula && body.y + reach.down > tray.top) body.isCovered = true;
    if (isHeld(world, body) || body.isCovered) continue;
    const { x, y } = body;
    push(body, reach, roomOf(body).y);
    if (body.x !== x || body.y !== y) body.own = { vx: 0, vy: 0 }; // as at a wall
  }
  for (const glyph of world.looseGlyphs) {
    if (isHeld(world, glyph) || glyph.ray?.host) continue;
    const at = { x: glyph.wx, y: glyph.wy, vx: glyph.vx, vy: glyph.vy };
    const half = glyph.h / 2;
    const up = isArrow(glyph) ? glyph.wy - arrowHandleOf(glyph).y + HANDLE_RADIUS : half;
    push(at, { x: glyph.w / 2, up, down: half }, half);
    change(glyph, { wx: at.x, wy: at.y, vx: at.vx, vy: at.vy });
  }
}
