/** The outer circuit: wires, what stands in them, and the electrons on their way. */
import { COLORS, type Pen, type Point } from '../../scene/pen';

export const ELECTRON = '#B23A2E';
const METAL = '#FCFBF8';

/** The point that lies `share` of the way along the line, and the direction there. */
function along(path: readonly Point[], share: number): { at: Point; angle: number } {
  const pieces = path.slice(1).map((to, i) => {
    const from = path[i]!;
    return { from, to, length: Math.hypot(to[0] - from[0], to[1] - from[1]) };
  });
  let left = share * pieces.reduce((sum, { length }) => sum + length, 0);
  const piece = pieces.find(({ length }) => {
    if (left <= length) return true;
    left -= length;
    return false;
  });
  const { from, to, length } = piece ?? pieces.at(-1)!;
  const part = Math.min(1, left / length);
  return {
    at: [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part],
    angle: Math.atan2(to[1] - from[1], to[0] - from[0]),
  };
}

/** They go from the first point to the last; arrowheads say so even when they stand still. */
export function electrons(pen: Pen, path: readonly Point[], clock: number): void {
  for (let i = 0; i < 4; i++) {
    const { at, angle } = along(path, (i / 4 + 0.12 * clock) % 1);
    const corner = (turn: number, reach: number): Point => [
      at[0] + reach * Math.cos(angle + turn),
      at[1] + reach * Math.sin(angle + turn),
    ];
    pen.path([corner(0, 5), corner(2.4, 5), corner(-2.4, 5)], { fill: ELECTRON }, true);
  }
}

export function wire(pen: Pen, path: readonly Point[], clock: number): void {
  pen.path(path, { stroke: COLORS.ink, width: 1.6 });
  electrons(pen, path, clock);
}

/** Its needle leans to the side where the current enters: the positive electrode. `lean` −1 … 1 */
export function galvanometer(pen: Pen, x: number, y: number, lean: number): void {
  const r = 17;
  const angle = -Math.PI / 2 + 0.9 * lean;
  pen.circle(x, y, r, { fill: METAL, stroke: COLORS.ink, width: 1.5 });
  for (const mark of [-0.9, 0, 0.9]) {
    const [cos, sin] = [Math.cos(mark - Math.PI / 2), Math.sin(mark - Math.PI / 2)];
    pen.line([x + 13 * cos, y + 6 + 13 * sin], [x + 16 * cos, y + 6 + 16 * sin], COLORS.grey);
  }
  const tip: Point = [x + 15 * Math.cos(angle), y + 6 + 15 * Math.sin(angle)];
  pen.line([x, y + 6], tip, ELECTRON, 1.6);
  pen.circle(x, y + 6, 2, { fill: COLORS.ink });
}

/** Negative plate on the left, positive on the right. */
export function source(pen: Pen, x: number, y: number): void {
  pen.box(x - 5, y - 16, 10, 32, { fill: METAL });
  pen.line([x - 5, y - 7], [x - 5, y + 7], COLORS.ink, 4);
  pen.line([x + 5, y - 14], [x + 5, y + 14], COLORS.ink, 1.8);
}

/** `glow` 0 … 1 */
export function lamp(pen: Pen, x: number, y: number, glow: number): void {
  const r = 11;
  pen.circle(x, y, r + 9, { fill: `rgba(245,200,60,${0.4 * glow})` });
  pen.circle(x, y, r, { fill: METAL });
  pen.circle(x, y, r, { fill: `rgba(245,200,60,${0.25 + 0.7 * glow})`, stroke: COLORS.ink, width: 1.5 });
  const d = r * Math.SQRT1_2;
  pen.line([x - d, y - d], [x + d, y + d], COLORS.ink, 1.2);
  pen.line([x - d, y + d], [x + d, y - d], COLORS.ink, 1.2);
}
