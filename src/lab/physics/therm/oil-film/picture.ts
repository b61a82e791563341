import { clamp, fixed } from '../../../numbers';
import { faded, STEEL, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { scattered } from '../../../random';
import type { Look } from '../../lesson';
import type { PARAMS, Row, Setup } from './model';
import { countedCells, outline } from './outline';

const OIL = '#9A6B12';
const OIL_VEIL = 'rgba(226,170,60,.45)';
const WATER = '#CFE3EC';
/** seen from the side: what lies on the water is as much lower than wide */
const SQUASH = 0.42;
const TRAY = { x: 70, y: 176, radius: 64, cm: 20 };
const PAPER = { x: 146, y: 4, side: 224, cm: 28 };
/** one drop: it hangs, falls on clean water and spreads, s */
const [FALLS, LANDS, SPREAD, CYCLE] = [1.2, 1.8, 3.2, 6];

/** Share of its final radius that the film has; before the clock runs it has spread. */
const spreadAt = (t: number): number =>
  t < FALLS ? 1 : Math.sqrt(clamp((t - LANDS) / (SPREAD - LANDS), 0, 1));

const filmShape = (x: number, y: number, radius: number, squash = 1): Point[] =>
  Array.from({ length: 72 }, (_, i) => {
    const angle = (i / 36) * Math.PI;
    const r = radius * outline(angle);
    return [x + r * Math.cos(angle), y + squash * r * Math.sin(angle)];
  });

const ellipse = (x: number, y: number, rx: number, ry: number): Point[] =>
  Array.from({ length: 48 }, (_, i) => {
    const angle = (i / 24) * Math.PI;
    return [x + rx * Math.cos(angle), y + ry * Math.sin(angle)];
  });

function paintTray(pen: Pen, p: Setup, radius: number, t: number): void {
  const { x, y, radius: rim } = TRAY;
  const film = (radius / TRAY.cm) * rim * spreadAt(t);
  pen.path(ellipse(x, y + 12, rim, SQUASH * rim), { fill: STEEL, close: true });
  pen.box(x - rim, y, 2 * rim, 12, { fill: STEEL, stroke: null });
  pen.path([
    [x - rim, y],
    [x - rim, y + 12],
  ]);
  pen.path([
    [x + rim, y],
    [x + rim, y + 12],
  ]);
  pen.path(ellipse(x, y, rim, SQUASH * rim), { fill: WATER, close: true });
  const specks = Math.round(150 * p.powder);
  for (let i = 0; i < specks; i++) {
    const [angle, far] = [2 * Math.PI * scattered(3.1 * i), (rim - 3) * Math.sqrt(scattered(7.7 * i))];
    // the film pushes the powder aside
    if (far < film * outline(angle) + 1.5) continue;
    pen.circle(x + far * Math.cos(angle), y + SQUASH * far * Math.sin(angle), 0.9, {
      fill: WHITE,
      stroke: null,
    });
  }
  if (film > 0) pen.path(filmShape(x, y, film, SQUASH), { fill: OIL_VEIL, stroke: OIL, close: true });
  const ripple = t > LANDS && t < SPREAD ? (t - LANDS) / (SPREAD - LANDS) : 0;
  if (ripple)
    pen.path(ellipse(x, y, rim * ripple, SQUASH * rim * ripple), {
      stroke: faded(0.22),
      width: 1,
      close: true,
    });
}

function paintDropper(pen: Pen, t: number): void {
  const { x, y } = TRAY;
  const TIP = 84;
  pen.path(
    [
      [x - 6, 34],
      [x - 6, 66],
      [x - 1.5, TIP],
      [x + 1.5, TIP],
      [x + 6, 66],
      [x + 6, 34],
    ],
    { fill: 'rgba(200,225,235,.6)', close: true },
  );
  pen.path(
    [
      [x - 4.5, 50],
      [x - 4.5, 66],
      [x - 1, TIP - 2],
      [x + 1, TIP - 2],
      [x + 4.5, 66],
      [x + 4.5, 50],
    ],
    { fill: OIL_VEIL, stroke: null, close: true },
  );
  pen.path(ellipse(x, 24, 8, 13), { fill: '#A65A4A', close: true });
  const falling = clamp((t - FALLS) / (LANDS - FALLS), 0, 1);
  if (falling < 1)
    pen.path(ellipse(x, TIP + 3 + (y - TIP - 3) * falling ** 2, 2.4, 3.4), {
      fill: OIL,
      stroke: null,
      close: true,
    });
}

function paintPaper(pen: Pen, p: Setup, cells: number, radius: number): void {
  const { x, y, side, cm } = PAPER;
  const [middleX, middleY] = [x + side / 2, y + side / 2];
  const cell = (p.grid * side) / cm;
  pen.box(x, y, side, side, { fill: WHITE, stroke: null });
  for (const { column, row, length } of countedCells(radius / p.grid, cells))
    pen.box(middleX + column * cell, middleY + row * cell, length * cell, cell, {
      fill: OIL_VEIL,
      stroke: null,
    });
  for (let i = 0; i * cell <= side / 2 + 0.01; i++)
    for (const along of i ? [-i * cell, i * cell] : [0]) {
      pen.line(middleX + along, y, middleX + along, y + side, { stroke: faded(0.22), width: 0.7 });
      pen.line(x, middleY + along, x + side, middleY + along, { stroke: faded(0.22), width: 0.7 });
    }
  pen.box(x, y, side, side, { stroke: faded(0.5), width: 1 });
  pen.path(filmShape(middleX, middleY, (radius * side) / cm), { stroke: OIL, width: 2, close: true });
  pen.text('油膜轮廓（单分子层）', x + 5, y + 10, { color: OIL });
  pen.text(`坐标纸（方格边长 ${fixed(p.grid, 1)} cm）`, middleX, y + side + 11, { align: 'center' });
}

function paint(pen: Pen, p: Setup, { S, N }: Row, t: number): void {
  const radius = Math.sqrt(S / Math.PI);
  paintTray(pen, p, radius, t);
  paintDropper(pen, t);
  paintPaper(pen, p, N, radius);
  pen.text('滴管', TRAY.x + 14, 50);
  pen.line(TRAY.x + 36, 142, TRAY.x + 30, 158, { width: 0.8 });
  pen.text('痱子粉', TRAY.x + 38, 134, { align: 'center' });
  pen.text('浅盘（水）', TRAY.x, PAPER.y + PAPER.side + 11, { align: 'center' });
}

export function picture({ p, rows, now, isRecorded, t }: Look<typeof PARAMS, Row>): Sheet {
  const { V, N, d } = now;
  const last = rows.at(-1);
  return {
    lines: ['d = V/S：把油酸分子看成球形、油膜看成单分子层'],
    apparatus: { x: 0, y: 0, w: 374, h: 246, paint: pen => paint(pen, p, now, t % CYCLE) },
    readings: [
      ['分子直径 d = V/S', `${fixed(d, 2)}×10⁻¹⁰ m`, OIL],
      ['油膜面积 S', `≈ ${fixed(N * p.grid ** 2, 1)} cm²（${N} 格）`],
      ['纯油酸 V', `${fixed(V, 2)}×10⁻¹² m³`],
      ['溶液', `η = ${fixed(p.conc, 2)}%，${fixed(p.drops, 0)} 滴/mL`],
      last && !isRecorded && ['最近测得 d', `${fixed(last.d, 2)}×10⁻¹⁰ m`],
    ],
  };
}
