/**
 * The magnet stands on a balance, its north pole before the wire and its south pole behind it: the field points into
 * the page, and the wire is pushed up while the current runs to the right.
 */
import {
  battery,
  closedSwitch,
  flow,
  meter,
  rheostat,
  route,
  throughRheostat,
  wire,
} from '../../../apparatus/circuit';
import { NORTH, pole, poleLetter, SOUTH } from '../../../apparatus/magnetism';
import { clamp, fixed, radians } from '../../../numbers';
import { BLUE, COPPER, faded, GREEN, GREY, RED, STEEL, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Look, Place } from '../../lesson';
import { offerOf } from '../offer';
import { isForward, type PARAMS, type Row, type Setup } from './model';

const MIDDLE = 200;
const ROD = { y: 116, from: 46, to: 354 };
const PER_METRE = 1500;
/** where the circuit closes below everything */
const FLOOR = 306;

function paintMagnet(pen: Pen, p: Setup, isBehind: boolean): void {
  const half = (p.L * PER_METRE) / 2;
  const [x, w] = [MIDDLE - half, 2 * half];
  if (p.theta === 0) {
    // the poles stand at both ends, and the field runs along the current
    if (!isBehind) return;
    for (const isLeft of [true, false]) {
      const isNorth = isLeft === isForward(p);
      const at = isLeft ? x - 20 : x + w - 4;
      pole(pen, { x: at, y: ROD.y + 8, w: 24, h: 72 }, isNorth);
      poleLetter(pen, at + 12, ROD.y + 36, isNorth);
    }
    pen.box(x - 20, ROD.y + 66, w + 40, 14, { fill: STEEL });
    return;
  }
  if (isBehind) {
    pole(pen, { x: x + 12, y: 70, w, h: 112 }, false, 0.35);
    pen.text('S', x + w + 4, 172, { align: 'center', bold: true, color: SOUTH });
    pen.box(x, 182, w + 12, 14, { fill: STEEL });
    return;
  }
  pole(pen, { x, y: 82, w, h: 104 }, true, 0.22);
  pen.text('N', x + 9, 176, { align: 'center', bold: true, color: NORTH });
}

/** The field: along the wire from pole to pole, or into the page, where it shows as crosses. */
function paintField(pen: Pen, p: Setup): void {
  const half = (p.L * PER_METRE) / 2;
  if (p.theta === 0) {
    const reach = (isForward(p) ? 1 : -1) * (half - 6);
    for (const y of [ROD.y + 22, ROD.y + 40])
      pen.arrow(MIDDLE - reach, y, MIDDLE + reach, y, faded(0.6), 1.2);
    return;
  }
  const count = Math.max(2, Math.round((2 * half) / 26));
  for (let i = 0; i < count; i++) {
    const x = MIDDLE - half + ((i + 0.5) * 2 * half) / count;
    for (const y of [138, 158]) {
      pen.line(x - 3.5, y - 3.5, x + 3.5, y + 3.5, { stroke: faded(0.6) });
      pen.line(x - 3.5, y + 3.5, x + 3.5, y - 3.5, { stroke: faded(0.6) });
    }
  }
}

function paintBalance(pen: Pen, dm: number): void {
  pen.box(MIDDLE - 96, 196, 192, 8, { fill: STEEL });
  pen.box(MIDDLE - 84, 204, 168, 50, { fill: WHITE }, 4);
  pen.box(MIDDLE - 52, 214, 104, 26, { fill: '#26302A' }, 3);
  pen.text(`${dm < 0 ? '−' : '+'}${fixed(Math.abs(dm), 2)} g`, MIDDLE, 227, {
    align: 'center',
    size: 14,
    color: '#B8F0C2',
    isOnDark: true,
  });
  pen.text('电子天平（0.01 g）', MIDDLE, 266, { align: 'center', color: GREY });
}

const RHEOSTAT = { x: 246, y: FLOOR, length: 66, used: 'left' } as const;

/** From the left end of the wire down, through the instruments, and up to its right end. */
function paintCircuit(pen: Pen, p: Setup, t: number): void {
  const own = { ...RHEOSTAT, slider: 1 - (p.I - 0.5) / 3.2 };
  const path: Point[] = [
    ...route(ROD.from, ROD.y, 22, FLOOR, RHEOSTAT.x),
    ...throughRheostat(own),
    ...route(RHEOSTAT.x + RHEOSTAT.length + 7, FLOOR, 378, ROD.y, ROD.to),
  ];
  wire(pen, path);
  pen.line(ROD.from, ROD.y, ROD.to, ROD.y, { stroke: COPPER, width: 5 });
  const way = [...path, path[0]];
  flow(pen, isForward(p) ? way.reverse() : way, t);
  battery(pen, 70, FLOOR, isForward(p) ? 'left' : 'right', 2);
  closedSwitch(pen, 122, FLOOR);
  meter(pen, 186, FLOOR, 'A', p.I / 3);
  rheostat(pen, own);
  pen.text('直流电源', 70, FLOOR + 22, { align: 'center', color: GREY });
  pen.text(`${fixed(p.I, 2)} A`, 186, FLOOR + 26, { align: 'center', color: BLUE });
  pen.text('滑动变阻器', 284, FLOOR + 18, { align: 'center', color: GREY });
}

