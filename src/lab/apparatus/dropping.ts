/** What lets a liquid in by drops. */
import { GLASS, GREY, INK, WATER } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';

/** Both walls of a glass that is open above and below; `half` runs down its right side, from the axis `x`. */
function walls(pen: Pen, x: number, half: readonly Point[]): void {
  for (const side of [-1, 1])
    pen.path(
      half.map(([across, y]) => [x + side * across, y]),
      { width: 1.6 },
    );
}

function tap(pen: Pen, x: number, y: number): void {
  pen.box(x - 5, y - 4, 10, 8, { fill: '#E8EEF0', width: 1.2 });
  pen.box(x + 5, y - 2, 9, 4, { fill: INK });
}

/** Its tip ends 60 below. With a tap, or with a rubber tube and a bead for bases. */
export function burette(pen: Pen, { x, y, w, h }: Box, filled: number, color: string, hasTap: boolean): void {
  const bottom = y + h;
  const surface = y + 8 + (h - 8) * (1 - filled);
  pen.box(x - w / 2, surface, w, bottom - surface, { fill: color, stroke: null });
  for (let mark = y + 14; mark < bottom - 8; mark += 18)
    pen.line(x - w / 2, mark, x - w / 2 + 8, mark, { width: 0.8 });
  walls(pen, x, [
    [w / 2, y],
    [w / 2, bottom],
    [3, bottom + 8],
    [3, bottom + 60],
  ]);
  if (hasTap) tap(pen, x, bottom + 24);
  else pen.circle(x, bottom + 24, 6, { fill: GREY });
}

/** A pear-shaped funnel with a tap; `filled` 0 … 1, its stem ends at `end`. A second layer may lie below the first. */
export function separatingFunnel(
  pen: Pen,
  { x, y, w, h }: Box,
  end: number,
  filled: number,
  color = WATER,
  lower?: { surface: number; color: string },
): void {
  const { c } = pen;
  const [neck, bottom] = [0.16 * w, y + h];
  const bulb = () => {
    c.moveTo(x - neck, y);
    c.lineTo(x - neck, y + 0.12 * h);
    c.bezierCurveTo(x - 0.8 * w, y + 0.3 * h, x - 0.4 * w, y + 0.72 * h, x - 3, bottom);
    c.lineTo(x + 3, bottom);
    c.bezierCurveTo(x + 0.4 * w, y + 0.72 * h, x + 0.8 * w, y + 0.3 * h, x + neck, y + 0.12 * h);
    c.lineTo(x + neck, y);
  };
  const surface = y + 0.14 * h + 0.86 * h * (1 - filled);
  pen.inside(bulb, () => {
    pen.box(x - w, y, 2 * w, h, { fill: GLASS, stroke: null });
    if (filled > 0)
      pen.box(x - w, surface, 2 * w, (lower?.surface ?? bottom) - surface, { fill: color, width: 1 });
    if (lower) pen.box(x - w, lower.surface, 2 * w, bottom - lower.surface, { fill: lower.color, width: 1 });
  });
  pen.shape(bulb, { width: 1.6 });
  pen.box(x - neck - 2, y - 6, 2 * neck + 4, 7, { fill: '#E8EEF0', width: 1.2 }, 2);
  walls(pen, x, [
    [3, bottom],
    [3, end],
  ]);
  tap(pen, x, bottom + 8);
}

/** Held upright with its tip at (x, y); it reaches 100 up. */
export function dropper(pen: Pen, x: number, y: number, color: string): void {
  const glass = (top: number): Point[] => [
    [x - 7, top],
    [x - 7, y - 18],
    [x - 2, y],
    [x + 2, y],
    [x + 7, y - 18],
    [x + 7, top],
  ];
  pen.path(glass(y - 68), { fill: GLASS, stroke: null });
  pen.path(glass(y - 48), { fill: color, stroke: null });
  pen.path(glass(y - 68));
  pen.box(x - 10, y - 100, 20, 36, { fill: '#96463A', width: 1 }, 9);
}
