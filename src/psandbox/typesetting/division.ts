/**
 * The handwritten fraction: a ÷ turns its body into a line, and every symbol falls into the row
 * over which it is dropped. A symbol's row is settled once, at its drop.
 */
import { change } from '../change';
import { DIV } from '../constants';
import { lettersOf } from '../formulas/recognition';
import { nearest } from '../geometry';
import { slot } from '../glyphs/glyph';
import type { Body, Glyph, Point, World, Zone } from '../world';
import { centred, placeRun, runOf } from './runs';

/** An empty line is still long enough to aim at. */
const DIV_MBAR = 34;
const DIV_PAD = 7;
const DIV_GAPY = 6;
const SIDE_GAP = 5;
/** Near the line's height a dragged symbol keeps the row it showed. */
const DIV_HYS = 2;
const PREVIEW_REACH = 150;

/** Brings the fraction up to date with the body's symbols, before every layout. */
export function divSync(body: Body): void {
  const letters = lettersOf(body);
  const bar = letters.find(g => g === body.div?.bar) ?? letters.find(g => g.ch === DIV);
  if (!bar) {
    body.div = undefined;
    return;
  }
  body.div = { glyphs: [], ...body.div, bar };
  for (const glyph of letters) {
    if (glyph === bar) glyph.zone = 'bar';
    else if (glyph.ch === DIV) glyph.zone = 'right';
    else if (!glyph.zone || glyph.zone === 'bar') glyph.zone = 'num';
  }
}

/** A ÷ has joined: the first one is the line, and what stood below it becomes the denominator. */
export function divTurnOn(body: Body, sign: Glyph): void {
  if (body.div && body.div.bar !== sign) {
    sign.zone = 'right';
    return;
  }
  for (const glyph of lettersOf(body)) {
    if (glyph.ch === DIV) glyph.zone = 'right';
    else glyph.zone = slot(body, glyph).y <= sign.wy ? 'num' : 'den';
  }
  sign.zone = 'bar';
  body.div = { bar: sign, glyphs: [] };
}

export interface BarRect {
  cx: number;
  left: number;
  right: number;
  y: number;
  w: number;
}

/** The line on the stage. */
export function divBarRect(body: Body): BarRect | undefined {
  const { bar } = body.st;
  if (!body.div || !bar) return undefined;
  const { x, y } = slot(body, bar);
  const half = (bar.w / 2) * body.sc;
  return { cx: x, left: x - half, right: x + half, y, w: 2 * half };
}

export function divZoneOf(body: Body, { x, y }: Point): Zone | undefined {
  const line = divBarRect(body);
  if (!line) return undefined;
  if (x < line.left) return 'left';
  if (x > line.right) return 'right';
  return y <= line.y ? 'num' : 'den';
}

/** A symbol has joined a fraction; called before the line moves. */
export function divAssign(body: Body, glyph: Glyph): void {
  glyph.zone = divZoneOf(body, { x: glyph.wx, y: glyph.wy });
}

/** Answers what is shown. */
export function layoutDiv(body: Body): (Glyph | undefined)[] {
  const { bar } = body.div!;
  const letters = lettersOf(body).filter(g => g !== bar && g !== body.st.sq);
  const row = (zone: Zone) => letters.filter(g => g.zone === zone);
  const num = runOf(...row('num'), body.st.sq);
  const [den, left, right] = [runOf(...row('den')), runOf(...row('left')), runOf(...row('right'))];
  const line = Math.max(num.w, den.w, DIV_MBAR) + 2 * DIV_PAD;
  const leftBlock = left.w ? left.w + SIDE_GAP : 0;
  const total = leftBlock + line + (right.w ? right.w + SIDE_GAP : 0);
  const cx = -total / 2 + leftBlock + line / 2;

  // each run with its middle and the height that its ink needs, the line being at 0
  const placed = [
    { run: num, x: cx, down: -DIV_GAPY - num.bot },
    { run: den, x: cx, down: DIV_GAPY - den.top },
    { run: left, x: cx - line / 2 - SIDE_GAP - left.w / 2, down: centred(left) },
    { run: right, x: cx + line / 2 + SIDE_GAP + right.w / 2, down: centred(right) },
  ].filter(({ run }) => run.parts.length);
  const top = Math.min(-1, ...placed.map(({ run, down }) => run.top + down));
  const bottom = Math.max(1, ...placed.map(({ run, down }) => run.bot + down));
  const middle = -(top + bottom) / 2;
  for (const { run, x, down } of placed) placeRun(run, x, down + middle);

  change(bar, { sx: cx, sy: middle });
  change(body.st.bar!, { sx: cx, sy: middle, w: line, h: 2 });
  body.hw = total / 2 + 5;
  body.hh = (bottom - top) / 2 + 2;
  body.sc = 1; // or its rows would move away under the pointer
  body.frac = true;
  body.div!.rowW = { num: num.w, den: den.w, left: left.w, right: right.w };
  return [...[num, den, left, right].flatMap(run => run.parts.map(({ glyph }) => glyph)), body.st.bar];
}

/** Shows the row into which a dragged symbol would fall. */
export function divPreviewFor(world: World, { wx: x, wy: y }: Glyph): void {
  const toLine = (body: Body) => {
    const line = divBarRect(body);
    return line ? Math.hypot(line.cx - x, line.y - y) : Number.POSITIVE_INFINITY;
  };
  const body = nearest(world.bodies, toLine, PREVIEW_REACH);
  if (body !== world.divHiB) divPreviewClear(world);
  world.divHiB = body;
  if (!body?.div) return;
  const isOnLine = Math.abs(y - divBarRect(body)!.y) <= DIV_HYS;
  if (!isOnLine || !body.div.hi) body.div.hi = divZoneOf(body, { x, y });
}

export function divPreviewClear(world: World): void {
  if (world.divHiB?.div) world.divHiB.div.hi = undefined;
  world.divHiB = undefined;
}
