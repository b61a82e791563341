/**
 * Bar magnet, coil and galvanometer. In front of the coil a positive current runs to the right, so that its own field
 * points up; it leaves at the bottom and enters the galvanometer at the right, which swings to that side.
 */
import { route, wire } from '../../../apparatus/circuit';
import { barMagnet, winding } from '../../../apparatus/magnetism';
import { fixed, radians } from '../../../numbers';
import { BLUE, faded, GREEN, INK, RED, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { magnetNow } from './magnet';
import { DIVISIONS, isNorthDown, needle, type PARAMS, type Row, type Setup, sense } from './model';

const COIL = { x: 66, y: 160, w: 88, h: 112 };
const AXIS = COIL.x + COIL.w / 2;
/** from the mouth to the deepest place */
const DEPTH = 0.9 * COIL.h;
const DIAL = { x: 300, y: 236, r: 62 };

function paintCoil(pen: Pen, turns: number, mA: number): void {
  const { x, y, w, h } = COIL;
  pen.box(x, y, w, h, { fill: 'rgba(214,190,150,.3)', stroke: faded(0.5), width: 1 });
  winding(pen, COIL, Math.round(5 + turns / 50));
  // both leads come from behind the coil, on its right; they never cross
  wire(pen, route(x + w, y + 4, 196, 284, 272, 262));
  wire(pen, route(x + w, y + h - 4, 176, 302, 328, 262));
  if (needle(mA)) {
    // beside the magnet
    for (const level of [0.3, 0.7])
      for (const left of [x + 2, x + w - 24]) {
        const [from, to] = mA > 0 ? [left, left + 22] : [left + 22, left];
        pen.arrow(from, y + level * h, to, y + level * h + 1, BLUE, 2.6);
      }
  }
  pen.text(`螺线管 ${fixed(turns, 0)} 匝`, AXIS, y + h + 14, { align: 'center' });
}

/** divisions by which a needle that moves is drawn beside the zero */
const FEWEST_SEEN = 0.8;

function paintGalvanometer(pen: Pen, divisions: number): void {
  const { x, y, r } = DIAL;
  const at = (division: number, length: number): Point => {
    const angle = radians(-90 + (division / DIVISIONS) * 52);
    return [x + length * Math.cos(angle), y + length * Math.sin(angle)];
  };
  pen.box(x - 78, y - 90, 156, 116, { fill: WHITE }, 5);
  const marks = Array.from({ length: 2 * DIVISIONS + 1 }, (_, i) => i - DIVISIONS);
  pen.path(marks.map(mark => at(mark, r)));
  for (const mark of marks) {
    pen.path([at(mark, r - (mark % 2 ? 4 : 8)), at(mark, r)], { width: 1 });
    if (mark % 2 === 0) pen.text(String(Math.abs(mark)), ...at(mark, r + 10), { align: 'center', size: 10 });
  }
  // however weak the current, one sees the side
  const seen = Math.sign(divisions) * Math.max(Math.abs(divisions), FEWEST_SEEN);
  pen.path([[x, y], at(seen, r - 12)], { stroke: RED, width: 2 });
  pen.circle(x, y, 3, { fill: INK });
  pen.text('灵敏电流计', x, y + 14, { align: 'center' });
}

/** Beside the coil: the magnet's field in it, and the field of the current. */
function paintFields(pen: Pen, isNorth: boolean, mA: number): void {
  const field = (x: number, isUp: boolean, color: string, name: string | readonly string[], y: number) => {
    const [from, to] = isUp ? [254, 186] : [186, 254];
    pen.arrow(x, from, x, to, color, 2.6);
    pen.text(name, x, y, { align: 'center', color });
  };
  field(44, !isNorth, RED, '原磁场', 172);
  if (needle(mA)) field(8, mA > 0, BLUE, ['感应磁场', '感应'], 268);
}

function paint(pen: Pen, p: Setup, phase: number, way: number, mA: number): void {
  const foot = COIL.y + phase * DEPTH;
  paintCoil(pen, p.N, mA);
  barMagnet(pen, AXIS, foot, isNorthDown(p));
  paintFields(pen, isNorthDown(p), mA);
  paintGalvanometer(pen, needle(mA));
  pen.text('条形磁铁', AXIS - 23, Math.min(foot - 69, COIL.y - 12), { align: 'right' });
  if (!mA) return;
  const [from, to] = way > 0 ? [70, 112] : [112, 70];
  pen.arrow(AXIS + 36, from, AXIS + 36, to, GREEN, 2.6);
  pen.text(way > 0 ? '插入：Φ 增大' : '拔出：Φ 减小', AXIS + 46, 91, { color: GREEN });
}

export function picture({ p, rows, now, running, state }: Look<typeof PARAMS, Row>): Sheet {
  const { phase, way, mA = now.I } = magnetNow(p, state, JSON.stringify([p, rows.length]));
  const divisions = needle(mA);
  const against = way > 0 ? '与原磁场相反（阻碍增大）' : '与原磁场相同（阻碍减小）';
  const last = rows.at(-1);
  const deflection = (value: number, side: string, more = '') =>
    `指针 ${side}（${fixed(Math.abs(value), 1)} 格${more}）`;
  const isEnlarged = divisions && Math.abs(divisions) < FEWEST_SEEN;
  return {
    lines: ['楞次定律：感应电流的磁场总要阻碍原磁通量的变化（增反减同）'],
    apparatus: { x: -12, y: 0, w: 396, h: 308, paint: pen => paint(pen, p, phase, way, mA) },
    readings: [
      ['感应电流 I', `${fixed(mA, 4)} mA`, BLUE],
      ['灵敏电流计', deflection(divisions, sense(divisions), isEnlarged ? '，图中放大' : ''), RED],
      ['感应电流磁场方向', divisions ? against : `${mA ? '看不出' : '无'}（指针不动）`],
      ['设定速度 v，回路 R', `${fixed(p.v, 2)} m/s，${fixed(p.R, 0)} Ω`],
    ],
    notes: [
      last && `最近记录：${last.dirPole}${last.actC}，${deflection(last.needle, last.sense)}`,
      Math.abs(divisions) === DIVISIONS && ['warning', '指针已到头：电流超过量程，请减小速度或增大电阻'],
      [
        'faint',
        `提示：按住画布拖动可用手“插入/拔出”磁铁（${running ? '松手' : '点「▶ 开始」'}后自动往复运动）`,
      ],
    ],
  };
}
