/** Makes a second body like the first. */
import { addBody, spawnField } from '../bodies/body';
import { change } from '../change';
import { lettersOf } from '../formulas/recognition';
import { newGlyph, placeOf, showRing } from '../glyphs/glyph';
import { refresh } from '../typesetting/refresh';
import type { Body, World } from '../world';

function copyField(world: World, src: Body, kind: 'B' | 'E' | 'q' | 'I'): void {
  const at = { x: src.x + 28 + 40 * Math.random(), y: src.y + 27 + 30 * Math.random() };
  change(spawnField(world, kind, at), { turn: src.turn, sign: src.sign, pop: 1 });
}

export function copyBody(world: World, src: Body): void {
  if (src.kind && src.kind !== 'T') copyField(world, src, src.kind);
  if (src.kind) return;
  const copies = new Map(
    lettersOf(src).map(glyph => {
      const copy = newGlyph(world, glyph.ch);
      change(copy, { state: 'member', zone: glyph.zone });
      return [glyph, copy] as const;
    }),
  );
  const body = addBody(world, src.x, src.y);
  change(body, { copied: true, pop: 1, vx: 60, vy: -40 });
  body.baseGlyph = src.baseGlyph && copies.get(src.baseGlyph);
  body.members = src.members.flatMap(glyph => copies.get(glyph) ?? []);
  refresh(world, body);
  if (src.baseGlyph && body.baseGlyph) {
    const [from, to] = [placeOf(src, src.baseGlyph), placeOf(body, body.baseGlyph)];
    body.x += from.x - to.x;
    body.y += from.y - to.y;
  }
  showRing(world, body);
}
