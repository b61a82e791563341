/** The paper tape of a ticker timer: while it runs, and taken off. */
import { faded, GREY, INK, WHITE } from '../../picture/palette';
import type { Pen, Point } from '../../picture/pen';

export function runningTape(pen: Pen, from: Point, to: Point): void {
  pen.path([from, to], { width: 4, stroke: faded(0.5) });
  pen.path([from, to], { width: 2.6, stroke: WHITE });
}

interface Dot {
  /** from the first dot on, in units */
  at: number;
  /** what is written beside it, where there is room */
  name?: string;
}

/** The first dot at (x, y), in the middle of the tape's width; the tape hangs down from it, or lies to the right. */
export function takenTape(
  pen: Pen,
  { x, y, isLevel }: { x: number; y: number; isLevel?: boolean },
  dots: readonly Dot[],
): void {
  const [margin, half] = [10, 11];
  const length = dots.at(-1)!.at;
  const place = (along: number, aside: number): Point =>
    isLevel ? [x + along, y + aside] : [x + aside, y + along];
  const [left, top] = place(-margin, -half);
  const size = [length + 2 * margin, 2 * half] as const;
  const [w, h] = isLevel ? size : [size[1], size[0]];
  pen.box(left, top, w, h, { fill: WHITE, stroke: GREY, width: 1 });
  pen.solid(left, top, w, h);
  const room = (isLevel ? 11 : 13) * Math.max(1, pen.px);
  let last = -Infinity;
  for (const { at, name } of dots) {
    pen.circle(...place(at, 0), name ? 2 : 1.2, { fill: INK, stroke: null });
    if (!name || at - last < room) continue;
    last = at;
    pen.path([place(at, -half), place(at, -half - 5)], { width: 1 });
    pen.text(name, ...place(at, -half - (isLevel ? 13 : 8)), { align: isLevel ? 'center' : 'right' });
  }
}
