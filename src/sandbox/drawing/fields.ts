/** Magnetic and electric regions, and the force on a current. */
import { B_FIELD_RANGE, E_FIELD_RANGE } from '../constants';
import { magneticSourceAt } from '../motion/fields';
import type { Body, Point, World } from '../world';
import { arrow, circle, disc, INK, line } from './pen';

const PITCH = 26;

/** Field lines towards the viewer: a dot each. */
export function drawFieldDots({ canvas }: World, { x, y }: Body): void {
  const R = B_FIELD_RANGE;
  for (let dx = -R; dx <= R; dx += PITCH) {
    for (let dy = -R; dy <= R; dy += PITCH) {
      if (dx * dx + dy * dy <= R * R) disc(canvas, { x: x + dx, y: y + dy }, 1.7, INK(0.16));
    }
  }
  circle(canvas, { x, y }, R, { color: INK(0.1), width: 1 });
}

/** The part of a line through a point that lies in a square of half side h around the origin. */
function clipped({ x, y }: Point, d: Point, h: number): [number, number] | undefined {
  let [enter, leave] = [Number.NEGATIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (const [at, along] of [
    [x, d.x],
    [y, d.y],
  ] as const) {
    if (Math.abs(along) < 1e-6) {
      if (Math.abs(at) > h) return undefined;
      continue;
    }
    const ends = [(-h - at) / along, (h - at) / along].sort((a, b) => a - b) as [number, number];
    enter = Math.max(enter, ends[0]);
    leave = Math.min(leave, ends[1]);
  }
  return leave - enter >= PITCH ? [enter, leave] : undefined;
}

export function drawFieldE({ canvas }: World, { x, y, turn }: Body): void {
  const h = E_FIELD_RANGE / 2;
  const d = { x: Math.cos(turn), y: Math.sin(turn) };
  for (let i = -4; i <= 4; i++) {
    const off = (i * 2 * h) / 9;
    const start = { x: -d.y * off, y: d.x * off };
    const part = clipped(start, d, h);
    if (!part) continue;
    const at = (t: number) => ({ x: x + start.x + d.x * t, y: y + start.y + d.y * t });
    arrow(canvas, at(part[0] + 3), at(part[1] - 3), INK(0.2), 1.4);
  }
  const corners = [
    [-h, -h],
    [h, -h],
    [h, h],
    [-h, h],
    [-h, -h],
  ] as const;
  const edge = corners.map(([dx, dy]) => ({ x: x + dx, y: y + dy }));
  line(canvas, edge, { color: INK(0.12), width: 1.2, dash: [7, 6] });
}

/** The magnetic force on a current, as an arrow beside its symbol. */
export function drawCurrentForce(world: World, current: Body): void {
  const source = magneticSourceAt(world, current);
  if (!source) return;
  const down = source.sign * current.sign;
  const from = { x: current.x, y: current.y + down * (current.hh + 6) };
  arrow(world.canvas, from, { x: current.x, y: from.y + down * 36 }, INK(0.57));
}
