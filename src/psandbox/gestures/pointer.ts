/** Everything on the stage is done with one pointer: taking, dragging, throwing, turning, splitting, throwing away. */

import { anchorOf, attach, splitOne } from '../bodies/body';
import { dockBody, killBody } from '../bodies/removal';
import { change } from '../change';
import { ARROW } from '../constants';
import { dropLetter } from '../drop';
import { decimals } from '../events';
import { distance, pointOf, remove, shortestTurn, worldRect } from '../geometry';
import { killLetter, newGlyph, placeLetter } from '../glyphs/glyph';
import { findFreeLetterTarget } from '../merging/targets';
import { pillMove, pillUp } from '../pills';
import { clearPreview, previewRow } from '../typesetting/division';
import type { Body, Glyph, Hold, Point, Velocity, World } from '../world';
import { createCopyMenu } from './copy';
import { eraseUnderTrash } from './sweep';
import { inPanel, inTrash, resetTrashPos, trashTo } from './trash';

/** ms that a hand may rest before a release that still throws */
const STILL_MS = 140;
/** px/s: a slower hand drops, and no throw is faster than the second */
const SLOWEST_THROWING_HAND = 1500;
const FASTEST_THROW = 1400;
const DOUBLE_TAP = { px: 14, ms: 500 };
/** turn of an arrow by one step of the wheel, and how rarely that is logged */
const WHEEL_TURN = 0.13;
const LOG_EVERY = 400;

/** The speed that a thrown thing keeps; a slow or resting hand gives none. */
export function throwVelocity({ handX, handY, t }: Hold, now: number): Velocity {
  const s = Math.hypot(handX, handY);
  if (now - t > STILL_MS || s < SLOWEST_THROWING_HAND) return { vx: 0, vy: 0 };
  const out = Math.min(FASTEST_THROW, s * Math.min(1, (s - SLOWEST_THROWING_HAND) / SLOWEST_THROWING_HAND));
  return { vx: (handX / s) * out, vy: (handY / s) * out };
}

interface Tap extends Point {
  t: number;
  body?: Body;
  glyph?: Glyph;
}

