/** Making, placing and removing symbols. */
import { element } from '../../kit/element';
import { change, remove } from '../change';
import { SYMBOL_SIZE, TRAY_SIZE } from '../constants';
import type { Body, Glyph, Point, World } from '../world';
import { inkOf } from './metrics';

/** A symbol's element; the second character of a two-character symbol stands small and low. */
export function glyphElement(ch: string, size: number): HTMLElement {
  const [first, second] = ch;
  const el = element('div', 'ps-char', first);
  el.style.fontSize = `${size}px`;
  if (second) el.append(element('span', 'ps-sub', second));
  return el;
}

const boxes = new Map<string, { w: number; h: number }>();

/** The size of a symbol's element; measured once, since reading it makes the page lay out anew. */
function boxOf({ el, ch }: Pick<Glyph, 'el' | 'ch'>): { w: number; h: number } {
  const key = el.style.fontSize + ch;
  const known = boxes.get(key);
  if (known) return known;
  const box = { w: el.offsetWidth, h: el.offsetHeight };
  if (box.w) boxes.set(key, box); // a hidden stage has no sizes yet
  return box;
}

/** A symbol that nobody has measured yet; the tray's grid needs no sizes. */
export function unmeasuredGlyph(world: World, ch: string, size: number): Glyph {
  const el = glyphElement(ch, size);
  const glyph: Glyph = {
    el,
    ch,
    body: null,
    sx: 0,
    sy: 0,
    x: 0,
    y: 0,
    vx: 0,
    vy: 0,
    turn: 0,
    w: 0,
    h: 0,
    ink: { top: 0, bottom: 0, w: 0 },
    isStructural: false,
    shed: 0,
    struck: {},
  };
  world.glyphOf.set(el, glyph);
  return glyph;
}

export function newGlyph(world: World, ch: string): Glyph {
  const glyph = unmeasuredGlyph(world, ch, SYMBOL_SIZE);
  world.elements.table.append(glyph.el);
  resizeGlyph(glyph, SYMBOL_SIZE);
  return glyph;
}

/** Destroys a glyph wherever it is. */
export function killLetter(world: World, glyph: Glyph | undefined): void {
  if (!glyph) return;
  if (world.grab?.held === glyph) world.grab = undefined;
  remove(world.looseGlyphs, glyph);
  unbind(glyph);
  world.glyphOf.delete(glyph.el);
  glyph.el.remove();
}

/** Moves an element so that its middle stands at a point; only its transform changes. */
export function place(glyph: Glyph, x: number, y: number, turn = 0, scale = 1): void {
  const { el, w, h } = glyph;
  const transform = `translate(${(x - w / 2).toFixed(2)}px, ${(y - h / 2).toFixed(2)}px) rotate(${turn.toFixed(4)}rad) scale(${scale.toFixed(4)})`;
  if (el.dataset.at !== transform) {
    el.dataset.at = transform;
    el.style.transform = transform;
  }
  if (el.hidden) el.hidden = false;
}

/** Where a point of the body's own frame lies on the stage. */
export function bodyPoint(body: Body, sx: number, sy: number): Point {
  const cos = Math.cos(body.turn);
  const sin = Math.sin(body.turn);
  return {
    x: body.x + (sx * cos - sy * sin) * body.scale,
    y: body.y + (sx * sin + sy * cos) * body.scale,
  };
}

export const placeOf = (body: Body, glyph: Glyph): Point => bodyPoint(body, glyph.sx, glyph.sy);

export function opacity(glyph: Glyph, value: number | undefined): void {
  const text = value === undefined ? '' : value.toFixed(3);
  if (glyph.el.style.opacity !== text) glyph.el.style.opacity = text;
}

/** Shows a loose or held symbol where it lies. */
export function placeLetter(glyph: Glyph): void {
  place(glyph, glyph.x, glyph.y, glyph.turn);
  opacity(glyph, glyph.fade);
}

export function resizeGlyph(glyph: Glyph, size: number): void {
  glyph.el.style.fontSize = `${size}px`;
  change(glyph, { ...boxOf(glyph), ink: inkOf(glyph.ch, size) });
}

/** Brings a symbol of the tray, or of another size, to the stage at full size. */
export function toStage(world: World, glyph: Glyph): void {
  const { el } = glyph;
  if (el.parentElement !== world.elements.table) world.elements.table.append(el);
  el.style.gridArea = '';
  el.classList.remove('ps-dockin');
  resizeGlyph(glyph, SYMBOL_SIZE);
}

/** In the tray the grid places it. */
export function toTray(world: World, glyph: Glyph): void {
  const { el } = glyph;
  if (el.parentElement !== world.elements.panel) world.elements.panel.append(el);
  el.style.fontSize = `${TRAY_SIZE}px`;
  el.style.transform = '';
  el.style.opacity = '';
  el.hidden = false;
  delete el.dataset.at;
}

/** Takes a glyph out of whatever body it belongs to; the caller typesets that body again. */
export function unbind(glyph: Glyph): void {
  const { body } = glyph;
  if (body) {
    remove(body.members, glyph);
    remove(body.glyphs, glyph);
    if (body.baseGlyph === glyph) body.baseGlyph = undefined;
  }
  glyph.body = null;
  glyph.zone = undefined;
}

/** Restarts the ring that marks a change. */
export function showRing(world: World, { x, y }: Point): void {
  const { ring } = world.elements;
  ring.style.left = `${x - 75}px`;
  ring.style.top = `${y - 75}px`;
  ring.classList.remove('go');
  void ring.offsetWidth; // lets the animation start anew
  ring.classList.add('go');
}
