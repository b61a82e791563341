import { clamp, fixed, radians } from '../../../numbers';
import { BLUE, faded, INK, RED } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import {
  angleOfRefraction,
  lightPath,
  type PARAMS,
  type Row,
  type Setup,
  type Spot,
  sidewaysShift,
} from './model';

const [WIDTH, HEIGHT] = [400, 300];
const MARGIN = 14;
/** what belongs to θ1 is red, what belongs to θ2 is blue */
const [IN_AIR, IN_GLASS] = [RED, BLUE];
const GLASS = 'rgba(120,175,210,.24)';
/** how often the pulse runs from P1 to P4, 1/s */
const PULSES = 0.3;

/** Units per mm: whatever the angle, the four pins stay on the sheet. */
function scaleOf({ t, pinGap }: Setup): number {
  const { pins } = lightPath({ t, pinGap, theta1: 0, nTrue: 1 });
  const reach = -pins[0][1];
  return Math.min(
    (HEIGHT - 2 * MARGIN) / (2 * reach * Math.cos(radians(15)) + t),
    (WIDTH / 2 - MARGIN) / (reach * Math.sin(radians(75)) + 0.7 * t),
  );
}

/** The pulse after this share of its journey; light takes n times as long for the same way in glass. */
function pulseAt(path: readonly [P1: Point, O: Point, E: Point, P4: Point], n: number, share: number): Point {
  const legs = [1, n, 1].map((slowness, i) => {
    const [from, to] = [path[i], path[i + 1]];
    return { from, to, time: slowness * Math.hypot(to[0] - from[0], to[1] - from[1]) };
  });
  let left = share * legs.reduce((sum, { time }) => sum + time, 0);
  for (const { from, to, time } of legs) {
    const done = left / time;
    if (done <= 1) return [from[0] + (to[0] - from[0]) * done, from[1] + (to[1] - from[1]) * done];
    left -= time;
  }
  return path[3];
}

function paintProtractor(pen: Pen, [x, y]: Point): void {
  const RADIUS = 72;
  pen.circle(x, y, RADIUS, { stroke: faded(0.22), width: 1 });
  for (let i = 0; i < 24; i++) {
    const [cos, sin] = [Math.cos(radians(15 * i)), Math.sin(radians(15 * i))];
    pen.line(x + (RADIUS - 6) * cos, y + (RADIUS - 6) * sin, x + RADIUS * cos, y + RADIUS * sin, {
      stroke: faded(0.22),
      width: 1,
    });
  }
}

/** The incident ray's straight continuation, and how far the emergent ray lies beside it. */
function paintShift(pen: Pen, O: Point, E: Point, theta1: number, shift: number): void {
  const [sin, cos] = [Math.sin(radians(theta1)), Math.cos(radians(theta1))];
  const foot: Point = [E[0] + shift * cos, E[1] - shift * sin];
  pen.line(...O, ...foot, { stroke: IN_AIR, width: 0.9, dash: [4, 3] });
  pen.line(...E, ...foot, { width: 1 });
  if (shift > 16) pen.text('Δ', foot[0] + 5, foot[1] + 1, { bold: true });
}

