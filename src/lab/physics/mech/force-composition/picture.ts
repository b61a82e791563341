/** Two spring balances pull the knot of a rubber band to O; one balance alone pulls it to the same place with F′. */
import { fixed, radians } from '../../../numbers';
import { BROWN, faded, GREEN, GREY, INK, IRON, RED, STEEL, WHITE, WOOD } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { type PARAMS, type Row, resultant, SERIES } from './model';

const BOARD = { w: 440, h: 288 };
/** the pin that holds the rubber band, and the knot */
const A: Point = [34, 144];
const O: Point = [136, 144];
/** `range` in newtons */
const BALANCE = { gap: 6, length: 40, width: 11, range: 10 };
/** what an arrow's end leaves free, for the balance beyond it or for a label */
const MARGIN = { component: 62, resultant: 76 };
/** units per newton */
const LARGEST_SCALE = 60;

const from = (slope: number, along: number, aside = 0): Point => [
  O[0] + along * Math.cos(slope) - aside * Math.sin(slope),
  O[1] + along * Math.sin(slope) + aside * Math.cos(slope),
];

/** Units for one newton, so that every arrow stays on the paper. */
function forceScale(forces: readonly { size: number; slope: number; margin: number }[]): number {
  const fits = forces.map(({ size, slope, margin }) => {
    const [across, down] = [Math.cos(slope), Math.abs(Math.sin(slope))];
    const width = across > 0 ? (BOARD.w - 16 - O[0]) / across : (O[0] - 16) / -across;
    return (Math.min(width, (BOARD.h / 2 - 14) / Math.max(down, 1e-9)) - margin) / size;
  });
  return Math.floor(Math.min(LARGEST_SCALE, ...fits));
}

function paintBoard(pen: Pen): void {
  pen.box(0, 0, BOARD.w, BOARD.h, { fill: WOOD });
  pen.box(8, 8, BOARD.w - 16, BOARD.h - 16, { fill: WHITE, stroke: null });
  for (const x of [15, BOARD.w - 15])
    for (const y of [15, BOARD.h - 15]) pen.circle(x, y, 2.6, { fill: IRON });
  for (const y of [-1.6, 1.6]) pen.line(A[0], A[1] + y, O[0], O[1] + y, { stroke: BROWN });
  pen.circle(...A, 3.4, { fill: IRON });
}

/** On the cord beyond the arrow, with its ring at the far end; the more it shows, the nearer its mark to the cord. */
function paintBalance(pen: Pen, slope: number, newton: number, reach: number): void {
  const [near, half] = [reach + BALANCE.gap, BALANCE.width / 2];
  const far = near + BALANCE.length;
  const corners = [
    from(slope, near, -half),
    from(slope, far, -half),
    from(slope, far, half),
    from(slope, near, half),
  ];
  pen.path([O, from(slope, near)], { width: 0.8, stroke: IRON });
  pen.path(corners, { fill: STEEL, close: true });
  pen.path([from(slope, near + 7), from(slope, far - 7)], { stroke: WHITE, width: 3 });
  const mark = far - 8 - (newton / BALANCE.range) * (BALANCE.length - 16);
  pen.path([from(slope, mark, -2.5), from(slope, mark, 2.5)], { stroke: RED });
  pen.circle(...from(slope, far + 4), 3.5, { width: 1.2 });
}

function paint(pen: Pen, { F1, F2, th, Fexp }: Row): void {
  const { F, phi } = resultant(F1, F2, th);
  // the rubber band pulls along OA, so the resultant of both balances points along AO
  const [up, down] = [-radians(phi), radians(th - phi)];
  const unit = forceScale([
    { size: F1, slope: up, margin: MARGIN.component },
    { size: F2, slope: down, margin: MARGIN.component },
    { size: Math.max(F, Fexp), slope: 0, margin: MARGIN.resultant },
  ]);
  const [tip1, tip2, corner] = [from(up, F1 * unit), from(down, F2 * unit), from(0, F * unit)];

  paintBoard(pen);
  paintBalance(pen, up, F1, F1 * unit);
  paintBalance(pen, down, F2, F2 * unit);
  pen.path([tip1, corner, tip2], { dash: [5, 4], width: 1, stroke: faded(0.5) });
  pen.arrow(...O, ...corner, 'rgba(178,58,42,.38)', 5.5);
  pen.arrow(...O, ...from(0, Fexp * unit), GREEN);
  pen.arrow(...O, ...tip1, RED, 2.4);
  pen.arrow(...O, ...tip2, RED, 2.4);
  pen.shape(() => pen.c.arc(...O, 24, up, down), { width: 1 });
  pen.circle(...O, 3, { fill: INK });

  const force = { align: 'center', italic: true, size: 13, color: RED } as const;
  pen.text('F₁', ...from(up, 0.72 * F1 * unit, -13), force);
  pen.text('F₂', ...from(down, 0.72 * F2 * unit, 13), force);
  const end = Math.max(corner[0] + 7, O[0] + 80);
  pen.text('F（理论）', end, O[1] - 9, { color: RED });
  pen.text('F′（实测）', end, O[1] + 9, { color: GREEN });
  // O and θ stand where the steeper of the two forces leaves room
  const steeper = up + down > 0 ? down : up;
  pen.text('O', O[0] - 8, O[1] - 16 * Math.sign(steeper), { align: 'center' });
  pen.text('A', A[0], A[1] + 16, { align: 'center' });
  pen.text(`θ = ${fixed(th, 0)}°`, ...from(steeper / 2, 32), { size: 11 });
  // a weak F₁ points back over the rubber band
  const free = Math.cos(up) < 0 ? 14 : -14;
  pen.text('橡皮条', (A[0] + O[0]) / 2, A[1] + free, { align: 'center' });

  const bar = BOARD.h - 22;
  pen.text('标度', 24, bar, { color: GREY });
  pen.path(
    [
      [60, bar - 4],
      [60, bar],
      [60 + unit, bar],
      [60 + unit, bar - 4],
    ],
    { width: 1.6 },
  );
  pen.text('1 N', 66 + unit, bar);
}

export function picture({ now, next }: SeriesLook<typeof PARAMS, Row>): Sheet {
  const { F, phi } = resultant(now.F1, now.F2, now.th);
  return {
    lines: [upNext(` θ = ${fixed(next.th, 1)}°`, '自动增大', SERIES), 'F = √(F₁² + F₂² + 2F₁F₂cosθ)'],
    apparatus: { x: 0, y: 0, w: BOARD.w, h: BOARD.h, paint: pen => paint(pen, now) },
    readings: [
      ['理论合力 F', `${fixed(F, 3)} N`, RED],
      ['实测合力 F′', `${fixed(now.Fexp, 3)} N`, GREEN],
      ['相对偏差', `${fixed(now.dev, 2)}%`],
      ['夹角 θ', `${fixed(now.th, 1)}°`],
      ['分力 F₁', `${fixed(now.F1, 2)} N`],
      ['分力 F₂', `${fixed(now.F2, 2)} N`],
      ['F 与 F₁ 夹角', `${fixed(phi, 1)}°`],
    ],
    notes: [['faint', 'F′：一只测力计把结点拉到同一位置 O，沿 AO 方向']],
  };
}
