/** What is held follows the hand, or turns with it. */
import { anchorOf } from '../bodies/body';
import { change } from '../change';
import { ARROW } from '../constants';
import { decimals } from '../events';
import { pointOf, shortestTurn } from '../geometry';
import { placeLetter } from '../glyphs/glyph';
import { isHeld } from '../hand';
import { pillMove } from '../pills/setting';
import { previewRow } from '../typesetting/division';
import type { Glyph, Grab, Hold, Point, World } from '../world';
import { eraseUnderTrash } from './sweep';
import { glyphAt } from './taking';
import { isOnTrash, trashTo } from './trash';

/** turn of an arrow by one step of the wheel, and how rarely its turns are logged, ms */
const WHEEL_TURN = 0.13;
const LOG_EVERY = 400;

/** Where the held thing belongs now; measures the hand's speed as well. */
function follow({ pointer: { x, y } }: World, hold: Hold): Point {
  const now = performance.now();
  const dt = (now - hold.t) / 1000 || 0.016;
  change(hold, { handX: (x - hold.lastX) / dt, handY: (y - hold.lastY) / dt, lastX: x, lastY: y, t: now });
  return { x: x - hold.offsetX, y: y - hold.offsetY };
}

/** How far the hand has gone round a point. */
function turnedBy({ pointer: { x, y } }: World, hold: Hold, about: Point): number {
  const before = Math.atan2(hold.lastY - about.y, hold.lastX - about.x);
  change(hold, { lastX: x, lastY: y });
  return shortestTurn(Math.atan2(y - about.y, x - about.x) - before);
}

function logTurn(world: World, arrow: Glyph): void {
  const now = Date.now();
  if (now - (arrow.turnLoggedAt ?? 0) < LOG_EVERY) return;
  arrow.turnLoggedAt = now;
  world.log.add('arrow-turn', { deg: Math.round((arrow.turn * 180) / Math.PI) });
}

function drag(world: World, grab: Grab): void {
  const { kind, held, hold } = grab;
  if (kind === 'turnBody') {
    held.turn = shortestTurn(held.turn + turnedBy(world, hold, anchorOf(held)));
  } else if (kind === 'turnArrow') {
    held.turn = shortestTurn(held.turn + turnedBy(world, hold, held));
    logTurn(world, held);
  } else change(held, follow(world, hold));
  if (kind === 'letter') {
    placeLetter(held);
    previewRow(world, held);
  }
  world.elements.trash.classList.toggle('on', isHeld(world, held) && isOnTrash(world, world.pointer));
}

export function move(world: World, event: PointerEvent): void {
  world.pointer = pointOf(world, event);
  if (world.pillDrag) pillMove(world.pillDrag, event.clientX);
  else if (world.isTrashDragged) {
    trashTo(world, world.pointer);
    eraseUnderTrash(world);
  } else if (world.grab) drag(world, world.grab);
}

export function wheel(world: World, event: WheelEvent): void {
  const glyph = glyphAt(world, event);
  if (glyph?.ch !== ARROW || glyph.state !== 'free') return;
  event.preventDefault();
  glyph.turn = decimals(shortestTurn(glyph.turn + (event.deltaY > 0 ? WHEEL_TURN : -WHEEL_TURN)), 4);
  placeLetter(glyph);
  logTurn(world, glyph);
}
