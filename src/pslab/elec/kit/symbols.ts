/** Circuit symbols. They lie on a wire that is drawn before them, and cover it where they have to. */

import { clamp } from '../../kit/numbers';
import { INK, type Point } from '../../kit/pen';
import { BLUE, GOLD, GRAY, PAPER, type Pen, RED, route } from './pen';

const WIRE = 1.4;

export const wire = (pen: Pen, path: readonly Point[]): void => pen.path(path, { width: WIRE });

/** Leads of a voltmeter. */
export const sideWire = (pen: Pen, path: readonly Point[]): void =>
  pen.path(path, { stroke: BLUE, width: 1.1, dash: [4, 3] });

/** Centred on x; the long plate, positive, on the left. */
export function battery(pen: Pen, x: number, y: number, cells: number): void {
  const [gap, pitch] = [4, 9];
  const left = x - ((cells - 1) * pitch + gap) / 2;
  for (let i = 0; i < cells; i++) {
    const plus = left + i * pitch;
    pen.box(plus, y - 3, gap, 6, { fill: PAPER, stroke: null });
    pen.line(plus, y - 9, plus, y + 9, { width: 1.3 });
    pen.line(plus + gap, y - 5, plus + gap, y + 5, { width: 2.6 });
  }
}

export function closedSwitch(pen: Pen, x: number, y: number): void {
  pen.line(x - 9, y, x + 9, y, { width: 2.2 });
  pen.circle(x - 9, y, 2.2, { fill: PAPER });
  pen.circle(x + 9, y, 2.2, { fill: PAPER });
}

export const METER_RADIUS = 15;

/** A pointer instrument; `share` of full scale, where the pointer stops. */
export function meter(pen: Pen, x: number, y: number, letter: 'A' | 'V', share: number): void {
  const r = METER_RADIUS;
  const at = (part: number, length: number): Point => {
    const angle = ((-140 + 100 * part) * Math.PI) / 180;
    return [x + length * Math.cos(angle), y + 2 + length * Math.sin(angle)];
  };
  pen.circle(x, y, r, { fill: '#FBF9F4' });
  for (let i = 0; i <= 10; i += 2)
    pen.path([at(i / 10, 0.74 * r), at(i / 10, 0.9 * r)], { stroke: GRAY, width: 0.8 });
  pen.text(letter, x, y + 0.52 * r, { align: 'center', color: BLUE, size: 9 });
  pen.path([[x, y + 2], at(clamp(share, 0, 1), 0.86 * r)], { stroke: RED, width: 1.4 });
  pen.circle(x, y + 2, 1.4, { fill: RED, stroke: null });
}

export interface Rheostat {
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

export const sliderOf = ({ x, length, slider }: Rheostat): number => x + length * clamp(slider, 0, 1);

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
  pen.box(x, y - 5, length, 10, { fill: PAPER, stroke: null }, 1.5);
  const [from, to] = used === 'left' ? [x, slider] : [slider, x + length];
  pen.box(from, y - 5, to - from, 10, { fill: 'rgba(168,121,31,.32)', stroke: null });
  const turns = Math.round(length / 5);
  for (let i = 1; i < turns; i++) {
    const turn = x + (i * length) / turns;
    pen.line(turn, y - 5, turn, y + 5, { stroke: GRAY, width: 0.6 });
  }
  pen.box(x, y - 5, length, 10, {}, 1.5);
  pen.node(x, y);
  pen.node(x + length, y);
  pen.line(slider, y - RISE, slider, y - 8, { width: WIRE });
  pen.path(
    [
      [slider, y - 5],
      [slider - 3, y - 11],
      [slider + 3, y - 11],
    ],
    { fill: RED, stroke: null, close: true },
  );
}

/** `brightness` 1 at the rated power */
export function lamp(pen: Pen, x: number, y: number, brightness: number): void {
  const r = 13;
  const lit = clamp(brightness, 0, 1);
  if (brightness > 0.01) {
    const halo = r * (1.3 + 0.9 * brightness);
    const light = pen.c.createRadialGradient(x, y, 0.5 * r, x, y, halo);
    light.addColorStop(0, `rgba(255,205,95,${0.75 * lit})`);
    light.addColorStop(1, 'rgba(255,205,95,0)');
    pen.c.fillStyle = light;
    pen.c.fillRect(x - halo, y - halo, 2 * halo, 2 * halo);
  }
  pen.circle(x, y, r, { fill: PAPER, stroke: null });
  pen.circle(x, y, r, { fill: `rgba(255,205,95,${0.85 * lit})` });
  const d = r * Math.SQRT1_2;
  const filament = { stroke: brightness > 0.35 ? GOLD : INK, width: 1.4 };
  pen.line(x - d, y - d, x + d, y + d, filament);
  pen.line(x - d, y + d, x + d, y - d, filament);
}
