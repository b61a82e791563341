import type { CloudPoint } from '../network/network';
import { separate } from './separation';

/** Distance from the selected point by number of links, scene units. */
const RINGS = [0, 12, 24, 36];
const SCATTER = 1.1;
const LEAST_DISTANCE = 2.4;

export interface Target {
  x: number;
  z: number;
}

const byBoard = (a: CloudPoint, b: CloudPoint) =>
  a.entry.board < b.entry.board ? -1 : a.entry.board > b.entry.board ? 1 : 0;

/**
 * Where every point goes, by its number, when one of them is selected: it takes the middle, those up to three
 * links away gather on rings around it, sorted by board, and all others keep their places.
 */
export function focusTargets(
  points: readonly CloudPoint[],
  hops: Uint8Array,
  passes: number,
  random = Math.random,
): Target[] {
  const targets = points.map(({ home, glowRadius }) => ({ x: home.x, z: home.z, glowRadius }));
  const start = random() * 2 * Math.PI;
  const related = points.filter(point => hops[point.index] < RINGS.length);
  for (const [hop, ringRadius] of RINGS.entries()) {
    const ring = related.filter(point => hops[point.index] === hop).sort(byBoard);
    ring.forEach((point, i) => {
      const angle = start + ((i + 0.5) / ring.length) * 2 * Math.PI;
      const radius = hop === 0 ? 0 : ringRadius + SCATTER * (2 * random() - 1);
      targets[point.index].x = radius * Math.cos(angle);
      targets[point.index].z = radius * Math.sin(angle);
    });
  }
  const movable = related.filter(point => hops[point.index] > 0).map(point => targets[point.index]);
  separate(movable, LEAST_DISTANCE, passes);
  return targets;
}
