/** A weight pulls the cart and its tape through the ticker timer; below, the tape lies beside a ruler. */
import { ruler } from '../../../apparatus/fittings';
import { CART, cart, stringOver, TICK, table, ticker } from '../../../apparatus/mechanics';
import { fixed } from '../../../numbers';
import { BLUE, GREEN, GREY, IRON, RED, WOOD } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { runningTape, takenTape } from '../tape';
import {
  acceleration,
  distance,
  type PARAMS,
  type Row,
  SERIES,
  type Setup,
  stopTime,
  T,
  TAPE,
} from './model';

/** units per metre of the cart's way, and per newton */
const PER_METRE = 230;
const PER_NEWTON = 110;
const BOARD = { x: 12, y: 60, end: 340 };
const START = 100;
const STRING = BOARD.y - CART.hook;
/** the cart stands still at the end for a moment, s */
const REST = 0.8;

/** s until the cart has come the tape's length, or has stopped */
function runTime(p: Setup): number {
  const a = acceleration(p);
  const root = p.v0 ** 2 + 2 * a * TAPE;
  if (root < 0 || stopTime(p) === 0) return stopTime(p);
  return (2 * TAPE) / (p.v0 + Math.sqrt(root));
}

function paintRun(pen: Pen, p: Setup, t: number): void {
  const way = PER_METRE * distance(p, Math.min(t % (runTime(p) + REST), runTime(p)));
  const [rear, hook] = [START + way, 84 + way];
  const front = rear + CART.length;
  const wheel = [BOARD.end + 14, STRING + 11] as const;
  table(pen, 0, BOARD.y + 8, BOARD.end - 4);
  pen.box(BOARD.x, BOARD.y, BOARD.end - BOARD.x, 8, { fill: WOOD });
  ticker(pen, 26, BOARD.y);
  runningTape(pen, [14, STRING], [rear, STRING]);
  cart(pen, rear, BOARD.y);
  stringOver(pen, {
    cart: [front, STRING],
    wheel,
    radius: 11,
    board: [BOARD.end, BOARD.y + 4],
    hook,
  });
  pen.box(wheel[0] + 4, hook, 14, 18, { fill: IRON });
  pen.arrow(front, STRING, front + PER_NEWTON * p.F, STRING, RED, 2.4);
  pen.text('打点计时器', 45, 14, { align: 'center' });
  pen.text('小车', rear + CART.length / 2, BOARD.y - 31, { align: 'center' });
  pen.text('定滑轮', wheel[0], STRING - 11, { align: 'center' });
  pen.text('钩码', wheel[0] - 2, hook + 9, { align: 'right' });
  pen.text('纸带', 82, STRING - 11, { align: 'center' });
  pen.text('F', front + 14, STRING - 11, { align: 'center', italic: true, color: RED });
}

const STRIP = { x: 14, y: 176, length: 300 };

function paintTape(pen: Pen, p: Setup, now: Row, rows: readonly Row[]): void {
  const span = now.kmax * T;
  const cm = Math.max(0.5, 100 * distance(p, span));
  const place = (x: number) => (x / cm) * STRIP.length;
  const dots = Array.from({ length: Math.round(span / TICK) + 1 }, (_, dot) => ({
    at: place(100 * distance(p, dot * TICK)),
    name: dot % 5 ? undefined : String(dot / 5),
  }));
  takenTape(pen, { x: STRIP.x, y: STRIP.y, isLevel: true }, dots);
  const [edge, scale] = [STRIP.y + 11, STRIP.y + 23];
  ruler(pen, { x: STRIP.x, y: scale, length: STRIP.length, cm, isLevel: true });
  for (const { x } of rows) {
    if (x === null || x > cm * 1.01) continue;
    const at = STRIP.x + place(x);
    pen.line(at, edge, at, scale, { stroke: GREEN, width: x === now.x ? 3 : 1.6 });
  }
  pen.text('cm', STRIP.x + STRIP.length + 8, scale + 14);
  pen.text('取下的纸带（左端连着小车）', STRIP.x - 8, STRIP.y - 38, { color: GREY });
}

export function picture({ p, now, next, rows, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  const isAtRest = stopTime(p) === 0;
  const a = isAtRest ? 0 : acceleration(p);
  return {
    lines: [
      'v = v₀ + at：v–t 图线是倾斜的直线，斜率是加速度 a',
      '打点计时器（4~6 V 交流，50 Hz）每 0.02 s 打一个点，每 5 个间隔取一个计数点，T = 0.10 s',
      upNext(`量第 ${next.n} 个计数点`, '量下一个', SERIES),
    ],
    apparatus: {
      x: 0,
      y: 4,
      w: 372,
      h: 222,
      paint(pen) {
        paintRun(pen, p, t);
        paintTape(pen, p, now, rows);
      },
    },
    readings: [
      ['计数点', `第 ${now.n} 个，t = ${fixed(now.t, 1)} s`],
      ['到起点距离 x', `${fixed(now.x, 2)} cm`, GREEN],
      ['瞬时速度 v', `${fixed(now.v, 3)} m/s`, BLUE],
      [`加速度 a${isAtRest ? '' : ' = (F − f)/M'}`, `${fixed(a, 3)} m/s²`],
      ['牵引力 F', `${fixed(p.F, 2)} N`, RED],
      ['阻力 f', `${fixed(p.f, 3)} N`],
      ['小车质量 M', `${fixed(p.M, 2)} kg`],
    ],
    notes: [now.x === null && ['warning', `小车${isAtRest ? '没有动起来' : '已经停下'}：牵引力不大于阻力`]],
  };
}
