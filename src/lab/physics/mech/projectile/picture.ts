/** A ball leaves the chute and flies before the paper on which its places are traced. */
import { fixed, niceStep } from '../../../numbers';
import { BLUE, faded, GREY, INK, IRON, STEEL, WHITE, WOOD } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { flight, launchSpeed, type PARAMS, type Row, SERIES, type Setup } from './model';

const O: Point = [92, 52];
const PAPER = { w: 300, h: 226 };
const BALL = 5.5;
/** of paper that a school's board holds, cm */
const LONGEST_PAPER = 80;
/** one flight in the picture, s */
const SHOWN = 1.6;

function paintChute(pen: Pen): void {
  const surface = O[1] + BALL;
  const bend = Array.from({ length: 21 }, (_, i): Point => {
    const u = i / 20;
    return [8 + u * (O[0] - 8), surface - 44 * (1 - u) ** 2.6];
  });
  const floor = O[1] + PAPER.h + 10;
  pen.box(32, surface - 12, 9, floor - surface + 4, { fill: WOOD });
  pen.box(14, floor - 8, 45, 8, { fill: WOOD });
  pen.path(bend, { width: 5, stroke: IRON });
  pen.path(bend, { width: 2.4, stroke: STEEL });
  const [x, y] = bend[1];
  pen.circle(x + 3, y - BALL - 2, BALL, { stroke: faded(0.5), dash: [2, 2], width: 1 });
  pen.text('斜槽', 44, 18);
  pen.text('支架', 47, surface + 90);
}

/** Answers how many centimetres one field is wide. */
function paintPaper(pen: Pen, perCm: number): number {
  const [right, bottom] = [O[0] + PAPER.w, O[1] + PAPER.h];
  pen.box(O[0] - 8, O[1] - 38, PAPER.w + 16, PAPER.h + 48, { fill: WHITE, stroke: faded(0.5), width: 1 });
  const field = niceStep(PAPER.w / perCm / 14);
  const thin = { stroke: faded(0.22), width: 0.7 };
  for (let at = field * perCm; at <= PAPER.w; at += field * perCm)
    pen.line(O[0] + at, O[1], O[0] + at, bottom, thin);
  for (let at = field * perCm; at <= PAPER.h; at += field * perCm)
    pen.line(O[0], O[1] + at, right, O[1] + at, thin);
  return field;
}

function paint(pen: Pen, p: Setup, rows: readonly Row[], t: number): void {
  const duration = Math.max(SERIES, ...rows.map(row => row.k)) / p.f;
  const end = flight(p, duration);
  const perCm = Math.min(
    (PAPER.w - 24) / Math.max(end.x, ...rows.map(row => row.x)),
    (PAPER.h - 14) / Math.max(end.y, ...rows.map(row => row.y)),
  );
  const at = ({ x, y }: { x: number; y: number }): Point => [O[0] + x * perCm, O[1] + y * perCm];
  const [right, bottom] = [O[0] + PAPER.w, O[1] + PAPER.h];

  const field = paintPaper(pen, perCm);
  paintChute(pen);
  pen.line(O[0], O[1] - 38, O[0], bottom + 10, { dash: [5, 3], width: 0.9, stroke: faded(0.5) });
  pen.arrow(...O, right + 4, O[1], INK, 1.3);
  pen.arrow(...O, O[0], bottom + 4, INK, 1.3);
  const path = Array.from({ length: 65 }, (_, i) => at(flight(p, (duration * i) / 64)));
  pen.path(path, { dash: [6, 4], stroke: faded(0.5) });

  const [x, y] = at(flight(p, duration * ((t % SHOWN) / SHOWN)));
  const shadow = { width: 0.9, stroke: BLUE, dash: [3, 3] };
  pen.line(x, y, x, O[1], shadow);
  pen.line(x, y, O[0], y, shadow);
  pen.circle(x, O[1], 2.4, { fill: BLUE, stroke: null });
  pen.circle(O[0], y, 2.4, { fill: BLUE, stroke: null });

  pen.text('O（球心投影点）', O[0] + 6, O[1] - 12);
  pen.text('x（水平）', right + 4, O[1] - 12, { align: 'right' });
  pen.text('y', O[0] - 14, bottom - 6, { align: 'center' });
  pen.text('重垂线', O[0] + 6, O[1] - 28, { color: GREY });
  pen.text(`每格 ${field} cm`, right - 2, bottom - 8, { align: 'right', color: GREY });
  for (const row of rows) {
    const [px, py] = at(row);
    pen.circle(px, py, 2.8, { fill: INK, stroke: null });
    // beside the path: below it, or above where the path runs close to the axis
    const { vx, vy } = flight(p, row.k / row.f);
    const side = (px - O[0] > 18 ? -11 : 11) / Math.hypot(vx, vy);
    pen.text(String(row.k), px + side * vy, py - side * vx, { align: 'center' });
  }
  pen.circle(x, y, BALL, { fill: STEEL });
  pen.circle(...O, 2.4, { fill: INK });
}

export function picture({ p, now, next, rows, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  const depth = flight(p, SERIES / p.f).y;
  return {
    title: '探究平抛运动的特点（斜槽 + 白纸描迹）',
    lines: [
      'x = v₀t，y = ½gt²：y–x² 图线过原点，斜率是 g/(200v₀²)',
      '斜槽末端调成水平，小球每次从同一位置释放，v₀ = √(2gH(1 − η)/1.4)',
      upNext(`描第 ${next.k} 点`, '描下一点', SERIES),
    ],
    apparatus: { x: 4, y: 10, w: 400, h: 282, paint: pen => paint(pen, p, rows, t) },
    aside: plot({ x: 'x² / cm²', y: 'y / cm', measured: rows.map(({ x2, y }) => [x2, y]) }),
    readings: [
      [`第 ${now.k} 点 x`, `${fixed(now.x, 2)} cm`],
      [`第 ${now.k} 点 y`, `${fixed(now.y, 2)} cm`],
      ['单点法 v₀', `${fixed(now.v0k, 3)} m/s`, BLUE],
      ['由 H 算得 v₀', `${fixed(launchSpeed(p), 3)} m/s`],
      ['描点间隔 1/f', `${fixed(1 / p.f, 3)} s`],
      ['末端倾角 β', `${fixed(p.be, 1)}°`],
      ['能量损失 η', fixed(p.eta, 2)],
    ],
    notes: [
      depth > LONGEST_PAPER &&
        `描完 ${SERIES} 点要落下 ${fixed(depth / 100, 1)} m，白纸没有这么长：实际要提高描点频率`,
      ['faint', '连续相等时间内竖直位移之差 Δy = gT²'],
    ],
  };
}
