/** A release drops or throws what was held, throws it away, or, as a second tap, splits a symbol off. */
import { attach, splitOne } from '../bodies/body';
import { isSource } from '../bodies/kinds';
import { dockBody, killBody } from '../bodies/removal';
import { change, remove } from '../change';
import { dropLetter } from '../drop';
import { distance, pointOf } from '../geometry';
import { killLetter } from '../glyphs/glyph';
import { findFreeLetterTarget } from '../merging/targets';
import { inReach } from '../motion/edges';
import { pillMove, pillUp } from '../pills/setting';
import { clearPreview } from '../typesetting/division';
import type { Body, Glyph, Grab, Hold, Velocity, World } from '../world';
import { isOnTrash, isOnTray, returnTrash } from './trash';

/** ms that a hand may rest before a release that still throws */
const STILL_MS = 140;
/** px/s */
const SLOWEST_THROWING_HAND = 1500;
const FASTEST_THROW = 1400;
const DOUBLE_TAP = { px: 14, ms: 500 };

/** The speed that a thrown thing keeps; a slow or resting hand gives none. */
function throwVelocity({ handX, handY, t }: Hold, now: number): Velocity {
  const s = Math.hypot(handX, handY);
  if (now - t > STILL_MS || s < SLOWEST_THROWING_HAND) return { vx: 0, vy: 0 };
  const out = Math.min(FASTEST_THROW, s * Math.min(1, (s - SLOWEST_THROWING_HAND) / SLOWEST_THROWING_HAND));
  return { vx: (handX / s) * out, vy: (handY / s) * out };
}

/** True when the release was the second tap on this place. */
function isSecondTap(world: World, body: Body): boolean {
  const { tap, pointer } = world;
  world.tap = undefined;
  if (tap?.body !== body || distance(tap, pointer) >= DOUBLE_TAP.px) return false;
  const now = performance.now();
  if (tap.endedAt !== undefined && now - tap.endedAt < DOUBLE_TAP.ms) return true;
  world.tap = { ...tap, ...pointer, endedAt: now };
  return false;
}

function releaseBody(world: World, body: Body, hold: Hold): void {
  const tapped = world.tap?.glyph;
  if (isOnTrash(world, world.pointer)) killBody(world, body);
  else if (isOnTray(world, world.pointer)) dockBody(world, body);
  else if (isSecondTap(world, body)) splitOne(world, body, tapped);
  else {
    change(body, throwVelocity(hold, performance.now()));
    if (isSource(body)) change(body, inReach(world, body));
    const loose = findFreeLetterTarget(world, body);
    if (loose) attach(world, body, loose);
  }
}

function releaseLetter(world: World, glyph: Glyph, hold: Hold): void {
  world.tap = undefined;
  if (isOnTrash(world, world.pointer) || isOnTray(world, world.pointer)) {
    killLetter(world, glyph);
    return;
  }
  remove(world.looseGlyphs, glyph);
  const thrown = throwVelocity(hold, performance.now());
  dropLetter(world, glyph, thrown);
  if (!glyph.body && !glyph.ray?.host) change(glyph, thrown);
}

/** Opens the hand, and answers what was in it. */
function letGo(world: World): Grab | undefined {
  const { grab, elements } = world;
  clearPreview(world);
  elements.trash.classList.remove('on');
  if (world.isTrashDragged) returnTrash(world);
  world.isTrashDragged = false;
  world.grab = undefined;
  if (grab?.kind === 'letter') grab.held.el.classList.remove('ps-held');
  return grab;
}

export function release(world: World, event: PointerEvent): void {
  if (world.pillDrag) {
    pillMove(world.pillDrag, event.clientX);
    pillUp(world);
    return;
  }
  world.pointer = pointOf(world, event);
  const grab = letGo(world);
  if (grab?.kind === 'body') releaseBody(world, grab.held, grab.hold);
  if (grab?.kind === 'letter') releaseLetter(world, grab.held, grab.hold);
}

/** The page has taken the pointer away: everything stays where it is. */
export function cancel(world: World): void {
  pillUp(world, true);
  const grab = letGo(world);
  if (grab?.kind !== 'letter') return;
  grab.held.state = 'free';
  if (!world.looseGlyphs.includes(grab.held)) world.looseGlyphs.push(grab.held);
}
