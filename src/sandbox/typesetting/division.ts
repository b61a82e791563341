/**
 * The handwritten fraction: a ÷ turns its body into a line, and every symbol falls into the row
 * over which it is dropped. A symbol's row is settled once, at its drop.
 */
import { change } from '../change';
import { DIV, EQ } from '../constants';
import { lettersOf } from '../formulas/recognition';
import { nearest } from '../geometry';
import { placeOf } from '../glyphs/glyph';
import type { Body, Glyph, HandwrittenFraction, Point, World, Zone } from '../world';
import { centred, placeRun, runOf } from './runs';

/** An empty line is still long enough to aim at. */
const SHORTEST_LINE = 34;
const OVERHANG = 7;
const ROW_GAP = 6;
const SIDE_GAP = 5;
/** Near the line's height a dragged symbol keeps the row it showed. */
const ON_LINE = 2;
const PREVIEW_REACH = 150;

/** Brings the fraction up to date with the body's symbols, before every layout. */
export function syncFraction(body: Body): void {
  const letters = lettersOf(body);
  const bar = letters.find(g => g === body.handwritten?.bar) ?? letters.find(g => g.ch === DIV);
  if (!bar) {
    body.handwritten = undefined;
    return;
  }
  body.handwritten = { ...body.handwritten, bar };
  for (const glyph of letters) {
    if (glyph === bar) glyph.zone = 'bar';
    else if (glyph.ch === DIV) glyph.zone = 'right';
    else if (!glyph.zone || glyph.zone === 'bar') glyph.zone = 'num';
  }
}

/**
 * A ÷ has joined: the first one is the line, and what stood below it becomes the denominator.
 * The left side of an equation stays beside the line.
 */
export function startFraction(body: Body, sign: Glyph): void {
  if (body.handwritten && body.handwritten.bar !== sign) {
    sign.zone = 'right';
    return;
  }
  const letters = lettersOf(body);
  const equals = letters.find(g => g.ch === EQ);
  for (const glyph of letters) {
    if (glyph.ch === DIV) glyph.zone = 'right';
    else if (equals && glyph.sx <= equals.sx) glyph.zone = 'left';
    else glyph.zone = placeOf(body, glyph).y <= sign.y ? 'num' : 'den';
  }
  sign.zone = 'bar';
  body.handwritten = { bar: sign };
}

export interface BarRect {
  cx: number;
  left: number;
  right: number;
  y: number;
  w: number;
}

/** The line on the stage. */
export function lineOf(body: Body): BarRect | undefined {
  const { bar } = body.slots;
  if (!body.handwritten || !bar) return undefined;
  const { x, y } = placeOf(body, bar);
  const half = (bar.w / 2) * body.scale;
  return { cx: x, left: x - half, right: x + half, y, w: 2 * half };
}

function rowAt(body: Body, { x, y }: Point): Zone | undefined {
  const line = lineOf(body);
  if (!line) return undefined;
  if (x < line.left) return 'left';
  if (x > line.right) return 'right';
  return y <= line.y ? 'num' : 'den';
}

/** A symbol has joined a fraction; called before the line moves. */
export function assignRow(body: Body, glyph: Glyph): void {
  glyph.zone = rowAt(body, glyph);
}

/** Answers what is shown. */
export function layoutFraction(body: Body, fraction: HandwrittenFraction): (Glyph | undefined)[] {
  const { bar } = fraction;
  const letters = lettersOf(body).filter(g => g !== bar && g !== body.slots.square);
  const row = (zone: Zone) => letters.filter(g => g.zone === zone);
  const num = runOf(...row('num'), body.slots.square);
  const [den, left, right] = [runOf(...row('den')), runOf(...row('left')), runOf(...row('right'))];
  const line = Math.max(num.w, den.w, SHORTEST_LINE) + 2 * OVERHANG;
  const leftBlock = left.w ? left.w + SIDE_GAP : 0;
  const total = leftBlock + line + (right.w ? right.w + SIDE_GAP : 0);
  const cx = -total / 2 + leftBlock + line / 2;

  // each run with its middle and the height that its ink needs, the line being at 0
  const placed = [
    { run: num, x: cx, down: -ROW_GAP - num.bottom },
    { run: den, x: cx, down: ROW_GAP - den.top },
    { run: left, x: cx - line / 2 - SIDE_GAP - left.w / 2, down: centred(left) },
    { run: right, x: cx + line / 2 + SIDE_GAP + right.w / 2, down: centred(right) },
  ].filter(({ run }) => run.parts.length);
  const top = Math.min(-1, ...placed.map(({ run, down }) => run.top + down));
  const bottom = Math.max(1, ...placed.map(({ run, down }) => run.bottom + down));
  const middle = -(top + bottom) / 2;
  for (const { run, x, down } of placed) placeRun(run, x, down + middle);

  change(bar, { sx: cx, sy: middle });
  change(body.slots.bar!, { sx: cx, sy: middle, w: line, h: 2 });
  body.hw = total / 2 + 5;
  body.hh = (bottom - top) / 2 + 2;
  body.scale = 1; // or its rows would move away under the pointer
  body.isFraction = true;
  fraction.rowWidths = { num: num.w, den: den.w, left: left.w, right: right.w };
  return [...[num, den, left, right].flatMap(run => run.parts.map(({ glyph }) => glyph)), body.slots.bar];
}

/** Shows the row into which a dragged symbol would fall. */
export function previewRow(world: World, { x, y }: Glyph): void {
  const toLine = (body: Body) => {
    const line = lineOf(body);
    return line && Math.hypot(line.cx - x, line.y - y);
  };
  const body = nearest(world.bodies, toLine, PREVIEW_REACH);
  if (body !== world.previewedBody) clearPreview(world);
  world.previewedBody = body;
  const line = body && lineOf(body);
  if (!body?.handwritten || !line) return;
  const isOnLine = Math.abs(y - line.y) <= ON_LINE;
  if (!isOnLine || !body.handwritten.preview) body.handwritten.preview = rowAt(body, { x, y });
}

export function clearPreview(world: World): void {
  if (world.previewedBody?.handwritten) world.previewedBody.handwritten.preview = undefined;
  world.previewedBody = undefined;
}
