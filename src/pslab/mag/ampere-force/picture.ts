/*
 * Shows a fixed current-carrying wire between the poles of a magnet that rests on a balance, with
 * the force on the wire and a top view of the angle between current and field. picture turns the
 * present settings into captions and a paint callback; the newest row supplies only the measured
 * force in the caption. Each painter computes its part from the settings alone, so only their
 * order matters: the wire and force must follow the magnet to lie over it.
 */
import type { Look } from '../../kit/experiment';
import { fmt, radians } from '../../kit/numbers';
import { DARK, FAINT, FORCE, LENGTH, METAL, type Pen, SPEED } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { balanceChange, force, isForward, type PARAMS, type Row, type Setup } from './model';
import { TEXTS } from './texts';

const [WIDTH, HEIGHT] = [440, 300];
/** the gap between the poles, seen from the front: at 90° the field points away from the viewer */
const MIDDLE = 170;
const WIRE = 120;
/**
 * Drawing units for one metre of wire, used in both directions. L = 0.1 m is drawn 130 units wide
 * about MIDDLE; lengthTo goes back, so a pointer at half the width is at 220, 50 units from
 * MIDDLE, and gives 0.08 m after rounding to whole centimetres.
 */
const PER_METRE = 1300;

/** Length of the wire in the field when the magnet's edge is pulled to this share of the width. */
export const lengthTo = (x: number): number =>
  Math.round((200 * Math.abs(x * WIDTH - MIDDLE)) / PER_METRE) / 100;

function paintBalance(pen: Pen, dm: number): void {
  pen.box(86, 206, 168, 10, { fill: METAL });
  pen.box(70, 216, 200, 50, { fill: '#E9E5DB' });
  pen.box(106, 226, 128, 28, { fill: '#26302A' });
  // The sign is written separately from the magnitude, so a gain shows its plus and a change of 0
  // reads +0.00 g.
  const reading = `${dm < 0 ? '−' : '+'}${fmt(Math.abs(dm), 2)} g`;
  pen.text(reading, 170, 240, { align: 'center', size: 15, color: '#9BE8A8', ground: '#26302A' });
  pen.text('电子天平（已清零）', 170, 278, { align: 'center' });
}

/** Crosses where the field points away from the viewer, arrows where it runs along the wire. */
function paintMagnet(pen: Pen, p: Setup): void {
  const half = (p.L * PER_METRE) / 2;
  // The magnet reaches 6 units past the field on each side, and its foot at 76 + 130 = 206 meets
  // the top of the balance pan.
  pen.box(MIDDLE - half - 6, 76, 2 * half + 12, 130, {
    fill: 'rgba(178,58,42,.16)',
    stroke: FORCE,
    width: 1.4,
  });
  const way = isForward(p) ? 1 : -1;
  // Heights at which marks right of the middle are left out, to keep room for the force arrow and
  // its label: above the wire for a forward current, below it for a reversed one.
  const besideForce = isForward(p) ? [92] : [150, 174];
  for (let x = MIDDLE - half + 8; x <= MIDDLE + half - 6; x += 20)
    for (const y of [92, 150, 174]) {
      if (x > MIDDLE - 10 && besideForce.includes(y)) continue;
      if (p.theta === 0) {
        pen.arrow(x - way * 6, y, x + way * 7, y, FAINT, 1.2);
        continue;
      }
      pen.line(x - 3, y - 3, x + 3, y + 3, { stroke: FAINT, width: 1.2 });
      pen.line(x - 3, y + 3, x + 3, y - 3, { stroke: FAINT, width: 1.2 });
    }
  pen.text('磁铁', MIDDLE, 194, { align: 'center', size: 10, ground: '#EFE2DA' });
  pen.line(MIDDLE - half, 48, MIDDLE + half, 48, { stroke: LENGTH });
  for (const x of [MIDDLE - half, MIDDLE + half]) pen.line(x, 43, x, 53, { stroke: LENGTH });
  pen.text(`L = ${fmt(100 * p.L, 0)} cm`, MIDDLE, 34, { align: 'center', color: LENGTH });
}

