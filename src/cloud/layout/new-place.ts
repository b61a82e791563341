/** Finds the place of a point that joins the finished cloud, seen from above. Lengths in scene units. */
import type { CloudPoint } from '../network/network';
import { randomBetween } from './random';
import { type Body, neededDistance, TOUCHING } from './separation';

interface Place {
  x: number;
  z: number;
}

/** How far from the middle of its related points a new one may land, on each axis. */
const SCATTER = 8;
/** Where a point without relations lands, from the cloud's axis. */
const RIM = { from: 32, to: 50 };
const LEAST_DISTANCE = 2.6;
/** A large cloud takes a little overlap rather than a pause. */
const PASSES = { small: 160, large: 8 };

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** Near the middle of the related points, or somewhere on the rim. */
export function startPlace(related: readonly Place[], random = Math.random): Place {
  if (related.length) {
    return {
      x: mean(related.map(p => p.x)) + randomBetween(-SCATTER, SCATTER, random),
      z: mean(related.map(p => p.z)) + randomBetween(-SCATTER, SCATTER, random),
    };
  }
  const angle = randomBetween(0, 2 * Math.PI, random);
  const radius = randomBetween(RIM.from, RIM.to, random);
  return { x: radius * Math.cos(angle), z: radius * Math.sin(angle) };
}

/** Moves the new point, and only it, away from every point that it would overlap. */
export function clearOf(others: readonly Body[], start: Body, passes: number): Place {
  const { glowRadius } = start;
  let { x, z } = start;
  for (let pass = 0; pass < passes; pass++) {
    let moved = false;
    for (const other of others) {
      const needed = neededDistance(glowRadius, other.glowRadius, LEAST_DISTANCE);
      const dx = x - other.x;
      const dz = z - other.z;
      const distance = Math.hypot(dx, dz);
      if (distance >= needed || distance <= TOUCHING) continue;
      const push = ((needed - distance) / distance) * 0.8;
      x += push * dx;
      z += push * dz;
      moved = true;
    }
    if (!moved) break;
  }
  return { x, z };
}

/** `points` may hold the new one already. */
export function placeForNewPoint(point: CloudPoint, points: readonly CloudPoint[], isLarge: boolean): Place {
  const { neighbours, glowRadius } = point;
  const start = startPlace(neighbours.map(neighbour => neighbour.home));
  const others = points
    .filter(other => other !== point)
    .map(other => ({ ...other.home, glowRadius: other.glowRadius }));
  return clearOf(others, { ...start, glowRadius }, isLarge ? PASSES.large : PASSES.small);
}
