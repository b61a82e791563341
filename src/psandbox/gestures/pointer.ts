/** Everything on the stage is done with one pointer: taking, dragging, throwing, turning, splitting, throwing away. */

import { attach, splitOne, tAnchor } from '../bodies/body';
import { dockBody, killBody } from '../bodies/removal';
import { change } from '../change';
import { ARROW } from '../constants';
import { dropLetter } from '../drop';
import { decimals } from '../events';
import { distance, remove, shortAng, worldRect, xy } from '../geometry';
import { GD, killLetter, placeLetter } from '../glyphs/glyph';
import { findFreeLetterTarget } from '../merging/targets';
import { pillMove, pillUp } from '../pills';
import { divPreviewClear, divPreviewFor } from '../typesetting/division';
import type { Body, Glyph, Hold, Point, Velocity, World } from '../world';
import { createCopyMenu } from './copy';
import { eraseUnderTrash } from './sweep';
import { inPanel, inTrash, resetTrashPos, trashTo } from './trash';

/** ms that a hand may rest before a release that still throws */
const STILL_MS = 140;
/** px/s: a slower hand drops, and no throw is faster than the second */
const THROW_MIN = 1500;
const THROW_MAX = 1400;
const DOUBLE_TAP = { px: 14, ms: 500 };
/** turn of an arrow by one step of the wheel, and how rarely that is logged */
const WHEEL_TURN = 0.13;
const LOG_EVERY = 400;