const fieldOf = ({ theta }: Setup): string =>
  theta === 0 ? '磁场与导线平行' : theta === 90 ? '× 磁场向里' : '× 磁场斜向里';

function paintWire(pen: Pen, p: Setup): void {
  const [left, right] = [30, 310];
  for (const x of [left, right]) {
    pen.line(x, WIRE, x, 288, { stroke: DARK, width: 5 });
    pen.line(x - 16, 290, x + 16, 290, { stroke: DARK, width: 5 });
  }
  pen.line(left, WIRE, right, WIRE, { stroke: '#A8642C', width: 5 });
  const [from, to] = isForward(p) ? [40, 74] : [74, 40];
  pen.arrow(from, WIRE - 14, to, WIRE - 14, SPEED, 2.4);
  pen.text(`I = ${fmt(p.I, 1)} A`, 16, WIRE - 28, { color: SPEED });
}

function paintForce(pen: Pen, p: Setup): void {
  const newton = force(p);
  // Below 0.05 mN the label would round to 0.0 mN, so the zero is stated and no arrow is drawn.
  if (newton < 5e-5) {
    pen.text('F = 0', MIDDLE + 14, 94, { align: 'center', color: FORCE, bold: true });
    return;
  }
  const length = 26 + 130 * newton;
  // A force of 0.2 N gives 52 units, so an upward arrow ends at 68. Downwards the length stops at
  // 60, which ends it at 180, before the balance at 206.
  const end = isForward(p) ? WIRE - length : WIRE + Math.min(length, 60);
  pen.arrow(MIDDLE, WIRE, MIDDLE, end, FORCE, 3);
  pen.text(`F = ${fmt(newton * 1000, 1)} mN`, MIDDLE + 10, isForward(p) ? end + 4 : end - 4, {
    color: FORCE,
    bold: true,
  });
}

/** Seen from above: the angle between the current and the field. */
function paintAngle(pen: Pen, p: Setup): void {
  const [x, y, r] = [384, 150, 30];
  const way = isForward(p) ? 1 : -1;
  // Canvas angles run clockwise, so the minus turns a forward field upwards on the page, away from
  // the viewer. A reversed current starts from π and turns the other way; at 90° both cases point
  // up, in agreement with the crosses.
  const toField = -radians(p.theta) * way;
  const field = (way > 0 ? 0 : Math.PI) + toField;
  pen.arrow(x - way * 20, y, x + way * r, y, SPEED, 2.4);
  pen.arrow(x, y, x + r * Math.cos(field), y + r * Math.sin(field), FORCE, 2.4);
  pen.text('俯视', x, y - 64, { align: 'center' });
  pen.text('I', x + way * (r - 6), y + 12, { align: 'center', color: SPEED });
  pen.text('B', x + (r + 10) * Math.cos(field), y + (r + 10) * Math.sin(field), {
    align: 'center',
    color: FORCE,
  });
  pen.text(`θ = ${fmt(p.theta, 0)}°`, x, y + 28, { align: 'center' });
}

export function picture({ p, rows }: Look<typeof PARAMS, Row>): Picture {
  const last = rows.at(-1);
  return {
    title: TEXTS.name,
    lines: [
      last
        ? `最近测得 F = ${last.F ? `${fmt(last.F, 1)} mN（导线受力${last.Fx}）` : '0（天平示数不变）'}`
        : '提示：按住画布左右拖动，可改变磁场中导线的长度',
      `B = ${fmt(p.B, 2)} T    I = ${fmt(p.I, 1)} A    L = ${fmt(100 * p.L, 0)} cm    θ = ${fmt(p.theta, 0)}°`,
    ],
    ...{ width: WIDTH, height: HEIGHT },
    paint(pen) {
      paintMagnet(pen, p);
      paintBalance(pen, balanceChange(p));
      paintWire(pen, p);
      paintForce(pen, p);
      paintAngle(pen, p);
      pen.box(340, 70, 90, 124, { stroke: FAINT, width: 1 });
      pen.text(fieldOf(p), 384, 210, { align: 'center', aside: true });
    },
  };
}
