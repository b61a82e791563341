/** Moves the symbols' elements to where their bodies are, after the canvas is drawn. */
import { arrowHostSync } from '../arrow/host';
import { opacity, place, placeLetter, slot } from '../glyphs/glyph';
import { findMergeTarget } from '../merging/targets';
import { drawnOffset } from '../motion/free-motion';
import { followPills } from '../pills';
import type { Body, World } from '../world';
import { popScale } from './animation';

function placeBody(body: Body): void {
  const sc = (body.pop ? popScale(body.pop) : 1) * body.sc * body.infl;
  const off = drawnOffset(body);
  for (const glyph of body.glyphs) {
    if (glyph.dead || glyph === body.st.bar) continue;
    const { x, y } = slot(body, glyph);
    place(glyph, x + off.x, y + off.y, body.th + body.wob, sc);
    opacity(glyph, body.bh?.fade ?? body.bhFade ?? glyph.fade);
  }
}

export function syncGlyphs(world: World): void {
  arrowHostSync(world);
  for (const body of world.bodies) {
    placeBody(body);
    followPills(world, body);
  }
  for (const glyph of world.freeL) placeLetter(glyph);
}

export function cursorTick(world: World): void {
  const { grab, pillDrag } = world;
  const isTaken = grab?.kind === 'letter' && findMergeTarget(world, grab.obj);
  const idle = pillDrag ? 'ew-resize' : '';
  const cursor = !grab ? idle : isTaken ? 'copy' : 'grabbing';
  if (world.elements.table.style.cursor !== cursor) world.elements.table.style.cursor = cursor;
}
