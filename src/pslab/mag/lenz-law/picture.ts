/*
 * Shows a magnet passing through a coil wired to a galvanometer, with the induced current and the
 * fields. picture reads the shared magnet object, which the clock and the hand change elsewhere,
 * and never writes to it. From its place and direction it works out one current, and the caption,
 * coil arrows, field arrows and pointer all use that value, so they agree within a frame.
 */
import type { Look } from '../../kit/experiment';
import { fmt } from '../../kit/numbers';
import { FAINT, FORCE, INK, LENGTH, type Pen, SPEED, WHITE } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { magnet, motionOf, nearMouth } from './magnet';
import { current, DIVISIONS, isNorthDown, needle, type PARAMS, type Row, sense } from './model';
import { TEXTS } from './texts';

const [WIDTH, HEIGHT] = [420, 320];
const COIL = { x: 60, y: 170, w: 90, h: 110 };
const MAGNET = { w: 34, h: 96 };
const NORTH = '#B23A2A';
const SOUTH = '#1F6A93';

/**
 * foot is the height of the magnet's lower end. At foot = 170 the upper half covers 74 to 122 and
 * the lower half 122 to 170; the two poles swap colours and letters with isNorth.
 */
function paintMagnet(pen: Pen, foot: number, isNorth: boolean): void {
  const x = COIL.x + (COIL.w - MAGNET.w) / 2;
  const top = foot - MAGNET.h;
  const half = MAGNET.h / 2;
  const pole = (y: number, isN: boolean) => {
    pen.box(x, y, MAGNET.w, half, { fill: isN ? NORTH : SOUTH });
    const ground = isN ? NORTH : SOUTH;
    pen.text(isN ? 'N' : 'S', x + MAGNET.w / 2, y + half / 2, {
      align: 'center',
      size: 15,
      color: WHITE,
      ground,
    });
  };
  pole(top, !isNorth);
  pole(top + half, isNorth);
}

/** The wires in front run down to the right, from the upper left terminal to the lower right one; arrows show the current. */
function paintCoil(pen: Pen, turns: number, I: number): void {
  const { x, y, w, h } = COIL;
  // The windings stand for the turns rather than counting them: 200 turns give 9 lines.
  const count = Math.round(5 + turns / 50);
  pen.box(x, y, w, h, { fill: 'rgba(214,190,150,.28)', stroke: FAINT, width: 1 });
  for (let i = 0; i < count; i++) {
    const at = y + (h * (i + 0.5)) / count;
    pen.line(x, at - 2, x + w, at + 2, { stroke: '#A8642C', width: 2 });
    // Arrows go on every third winding, from the second on, and only while the pointer deflects,
    // so the coil shows no current when the meter reads 0.
    if (!needle(I) || i % 3 !== 1) continue;
    const [from, to] = I > 0 ? [x + 26, x + 64] : [x + 64, x + 26];
    pen.arrow(from, at, to, at, SPEED, 2.2);
  }
  pen.text(`${fmt(turns, 0)} 匝`, x + w / 2, y + h + 12, { align: 'center' });
}

function paintMeter(pen: Pen, divisions: number): void {
  const [x, y, r] = [320, 250, 62];
  pen.box(x - 74, y - 78, 148, 100, { fill: WHITE, width: 1.6 });
  // −90° is straight up on the canvas, and full scale lies 52° to either side. Nothing is clamped
  // here: a value beyond DIVISIONS would carry the pointer past the arc.
  const angle = (d: number) => ((-90 + (d / DIVISIONS) * 52) * Math.PI) / 180;
  pen.arc(x, y, r, angle(-DIVISIONS), angle(DIVISIONS), { width: 1.2 });
  for (let d = -DIVISIONS; d <= DIVISIONS; d++) {
    const [cos, sin] = [Math.cos(angle(d)), Math.sin(angle(d))];
    const inner = r - (d % 2 ? 4 : 8);
    pen.line(x + inner * cos, y + inner * sin, x + r * cos, y + r * sin, { width: 1 });
  }
  pen.text('0', x, y - r - 8, { align: 'center', ground: WHITE });
  const [cos, sin] = [Math.cos(angle(divisions)), Math.sin(angle(divisions))];
  pen.line(x, y, x + (r - 10) * cos, y + (r - 10) * sin, { stroke: FORCE, width: 2 });
  pen.circle(x, y, 3, { fill: INK });
  pen.text('灵敏电流计', x, y + 12, { align: 'center', ground: WHITE });
}

