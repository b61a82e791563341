/** Hook masses stretch a spring beside a ruler; the marks are the readings taken so far. */
import { ruler, spring, stand } from '../../../apparatus/fittings';
import { fixed } from '../../../numbers';
import { faded, GREEN, GREY, IRON, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { type PARAMS, type Row, SERIES } from './model';

const TOP = 30;
const SPRING = 92;
/** one scale for the spring, the ruler and its marks */
const RULER = { x: 158, y: TOP, length: 214 };
const SHORTEST_RULER = 26;

function paint(pen: Pen, now: Row, rows: readonly Row[]): void {
  const cm = Math.max(SHORTEST_RULER, Math.ceil(Math.max(now.L, ...rows.map(row => row.L)) + 1));
  const at = (reading: number) => TOP + (reading / cm) * RULER.length;
  const end = at(now.L);
  stand(pen, 24, 326, 318, { y: TOP - 6, reach: SPRING + 14 });
  spring(pen, SPRING, TOP - 4, end, 14, 9);
  pen.line(SPRING, end, SPRING, end + 8);
  for (let i = 0; i < now.n; i++) pen.box(SPRING - 13, end + 8 + 10 * i, 26, 9, { fill: IRON });
  ruler(pen, { ...RULER, cm });
  pen.line(SPRING + 4, end, RULER.x, end, { dash: [4, 3], width: 1, stroke: GREEN });
  pen.line(RULER.x - 8, at(now.L0), RULER.x, at(now.L0), { stroke: faded(0.5), width: 1.6 });
  for (const { L } of rows) pen.circle(RULER.x - 4, at(L), 2.4, { fill: GREEN, stroke: null });
  pen.arrow(SPRING - 20, end, SPRING - 20, end - 10 * now.n, RED, 2.2);

  const beside = RULER.x + 20 + 16 * Math.max(1, pen.px);
  pen.text('F', SPRING - 28, end - 8, { align: 'right', italic: true, color: RED });
  pen.text(`L = ${fixed(now.L, 2)} cm`, beside, end, { color: GREEN });
  pen.text(`L₀ = ${fixed(now.L0, 2)} cm`, beside, Math.min(at(now.L0), end - 16 * Math.max(1, pen.px)), {
    color: GREY,
  });
  pen.text('cm', RULER.x + 12, TOP - 13, { align: 'center' });
  pen.text(`${now.n} 个钩码`, SPRING + 18, end + 20);
  pen.text('铁架台', 98, 316);
}

export function picture({ p, now, next, rows }: SeriesLook<typeof PARAMS, Row>): Sheet {
  return {
    lines: ['F = kx：F–x 图线过原点，斜率是劲度系数 k', upNext(`挂 ${next.n} 个钩码`, '多挂一个', SERIES)],
    apparatus: { x: 4, y: 0, w: 276, h: 328, paint: pen => paint(pen, now, rows) },
    aside: plot({ x: 'x / cm', y: 'F / N', measured: rows.map(({ x, F }) => [x, F]) }),
    readings: [
      ['弹力 F = nmg', `${fixed(now.F, 3)} N`, RED],
      ['形变量 x = L − L₀', `${fixed(now.x, 2)} cm`, GREEN],
      ['劲度系数 k', `${fixed(p.k, 0)} N/m`],
      ['弹簧质量', `${fixed(p.ms, 0)} g`],
    ],
    notes: [['faint', `弹簧自重相当于下端挂 ${fixed(now.Fself, 3)} N：以总伸长为横轴时图线不过原点`]],
  };
}
