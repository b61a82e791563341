import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudPoint } from '../network/network';
import { randomBetween } from './random';
import { type Cloth, relax } from './relaxation';
import { separate } from './separation';

/** How far the farthest point stands from the cloud's axis. */
const CLOUD_RADIUS = 50;

const LEAST_DISTANCE = 1.3;
const PASSES = 160;

/** Every board starts spread about the middle of a sector of its own. */
export function scatter(points: readonly CloudPoint[], boards: readonly Board[], random: () => number): void {
  const sectors = new Map(boards.map((board, i) => [board.id, i]));
  for (const point of points) {
    const radius = randomBetween(10, CLOUD_RADIUS, random);
    const sector = ((sectors.get(point.entry.board) ?? 0) + 0.5) / boards.length;
    const angle = sector * 2 * Math.PI + randomBetween(-0.45, 0.45, random);
    point.x = radius * Math.cos(angle);
    point.z = radius * Math.sin(angle);
  }
}

export const clothOf = (points: readonly CloudPoint[], links: readonly CloudLink[]): Cloth => ({
  x: Float64Array.from(points, point => point.x),
  z: Float64Array.from(points, point => point.z),
  vx: new Float64Array(points.length),
  vz: new Float64Array(points.length),
  from: Int32Array.from(links, link => link.a.index),
  to: Int32Array.from(links, link => link.b.index),
});

/** Stretches or shrinks the cloud, seen from above, to its radius. */
export function fillRadius(points: readonly CloudPoint[]): void {
  const farthest = points.reduce((most, point) => Math.max(most, Math.hypot(point.x, point.z)), 0);
  if (farthest <= 0.5) return;
  for (const point of points) {
    point.x *= CLOUD_RADIUS / farthest;
    point.z *= CLOUD_RADIUS / farthest;
  }
}

/** Linked points end up near each other, and no glow hides another; every load gives another cloud. */
export function layOutSmallCloud(
  points: readonly CloudPoint[],
  links: readonly CloudLink[],
  boards: readonly Board[],
  random = Math.random,
): void {
  scatter(points, boards, random);
  const cloth = clothOf(points, links);
  relax(cloth);
  for (const point of points) {
    point.x = cloth.x[point.index];
    point.z = cloth.z[point.index];
  }
  fillRadius(points);
  separate(points, LEAST_DISTANCE, PASSES);
}
