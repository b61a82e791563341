/** What closes, measures and holds the glass, and what hangs on a stand. */
import { clamp, short } from '../numbers';
import { CORK, faded, GREY, IRON, RED, STEEL, WHITE, WOOD } from '../picture/palette';
import type { Pen, Point } from '../picture/pen';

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
      fill: CORK,
      width: 1,
      close: true,
    },
  );
}

/** Its bulb's middle at (x, bulb); the column shows `celsius` on a scale from 0 to `highest`. */
export function thermometer(
  pen: Pen,
  { x, top, bulb }: { x: number; top: number; bulb: number },
  celsius: number,
  highest = 100,
): void {
  const [zero, full] = [bulb - 12, top + 10];
  const at = (share: number) => zero + (full - zero) * clamp(share, 0, 1);
  pen.box(x - 4, top, 8, bulb - top, { fill: WHITE, width: 1 }, 4);
  for (let mark = 0; mark <= 10; mark++)
    pen.line(x + (mark % 5 ? 1.5 : 0), at(mark / 10), x + 4, at(mark / 10), { stroke: GREY, width: 0.7 });
  pen.line(x - 1, at(celsius / highest), x - 1, bulb, { stroke: RED, width: 2.2 });
  pen.circle(x, bulb, 5, { fill: RED, stroke: null });
  pen.text(`${short(celsius, 0)} ℃`, x, top - 9, { align: 'center', bold: true, color: RED });
}

/** Grips a neck or tube of the width `w` about the axis `x`. */
export const ironClamp = (pen: Pen, x: number, y: number, w: number): void =>
  pen.box(x - w / 2 - 4, y - 6, w + 8, 12, { fill: IRON, width: 1 }, 3);

interface Arm {
  y: number;
  /** the axis of what it holds */
  reach: number;
  /** width of the neck or tube that an iron clamp grips */
  clamp?: number;
  /** width of an iron ring, whose upper side is at `y`: gauze or a funnel lies on it */
  ring?: number;
}

/** A stand with the lower edge of its foot at (x, y), a rod of this height, and arms to either side. */
export function stand(pen: Pen, x: number, y: number, height: number, ...arms: readonly Arm[]): void {
  const side = arms.some(({ reach }) => reach < x) ? -1 : 1;
  const held = arms.map(({ reach, clamp = 0, ring = 0 }) =>
    clamp + ring ? Math.abs(reach - x) + Math.max(clamp, ring) / 2 : 0,
  );
  const foot = Math.max(66, ...held);
  pen.box(side > 0 ? x - 12 : x - foot, y - 7, foot + 12, 7, { fill: IRON });
  pen.box(x - 2.5, y - height, 5, height - 7, { fill: STEEL });
  for (const { y: level, reach, clamp = 0, ring = 0 } of arms) {
    const end = reach - side * (clamp / 2);
    pen.box(Math.min(x, end), level - 2.5 + (ring ? 2.5 : 0), Math.abs(end - x), 5, { fill: STEEL });
    pen.box(x - 6.5, level - 6, 13, 12, { fill: IRON });
    if (ring) pen.box(reach - ring / 2, level, ring, 5, { fill: IRON, width: 1 }, 2);
    if (clamp) ironClamp(pen, reach, level, clamp);
  }
}

/** A wooden holder about a test tube of the width `w`, its grip to the left (-1) or to the right (1). */
export function tubeHolder(pen: Pen, x: number, y: number, w: number, side: -1 | 1): void {
  const from = x + side * (w / 2);
  pen.box(Math.min(from, from + 92 * side), y - 4, 92, 8, { fill: WOOD, width: 1.2 }, 3);
  pen.line(from + 30 * side, y, from + 92 * side, y, { width: 0.8 });
  pen.box(x - w / 2 - 4, y - 5, w + 8, 10, { fill: WOOD, width: 1.2 }, 2);
}

const STEPS = [0.1, 0.5, 1, 2, 5, 10, 20, 50, 100];

interface Ruler {
  x: number;
  y: number;
  /** in units, and what it measures */
  length: number;
  cm: number;
  /** else it hangs down from its zero */
  isLevel?: boolean;
}

/** Its zero at (x, y) on the edge that measures; marks and numbers follow the room there is. */
export function ruler(pen: Pen, { x, y, length, cm, isLevel = false }: Ruler): void {
  const perCm = length / cm;
  const digit = Math.max(1, pen.px);
  const stepFor = (room: number) => STEPS.find(step => step * perCm >= room) ?? 100;
  const [finest, numbered] = [stepFor(2.6 * pen.px), Math.max(1, stepFor((isLevel ? 18 : 14) * digit))];
  const at = (down: number, aside: number): Point =>
    isLevel ? [x + down, y + aside] : [x + aside, y + down];
  const digits = Math.max(2, String(Math.floor(cm)).length);
  const [depth, margin] = isLevel
    ? [13 + 13 * digit, 3.5 * digits * digit]
    : [13 + 6.5 * digits * digit, 4 * digit];
  const body = [at(-margin, 0), at(length + margin, 0), at(length + margin, depth), at(-margin, depth)];
  pen.path(body, { fill: WHITE, stroke: faded(0.5), width: 1, close: true });
  const marks = Array.from({ length: Math.floor(cm / finest + 1e-6) + 1 }, (_, i) => i * finest);
  const isOn = (mark: number, every: number) => Math.abs(mark / every - Math.round(mark / every)) < 1e-6;
  const [long, short] = [
    marks.filter(mark => isOn(mark, numbered)),
    marks.filter(mark => !isOn(mark, numbered)),
  ];
  // all in one stroke: a rule has hundreds of marks
  const strokes = (some: readonly number[], reach: (mark: number) => number, width: number) =>
    pen.shape(
      () => {
        for (const mark of some) {
          pen.c.moveTo(...at(mark * perCm, 0));
          pen.c.lineTo(...at(mark * perCm, reach(mark)));
        }
      },
      { width },
    );
  strokes(short, mark => (isOn(mark, numbered / 2) ? 6 : 3.5), 0.6);
  strokes(long, () => 9, 1);
  for (const mark of long) {
    const [x, y] = at(mark * perCm, isLevel ? 16 : 11);
    pen.text(String(Math.round(mark)), x, y, { size: 9.5, align: isLevel ? 'center' : 'left' });
  }
  const [far, deep] = at(length, depth);
  pen.solid(x, y, far - x, deep - y);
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
