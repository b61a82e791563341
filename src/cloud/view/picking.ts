import type { CloudPoint } from '../network/network';

interface Place {
  x: number;
  y: number;
  z: number;
}

/** From the camera's place; the direction has length 1. */
export interface Ray {
  origin: Place;
  direction: Place;
}

/** How far from a point's middle it can be hit, scene units. */
export type Reach = (point: CloudPoint) => number;

/** The bright middle of its glow. */
export const MIDDLE: Reach = ({ glowRadius }) => glowRadius / 4;
/** A point is easier to hit than its glow is large. */
export const AROUND: Reach = ({ importance }) => 1.2 + 0.18 * importance;

/** Of points one behind the other the front one is meant: a scene unit further away counts as so much beside. */
const BEHIND = 1e-5;

/**
 * The shown point that the ray is aimed at: of those within reach the one whose middle is seen nearest to it. The
 * first one that it meets would often be a neighbour, for their reaches overlap.
 * `liftOf` tells how far a point floats above its place.
 */
export function aimedPoint(
  points: readonly CloudPoint[],
  { origin, direction }: Ray,
  reachOf: Reach,
  liftOf: (point: CloudPoint) => number,
): CloudPoint | undefined {
  let least = Number.POSITIVE_INFINITY;
  let aimedAt: CloudPoint | undefined;
  for (const point of points) {
    if (!point.shown) continue;
    const x = point.x - origin.x;
    const y = point.y + liftOf(point) - origin.y;
    const z = point.z - origin.z;
    // the ray passes the middle after `along`, at the distance `aside`
    const along = x * direction.x + y * direction.y + z * direction.z;
    const aside = Math.sqrt(Math.max(0, x * x + y * y + z * z - along * along));
    const reach = reachOf(point);
    if (along < reach || aside > reach) continue;
    const miss = aside / along + BEHIND * along;
    if (miss < least) {
      least = miss;
      aimedAt = point;
    }
  }
  return aimedAt;
}
