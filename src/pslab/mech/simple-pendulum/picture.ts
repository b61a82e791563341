/*
 * Draws a swinging pendulum beside a ruler and supplies the readings and the plot of T² against L.
 * The current row fixes the string, the ball and the amplitude, and the clock only sets the phase
 * of the swing. Lengths, ruler and recorded marks share one scale and one zero at the pivot, so
 * they can be compared by eye; all recorded rows appear as marks next to the ruler.
 */
import { fmt, pointsOf, radians } from '../../kit/numbers';
import { DARK, FAINT, INK, LENGTH, type Pen, type Point } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { stand, uprightRuler } from '../kit/apparatus';
import type { Look } from '../kit/experiment';
import { type PARAMS, period, type Row } from './model';
import { TEXTS } from './texts';

const PIVOT: Point = [142, 26];
/** one scale for string and ruler */
const PER_METRE = 220;
/**
 * At 220 units per metre the ruler is 275 units long and ends at y = 301, inside the sheet's
 * height of 330.
 */
const RULER_CM = 125;

function paint(pen: Pen, { L, r, th0 }: Row, rows: readonly Row[], t: number): void {
  const [px, py] = PIVOT;
  const swing = radians(th0);
  // A cosine starts the swing at its far right at t = 0; a quarter of a period later the string
  // hangs straight down.
  const angle = swing * Math.cos((2 * Math.PI * t) / period(L, th0));
  const length = L * PER_METRE;
  // The angle is measured from the vertical, hence sine for x and cosine for y. L reaches to the
  // ball's centre, as it includes the radius.
  const [bx, by] = [px + length * Math.sin(angle), py + length * Math.cos(angle)];
  const at = (metres: number) => py + metres * PER_METRE;

  stand(pen, 26, 330, 320, { y: py - 8, reach: px + 8 });
  pen.box(px - 5, py - 12, 10, 12, { fill: DARK });
  pen.line(px, py, px, py + length + 24, { dash: [5, 4], width: 1, stroke: FAINT });
  // Arc angles are measured from the x axis with y pointing down, so π/2 is the lowest point.
  pen.arc(px, py, length, Math.PI / 2 - swing, Math.PI / 2 + swing, {
    dash: [3, 3],
    width: 1,
    stroke: FAINT,
  });
  pen.arc(px, py, 62, Math.PI / 2 - swing, Math.PI / 2 + swing, { width: 1.2 });
  pen.line(px, py, bx, by, { width: 1.2 });
  // The ball is drawn larger than the scale of 0.22 units per mm: r = 10 mm gives 7 units, and
  // small balls get at least 4.
  pen.circle(bx, by, Math.max(4, 0.7 * r), { fill: DARK });
  pen.circle(px, py, 2, { fill: INK });

  const mark = px - 58;
  pen.arrow(mark, py + length / 2, mark, py, LENGTH, 1.4);
  pen.arrow(mark, py + length / 2, mark, py + length, LENGTH, 1.4);
  pen.line(mark - 5, py + length, px, py + length, { dash: [3, 3], width: 0.8, stroke: LENGTH });
  pen.text('L', mark - 8, py + length / 2, { align: 'right', size: 13, color: LENGTH });
  uprightRuler(pen, { x: 216, y: py, length: (RULER_CM / 100) * PER_METRE, cm: RULER_CM });
  for (const row of rows) pen.circle(211, at(row.L), 2.4, { fill: LENGTH, stroke: null });

  pen.text('悬点', px + 12, py - 4);
  pen.text(`θ₀=${fmt(th0, 0)}°`, px + 14, py + 58);
  pen.text('cm', 220, py - 15 * Math.max(1, pen.px));
  pen.text('铁架台', 98, 325, { aside: true });
}

export function picture({ now, rows, t }: Look<typeof PARAMS, Row>): Picture {
  return {
    title: TEXTS.name,
    lines: [
      `摆线长 l = ${fmt(now.l, 3)} m    球半径 r = ${fmt(now.r, 0)} mm    摆长 L = l + r = ${fmt(now.L, 3)} m`,
      `全振动次数 n = ${now.n}    总时间 t = ${fmt(now.t, 2)} s    T = t/n = ${fmt(now.T, 4)} s    T² = ${fmt(now.T2, 4)} s²`,
      `θ₀ = ${fmt(now.th0, 1)}°（应小于 5°）    g = 4π²L/T² = ${fmt(now.g, 3)} m/s²`,
    ],
    width: 270,
    height: 330,
    paint: pen => paint(pen, now, rows, t),
    plot: {
      points: pointsOf(rows, 'L', 'T2'),
      ...{ x: 'L / m', y: 'T² / s²' },
      notes: ['T²–L 图线：斜率 k = 4π²/g', '测 30~50 次全振动', '在最低点开始计时', '摆角小于 5°'],
    },
  };
}
