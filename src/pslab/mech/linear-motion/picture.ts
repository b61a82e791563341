import { fmt } from '../../kit/numbers';
import { DARK, FAINT, FORCE, INK, METAL, type Pen, SPEED, WHITE, WOOD } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { CART, cart, levelRuler, pulley, TICK, ticker } from '../kit/apparatus';
import type { Look } from '../kit/experiment';
import { acceleration, distance, type PARAMS, type Row, type Setup, stopTime, T, TAPE } from './model';
import { TEXTS } from './texts';

/** sheet units per metre of the cart's way */
const PER_METRE = 230;
const BOARD = { x: 12, y: 76, end: 340 };
const START = 100;
const STRING = BOARD.y - 14;
/** the cart stands still at the end for a moment, s */
const REST = 0.8;

/** s until the cart has come the tape's length, or has stopped */
function runTime(p: Setup): number {
  const a = acceleration(p);
  const root = p.v0 ** 2 + 2 * a * TAPE;
  if (root < 0 || stopTime(p) === 0) return stopTime(p);
  return (2 * TAPE) / (p.v0 + Math.sqrt(root));
}

function paintCart(pen: Pen, p: Setup, t: number): void {
  const way = PER_METRE * distance(p, Math.min(t % (runTime(p) + REST), runTime(p)));
  const rear = START + way;
  const wheel = { x: BOARD.end + 14, y: STRING + 11 };
  const weight = 96 + way;
  pen.box(0, BOARD.y + 8, BOARD.end - 6, 7, { fill: METAL });
  pen.line(14, BOARD.y + 15, 14, BOARD.y + 34, { width: 5, stroke: DARK });
  pen.line(BOARD.end - 22, BOARD.y + 15, BOARD.end - 22, BOARD.y + 34, { width: 5, stroke: DARK });
  pen.box(BOARD.x, BOARD.y, BOARD.end - BOARD.x, 8, { fill: WOOD });
  ticker(pen, 26, BOARD.y);
  pen.line(14, STRING, rear, STRING, { width: 4, stroke: FAINT });
  pen.line(14, STRING, rear, STRING, { width: 2.6, stroke: WHITE });
  cart(pen, rear, BOARD.y);
  pen.line(rear + CART.length, STRING, wheel.x, STRING, { width: 1 });
  pen.line(wheel.x + 11, wheel.y, wheel.x + 11, weight, { width: 1 });
  pen.line(BOARD.end, BOARD.y + 4, wheel.x, wheel.y, { width: 3, stroke: DARK });
  pulley(pen, wheel.x, wheel.y, 11);
  pen.box(wheel.x + 4, weight, 14, 18, { fill: DARK });
  pen.text('打点计时器', 45, 24, { align: 'center' });
  pen.text('纸带', 82, STRING - 12, { align: 'center', aside: true });
  pen.text('小车', rear + CART.length / 2, BOARD.y - 34, { align: 'center' });
  pen.text('定滑轮', wheel.x, STRING - 12, { align: 'center' });
  pen.text('钩码', wheel.x - 2, weight + 9, { align: 'right', aside: true });
  if (p.F) pen.arrow(rear + CART.length + 3, STRING, rear + CART.length + 8 + 50 * p.F, STRING, FORCE, 2.4);
}

const STRIP = { x: 14, y: 164, length: 300, height: 22 };

function paintTape(pen: Pen, p: Setup, now: Row, rows: readonly Row[]): void {
  const span = now.kmax * T;
  const cm = Math.max(0.5, 100 * distance(p, span));
  const at = (x: number) => STRIP.x + (x / cm) * STRIP.length;
  const bottom = STRIP.y + STRIP.height;
  pen.text('取下的纸带（左端连着小车）', STRIP.x - 6, STRIP.y - 30, { color: FAINT, aside: true });
  pen.box(STRIP.x - 8, STRIP.y, STRIP.length + 16, STRIP.height, { fill: WHITE, stroke: FAINT, width: 1 });
  let lastNumber = -Infinity;
  for (let dot = 0; dot <= Math.round(span / TICK); dot++) {
    const x = at(100 * distance(p, dot * TICK));
    const counts = dot % 5 === 0;
    pen.circle(x, STRIP.y + STRIP.height / 2, counts ? 1.9 : 1.1, { fill: INK, stroke: null });
    if (!counts || x - lastNumber < 11 * Math.max(1, pen.px)) continue;
    lastNumber = x;
    pen.line(x, STRIP.y - 5, x, STRIP.y, { width: 0.9 });
    pen.text(String(dot / 5), x, STRIP.y - 12, { align: 'center' });
  }
  levelRuler(pen, { x: STRIP.x, y: bottom + 12, length: STRIP.length, cm });
  pen.text('cm', STRIP.x + STRIP.length + 7, bottom + 25);
  for (const row of rows) {
    if (row.x === null || row.x > cm * 1.01) continue;
    pen.line(at(row.x), bottom, at(row.x), bottom + 12, { stroke: SPEED, width: 1.6 });
  }
  if (rows.length && now.x !== null) pen.circle(at(now.x), bottom + 6, 2.8, { fill: SPEED, stroke: null });
}

export function picture({ p, now, rows, t }: Look<typeof PARAMS, Row>): Picture {
  const a = stopTime(p) === 0 ? 0 : acceleration(p);
  const readings =
    now.x === null
      ? '小车没有动起来：牵引力不大于阻力'
      : `当前第 ${now.n} 个计数点：t = ${fmt(now.t, 1)} s    x = ${fmt(now.x, 2)} cm    v = ${now.v === null ? '—' : fmt(now.v, 3)} m/s`;
  return {
    title: TEXTS.name,
    lines: [
      '打点计时器 50 Hz → 每隔 0.02 s 打一个点；每 5 个间隔取一个计数点，T = 0.10 s',
      `M = ${fmt(p.M, 2)} kg    F = ${fmt(p.F, 2)} N    f = ${fmt(p.f, 3)} N    a${a || p.F === p.f ? ' = (F−f)/M' : ''} = ${fmt(a, 3)} m/s²`,
      readings,
    ],
    width: 376,
    height: 262,
    paint(pen) {
      paintCart(pen, p, t);
      paintTape(pen, p, now, rows);
    },
  };
}