function paint(pen: Pen, p: Setup, measured: Row, t: number, running: boolean): void {
  const mm = scaleOf(p);
  const block = p.t * mm;
  const top = (HEIGHT - block) / 2;
  const middle = WIDTH / 2 - 0.25 * block;
  const at = ([x, y]: Spot): Point => [middle + x * mm, top + y * mm];
  const path = lightPath(p);
  const [O, E] = [at(path.O), at(path.E)];
  const pins = path.pins.map(at) as [Point, Point, Point, Point];
  const theta2 = angleOfRefraction(p);
  const [left, right] = [30, WIDTH - 30];

  pen.box(left, top, right - left, block, { fill: GLASS, stroke: null });
  pen.line(left - 18, top, right + 18, top, { width: 1.4 });
  pen.line(left - 18, top + block, right + 18, top + block, { width: 1.4 });
  pen.text('a', left - 18, top - 9);
  pen.text('a′', right + 18, top - 9, { align: 'right' });
  pen.text('b', left - 18, top + block + 10);
  pen.text('b′', right + 18, top + block + 10, { align: 'right' });
  pen.text('玻璃砖', left + 6, top + block / 2);
  pen.text(`t = ${fixed(p.t, 0)} mm`, right - 6, top + block / 2, { align: 'right' });
  paintProtractor(pen, O);
  pen.line(O[0], 4, O[0], HEIGHT - 4, { stroke: faded(0.5), width: 1, dash: [5, 4] });
  pen.text('N', O[0] + 5, 9);
  pen.text('N′', O[0] - 5, HEIGHT - 9, { align: 'right' });

  paintShift(pen, O, E, p.theta1, sidewaysShift(p) * mm);
  pen.path([pins[0], O], { stroke: IN_AIR, width: 1.9 });
  pen.path([O, E], { stroke: IN_GLASS, width: 1.9 });
  pen.path([E, pins[3]], { stroke: IN_AIR, width: 1.9 });
  const arrow = (from: Point, to: Point, share: number, color: string) =>
    pen.arrow(...from, from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share, color);
  arrow(pins[0], pins[1], 0.6, IN_AIR);
  arrow(O, E, 0.65, IN_GLASS);
  arrow(pins[2], pins[3], 0.6, IN_AIR);

  // the arcs end before the nearer pin and inside the glass
  const inAir = Math.min(30, 0.75 * Math.hypot(pins[1][0] - O[0], pins[1][1] - O[1]));
  const inGlass = Math.min(30, 0.8 * block);
  pen.shape(() => pen.c.arc(...O, inAir, radians(270 - p.theta1), radians(270)), {
    stroke: IN_AIR,
    width: 1.4,
  });
  pen.shape(() => pen.c.arc(...O, inGlass, radians(90 - theta2), radians(90)), {
    stroke: IN_GLASS,
    width: 1.4,
  });
  pen.text(`θ1 = ${fixed(p.theta1, 0)}°`, O[0] + 6, top - 24, { size: 12, bold: true, color: IN_AIR });
  pen.text(`θ2 = ${fixed(measured.theta2, 1)}°`, O[0] - 6, top + Math.min(24, block / 2), {
    size: 12,
    bold: true,
    color: IN_GLASS,
    align: 'right',
  });
  pen.text('O', O[0] + 5, top - 8, { bold: true });
  // not on the normal
  pen.text('E', E[0] < O[0] + 18 ? O[0] - 4 : E[0] - 5, E[1] + 9, { bold: true, align: 'right' });

  pins.forEach(([x, y], i) => {
    const stuck = t > 0 ? clamp(1.6 * t - 0.22 * i, 0, 1) : 1;
    pen.circle(x, y, 3.4, { fill: `rgba(38,34,28,${0.25 + 0.75 * stuck})`, stroke: null });
    const side = i < 2 ? -1 : 1;
    const [dx, dy] = p.theta1 < 50 ? [side * 8, 0] : [0, side * 12];
    pen.text(`P${i + 1}`, x + dx, y + dy, { bold: true, align: dy ? 'center' : side < 0 ? 'right' : 'left' });
  });
  const [px, py] = running ? pulseAt([pins[0], O, E, pins[3]], p.nTrue, (PULSES * t) % 1) : pins[1];
  for (const [r, opacity] of [
    [8, 0.25],
    [5.5, 0.45],
    [3, 0.95],
  ] as const)
    pen.circle(px, py, r, { fill: `rgba(232,160,32,${opacity})`, stroke: null });

  const bar = 20 * mm;
  pen.path(
    [
      [12, HEIGHT - 14],
      [12, HEIGHT - 8],
      [12 + bar, HEIGHT - 8],
      [12 + bar, HEIGHT - 14],
    ],
    { stroke: INK, width: 1 },
  );
  pen.text('20 mm', 12 + bar / 2, HEIGHT - 19, { align: 'center' });
}

export function picture({ p, rows, now, t, running }: Look<typeof PARAMS, Row>): Sheet {
  const last = rows.at(-1);
  return {
    lines: ['n = sinθ1/sinθ2', '插针法：P1P2 定入射光线，P3 挡住 P1、P2 的像，P4 挡住 P3 和它们的像'],
    apparatus: { x: 0, y: 0, w: WIDTH, h: HEIGHT, paint: pen => paint(pen, p, now, t, running) },
    readings: [
      ['入射角 θ1', `${fixed(p.theta1, 0)}°`, IN_AIR],
      ['折射角 θ2', `${fixed(now.theta2, 1)}°`, IN_GLASS],
      last && ['最近测得 n', fixed(last.n, 2)],
      ['侧移 Δ', `${fixed(sidewaysShift(p), 1)} mm`],
      ['玻璃砖', `n0 = ${fixed(p.nTrue, 2)}，宽 ${fixed(p.t, 0)} mm`],
      ['针距', `${fixed(p.pinGap, 0)} mm`],
    ],
  };
}
