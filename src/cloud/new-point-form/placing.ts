/** Finds a new point's place in the default cloud, seen from above. Lengths in scene units. */
import { randomBetween } from '../layout/random';

export interface Place {
  x: number;
  z: number;
}

/** A point that takes room: its place and the radius of its glow. */
export interface Neighbour extends Place {
  radius: number;
}

/** How far from the middle of its related points a new one may land, on each axis. */
const SCATTER = 8;
/** Where a point without relations lands, from the cloud's axis. */
const RIM = { from: 32, to: 50 };
const LEAST_DISTANCE = 2.6;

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
export function clearOf(others: readonly Neighbour[], start: Place, radius: number, passes: number): Place {
  let { x, z } = start;
  for (let pass = 0; pass < passes; pass++) {
    let moved = false;
    for (const other of others) {
      const needed = Math.max(LEAST_DISTANCE, 0.62 * (radius + other.radius));
      const dx = x - other.x;
      const dz = z - other.z;
      const distance = Math.hypot(dx, dz);
      if (distance >= needed || distance ** 2 <= 1e-8) continue;
      const push = ((needed - distance) / distance) * 0.8;
      x += push * dx;
      z += push * dz;
      moved = true;
    }
    if (!moved) break;
  }
  return { x, z };
}
