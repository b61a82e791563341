/** A ball swings on its string beside a ruler, both on one scale; the marks are the lengths measured so far. */
import { ruler, stand } from '../../../apparatus/fittings';
import { fixed, radians } from '../../../numbers';
import { faded, GREEN, INK, IRON } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { type PARAMS, period, type Row, SERIES, SMALL_SWING } from './model';

const PIVOT: Point = [142, 26];
const PER_METRE = 220;
const RULER = { x: 216, cm: 125 };

function paint(pen: Pen, { L, r, th0 }: Row, rows: readonly Row[], t: number): void {
  const [px, py] = PIVOT;
  const swing = radians(th0);
  const angle = swing * Math.cos((2 * Math.PI * t) / period(L, th0));
  const length = L * PER_METRE;
  const ball: Point = [px + length * Math.sin(angle), py + length * Math.cos(angle)];
  const arc = (radius: number) => () => pen.c.arc(px, py, radius, Math.PI / 2 - swing, Math.PI / 2 + swing);

  stand(pen, 26, 326, 318, { y: py - 8, reach: px + 8 });
  pen.box(px - 5, py - 12, 10, 12, { fill: IRON });
  pen.line(px, py, px, py + length + 24, { dash: [5, 4], width: 1, stroke: faded(0.5) });
  pen.shape(arc(length), { dash: [3, 3], width: 1, stroke: faded(0.5) });
  pen.shape(arc(62), { width: 1.2 });
  pen.path([PIVOT, ball], { width: 1.2 });
  pen.circle(...ball, Math.max(4, 0.7 * r), { fill: IRON });
  pen.circle(px, py, 2, { fill: INK });

  const mark = px - 58;
  const half = py + length / 2;
  pen.arrow(mark, half, mark, py, GREEN, 1.4);
  pen.arrow(mark, half, mark, py + length, GREEN, 1.4);
  pen.line(mark - 5, py + length, px, py + length, { dash: [3, 3], width: 0.8, stroke: GREEN });
  ruler(pen, { x: RULER.x, y: py, length: (RULER.cm / 100) * PER_METRE, cm: RULER.cm });
  for (const row of rows) pen.circle(RULER.x - 5, py + row.L * PER_METRE, 2.4, { fill: GREEN, stroke: null });

  pen.text('L', mark - 8, half, { align: 'right', size: 13, italic: true, color: GREEN });
  pen.text('悬点', px + 12, py - 4);
  pen.text(`θ₀ = ${fixed(th0, 0)}°`, px + 14, py + 58);
  pen.text('铁架台', 98, 316);
  pen.text('cm', RULER.x + 4, py - 13 * Math.max(1, pen.px));
}

export function picture({ now, next, rows, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  return {
    lines: [
      upNext(`摆线长 l = ${fixed(next.l, 3)} m`, '自动增大', SERIES),
      'T = 2π√(L/g)：T²–L 图线过原点，斜率是 4π²/g',
    ],
    apparatus: { x: 8, y: 0, w: 252, h: 328, paint: pen => paint(pen, now, rows, t) },
    aside: plot({ x: 'L / m', y: 'T² / s²', measured: rows.map(({ L, T2 }) => [L, T2]) }),
    readings: [
      ['摆长 L = l + r', `${fixed(now.L, 3)} m`, GREEN],
      [`${now.n} 次全振动 t`, `${fixed(now.t, 2)} s`],
      ['周期 T = t/n', `${fixed(now.T, 4)} s`],
      ['g = 4π²L/T²', `${fixed(now.g, 3)} m/s²`],
      ['摆线长 l', `${fixed(now.l, 3)} m`],
      ['小球半径 r', `${fixed(now.r, 0)} mm`],
    ],
    notes: [
      now.th0 > SMALL_SWING
        ? ['warning', '摆角大于 5° 会使周期偏长，测得的 g 偏小']
        : '摆角应小于 5°，在最低点开始计时',
      ['faint', '测 30~50 次全振动'],
    ],
  };
}
