/*
 * Draws a ball that leaves a chute and falls across a sheet of paper, with the recorded points, a
 * grid and the plot of y against x². Each frame first finds how long a flight and how wide a reach
 * must fit, and from these the scale that the grid, the path, the ball and the marks share. The
 * path and the moving ball come from the model's flight, while the marks stand at the coordinates
 * stored in the rows.
 */
import { niceStep } from '../../../bench/numbers';
import { fmt, pointsOf } from '../../kit/numbers';
import { DARK, FAINT, HAIR, INK, METAL, type Pen, type Point, SPEED, WHITE, WOOD } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import type { Look } from '../kit/experiment';
import { flight, launchSpeed, type PARAMS, type Row, SERIES, type Setup } from './model';

/**
 * The origin is the ball's centre as it leaves the chute, not the chute's surface, which lies BALL
 * lower.
 */
const O: Point = [92, 52];
const PAPER = { w: 300, h: 226 };
const BALL = 5.5;
/** one flight in the picture, s */
const SHOWN = 1.6;

function paintChute(pen: Pen): void {
  const surface = O[1] + BALL;
  const bend = Array.from({ length: 21 }, (_, i): Point => {
    const u = i / 20;
    // The power above 1 makes the slope fade to 0 at u = 1, so the chute ends level. The drop left
    // at u = 0.5 is 44 × 0.5^2.6, about 7 units.
    return [8 + u * (O[0] - 8), surface - 44 * (1 - u) ** 2.6];
  });
  pen.box(40, surface - 4, 9, 67, { fill: WOOD });
  pen.box(26, surface + 63, 37, 8, { fill: WOOD });
  pen.path(bend, { width: 5, stroke: DARK });
  pen.path(bend, { width: 2.4, stroke: METAL });
  pen.circle(bend[1]![0] + 3, bend[1]![1] - BALL - 2, BALL, { stroke: FAINT, dash: [2, 2], width: 1 });
  pen.text('斜槽', 44, 18);
  pen.text('支架', 45, surface + 82, { align: 'center' });
}

function paint(pen: Pen, p: Setup, rows: readonly Row[], t: number): void {
  // SERIES keeps the flight at full length while there are few rows or none; a row with a larger k
  // extends it.
  const duration = Math.max(SERIES, ...rows.map(row => row.k)) / p.f;
  const end = flight(p, duration);
  // Recorded points count too, as they may lie beyond the end of the computed flight.
  const reach = {
    x: Math.max(end.x, ...rows.map(row => row.x)),
    y: Math.max(end.y, ...rows.map(row => row.y)),
  };
  // One scale for both axes keeps the path's shape. A reach of 40 cm by 60 cm allows 276 / 40 =
  // 6.9 across and 212 / 60 = 3.53 down, and the smaller is taken.
  const perCm = Math.min((PAPER.w - 24) / reach.x, (PAPER.h - 14) / reach.y);
  const at = ({ x, y }: { x: number; y: number }): Point => [O[0] + x * perCm, O[1] + y * perCm];
  const [right, bottom] = [O[0] + PAPER.w, O[1] + PAPER.h];

  pen.box(O[0] - 8, O[1] - 34, PAPER.w + 16, PAPER.h + 44, { fill: WHITE, stroke: FAINT, width: 1 });
  const grid = niceStep(PAPER.w / perCm, 14);
  for (let cm = grid; cm * perCm <= PAPER.w; cm += grid)
    pen.line(O[0] + cm * perCm, O[1], O[0] + cm * perCm, bottom, { stroke: HAIR, width: 0.7 });
  for (let cm = grid; cm * perCm <= PAPER.h; cm += grid)
    pen.line(O[0], O[1] + cm * perCm, right, O[1] + cm * perCm, { stroke: HAIR, width: 0.7 });
  paintChute(pen);

  pen.line(O[0], O[1] - 34, O[0], bottom + 18, { dash: [5, 3], width: 0.9, stroke: FAINT });
  pen.arrow(...O, right + 4, O[1], INK, 1.3);
  pen.arrow(...O, O[0], bottom + 4, INK, 1.3);
  const path = Array.from({ length: 65 }, (_, i) => at(flight(p, (duration * i) / 64)));
  pen.path(path, { dash: [6, 4], width: 1.4, stroke: FAINT });

  // Each flight takes SHOWN seconds on screen however short it really is. At t = 2.4 the share is
  // 0.8 / 1.6, so the ball is halfway through its time.
  const ball = flight(p, duration * ((t % SHOWN) / SHOWN));
  const [bx, by] = at(ball);
  pen.line(bx, by, bx, O[1], { width: 0.9, stroke: SPEED, dash: [3, 3] });
  pen.line(bx, by, O[0], by, { width: 0.9, stroke: SPEED, dash: [3, 3] });
  pen.circle(bx, O[1], 2.4, { fill: SPEED, stroke: null });
  pen.circle(O[0], by, 2.4, { fill: SPEED, stroke: null });
  for (const row of rows) {
    const [x, y] = at(row);
    pen.circle(x, y, 2.8, { fill: INK, stroke: null });
    // beside the path: below it, or above where the path runs close to the axis
    const { vx, vy } = flight(p, row.k / row.f);
    // Scales the velocity so that the shift at right angles to it is 11 units long. With vx = 3
    // and vy = 4 the factor is −2.2, and the number moves 8.8 left and 6.6 down.
    const side = (x - O[0] > 18 ? -11 : 11) / Math.hypot(vx, vy);
    pen.text(String(row.k), x + side * vy, y - side * vx, { align: 'center', ground: WHITE });
  }
  pen.circle(bx, by, BALL, { fill: METAL });
  pen.circle(...O, 2.4, { fill: INK });

  pen.text('O（球心投影点）', O[0] + 6, O[1] - 12, { ground: WHITE });
  pen.text('x（水平）', right + 4, O[1] - 12, { align: 'right', ground: WHITE });
  pen.text('y（沿重垂线）', O[0] - 12, bottom - 8, { align: 'right' });
  pen.text(`每格 ${grid} cm`, right - 2, bottom - 8, { align: 'right', color: FAINT, ground: WHITE });
}

/**
 * The 200 in the plot notes comes from plotting in centimetres: 100 × ½ / 100² = 1/200.
 */
export function picture({ p, now, rows, t }: Look<typeof PARAMS, Row>): Picture {
  return {
    title: '探究平抛运动的特点（斜槽 + 白纸描迹）',
    lines: [
      `释放高度 H = ${fmt(p.H, 2)} m → v₀ = √(2gH(1−η)/1.4) = ${fmt(launchSpeed(p), 3)} m/s（η = ${fmt(p.eta, 2)}）`,
      `频闪/描点间隔 1/f = ${fmt(1 / p.f, 3)} s    x = v₀t、y = ½gt²    末端倾角 β = ${fmt(p.be, 2)}°`,
      `第 ${now.k} 点：x = ${fmt(now.x, 2)} cm，y = ${fmt(now.y, 2)} cm，单点法 v₀ = ${fmt(now.v0k, 3)} m/s`,
    ],
    width: 404,
    height: 300,
    paint: pen => paint(pen, p, rows, t),
    plot: {
      points: pointsOf(rows, 'x2', 'y'),
      ...{ x: 'x²/cm²', y: 'y/cm' },
      notes: ['y–x² 图线：斜率 = g/(200v₀²)', 'v₀ = √(g/200k)', 'Δy = gT² 逐差验证'],
    },
  };
}
