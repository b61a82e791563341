/** Moves the symbols' elements to where their bodies are, after the canvas is drawn. */
import { followHosts } from '../arrow/host';
import { opacity, place, placeLetter, placeOf } from '../glyphs/glyph';
import { carried } from '../hand';
import { findMergeTarget } from '../merging/targets';
import { drawnOffset } from '../motion/free-motion';
import { followPills } from '../pills/pills';
import type { Body, World } from '../world';
import { popScale } from './animation';

function placeBody(body: Body): void {
  const scale = (body.pop ? popScale(body.pop) : 1) * body.scale * body.swelling;
  const off = drawnOffset(body);
  for (const glyph of body.glyphs) {
    if (glyph === body.slots.bar) continue;
    const { x, y } = placeOf(body, glyph);
    place(glyph, x + off.x, y + off.y, body.turn + body.wobble, scale);
    opacity(glyph, body.hole?.fade ?? body.holeFade ?? glyph.fade);
  }
}

/** What the hand has lifted throws a shadow on the stage. */
function placeShadow(world: World): void {
  const { shadow } = world.elements;
  const held = carried(world);
  shadow.hidden = !held;
  if (!held) return;
  const { x, y } = held;
  const [hw, hh] = 'hw' in held ? [held.hw, held.hh] : [held.w / 2, held.h / 2];
  shadow.style.width = `${2 * hw}px`;
  shadow.style.transform = `translate(${Math.round(x - hw)}px, ${Math.round(y + hh + 6)}px)`;
}

export function placeGlyphs(world: World): void {
  followHosts(world);
  for (const body of world.bodies) {
    placeBody(body);
    followPills(world, body);
  }
  for (const glyph of world.looseGlyphs) placeLetter(glyph);
  placeShadow(world);
}

export function showCursor(world: World): void {
  const { grab, pillDrag } = world;
  const isTaken = grab?.kind === 'letter' && findMergeTarget(world, grab.held);
  const idle = pillDrag ? 'ew-resize' : 'default';
  const cursor = !grab ? idle : isTaken ? 'copy' : 'grabbing';
  if (world.elements.table.style.cursor !== cursor) world.elements.table.style.cursor = cursor;
}
