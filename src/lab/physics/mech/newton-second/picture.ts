/** A bucket of sand pulls a cart down a board that is tilted against friction; its low end lies on the table. */
import { CART, cart, stringOver, table, ticker, turned } from '../../../apparatus/mechanics';
import { fixed } from '../../../numbers';
import { RED, WOOD } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { runningTape } from '../tape';
import { acceleration, type PARAMS, type Row, SERIES, type Setup } from './model';

/** the cart's way in the picture: metres, and units per metre */
const WAY = 0.3;
const PER_METRE = 230;
const REST = 0.8;
/** the timer's end of the board: the cart runs downhill towards the pulley */
const HIGH = { x: 14, y: 62 };
const SLOPE = 0.07;
const BOARD = { length: 322, thickness: 8 };
const BLOCK = { x: 24, w: 34 };
/** the arrow of the bucket's weight; the string's pull keeps its proportion to it */
const WEIGHT = 44;

const at = turned(HIGH.x, HIGH.y, SLOPE);
const TABLE = at(BOARD.length, BOARD.thickness)[1];

function paintBucket(pen: Pen, x: number, y: number): void {
  const handle: Point[] = [
    [x - 10, y + 9],
    [x, y],
    [x + 10, y + 9],
  ];
  pen.path(handle, { width: 1 });
  pen.path([handle[0], handle[2], [x + 8, y + 29], [x - 8, y + 29]], { fill: WOOD, close: true });
}

function paint(pen: Pen, p: Setup, { m, F, T }: Row, t: number): void {
  const a = acceleration(p, m);
  const run = a ? Math.sqrt((2 * WAY) / a) : 0;
  const way = PER_METRE * 0.5 * a * Math.min(t % (run + REST), run) ** 2;
  const [rear, bucket] = [84 + way, TABLE + 18 + way];
  const [front, wheel] = [at(rear + CART.length, -CART.hook), at(BOARD.length + 12, -3)];
  const hang = wheel[0] + 11;

  table(pen, 0, TABLE, at(BOARD.length, 0)[0] - 2);
  const under = at(BLOCK.x - HIGH.x, BOARD.thickness)[1];
  pen.path(
    [
      [BLOCK.x, under],
      at(BLOCK.x + BLOCK.w - HIGH.x, BOARD.thickness),
      [BLOCK.x + BLOCK.w, TABLE],
      [BLOCK.x, TABLE],
    ],
    { fill: '#B99A6B', close: true },
  );
  const board = [at(0, 0), at(BOARD.length, 0), at(BOARD.length, BOARD.thickness), at(0, BOARD.thickness)];
  pen.path(board, { fill: WOOD, close: true });
  ticker(pen, ...at(14, 0), SLOPE);
  runningTape(pen, at(2, -CART.hook), at(rear, -CART.hook));
  cart(pen, ...at(rear, 0), SLOPE);
  stringOver(pen, { cart: front, wheel, radius: 11, board: at(BOARD.length, 4), hook: bucket });
  paintBucket(pen, hang, bucket);
  const middle = bucket + 19;
  pen.arrow(hang, middle, hang, middle + WEIGHT, RED, 2.4);
  const pull = at(rear + CART.length + (WEIGHT * T) / F, -CART.hook);
  pen.arrow(...front, ...pull, RED, 2.4);

  const [tx, ty] = at(33, -44);
  pen.text('打点计时器', tx + 4, ty, { align: 'center' });
  const [cx, cy] = at(rear + CART.length / 2, -31);
  pen.text('小车', cx, cy, { align: 'center' });
  pen.text('定滑轮', wheel[0] - 4, wheel[1] - 22, { align: 'center' });
  pen.text('垫木', BLOCK.x + BLOCK.w + 6, TABLE - 8);
  pen.text('砂桶', hang - 15, middle, { align: 'right' });
  pen.text('T', pull[0] - 4, pull[1] - 13, { align: 'center', italic: true, color: RED });
  pen.text(`F = mg = ${fixed(F, 3)} N`, hang - 6, middle + WEIGHT - 8, { align: 'right', color: RED });
}

export function picture({ p, now, next, rows, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  return {
    title: '探究加速度与力、质量的关系（控制变量法）',
    lines: [
      upNext(` m = ${fixed(next.m, 4)} kg`, '自动增大', SERIES),
      '保持 M 不变，a = (mg − f)/(M + m)：m ≪ M 时 a 与 F = mg 成正比',
    ],
    apparatus: { x: 0, y: 0, w: 370, h: 262, paint: pen => paint(pen, p, now, t) },
    aside: plot({
      x: 'F / N',
      y: 'a / (m·s⁻²)',
      measured: rows.flatMap(row => (row.a === null ? [] : [[row.F, row.a] as const])),
    }),
    readings: [
      ['加速度 a', `${fixed(now.a ?? 0, 3)} m/s²`],
      ['细线张力 T', `${fixed(now.T, 3)} N`, RED],
      ['砂桶质量 m', `${fixed(now.m, 4)} kg`],
      ['小车质量 M', `${fixed(p.M, 2)} kg`],
      ['未补偿的阻力 f', `${fixed(p.f, 2)} N`],
    ],
    notes: [
      now.a === null
        ? ['warning', '砂桶重力 mg 不大于阻力 f：小车不动，a = 0']
        : '补偿阻力：不挂砂桶，垫高没有滑轮的一端，轻推小车，纸带上的点间隔均匀即可',
      now.a !== null && ['faint', '张力 T = Ma + f < mg'],
    ],
  };
}
