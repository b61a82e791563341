/** Dragging the trash bin over the stage clears what it touches. */
import { killBody } from '../bodies/removal';
import { killLetter } from '../glyphs/glyph';
import type { Glyph, World } from '../world';

export function eraseUnderTrash(world: World): void {
  const bin = world.elements.trash.getBoundingClientRect();
  const isUnder = ({ el }: Glyph) => {
    const r = el.getBoundingClientRect();
    return r.left <= bin.right && r.right >= bin.left && r.top <= bin.bottom && r.bottom >= bin.top;
  };
  for (const glyph of world.looseGlyphs.filter(isUnder)) killLetter(world, glyph);
  for (const body of world.bodies.filter(b => b.glyphs.some(g => !g.el.hidden && isUnder(g))))
    killBody(world, body);
}
