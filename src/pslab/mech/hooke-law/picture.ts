import { fmt, pointsOf } from '../../kit/numbers';
import { DARK, FAINT, FORCE, LENGTH, type Pen } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { spring, stand, uprightRuler } from '../kit/apparatus';
import type { Look } from '../kit/experiment';
import type { PARAMS, Row } from './model';
import { TEXTS } from './texts';

const TOP = 30;
const SPRING = 92;
/** one scale for the spring, the ruler and its marks */
const RULER = { x: 158, length: 214 };
const SHORTEST_RULER = 26;
const MASS = { width: 26, height: 9 };

function paint(pen: Pen, now: Row, rows: readonly Row[]): void {
  const cm = Math.max(SHORTEST_RULER, Math.ceil(Math.max(now.L, ...rows.map(row => row.L)) + 1));
  const at = (reading: number) => TOP + (reading / cm) * RULER.length;
  const end = at(now.L);
  stand(pen, 24, 326, 318, { y: TOP - 6, reach: SPRING + 14 });
  pen.line(SPRING, TOP - 4, SPRING, TOP, { width: 2 });
  spring(pen, SPRING, TOP, end, 14, 9);
  pen.line(SPRING, end, SPRING, end + 8);
  for (let i = 0; i < now.n; i++)
    pen.box(SPRING - MASS.width / 2, end + 8 + i * (MASS.height + 1), MASS.width, MASS.height, {
      fill: DARK,
    });
  uprightRuler(pen, { x: RULER.x, y: TOP, length: RULER.length, cm });
  pen.line(SPRING + 4, end, RULER.x, end, { dash: [4, 3], width: 1, stroke: LENGTH });
  pen.arrow(SPRING - 20, end + 2, SPRING - 20, end - 18 - 6 * now.F, FORCE, 2.2);
  pen.text('F', SPRING - 30, end - 8, { align: 'right', size: 12, color: FORCE });
  for (const row of rows) pen.circle(RULER.x - 4, at(row.L), 2.4, { fill: LENGTH, stroke: null });

  const side = RULER.x + 16 + 14 * Math.max(1, pen.px) + 6;
  pen.text('cm', RULER.x + 2, TOP - 15 * Math.max(1, pen.px));
  pen.text('铁架台', 98, 321, { aside: true });
  pen.text(`${now.n} 个钩码`, SPRING + 18, end + 20, { aside: true });
  pen.text(`L = ${fmt(now.L, 2)} cm`, side, end, { color: LENGTH });
  pen.text(`L₀ = ${fmt(now.L0, 2)} cm`, side, at(now.L0) - 4, { color: FAINT });
  pen.line(RULER.x - 8, at(now.L0), RULER.x, at(now.L0), { stroke: FAINT, width: 1.6 });
}

export function picture({ p, now, rows }: Look<typeof PARAMS, Row>): Picture {
  return {
    title: TEXTS.name,
    lines: [
      'F–x 图线应为过原点的直线，斜率即劲度系数 k',
      `k = ${fmt(p.k, 0)} N/m    弹簧质量 m_s = ${fmt(p.ms, 0)} g（自重等效 ${fmt(now.Fself, 3)} N）`,
      `挂 ${now.n} 个钩码：F = nmg = ${fmt(now.F, 2)} N    L = ${fmt(now.L, 2)} cm    x = L − L₀ = ${fmt(now.x, 2)} cm`,
    ],
    width: 280,
    height: 326,
    paint: pen => paint(pen, now, rows),
    plot: {
      points: pointsOf(rows, 'x', 'F'),
      ...{ x: 'x / cm', y: 'F / N' },
      notes: ['F–x 图线（斜率 = k）', '自重：以总伸长为横轴时', `纵轴截距 ≈ −${fmt(now.Fself, 3)} N`],
    },
  };
}
