import { ruler } from '../../../apparatus/fittings';
import { fixed } from '../../../numbers';
import { INK, IRON, STEEL, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { colourName, waveColor } from '../../light-colour';
import { brightness, fringeSpacing, type PARAMS, type Row, type Setup } from './model';

const WIDTH = 370;
const AXIS = 50;
const RAIL = 98;
const [SOURCE, FILTER, SINGLE, DOUBLE] = [18, 58, 98, 136];
/** units per metre between double slit and screen */
const METRE = 158;
/** half the height of a plate, and of the light-shield tube */
const [PLATE, TUBE] = [22, 19];
/** between the two slits of the picture: half of it */
const SLIT = 4;
/** the magnified fringes */
const FIELD = { x: 10, y: 150, w: 350, h: 44, mm: 30 };

function paintSlits(pen: Pen, x: number, openings: readonly number[]): void {
  let y = AXIS - PLATE;
  for (const opening of [...openings, PLATE + 1.5]) {
    pen.box(x - 2.5, y, 5, AXIS + opening - 1.5 - y, { fill: INK, stroke: null });
    y = AXIS + opening + 1.5;
  }
}

function paintLight(pen: Pen, nm: number, screen: number, t: number): void {
  const veil = (opacity: number) => waveColor(nm, 1, opacity);
  const cone = (x1: number, y1: number, half1: number, x2: number, half2: number, fill: string) =>
    pen.path(
      [
        [x1, y1 - half1],
        [x2, AXIS - half2],
        [x2, AXIS + half2],
        [x1, y1 + half1],
      ],
      { fill, stroke: null, close: true },
    );
  cone(SOURCE, AXIS, 3, FILTER, 14, 'rgba(240,205,110,.5)');
  cone(FILTER, AXIS, 14, SINGLE, 14, veil(0.3));
  cone(SINGLE, AXIS, 1, DOUBLE, 9, veil(0.3));
  pen.box(DOUBLE, AXIS - TUBE, screen - DOUBLE, 2 * TUBE, { fill: '#35322D', stroke: null });
  for (const slit of [AXIS - SLIT, AXIS + SLIT]) {
    cone(DOUBLE, slit, 1, screen, TUBE - 1, veil(0.28));
    for (let r = (14 * t) % 9; r < screen - DOUBLE; r += 9) {
      const open = Math.min(1.1, Math.asin(Math.min(1, (TUBE - SLIT - 1) / Math.max(r, 1))));
      if (r > 2) pen.shape(() => pen.c.arc(DOUBLE, slit, r, -open, open), { stroke: veil(0.75), width: 0.8 });
    }
  }
  pen.box(DOUBLE, AXIS - TUBE, screen - DOUBLE, 2 * TUBE, { width: 1.4 });
}

function paintBench(pen: Pen, p: Setup, t: number): void {
  const screen = DOUBLE + METRE * p.L;
  const head = screen + 22;
  pen.box(4, RAIL, WIDTH - 8, 5, { fill: STEEL });
  for (const x of [SOURCE, FILTER, SINGLE, DOUBLE, screen, head]) {
    pen.line(x, AXIS + 8, x, RAIL, { width: 2, stroke: IRON });
    pen.box(x - 6, RAIL - 4, 12, 4, { fill: IRON, stroke: null });
  }
  paintLight(pen, p.lambda, screen, t);
  pen.circle(SOURCE, AXIS, 9, { fill: '#F4D35E' });
  pen.box(FILTER - 3, AXIS - PLATE, 6, 2 * PLATE, { fill: waveColor(p.lambda) });
  paintSlits(pen, SINGLE, [0]);
  paintSlits(pen, DOUBLE, [-SLIT, SLIT]);
  pen.box(screen - 2, AXIS - PLATE - 3, 4, 2 * PLATE + 6, { fill: WHITE });
  pen.box(screen + 6, AXIS - 7, 12, 14, { fill: STEEL });
  pen.box(screen + 18, AXIS - 11, 10, 22, { fill: IRON });
  for (const [label, x] of [
    ['光源', SOURCE],
    ['滤光片', FILTER],
    ['单缝', SINGLE],
    ['双缝', DOUBLE],
    ['屏', screen - 5],
    ['测量头', head + 4],
  ] as const)
    pen.text(label, x, RAIL + 14, { align: 'center' });
  pen.text('光具座', WIDTH - 4, RAIL + 14, { align: 'right' });
  pen.text('遮光筒', (DOUBLE + screen) / 2, AXIS + TUBE + 10, { align: 'center' });
  pen.text(`d = ${fixed(p.d, 2)} mm`, DOUBLE + 2, 8, { align: 'right', bold: true });
  pen.text(`L = ${fixed(p.L, 2)} m`, DOUBLE + 14, 8, { bold: true });
  const middle = (DOUBLE + screen) / 2;
  pen.arrow(middle, 20, DOUBLE, 20, INK, 1);
  pen.arrow(middle, 20, screen, 20, INK, 1);
}

/** mm: of all counted fringes, and from one to the next */
interface Spacing {
  a: number;
  dy: number;
}

/** The counted fringes under one bracket; a single spacing where they reach beyond the field. */
function paintBracket(pen: Pen, p: Setup, { a, dy }: Spacing, at: (mm: number) => number): void {
  const spacing = fringeSpacing(p);
  const first = -Math.floor((p.nFringe - 1) / 2);
  const last = first + p.nFringe - 1;
  const whole = Math.max(-first, last) * spacing < FIELD.mm / 2;
  const [from, to] = whole ? [at(first * spacing), at(last * spacing)] : [at(0), at(spacing)];
  const y = FIELD.y - 7;
  pen.path(
    [
      [from, FIELD.y - 1],
      [from, y],
      [to, y],
      [to, FIELD.y - 1],
    ],
    { width: 1.2 },
  );
  const text = whole ? `a = ${p.nFringe - 1}Δy = ${fixed(a, 3)} mm` : `Δy = ${fixed(dy, 3)} mm`;
  pen.text(text, (from + to) / 2, y - 9, { align: 'center', bold: true });
}

function paintFringes(pen: Pen, p: Setup, measured: Spacing, t: number): void {
  const { x, y, w, h, mm } = FIELD;
  const unit = w / mm;
  const at = (fromCentre: number) => x + w / 2 + fromCentre * unit;
  const strip = pen.px;
  for (let from = 0; from < w; from += strip) {
    const shown = brightness(p, (from + strip / 2 - w / 2) / unit, strip / unit);
    // each strip reaches under the next one: no seams
    const width = Math.min(1.6 * strip, w - from);
    pen.box(x + from, y, width, h, { fill: waveColor(p.lambda, shown), stroke: null });
  }
  pen.box(x, y, w, h, { width: 1.2 });
  const line = at(0.42 * mm * Math.sin(0.9 * t));
  pen.line(line, y, line, y + h, { stroke: WHITE, width: 1.4 });
  pen.line(x + 3, y + h / 2, x + w - 3, y + h / 2, { stroke: 'rgba(255,253,248,.4)', width: 0.8 });
  ruler(pen, { x, y: y + h, length: w, cm: mm / 10, isLevel: true });
  pen.text('cm', x + w + 9, y + h + 16);
  paintBracket(pen, p, measured, at);
}

export function picture({ p, rows, now, t }: Look<typeof PARAMS, Row>): Sheet {
  const last = rows.at(-1);
  const { a, dy } = now;
  return {
    lines: ['Δy = Lλ/d：d 越大、L 越小、λ 越短，条纹越密'],
    apparatus: {
      x: 0,
      y: 0,
      w: WIDTH,
      h: 224,
      paint(pen) {
        paintBench(pen, p, t);
        paintFringes(pen, p, { a, dy }, t);
      },
    },
    readings: [
      last && ['最近测得 λ', `${fixed(last.lamM, 1)} nm`],
      ['条纹间距 Δy', `${fixed(dy, 3)} mm`],
      ['入射光', `${colourName(p.lambda)}光，λ = ${fixed(p.lambda, 0)} nm`],
      [`${p.nFringe} 条亮纹总间距`, `${fixed(a, 3)} mm`],
    ],
  };
}
