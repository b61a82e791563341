/** Circuits. Symbols lie on a wire that is drawn before them, and cover it where they have to. */
import { clamp, radians } from '../numbers';
import { BLUE, faded, GREY, INK, PAPER, RED, WHITE } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';

/** Along right angles: from (x, y) across to the next x, up or down to the next y, and so on. */
export function route(x: number, y: number, ...turns: number[]): Point[] {
  const path: Point[] = [[x, y]];
  turns.forEach((turn, i) => {
    const [lastX, lastY] = path.at(-1)!;
    path.push(i % 2 ? [lastX, turn] : [turn, lastY]);
  });
  return path;
}

export const wire = (pen: Pen, path: readonly Point[]): void => pen.path(path, { width: 1.6 });

/** Leads of a voltmeter. */
export const lead = (pen: Pen, path: readonly Point[]): void =>
  pen.path(path, { stroke: BLUE, width: 1.1, dash: [4, 3] });

/** a place where wires meet, or a terminal */
export const node = (pen: Pen, x: number, y: number, color = INK): void =>
  pen.circle(x, y, 2, { fill: color, stroke: null });

/** The point at this distance along a path, the direction there, and how long the way is straight. */
export function along(path: readonly Point[], distance: number): { at: Point; to: Point; straight: number } {
  let left = distance;
  for (let i = 1; i < path.length; i++) {
    const [[x1, y1], [x2, y2]] = [path[i - 1], path[i]];
    const length = Math.hypot(x2 - x1, y2 - y1);
    const to: Point = [(x2 - x1) / length, (y2 - y1) / length];
    if (left < length || i === path.length - 1)
      return { at: [x1 + to[0] * left, y1 + to[1] * left], to, straight: length };
    left -= length;
  }
  return { at: path[0], to: [1, 0], straight: 0 };
}

const lengthOf = (path: readonly Point[]): number =>
  path.slice(1).reduce((sum, [x, y], i) => sum + Math.hypot(x - path[i][0], y - path[i][1]), 0);

/** What moves in the wire, from the first point to the last: arrowheads that follow the clock (s). */
export function flow(pen: Pen, path: readonly Point[], clock: number): void {
  const length = lengthOf(path);
  const count = Math.max(2, Math.round(length / 55));
  for (let i = 0; i < count; i++) {
    const { at, to, straight } = along(path, (16 * clock + ((i + 0.5) * length) / count) % length);
    if (straight < 20) continue; // a bend, or the slider of a rheostat, which has an arrow of its own
    const corner = (ahead: number, aside: number): Point => [
      at[0] + to[0] * ahead - to[1] * aside,
      at[1] + to[1] * ahead + to[0] * aside,
    ];
    pen.path([corner(4, 0), corner(-3, 3.4), corner(-3, -3.4)], { fill: RED, stroke: null });
  }
}

/** Centred on x; `plus` tells on which side the long, positive plate stands. */
export function battery(pen: Pen, x: number, y: number, plus: 'left' | 'right', cells = 1): void {
  const side = plus === 'left' ? -1 : 1;
  for (let i = 0; i < cells; i++) {
    const middle = x + 9 * (i - (cells - 1) / 2);
    const [long, thick] = [middle + 2.5 * side, middle - 2.5 * side];
    pen.box(middle - 2.5, y - 3, 5, 6, { fill: PAPER, stroke: null });
    pen.line(long, y - 10, long, y + 10, { width: 1.4 });
    pen.line(thick, y - 5, thick, y + 5, { width: 3 });
  }
  pen.solid(x - 6 * cells, y - 10, 12 * cells, 20);
}

/** A supply of alternating voltage. */
export function acSupply(pen: Pen, x: number, y: number): void {
  pen.circle(x, y, 16, { fill: WHITE });
  const wave = Array.from(
    { length: 21 },
    (_, i): Point => [x - 10 + i, y - 5 * Math.sin((Math.PI * i) / 10)],
  );
  pen.path(wave, { stroke: BLUE });
  pen.solid(x - 16, y - 16, 32, 32);
}

