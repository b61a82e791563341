import { fmt, radians } from '../../kit/numbers';
import {
  DARK,
  FAINT,
  FORCE,
  HAIR,
  INK,
  METAL,
  type Pen,
  type Point,
  SPEED,
  WHITE,
  WOOD,
  type Writing,
} from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import type { Look } from '../kit/experiment';
import { type PARAMS, type Row, resultant } from './model';
import { TEXTS } from './texts';

const BOARD = { w: 440, h: 300 };
/** the pin that holds the rubber band, and the knot */
const A: Point = [34, 150];
const O: Point = [136, 150];
/** what an arrow's end leaves free: the balance beyond it and the label */
const BALANCE = { gap: 6, length: 34, width: 9 };
const MARGIN = { component: 48, resultant: 76 };

/** sheet units per newton */
const LARGEST_SCALE = 60;

/** Sheet units for one newton, so that every arrow stays on the paper. */
function forceScale(forces: readonly { size: number; slope: number; margin: number }[]): number {
  const fits = forces.map(({ size, slope, margin }) => {
    const [ux, uy] = [Math.cos(slope), Math.abs(Math.sin(slope))];
    const across = ux > 0 ? (BOARD.w - 16 - O[0]) / ux : (O[0] - 16) / -ux;
    const room = Math.min(across, (BOARD.h / 2 - 16) / Math.max(uy, 1e-9));
    return (room - margin) / size;
  });
  return Math.floor(Math.min(LARGEST_SCALE, ...fits));
}

function paintBalance(pen: Pen, slope: number, reach: number): void {
  const at = (along: number, across: number): Point => [
    O[0] + along * Math.cos(slope) - across * Math.sin(slope),
    O[1] + along * Math.sin(slope) + across * Math.cos(slope),
  ];
  const from = reach + BALANCE.gap;
  const [to, half] = [from + BALANCE.length, BALANCE.width / 2];
  pen.path([O, at(from, 0)], { width: 0.8, stroke: DARK });
  pen.path([at(from, -half), at(to, -half), at(to, half), at(from, half)], { fill: METAL, close: true });
  pen.path([at(from + 6, 0), at(to - 6, 0)], { width: 1, stroke: INK });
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
  const tip = (size: number, slope: number): Point => [
    O[0] + size * unit * Math.cos(slope),
    O[1] + size * unit * Math.sin(slope),
  ];
  const [tip1, tip2, corner] = [tip(F1, up), tip(F2, down), tip(F, 0)];

  pen.box(0, 0, BOARD.w, BOARD.h, { fill: WOOD });
  pen.box(8, 8, BOARD.w - 16, BOARD.h - 16, { fill: WHITE, stroke: HAIR });
  for (const x of [15, BOARD.w - 15])
    for (const y of [15, BOARD.h - 15]) pen.circle(x, y, 2.6, { fill: DARK });

  for (const y of [-1.6, 1.6]) pen.line(A[0], A[1] + y, O[0], O[1] + y, { stroke: '#8A5A2B', width: 1.5 });
  pen.circle(...A, 3.4, { fill: DARK });
  paintBalance(pen, up, F1 * unit);
  paintBalance(pen, down, F2 * unit);
  pen.path([tip1, corner, tip2], { dash: [5, 4], width: 1, stroke: FAINT });
  pen.arrow(...O, ...corner, 'rgba(178,58,42,.38)', 5.5);
  pen.arrow(...O, ...tip(Fexp, 0), SPEED, 1.8);
  pen.arrow(...O, ...tip1, FORCE, 2.4);
  pen.arrow(...O, ...tip2, FORCE, 2.4);
  pen.arc(...O, 24, up, down, { width: 1, stroke: INK });
  pen.circle(...O, 3, { fill: INK });

  const label = (text: string, x: number, y: number, style: Writing) =>
    pen.text(text, x, y, { ground: WHITE, ...style });
  const beside = (slope: number, reach: number, side: number): Point => [
    O[0] + reach * Math.cos(slope) - side * Math.sin(slope),
    O[1] + reach * Math.sin(slope) + side * Math.cos(slope),
  ];
  label('A', A[0], A[1] + 16, { align: 'center', size: 12 });
  // O and θ stand where the steeper of the two forces leaves room
  const steeper = up + down > 0 ? down : up;
  label('O', O[0] - 8, O[1] - 16 * Math.sign(steeper), { align: 'center', size: 12 });
  label('橡皮条', (A[0] + O[0]) / 2 - 4, A[1] - 14, { align: 'center' });
  label('F₁', ...beside(up, 0.72 * F1 * unit, -13), { align: 'center', size: 13, color: FORCE });
  label('F₂', ...beside(down, 0.72 * F2 * unit, 13), { align: 'center', size: 13, color: FORCE });
  const end = Math.max(corner[0] + 7, O[0] + 80);
  label('F（理论）', end, O[1] - 9, { color: FORCE });
  label('F′（实测）', end, O[1] + 9, { color: SPEED });
  label(`θ=${Math.round(th)}°`, ...beside(steeper / 2, 32, 0), { size: 10.5 });
  const bar = BOARD.h - 22;
  label('标度', 24, bar, { color: FAINT });
  pen.line(60, bar, 60 + unit, bar, { width: 1.6 });
  for (const x of [60, 60 + unit]) pen.line(x, bar - 4, x, bar, { width: 1.6 });
  label('1 N', 66 + unit, bar, {});
}

export function picture({ now }: Look<typeof PARAMS, Row>): Picture {
  const { F, phi } = resultant(now.F1, now.F2, now.th);
  return {
    title: TEXTS.name,
    lines: [
      `F₁ = ${fmt(now.F1, 2)} N    F₂ = ${fmt(now.F2, 2)} N    θ = ${fmt(now.th, 1)}°`,
      `理论合力 F = √(F₁²+F₂²+2F₁F₂cosθ) = ${fmt(F, 3)} N（与 F₁ 夹角 ${fmt(phi, 1)}°）`,
      `实测合力 F′ = ${fmt(now.Fexp, 3)} N（一只测力计把结点拉到同一位置 O，沿 AO 方向）  偏差 ${fmt(now.dev, 2)}%`,
    ],
    width: BOARD.w,
    height: BOARD.h,
    paint: pen => paint(pen, now),
  };
}
