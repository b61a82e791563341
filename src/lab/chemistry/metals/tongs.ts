/** Crucible tongs, which hold hot metal from above. */
import { IRON } from '../../picture/palette';
import type { Pen } from '../../picture/pen';

/** They grip at (x, y), their handles to the right. */
export function crucibleTongs(pen: Pen, x: number, y: number): void {
  const handle = { stroke: IRON, width: 3.4 };
  for (const side of [-1, 1]) {
    pen.path(
      [
        [x - 4, y + 3 * side],
        [x + 14, y + 6 * side],
        [x + 34, y - 6],
        [x + 92, y - 16 - 8 * side],
      ],
      handle,
    );
    pen.circle(x + 96, y - 17 - 8 * side, 5, handle);
  }
  pen.circle(x + 34, y - 6, 2.6, { fill: IRON, stroke: null });
  pen.text('坩埚钳', x + 106, y - 16);
}