function paintForce(pen: Pen, p: Setup, mN: number): void {
  if (!mN) {
    pen.text('F = 0（天平示数不变）', MIDDLE, ROD.y - 20, { align: 'center', color: RED, bold: true });
    return;
  }
  const way = isForward(p) ? -1 : 1;
  const end = ROD.y + way * (28 + 0.24 * Math.min(mN, 180));
  pen.arrow(MIDDLE, ROD.y, MIDDLE, end, RED, 3);
  // between the rows of crosses, or above them
  pen.text(`F = ${fixed(mN, 1)} mN`, MIDDLE + 12, isForward(p) ? end + 6 : 148, { color: RED, bold: true });
}

function paint(pen: Pen, p: Setup, now: Row, t: number): void {
  const half = (p.L * PER_METRE) / 2;
  paintMagnet(pen, p, true);
  paintCircuit(pen, p, t);
  paintMagnet(pen, p, false);
  paintField(pen, p);
  paintBalance(pen, isForward(p) ? now.dm : -now.dm);
  paintForce(pen, p, now.F);
  const [from, to] = isForward(p) ? [54, 88] : [88, 54];
  pen.arrow(from, ROD.y - 14, to, ROD.y - 14, BLUE, 2.4);
  pen.text('I', 70, ROD.y - 28, { align: 'center', color: BLUE, italic: true });
  pen.line(MIDDLE - half, 50, MIDDLE + half, 50, { stroke: GREEN });
  for (const x of [MIDDLE - half, MIDDLE + half]) pen.line(x, 45, x, 55, { stroke: GREEN });
  pen.text(`L = ${fixed(p.L, 2)} m`, MIDDLE + half + 10, 50, { color: GREEN });
}

/** Seen from above: the angle between the current and the field. */
function angle(p: Setup): Scene {
  const [x, y, r] = [80, 88, 46];
  const way = isForward(p) ? 1 : -1;
  const turn = -radians(p.theta) * way + (way > 0 ? 0 : Math.PI);
  // parallel arrows would cover each other
  const start: Point = [x, p.theta ? y : y + 7];
  const at = (length: number): Point => [
    start[0] + length * Math.cos(turn),
    start[1] + length * Math.sin(turn),
  ];
  return {
    x: 0,
    y: 0,
    w: 160,
    h: 126,
    paint(pen) {
      pen.arrow(x, y, x + way * r, y, BLUE, 2.4);
      pen.arrow(...start, ...at(r), RED, 2.4);
      pen.text('俯视', x, 8, { align: 'center', color: GREY });
      pen.text('I', x + way * (r + 10), y, { align: 'center', color: BLUE, italic: true });
      pen.text('B', ...at(p.theta < 25 ? r + 26 : r + 10), { align: 'center', color: RED, italic: true });
      pen.text(`θ = ${fixed(p.theta, 0)}°`, x, y + 24, { align: 'center' });
    },
  };
}

const HINT = '提示：θ = 0°（导线与磁感线平行）时 sinθ = 0，天平示数不变 —— 这是“B ∥ I 时 F = 0”的直接证据';

/** From 2 cm at the left end of the wire to 12 cm at its right end, in m. */
export const lengthAt = ({ x }: Place): number => 0.07 + 0.05 * clamp((x - 0.47) / 0.3, -1, 1);

export function picture({ p, now, t, offered }: Look<typeof PARAMS, Row>): Sheet {
  return {
    lines: [
      '安培力 F = BILsinθ，方向：左手定则',
      p.theta === 0
        ? 'B ∥ I：安培力为零'
        : `蹄形磁铁 N 极在前，S 极在后：磁场${p.theta < 90 ? '斜' : ''}向里（×）`,
    ],
    apparatus: { x: 8, y: 32, w: 384, h: 306, paint: pen => paint(pen, p, now, t) },
    aside: angle(p),
    readings: [
      ['安培力 F', `${fixed(now.F, 1)} mN`, RED],
      ['天平示数变化 Δm = F/g', `${fixed(now.dm, 2)} g`],
      ['磁感应强度 B', `${fixed(p.B, 2)} T`],
      ['I·L·sinθ', `${fixed(now.IL, 4)} A·m`],
    ],
    notes: [
      ['faint', offered === undefined ? HINT : offerOf('磁场中导线长度 L', `${fixed(100 * offered, 0)} cm`)],
    ],
  };
}
