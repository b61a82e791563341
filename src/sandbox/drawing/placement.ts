/** Moves the symbols' elements to where their bodies are, after the canvas is drawn. */
import { arrowHostSync } from '../arrow/host';
import { opacity, place, placeLetter, placeOf } from '../glyphs/glyph';
import { findMergeTarget } from '../merging/targets';
import { drawnOffset } from '../motion/free-motion';
import { followPills } from '../pills';
import type { Body, World } from '../world';
import { popScale } from './animation';

function placeBody(body: Body): void {
  const scale = (body.pop ? popScale(body.pop) : 1) * body.scale * body.swelling;
  const off = drawnOffset(body);
  for (const glyph of body.glyphs) {
    if (glyph.dead || glyph === body.slots.bar) continue;
    const { x, y } = placeOf(body, glyph);
    place(glyph, x + off.x, y + off.y, body.turn + body.wobble, scale);
    opacity(glyph, body.hole?.fade ?? body.holeFade ?? glyph.fade);
  }
}

export function syncGlyphs(world: World): void {
  arrowHostSync(world);
  for (const body of world.bodies) {
    placeBody(body);
    followPills(world, body);
  }
  for (const glyph of world.looseGlyphs) placeLetter(glyph);
}

export function cursorTick(world: World): void {
  const { grab, pillDrag } = world;
  const isTaken = grab?.kind === 'letter' && findMergeTarget(world, grab.held);
  const idle = pillDrag ? 'ew-resize' : '';
  const cursor = !grab ? idle : isTaken ? 'copy' : 'grabbing';
  if (world.elements.table.style.cursor !== cursor) world.elements.table.style.cursor = cursor;
}
