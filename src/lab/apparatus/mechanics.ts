/** What moves and what records it: cart, pulley, ticker timer. */
import { INK, IRON, STEEL, WOOD } from '../picture/palette';
import type { Pen, Point } from '../picture/pen';

/** s between two dots of the ticker timer, on 50 Hz */
export const TICK = 0.02;

/** Places on a board that slopes by so many radians, downwards to the right; (x, y) is its zero. */
export function turned(x: number, y: number, slope: number): (along: number, across: number) => Point {
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)];
  return (along, across) => [x + along * cos - across * sin, y + along * sin + across * cos];
}

/** `hook`: how high above the board the string is tied */
export const CART = { length: 50, height: 24, hook: 14 };

/** Its rear wheel stands at (x, y). */
export function cart(pen: Pen, x: number, y: number, slope = 0): void {
  const at = turned(x, y, slope);
  pen.path([at(0, -20), at(CART.length, -20), at(CART.length, -6), at(0, -6)], { fill: WOOD, close: true });
  for (const wheel of [11, CART.length - 11]) pen.circle(...at(wheel, -5), 5, { fill: IRON });
}

export function pulley(pen: Pen, x: number, y: number, r: number): void {
  pen.circle(x, y, r, { fill: STEEL });
  pen.circle(x, y, 1.8, { fill: INK });
}

/** Its foot stands at (x, y); the tape comes out on the right, at the height 8. */
export function ticker(pen: Pen, x: number, y: number, slope = 0): void {
  const at = turned(x, y, slope);
  pen.path([at(0, 0), at(38, 0), at(38, -26), at(0, -26)], { fill: STEEL, close: true });
  pen.path([at(6, -26), at(32, -26), at(28, -33), at(10, -33)], { fill: IRON, close: true });
}

/** The top of a table with its legs, from `x` on; its surface is at `y`. */
export function table(pen: Pen, x: number, y: number, length: number): void {
  for (const leg of [x + 12, x + length - 22]) pen.box(leg, y + 7, 6, 26, { fill: IRON, width: 1 });
  pen.box(x, y, length, 7, { fill: STEEL });
}

/** From a cart over a wheel of this radius, which the end of the board holds, down to `hook`. */
export function stringOver(
  pen: Pen,
  {
    cart,
    wheel,
    radius,
    board,
    hook,
  }: { cart: Point; wheel: Point; radius: number; board: Point; hook: number },
): void {
  const [x, y] = wheel;
  const slope = Math.atan2(y - radius - cart[1], x - cart[0]);
  pen.path([cart, [x + radius * Math.sin(slope), y - radius * Math.cos(slope)]], { width: 1 });
  pen.line(x + radius, y, x + radius, hook, { width: 1 });
  pen.path([board, wheel], { width: 3, stroke: IRON });
  pulley(pen, x, y, radius);
}
