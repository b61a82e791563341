/** Things that several mechanics experiments use. */
import { DARK, FAINT, FORCE, INK, METAL, type Pen, type Point, WHITE, WOOD } from '../../kit/pen';

/** s between two dots of the ticker timer, on 50 Hz */
export const TICK = 0.02;

/** how many centimetres one number on a ruler stands from the next, given the room for a number */
const numberStep = (unitsPerCm: number, room: number): number =>
  [1, 2, 5, 10, 20, 50].find(step => step * unitsPerCm >= room) ?? 100;

export interface RulerPlace {
  x: number;
  y: number;
  /** its length on the sheet, and what it measures */
  length: number;
  cm: number;
}

/** `place` is its zero, at the edge that measures; upright it grows downwards, numbers stand away from that edge. */
function ruler(pen: Pen, { x, y, length, cm }: RulerPlace, upright: boolean): void {
  const perCm = length / cm;
  const at = (along: number, across: number): Point =>
    upright ? [x + across, y + along] : [x + along, y + across];
  const DEPTH = 13 + 13 * Math.max(1, pen.px);
  const margin = 4 * Math.max(1, pen.px);
  pen.path([at(-margin, 0), at(length + margin, 0), at(length + margin, DEPTH), at(-margin, DEPTH)], {
    ...{ fill: WHITE, stroke: FAINT, width: 1, close: true },
  });
  // a millimetre that takes less than a few pixels would be a grey bar
  const finest = [0.1, 0.5, 1, 5, 10].find(step => step * perCm >= 2.6 * pen.px) ?? 10;
  const step = numberStep(perCm, (upright ? 14 : 18) * Math.max(1, pen.px));
  for (let i = 0; i * finest <= cm + 1e-9; i++) {
    const mark = i * finest;
    const isOn = (every: number) => Math.abs(mark / every - Math.round(mark / every)) < 1e-6;
    const depth = isOn(step) ? 9 : isOn(Math.max(1, step / 2)) ? 7 : isOn(step / 2) ? 6 : 3.5;
    const [from, to] = [at(mark * perCm, 0), at(mark * perCm, depth)];
    pen.line(from[0], from[1], to[0], to[1], { width: isOn(step) ? 1 : 0.6 });
    if (isOn(step)) {
      const [tx, ty] = upright ? at(mark * perCm, 11) : at(mark * perCm, 16);
      pen.text(String(Math.round(mark)), tx, ty, {
        ...{ size: 9.5, align: upright ? 'left' : 'center', ground: WHITE },
      });
    }
  }
}

export const uprightRuler = (pen: Pen, place: RulerPlace): void => ruler(pen, place, true);
export const levelRuler = (pen: Pen, place: RulerPlace): void => ruler(pen, place, false);

/** Hangs from (x, top) to `bottom`, with a straight bit at both ends. */
export function spring(
  pen: Pen,
  x: number,
  top: number,
  bottom: number,
  coils: number,
  radius: number,
): void {
  const END = 4;
  const turn = (bottom - top - 2 * END) / (2 * coils);
  const zigzag = Array.from(
    { length: 2 * coils - 1 },
    (_, i): Point => [x + radius * (i % 2 ? 1 : -1), top + END + (i + 1) * turn],
  );
  pen.path([[x, top], [x, top + END], ...zigzag, [x, bottom - END], [x, bottom]], { width: 1.4 });
}

export function pulley(pen: Pen, x: number, y: number, r: number): void {
  pen.circle(x, y, r, { fill: METAL, width: 1.4 });
  pen.circle(x, y, 1.8, { fill: INK });
}

/** Turns what is drawn about (x, y), in units of the sheet; the slope is in radians, downwards to the right. */
export function turned(x: number, y: number, slope: number): (dx: number, dy: number) => Point {
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)];
  return (dx, dy) => [x + dx * cos - dy * sin, y + dx * sin + dy * cos];
}

export const CART = { length: 50, height: 24, hook: 14 };

/** A cart that stands with its rear at (x, y) on a board of this slope. */
export function cart(pen: Pen, x: number, y: number, slope = 0): void {
  const at = turned(x, y, slope);
  pen.path([at(0, -20), at(CART.length, -20), at(CART.length, -6), at(0, -6)], { fill: WOOD, close: true });
  for (const wheel of [11, CART.length - 11]) {
    const [wx, wy] = at(wheel, -5);
    pen.circle(wx, wy, 5, { fill: DARK });
  }
}

/** A ticker timer whose foot stands at (x, y). */
export function ticker(pen: Pen, x: number, y: number, slope = 0): void {
  const at = turned(x, y, slope);
  pen.path([at(0, 0), at(38, 0), at(38, -26), at(0, -26)], { fill: METAL, close: true });
  pen.path([at(6, -26), at(32, -26), at(28, -33), at(10, -33)], { fill: DARK, close: true });
}

/** A stand with its foot at (x, y): a base, a rod of this height, and an arm to `reach`. */
export function stand(
  pen: Pen,
  x: number,
  y: number,
  height: number,
  arm: { y: number; reach: number },
): void {
  pen.box(x - 12, y - 7, 78, 7, { fill: DARK });
  pen.box(x, y - height, 5, height - 7, { fill: METAL });
  pen.box(x - 3, arm.y - 2.5, arm.reach - x + 3, 5, { fill: METAL });
  pen.box(x - 4, arm.y - 6, 13, 12, { fill: DARK });
}

export const forceArrow = (pen: Pen, x1: number, y1: number, x2: number, y2: number, width?: number): void =>
  pen.arrow(x1, y1, x2, y2, FORCE, width);
