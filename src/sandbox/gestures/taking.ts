/** A press takes something into the hand: a symbol out of the tray, a loose one, a body, or a handle that turns. */
import { change } from '../change';
import { middleOf, pointOf } from '../geometry';
import { newGlyph, placeLetter } from '../glyphs/glyph';
import type { Body, Glyph, Hold, Point, Velocity, World } from '../world';

function holdAt({ pointer }: World, from: Point, { vx, vy }: Velocity = { vx: 0, vy: 0 }): Hold {
  return {
    offsetX: pointer.x - from.x,
    offsetY: pointer.y - from.y,
    lastX: pointer.x,
    lastY: pointer.y,
    t: performance.now(),
    handX: vx,
    handY: vy,
  };
}

function takeLetter(world: World, glyph: Glyph): void {
  glyph.state = 'grab';
  world.grab = { kind: 'letter', held: glyph, hold: holdAt(world, glyph) };
  world.elements.table.append(glyph.el); // above the others
  glyph.el.classList.add('ps-held'); // and above the tray
}

/** The tray keeps its symbol and hands out a copy. */
function takeFromTray(world: World, docked: Glyph): void {
  const glyph = newGlyph(world, docked.ch);
  change(glyph, middleOf(world, docked.el));
  world.log.add('drag-out', { ch: glyph.ch });
  takeLetter(world, glyph);
  placeLetter(glyph);
}

function takeBody(world: World, body: Body, glyph: Glyph | undefined): void {
  if (world.tap?.body !== body) world.tap = { ...world.pointer, body, glyph };
  world.grab = { kind: 'body', held: body, hold: holdAt(world, body, body) };
}

function bodyUnderPointer({ pointer, bodies }: World): Body | undefined {
  return bodies.findLast(b => {
    const [dx, dy] = [pointer.x - b.x, pointer.y - b.y];
    const [cos, sin] = [Math.cos(b.turn), Math.sin(b.turn)];
    const isInside = Math.abs(cos * dx + sin * dy) < b.hw + 10 && Math.abs(cos * dy - sin * dx) < b.hh + 10;
    return isInside && !b.hole;
  });
}

export const glyphAt = (world: World, { target }: Event): Glyph | undefined =>
  world.glyphOf.get((target as Element).closest('.ps-char') as Element);

/** The body that an event means: the one of its symbol, or the one whose box it falls into between two symbols. */
export function bodyAt(world: World, event: Event): Body | undefined {
  const body = glyphAt(world, event)?.body;
  if (body) return body.hole ? undefined : body;
  const { table, canvas } = world.elements;
  return event.target === table || event.target === canvas ? bodyUnderPointer(world) : undefined;
}

export function press(world: World, event: PointerEvent): void {
  world.origin = undefined;
  world.pointer = pointOf(world, event);
  if (event.button !== 0) return;
  const glyph = glyphAt(world, event);
  if (glyph?.state === 'dock') takeFromTray(world, glyph);
  else if (glyph?.state === 'free') takeLetter(world, glyph);
  else {
    const body = bodyAt(world, event);
    if (body) takeBody(world, body, glyph ?? body.baseGlyph);
  }
  // a finger's pointer belongs to the symbol it pressed; a drag goes on over the whole page
  const pressed = event.target as Element;
  if (world.grab && pressed.hasPointerCapture(event.pointerId))
    pressed.releasePointerCapture(event.pointerId);
}

export function pressHandle(world: World, event: PointerEvent): void {
  event.preventDefault();
  event.stopPropagation();
  world.pointer = pointOf(world, event);
  const { hoveredArrow, hoveredBody } = world;
  const hold = holdAt(world, world.pointer);
  if (hoveredArrow) world.grab = { kind: 'turnArrow', held: hoveredArrow, hold };
  else if (hoveredBody) world.grab = { kind: 'turnBody', held: hoveredBody, hold };
}

export function pressTrash(world: World, event: PointerEvent): void {
  if (event.button !== 0) return;
  event.preventDefault();
  event.stopPropagation();
  world.isTrashDragged = true;
  world.elements.trash.classList.add('on');
}