/** Short arrows beside the coil: the magnet's field in it, and the field of the current. */
function paintFields(pen: Pen, isNorth: boolean, I: number): void {
  const field = (x: number, isUp: boolean, color: string, name: string) => {
    const [from, to] = isUp ? [262, 196] : [196, 262];
    pen.arrow(x, from, x, to, color, 2.6);
    pen.text(name, x, 182, { align: 'center', color });
  };
  field(170, !isNorth, NORTH, '原磁场');
  if (needle(I)) field(225, I > 0, SPEED, '感应');
}

export function picture({ p, rows, running }: Look<typeof PARAMS, Row>): Picture {
  const { at, hand, posed } = magnet;
  const motion = motionOf(p);
  // A hand on the magnet decides alone: held still, there is no current even while the clock runs.
  // Without a hand, a posed magnet counts as moving, so a measurement shows its current on a
  // stopped picture too.
  const moves = hand ? hand === 'moving' : running || posed;
  const isNorth = isNorthDown(p);
  // The set speed is scaled by closeness to the mouth, 1 at the mouth and about 0.37 at a distance
  // of 0.35. The hand's own speed does not enter.
  const I = moves ? current(p, motion, p.v * nearMouth()) : 0;
  const deflection = needle(I);
  const last = rows.at(-1);
  // The pole travels from 108 at −1 through the mouth at 170 to 232 at 1.
  const foot = COIL.y + at * 62;
  const induced = !deflection
    ? '无（指针不动）'
    : motion > 0
      ? '与原磁场相反（阻碍增大）'
      : '与原磁场相同（阻碍减小）';
  return {
    title: TEXTS.name,
    lines: [
      last
        ? `最近记录：${last.dirPole}${last.actC}，指针${last.sense} ${fmt(Math.abs(last.needle), 1)} 格`
        : '提示：按住画布拖动可用手“插入/拔出”磁铁（松手后自动往复运动）',
      `感应电流 I = ${fmt(I, 3)} mA    指针${sense(deflection)}    感应电流磁场方向：${induced}`,
    ],
    ...{ width: WIDTH, height: HEIGHT },
    paint(pen) {
      const wire = { stroke: INK, width: 1.6 };
      pen.path(
        [
          [COIL.x, COIL.y + 8],
          [30, COIL.y + 8],
          [30, 308],
          [292, 308],
          [292, 272],
        ],
        wire,
      );
      pen.path(
        [
          [COIL.x + COIL.w, COIL.y + COIL.h - 6],
          [236, COIL.y + COIL.h - 6],
          [236, 294],
          [348, 294],
          [348, 272],
        ],
        wire,
      );
      // The magnet comes before the coil so that the front windings cover the part inside.
      paintMagnet(pen, foot, isNorth);
      paintCoil(pen, p.N, I);
      paintFields(pen, isNorth, I);
      paintMeter(pen, deflection);
      if (!moves) return;
      const [from, to] = motion > 0 ? [60, 100] : [100, 60];
      pen.arrow(COIL.x + COIL.w + 14, from, COIL.x + COIL.w + 14, to, LENGTH, 2.6);
      pen.text(motion > 0 ? '插入：Φ 增大' : '拔出：Φ 减小', COIL.x + COIL.w + 22, 80, { color: LENGTH });
    },
  };
}
