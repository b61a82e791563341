/** Texts of a picture stay readable: none stands on another, or on what must be seen. */
import { clamp } from '../numbers';
import { areApart, type Box } from './box';
import type { Lettering, TextStyle } from './lettering';

/** They stay in `room`. */
export function createCaptions({ widthOf, reachOf, write }: Lettering, room: Box) {
  const taken: Box[] = [];
  return {
    widthOf,
    reachOf,
    /** no text may cover this */
    solid: (x: number, y: number, w: number, h: number) => void taken.push({ x, y, w, h }),
    /**
     * With its middle at the height `y`; near the edge of its room it moves inwards. Of several wordings the
     * first that stands free is written; a text without a free place gives way to those before it.
     */
    text(wordings: string | readonly string[], x: number, y: number, style: TextStyle = {}) {
      const choices = [wordings].flat();
      for (const text of choices) {
        const w = widthOf(text, style);
        const left = x - ({ center: w / 2, right: w }[style.align as 'right'] ?? 0);
        const at = clamp(left, room.x, room.x + room.w - w);
        if (at !== left && text !== choices.at(-1)) continue;
        const { above, below } = reachOf(text, style);
        const middle = clamp(y, room.y + above, room.y + room.h - below);
        const box = { x: at, y: middle - above, w, h: above + below };
        if (w > room.w || taken.some(other => !areApart(box, other))) continue;
        taken.push(box);
        write(text, at, middle, style);
        return;
      }
    },
  };
}
