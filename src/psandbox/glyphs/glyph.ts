/** Making, placing and removing symbols. */

import { element } from '../../kit/element';
import { change } from '../change';
import { F, TRAY_SIZE } from '../constants';
import { remove } from '../geometry';
import type { Body, Glyph, Point, World } from '../world';
import { met } from './metrics';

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
    wx: 0,
    wy: 0,
    vx: 0,
    vy: 0,
    rot: 0,
    w: 0,
    h: 0,
    m: { top: 0, bot: 0, w: 0 },
    dead: false,
    isStructural: false,
    shed: 0,
    struck: {},
  };
  world.glyphOf.set(el, glyph);
  return glyph;
}

export function GD(world: World, ch: string, sc = 1): Glyph {
  const glyph = unmeasuredGlyph(world, ch, F * sc);
  world.elements.table.append(glyph.el);
  resizeGlyph(glyph, F * sc);
  return glyph;
}

/** A glyph that the typesetter adds. */
export function stGD(world: World, ch: string, sc = 1): Glyph {
  return change(GD(world, ch, sc), { isStructural: true });
}

/** Destroys a glyph wherever it is. */
export function killLetter(world: World, glyph: Glyph | undefined): void {
  if (!glyph || glyph.dead) return;
  glyph.dead = true;
  remove(world.freeL, glyph);
  if (glyph.body) remove(glyph.body.glyphs, glyph);
  glyph.body = null;
  world.glyphOf.delete(glyph.el);
  glyph.el.remove();
}

/** Moves an element so that its middle stands at a point; only its transform changes. */
export function place(glyph: Glyph, x: number, y: number, rot = 0, sc = 1): void {
  const { el, w, h } = glyph;
  const transform = `translate(${(x - w / 2).toFixed(2)}px, ${(y - h / 2).toFixed(2)}px) rotate(${rot.toFixed(4)}rad) scale(${sc.toFixed(4)})`;
  if (el.dataset.at !== transform) {
    el.dataset.at = transform;
    el.style.transform = transform;
  }
  if (el.hidden) el.hidden = false;
}

/** Where a point of the body's own frame lies on the stage. */
export function bodyPoint(body: Body, sx: number, sy: number): Point {
  const cos = Math.cos(body.th);
  const sin = Math.sin(body.th);
  return {
    x: body.x + (sx * cos - sy * sin) * body.sc,
    y: body.y + (sx * sin + sy * cos) * body.sc,
  };
}

export const slot = (body: Body, glyph: Glyph): Point => bodyPoint(body, glyph.sx, glyph.sy);

export function opacity(glyph: Glyph, value: number | undefined): void {
  const text = value === undefined ? '' : value.toFixed(3);
  if (glyph.el.style.opacity !== text) glyph.el.style.opacity = text;
}

/** Shows a loose or held symbol where it lies. */
export function placeLetter(glyph: Glyph): void {
  place(glyph, glyph.wx, glyph.wy, glyph.rot);
  opacity(glyph, glyph.fade);
}

export function resizeGlyph(glyph: Glyph, size: number): void {
  glyph.el.style.fontSize = `${size}px`;
  change(glyph, { ...boxOf(glyph), m: met(glyph.ch, size) });
}

/** Brings a symbol of the tray, or of another size, to the stage at full size. */
export function toStage(world: World, glyph: Glyph): void {
  const { el } = glyph;
  if (el.parentElement !== world.elements.table) world.elements.table.append(el);
  el.style.gridArea = '';
  el.classList.remove('ps-dockin');
  resizeGlyph(glyph, F);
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
    remove(body.mem, glyph);
    remove(body.glyphs, glyph);
    if (body.massG === glyph) body.massG = undefined;
  }
  glyph.body = null;
  glyph.zone = undefined;
}

/** Restarts the ring that marks a change. */
export function ringGo(world: World, { x, y }: Point): void {
  const { ring } = world.elements;
  ring.style.left = `${x - 75}px`;
  ring.style.top = `${y - 75}px`;
  ring.classList.remove('go');
  void ring.offsetWidth; // lets the animation start anew
  ring.classList.add('go');
}