/** The speed that a thrown thing keeps; a slow or resting hand gives none. */
export function throwVelocity({ svx, svy, t }: Hold, now: number): Velocity {
  const s = Math.hypot(svx, svy);
  if (now - t > STILL_MS || s < THROW_MIN) return { vx: 0, vy: 0 };
  const out = Math.min(THROW_MAX, s * Math.min(1, (s - THROW_MIN) / THROW_MIN));
  return { vx: (svx / s) * out, vy: (svy / s) * out };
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
    const at = { gx: x - from.x, gy: y - from.y, lx: x, ly: y, t: performance.now() };
    return { ...at, svx: speed.vx, svy: speed.vy };
  };

  function logTurn({ rot }: Glyph): void {
    const now = Date.now();
    if (now - turnLogged < LOG_EVERY) return;
    turnLogged = now;
    world.log.add('arrow-turn', { deg: Math.round((rot * 180) / Math.PI) });
  }

  function takeLetter(glyph: Glyph): void {
    glyph.state = 'grab';
    world.grab = { kind: 'letter', obj: glyph, hold: hold({ x: glyph.wx, y: glyph.wy }) };
    table.append(glyph.el); // above the others
    glyph.el.classList.add('ps-held'); // and above the tray
  }

  /** The tray keeps its symbol and hands out a copy. */
  function takeFromTray(docked: Glyph): void {
    const { left, right, cy } = worldRect(world, docked.el);
    const glyph = GD(world, docked.ch);
    change(glyph, { wx: (left + right) / 2, wy: cy });
    world.log.add('drag-out', { ch: glyph.ch });
    takeLetter(glyph);
    placeLetter(glyph);
  }

  function takeBody(body: Body, glyph: Glyph | undefined): void {
    if (tap.body !== body) tap = { t: 0, ...world.pointer, body, glyph };
    world.grab = { kind: 'body', obj: body, hold: hold(body, body) };
  }

  function bodyUnderPointer(): Body | undefined {
    const { x, y } = world.pointer;
    return world.bodies.findLast(b => {
      const [dx, dy] = [x - b.x, y - b.y];
      const [cos, sin] = [Math.cos(b.th), Math.sin(b.th)];
      const isInside = Math.abs(cos * dx + sin * dy) < b.hw + 10 && Math.abs(cos * dy - sin * dx) < b.hh + 10;
      return isInside && !b.bh;
    });
  }

  const glyphAt = ({ target }: Event): Glyph | undefined =>
    world.glyphOf.get((target as Element).closest('.ps-char') as Element);

  function press(event: PointerEvent): void {
    world.origin = undefined;
    world.pointer = xy(world, event);
    if (event.button !== 0) return;
    const glyph = glyphAt(event);
    if (glyph?.state === 'dock') takeFromTray(glyph);
    else if (glyph?.body && !glyph.body.bh) takeBody(glyph.body, glyph);
    else if (glyph?.state === 'free') takeLetter(glyph);
    else if (event.target === world.canvas.canvas) {
      const body = bodyUnderPointer();
      if (body) takeBody(body, body.massG);
    }
    // a finger's pointer belongs to the symbol it pressed; a drag goes on over the whole page
    if (world.grab) (event.target as Element).releasePointerCapture?.(event.pointerId);
  }

  function pressHandle(event: PointerEvent): void {
    event.preventDefault();
    event.stopPropagation();
    world.pointer = xy(world, event);
    const { hoverArrow, hoverB } = world;
    if (hoverArrow) world.grab = { kind: 'rotLetter', obj: hoverArrow, hold: hold(world.pointer) };
    else if (hoverB) world.grab = { kind: 'rot', obj: hoverB, hold: hold(world.pointer) };
  }

  /** Follows the hand, and measures its speed. */
  function drag(one: Hold): Point {
    const { x, y } = world.pointer;
    const now = performance.now();
    const dt = (now - one.t) / 1000 || 0.016;
    change(one, { svx: (x - one.lx) / dt, svy: (y - one.ly) / dt, lx: x, ly: y, t: now });
    return { x: x - one.gx, y: y - one.gy };
  }

  function turned(one: Hold, about: Point): number {
    const { x, y } = world.pointer;
    const before = Math.atan2(one.ly - about.y, one.lx - about.x);
    change(one, { lx: x, ly: y });
    return shortAng(Math.atan2(y - about.y, x - about.x) - before);
  }

  function move(event: PointerEvent): void {
    world.pointer = xy(world, event);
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
    if (grab.kind === 'body') change(grab.obj, drag(grab.hold));
    else if (grab.kind === 'rot') {
      grab.obj.th = shortAng(grab.obj.th + turned(grab.hold, tAnchor(grab.obj)));
    } else if (grab.kind === 'rotLetter') {
      const { obj } = grab;
      obj.rot = shortAng(obj.rot + turned(grab.hold, { x: obj.wx, y: obj.wy }));
      logTurn(obj);
    } else {
      const { x, y } = drag(grab.hold);
      change(grab.obj, { wx: x, wy: y });
      placeLetter(grab.obj);
      divPreviewFor(world, grab.obj);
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
    remove(world.freeL, glyph);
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
    world.pointer = xy(world, event);
    divPreviewClear(world);
    trash.classList.remove('on');
    if (world.isTrashDragged) endTrashDrag();
    world.grab = undefined;
    if (grab?.kind === 'body') releaseBody(grab.obj, grab.hold);
    if (grab?.kind !== 'letter') return;
    grab.obj.el.classList.remove('ps-held');
    releaseLetter(grab.obj, grab.hold);
  }

  /** The page has taken the pointer away: everything stays where it is. */
  function cancel(): void {
    const { grab } = world;
    pillUp(world, true);
    divPreviewClear(world);
    trash.classList.remove('on');
    if (world.isTrashDragged) endTrashDrag();
    world.grab = undefined;
    if (grab?.kind !== 'letter') return;
    grab.obj.el.classList.remove('ps-held');
    grab.obj.state = 'free';
    if (!world.freeL.includes(grab.obj)) world.freeL.push(grab.obj);
  }

  function wheel(event: WheelEvent): void {
    const glyph = glyphAt(event);
    if (glyph?.ch !== ARROW || glyph.state !== 'free') return;
    event.preventDefault();
    glyph.rot = decimals(shortAng(glyph.rot + (event.deltaY > 0 ? WHEEL_TURN : -WHEEL_TURN)), 4);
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
      const { x, y } = xy(world, event);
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
