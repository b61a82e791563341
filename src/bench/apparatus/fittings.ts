/** What closes, heats, measures and holds the glass. */
import { CORK, faded, GLASS, IRON, RED, STEEL, WHITE } from '../picture/palette';
import type { Pen, Point } from '../picture/pen';
import { flame } from './effects';

/** In a mouth of the width `w` at the height `y`. */
export function stopper(pen: Pen, x: number, y: number, w: number): void {
  const [top, bottom] = [w / 2 + 3, w / 2 - 1.5];
  pen.path(
    [
      [x - top, y - 9],
      [x + top, y - 9],
      [x + bottom, y + 11],
      [x - bottom, y + 11],
    ],
    {
      ...{ fill: CORK, width: 1, close: true },
    },
  );
}

/** Its wick ends at (x, y); the lamp reaches 44 below. Without a flame it is out. */
export function spiritLamp(pen: Pen, x: number, y: number, height: number): void {
  const { c } = pen;
  if (height > 0) flame(pen, x, y, height);
  const body = () => {
    c.moveTo(x - 8, y + 12);
    c.bezierCurveTo(x - 32, y + 18, x - 28, y + 36, x - 20, y + 44);
    c.lineTo(x + 20, y + 44);
    c.bezierCurveTo(x + 28, y + 36, x + 32, y + 18, x + 8, y + 12);
  };
  pen.box(x - 2, y - 1, 4, 8, { fill: WHITE, width: 0.8 });
  pen.shape(body, { fill: GLASS, close: true });
  pen.inside(body, () => pen.box(x - 32, y + 27, 64, 20, { fill: 'rgba(190,205,235,.8)', stroke: null }));
  pen.box(x - 8, y + 6, 16, 6, { fill: STEEL, width: 1 });
}

export function thermometer(pen: Pen, x: number, top: number, bulb: number): void {
  pen.box(x - 3.5, top, 7, bulb - top, { fill: WHITE, width: 1 }, 3);
  pen.line(x, top + 0.35 * (bulb - top), x, bulb, { stroke: RED, width: 2 });
  pen.circle(x, bulb, 5, { fill: RED, stroke: null });
}

/** A stand with its foot at (x, y): a rod of this height, and an arm to `reach`. */
export function stand(
  pen: Pen,
  x: number,
  y: number,
  height: number,
  arm: { y: number; reach: number },
): void {
  pen.box(x - 12, y - 7, 78, 7, { fill: IRON });
  pen.box(x, y - height, 5, height - 7, { fill: STEEL });
  pen.box(x - 3, arm.y - 2.5, arm.reach - x + 3, 5, { fill: STEEL });
  pen.box(x - 4, arm.y - 6, 13, 12, { fill: IRON });
}

const STEPS = [0.1, 0.5, 1, 2, 5, 10, 20, 50, 100];

/** Upright, its zero at (x, y) on the edge that measures; marks and numbers follow the room there is. */
export function ruler(
  pen: Pen,
  { x, y, length, cm }: { x: number; y: number; length: number; cm: number },
): void {
  const perCm = length / cm;
  const digit = Math.max(1, pen.px);
  const stepFor = (room: number) => STEPS.find(step => step * perCm >= room) ?? 100;
  const [finest, numbered] = [stepFor(2.6 * pen.px), Math.max(1, stepFor(14 * digit))];
  pen.box(x, y - 4 * digit, 13 + 13 * digit, length + 8 * digit, {
    fill: WHITE,
    stroke: faded(0.5),
    width: 1,
  });
  for (let i = 0; i * finest <= cm + 1e-9; i++) {
    const at = y + i * finest * perCm;
    const isOn = (every: number) => Math.abs((i * finest) / every - Math.round((i * finest) / every)) < 1e-6;
    pen.line(x, at, x + (isOn(numbered) ? 9 : isOn(numbered / 2) ? 6 : 3.5), at, {
      width: isOn(numbered) ? 1 : 0.6,
    });
    if (isOn(numbered)) pen.text(String(Math.round(i * finest)), x + 11, at, { size: 9.5 });
  }
  pen.solid(x, y, 13 + 13 * digit, length);
}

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
  pen.path([[x, top], [x, top + END], ...zigzag, [x, bottom - END], [x, bottom]]);
}