export function closedSwitch(pen: Pen, x: number, y: number): void {
  pen.line(x - 9, y, x + 9, y, { width: 2.2 });
  for (const side of [-9, 9]) pen.circle(x + side, y, 2.2, { fill: PAPER });
}

/** A pointer instrument. `share` of full scale, 0 … 1; a galvanometer (G) rests at a half. */
export function meter(pen: Pen, x: number, y: number, letter: 'A' | 'V' | 'G' | 'μA', share: number): void {
  const r = 16;
  const at = (part: number, length: number): Point => {
    const angle = radians(-140 + 100 * part);
    return [x + length * Math.cos(angle), y + 2 + length * Math.sin(angle)];
  };
  pen.circle(x, y, r, { fill: WHITE });
  for (const part of [0, 0.25, 0.5, 0.75, 1])
    pen.path([at(part, 0.74 * r), at(part, 0.9 * r)], { stroke: GREY, width: 0.8 });
  pen.text(letter, x, y + 0.56 * r, { align: 'center', color: BLUE, size: 9 });
  pen.path([[x, y + 2], at(clamp(share, 0, 1), 0.86 * r)], { stroke: RED, width: 1.4 });
  pen.solid(x - r, y - r, 2 * r, 2 * r);
}

interface Rheostat {
  /** left end of the winding */
  x: number;
  y: number;
  length: number;
  /** where the slider stands, as a share of the length from the left */
  slider: number;
  /** the part that carries the current */
  used: 'left' | 'right';
}

const RISE = 15;
const BESIDE = 7;
const sliderOf = ({ x, length, slider }: Rheostat): number => x + length * clamp(slider, 0, 1);

/** The way of the current, from left to right: winding and slider, the other end left free. */
export function throughRheostat(rheostat: Rheostat): Point[] {
  const { x, y, length, used } = rheostat;
  const slider = sliderOf(rheostat);
  const out = used === 'left' ? x + length + BESIDE : x - BESIDE;
  const path = route(used === 'left' ? x : x + length, y, slider, y - RISE, out, y);
  return used === 'left' ? path : path.reverse();
}

export function rheostat(pen: Pen, own: Rheostat): void {
  const { x, y, length, used } = own;
  const slider = sliderOf(own);
  const [from, to] = used === 'left' ? [x, slider] : [slider, x + length];
  pen.box(x, y - 5, length, 10, { fill: PAPER }, 1.5);
  pen.box(from, y - 5, to - from, 10, { fill: 'rgba(168,121,31,.32)', stroke: null });
  for (let turn = x + 5; turn < x + length - 2; turn += 5)
    pen.line(turn, y - 5, turn, y + 5, { stroke: faded(0.4), width: 0.6 });
  node(pen, x, y);
  node(pen, x + length, y);
  pen.line(slider, y - RISE, slider, y - 8);
  pen.path(
    [
      [slider, y - 5],
      [slider - 3, y - 11],
      [slider + 3, y - 11],
    ],
    { fill: RED, stroke: null },
  );
}

/** `brightness` 1 at the rated power */
export function lamp(pen: Pen, x: number, y: number, brightness: number): void {
  const r = 13;
  const lit = clamp(brightness, 0, 1);
  const halo = r * (1.3 + 0.9 * lit);
  const light = pen.c.createRadialGradient(x, y, 0.5 * r, x, y, halo);
  light.addColorStop(0, `rgba(255,205,95,${0.75 * lit})`);
  light.addColorStop(1, 'rgba(255,205,95,0)');
  if (lit > 0.01) pen.circle(x, y, halo, { fill: light, stroke: null });
  pen.circle(x, y, r, { fill: PAPER, stroke: null });
  pen.circle(x, y, r, { fill: `rgba(255,205,95,${0.85 * lit})` });
  const d = r * Math.SQRT1_2;
  pen.line(x - d, y - d, x + d, y + d);
  pen.line(x - d, y + d, x + d, y - d);
  pen.solid(x - r, y - r, 2 * r, 2 * r);
}

/** A plate or a rod that dips into a solution. */
export function electrode(pen: Pen, { x, y, w, h }: Box, fill: string): void {
  pen.box(x - w / 2, y, w, h, { fill }, 1);
  pen.solid(x - w / 2, y, w, h);
}
