/*
 * Draws a cart pulled down a tilted board by a hanging bucket, and supplies the text lines and the
 * plot of a against F. The acceleration comes from the model for the current M, m and f, and one
 * distance computed from it and the clock moves the cart, the paper tape, the string and the
 * bucket together. Points on the board are given along and across it and turned onto the sheet by
 * a single mapping, so the parts keep their places relative to the slope.
 */
import { fmt, G, pointsOf } from '../../kit/numbers';
import { DARK, FAINT, FORCE, METAL, type Pen, WHITE, WOOD } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { CART, cart, pulley, ticker, turned } from '../kit/apparatus';
import type { Look } from '../kit/experiment';
import { acceleration, type PARAMS, type Row } from './model';

/** the cart's way in the picture: metres, and sheet units per metre */
const WAY = 0.4;
const PER_METRE = 230;
const REST = 0.8;
/** the board's high end on the left, with the timer: the cart runs downhill towards the pulley */
const HIGH = { x: 14, y: 78 };
const SLOPE = 0.07;
const LENGTH = 322;
const TABLE = 128;

function paint(pen: Pen, M: number, m: number, f: number, t: number): void {
  const a = acceleration(M, m, f);
  // Time to cover WAY from rest, from s = ½at²: at 0.8 m/s² it is √(0.8 / 0.8) = 1 s. An
  // acceleration of 0 gives a run of 0, and cart and bucket stay where they are.
  const run = a ? Math.sqrt((2 * WAY) / a) : 0;
  // The inner minimum holds the cart at the end of its run during REST. The way then stays at 230
  // × 0.4 = 92 units, whatever the acceleration.
  const way = PER_METRE * 0.5 * a * Math.min(t % (run + REST), run) ** 2;
  const at = turned(HIGH.x, HIGH.y, SLOPE);
  const rear = 84 + way;
  // The pulley's centre lies 3 units above the board and its radius is 11, so its top is at height
  // 14, where the string from the cart runs.
  const [wx, wy] = at(LENGTH + 12, -3);
  // Adds the same way as the cart, which keeps the string at a constant length.
  const bucket = 128 + way;

  pen.box(0, TABLE, LENGTH + 4, 7, { fill: METAL });
  pen.line(16, TABLE + 7, 16, TABLE + 30, { width: 5, stroke: DARK });
  pen.line(LENGTH - 26, TABLE + 7, LENGTH - 26, TABLE + 30, { width: 5, stroke: DARK });
  pen.box(24, HIGH.y + 10, 34, TABLE - HIGH.y - 10, { fill: '#B99A6B' });
  pen.path([at(0, 0), at(LENGTH, 0), at(LENGTH, 8), at(0, 8)], { fill: WOOD, close: true });
  ticker(pen, ...at(14, 0), SLOPE);
  const [tapeFrom, tapeTo] = [at(2, -14), at(rear, -14)];
  // The wider faint stroke under the white one leaves an edge of 0.7 units on each side of the
  // tape.
  pen.path([tapeFrom, tapeTo], { width: 4, stroke: FAINT });
  pen.path([tapeFrom, tapeTo], { width: 2.6, stroke: WHITE });
  cart(pen, ...at(rear, 0), SLOPE);
  pen.path([at(rear + CART.length, -14), at(LENGTH + 12, -14)], { width: 1 });
  pen.path([at(LENGTH, 4), [wx, wy]], { width: 3, stroke: DARK });
  pulley(pen, wx, wy, 11);
  pen.line(wx + 11, wy, wx + 11, bucket, { width: 1 });
  const hang = wx + 11;
  pen.path(
    [
      [hang - 9, bucket + 8],
      [hang, bucket],
      [hang + 9, bucket + 8],
    ],
    { width: 1 },
  );
  pen.path(
    [
      [hang - 10, bucket + 8],
      [hang + 10, bucket + 8],
      [hang + 8, bucket + 28],
      [hang - 8, bucket + 28],
    ],
    { fill: WOOD, close: true },
  );
  // The arrow starts at the bucket's bottom and is 8 units long plus 25 per newton: a weight of 1
  // N gives 33.
  pen.arrow(hang, bucket + 28, hang, bucket + 36 + 25 * m * G, FORCE, 2.4);

  const [tx, ty] = at(33, -46);
  pen.text('打点计时器', tx + 4, ty, { align: 'center' });
  const [cx, cy] = at(rear + CART.length / 2, -32);
  pen.text('小车', cx, cy, { align: 'center' });
  pen.text('定滑轮', wx - 4, wy - 24, { align: 'center' });
  pen.text('垫木', 64, HIGH.y + 32);
  pen.text('砂桶', hang - 14, bucket + 18, { align: 'right' });
  const below = bucket + 46 + 25 * m * G;
  pen.text(`F = mg = ${fmt(m * G, 2)} N`, hang + 14, below, { align: 'right', color: FORCE });
}

export function picture({ p: { M, f }, now, rows, t }: Look<typeof PARAMS, Row>): Picture {
  // The row's a is null when the cart does not move, and the third text line then gives the reason
  // instead of a formula.
  const moves = now.a !== null;
  const a = acceleration(M, now.m, f);
  return {
    title: '探究加速度与力、质量的关系（控制变量法）',
    lines: [
      '补偿阻力：不挂砂桶，垫高没有滑轮的一端，轻推小车，点间隔均匀即可',
      `M = ${fmt(M, 2)} kg    m = ${fmt(1000 * now.m, 1)} g    f(未补偿) = ${fmt(f, 3)} N`,
      moves
        ? `a = (mg − f)/(M + m) = ${fmt(a, 3)} m/s²    （m ≪ M 时 a ≈ (F − f)/M）`
        : '砂桶重力 mg 不大于阻力 f：小车不动，a = 0',
    ],
    width: 374,
    height: 300,
    paint: pen => paint(pen, M, now.m, f, t),
    plot: {
      points: pointsOf(rows, 'F', 'a'),
      ...{ x: 'F / N', y: 'a / (m·s⁻²)' },
      notes: ['a–F 图线（保持 M 不变）', '砂桶重力 F = mg', '张力 T = Ma + f < mg'],
    },
  };
}