/** The listeners end with the signal. */
export function listen(world: World, clearAll: () => void, signal: AbortSignal): void {
  const { table, panel, handle, trash, menu: menuElement } = world.elements;
  const menu = createCopyMenu(world);
  let tap: Tap = { t: 0, x: 0, y: 0 };
  let turnLogged = 0;

  const hold = (from: Point, speed: Velocity = { vx: 0, vy: 0 }): Hold => {
    const { x, y } = world.pointer;
    return {
      offsetX: x - from.x,
      offsetY: y - from.y,
      lastX: x,
      lastY: y,
      t: performance.now(),
      handX: speed.vx,
      handY: speed.vy,
    };
  };

  function logTurn({ turn }: Glyph): void {
    const now = Date.now();
    if (now - turnLogged < LOG_EVERY) return;
    turnLogged = now;
    world.log.add('arrow-turn', { deg: Math.round((turn * 180) / Math.PI) });
  }

  function takeLetter(glyph: Glyph): void {
    glyph.state = 'grab';
    world.grab = { kind: 'letter', held: glyph, hold: hold({ x: glyph.wx, y: glyph.wy }) };
    table.append(glyph.el); // above the others
    glyph.el.classList.add('ps-held'); // and above the tray
  }

  /** The tray keeps its symbol and hands out a copy. */
  function takeFromTray(docked: Glyph): void {
    const { left, right, cy } = worldRect(world, docked.el);
    const glyph = newGlyph(world, docked.ch);
    change(glyph, { wx: (left + right) / 2, wy: cy });
    world.log.add('drag-out', { ch: glyph.ch });
    takeLetter(glyph);
    placeLetter(glyph);
  }

  function takeBody(body: Body, glyph: Glyph | undefined): void {
    if (tap.body !== body) tap = { t: 0, ...world.pointer, body, glyph };
    world.grab = { kind: 'body', held: body, hold: hold(body, body) };
  }

  function bodyUnderPointer(): Body | undefined {
    const { x, y } = world.pointer;
    return world.bodies.findLast(b => {
      const [dx, dy] = [x - b.x, y - b.y];
      const [cos, sin] = [Math.cos(b.turn), Math.sin(b.turn)];
      const isInside = Math.abs(cos * dx + sin * dy) < b.hw + 10 && Math.abs(cos * dy - sin * dx) < b.hh + 10;
      return isInside && !b.hole;
    });
  }

  const glyphAt = ({ target }: Event): Glyph | undefined =>
    world.glyphOf.get((target as Element).closest('.ps-char') as Element);

  function press(event: PointerEvent): void {
    world.origin = undefined;
    world.pointer = pointOf(world, event);
    if (event.button !== 0) return;
    const glyph = glyphAt(event);
    if (glyph?.state === 'dock') takeFromTray(glyph);
    else if (glyph?.body && !glyph.body.hole) takeBody(glyph.body, glyph);
    else if (glyph?.state === 'free') takeLetter(glyph);
    else if (event.target === world.canvas.canvas) {
      const body = bodyUnderPointer();
      if (body) takeBody(body, body.baseGlyph);
    }
    // a finger's pointer belongs to the symbol it pressed; a drag goes on over the whole page
    if (world.grab) (event.target as Element).releasePointerCapture?.(event.pointerId);
  }

  function pressHandle(event: PointerEvent): void {
    event.preventDefault();
    event.stopPropagation();
    world.pointer = pointOf(world, event);
    const { hoveredArrow, hoveredBody } = world;
    if (hoveredArrow) world.grab = { kind: 'turnArrow', held: hoveredArrow, hold: hold(world.pointer) };
    else if (hoveredBody) world.grab = { kind: 'turnBody', held: hoveredBody, hold: hold(world.pointer) };
  }

  /** Follows the hand, and measures its speed. */
  function drag(one: Hold): Point {
    const { x, y } = world.pointer;
    const now = performance.now();
    const dt = (now - one.t) / 1000 || 0.016;
    change(one, { handX: (x - one.lastX) / dt, handY: (y - one.lastY) / dt, lastX: x, lastY: y, t: now });
    return { x: x - one.offsetX, y: y - one.offsetY };
  }

  function turned(one: Hold, about: Point): number {
    const { x, y } = world.pointer;
    const before = Math.atan2(one.lastY - about.y, one.lastX - about.x);
    change(one, { lastX: x, lastY: y });
    return shortestTurn(Math.atan2(y - about.y, x - about.x) - before);
  }

  function move(event: PointerEvent): void {
    world.pointer = pointOf(world, event);
    const { grab } = world;
    if (world.pillDrag) {
      pillMove(world.pillDrag, event.clientX);
      return;
    }
    if (world.isTrashDragged) {
      trashTo(world, world.pointer);
      eraseUnderTrash(world);
      return;
    }
    if (!grab) return;
    if (grab.kind === 'body') change(grab.held, drag(grab.hold));
    else if (grab.kind === 'turnBody') {
      grab.held.turn = shortestTurn(grab.held.turn + turned(grab.hold, anchorOf(grab.held)));
    } else if (grab.kind === 'turnArrow') {
      const { held } = grab;
      held.turn = shortestTurn(held.turn + turned(grab.hold, { x: held.wx, y: held.wy }));
      logTurn(held);
    } else {
      const { x, y } = drag(grab.hold);
      change(grab.held, { wx: x, wy: y });
      placeLetter(grab.held);
      previewRow(world, grab.held);
    }
    const isDragged = grab.kind === 'body' || grab.kind === 'letter';
    trash.classList.toggle('on', isDragged && inTrash(world, world.pointer));
  }

  /** True when the release was the second tap, which splits a symbol off. */
  function isSplit(body: Body): boolean {
    if (tap.body !== body) return false;
    const now = performance.now();
    const isHere = distance(tap, world.pointer) < DOUBLE_TAP.px;
    if (isHere && tap.t && now - tap.t < DOUBLE_TAP.ms) {
      splitOne(world, body, tap.glyph);
      tap = { t: 0, x: 0, y: 0 };
      return true;
    }
    tap = isHere ? { ...tap, ...world.pointer, t: now } : { t: 0, x: 0, y: 0 };
    return false;
  }

  function releaseBody(body: Body, one: Hold): void {
    if (inTrash(world, world.pointer)) killBody(world, body);
    else if (inPanel(world, world.pointer)) dockBody(world, body);
    else if (!isSplit(body)) {
      change(body, { ...throwVelocity(one, performance.now()), own: { vx: 0, vy: 0 } });
      const loose = findFreeLetterTarget(world, body);
      if (loose) attach(world, body, loose);
    }
  }

  function releaseLetter(glyph: Glyph, one: Hold): void {
    tap.t = 0;
    if (inTrash(world, world.pointer) || inPanel(world, world.pointer)) {
      killLetter(world, glyph);
      return;
    }
    remove(world.looseGlyphs, glyph);
    const thrown = throwVelocity(one, performance.now());
    dropLetter(world, glyph, { x: glyph.wx, y: glyph.wy }, thrown);
    if (!glyph.dead && !glyph.body && !glyph.ray?.host) change(glyph, thrown);
  }

  function endTrashDrag(): void {
    resetTrashPos(world);
    world.isTrashDragged = false;
  }

  function release(event: PointerEvent): void {
    const { grab } = world;
    if (world.pillDrag) {
      pillMove(world.pillDrag, event.clientX);
      pillUp(world);
      return;
    }
    world.pointer = pointOf(world, event);
    clearPreview(world);
    trash.classList.remove('on');
    if (world.isTrashDragged) endTrashDrag();
    world.grab = undefined;
    if (grab?.kind === 'body') releaseBody(grab.held, grab.hold);
    if (grab?.kind !== 'letter') return;
    grab.held.el.classList.remove('ps-held');
    releaseLetter(grab.held, grab.hold);
  }

  /** The page has taken the pointer away: everything stays where it is. */
  function cancel(): void {
    const { grab } = world;
    pillUp(world, true);
    clearPreview(world);
    trash.classList.remove('on');
    if (world.isTrashDragged) endTrashDrag();
    world.grab = undefined;
    if (grab?.kind !== 'letter') return;
    grab.held.el.classList.remove('ps-held');
    grab.held.state = 'free';
    if (!world.looseGlyphs.includes(grab.held)) world.looseGlyphs.push(grab.held);
  }

  function wheel(event: WheelEvent): void {
    const glyph = glyphAt(event);
    if (glyph?.ch !== ARROW || glyph.state !== 'free') return;
    event.preventDefault();
    glyph.turn = decimals(shortestTurn(glyph.turn + (event.deltaY > 0 ? WHEEL_TURN : -WHEEL_TURN)), 4);
    placeLetter(glyph);
    logTurn(glyph);
  }

  /** Another finger, or the ball of the hand, would take the hold over and leave the first symbol stuck. */
  const oneFinger = (act: (event: PointerEvent) => void) => (event: PointerEvent) => {
    if (event.isPrimary) act(event);
  };
  table.addEventListener('pointerdown', oneFinger(press), { signal });
  table.addEventListener('wheel', wheel, { signal, passive: false });
  table.addEventListener(
    'contextmenu',
    event => {
      const glyph = glyphAt(event);
      if (!glyph) return;
      event.preventDefault();
      const { x, y } = pointOf(world, event);
      if (glyph.body) menu.open(x, y, glyph.body);
    },
    { signal },
  );
  handle.addEventListener('pointerdown', oneFinger(pressHandle), { signal });
  trash.addEventListener(
    'pointerdown',
    event => {
      if (event.button !== 0 || !event.isPrimary) return;
      event.preventDefault();
      event.stopPropagation();
      world.isTrashDragged = true;
      trash.classList.add('on');
    },
    { signal },
  );
  trash.addEventListener('dblclick', clearAll, { signal });
  menuElement.addEventListener('click', menu.copy, { signal });
  document.addEventListener(
    'pointerdown',
    event => {
      if (event.target !== menuElement) menu.close();
    },
    { signal, capture: true },
  );
  document.addEventListener('pointermove', oneFinger(move), { signal });
  document.addEventListener('pointerup', oneFinger(release), { signal });
  document.addEventListener('pointercancel', oneFinger(cancel), { signal });
  panel.addEventListener('dragstart', event => event.preventDefault(), { signal });
}
