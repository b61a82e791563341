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
type Reach = (point: CloudPoint) => number;

/** The bright middle of its glow. */
const MIDDLE: Reach = ({ glowRadius }) => glowRadius / 4;
/** A point is easier to hit than its glow is large. */
const AROUND: Reach = ({ importance }) => 1.2 + 0.18 * importance;

/** The first shown point that the ray meets. */
function firstHit(
  points: readonly CloudPoint[],
  { origin, direction }: Ray,
  reachOf: Reach,
  liftOf: (point: CloudPoint) => number,
): CloudPoint | undefined {
  let nearest = Number.POSITIVE_INFINITY;
  let hit: CloudPoint | undefined;
  for (const point of points) {
    if (!point.shown) continue;
    const x = point.x - origin.x;
    const y = point.y + liftOf(point) - origin.y;
    const z = point.z - origin.z;
    // the ray passes the centre after `along`; it enters the sphere half a chord earlier
    const along = x * direction.x + y * direction.y + z * direction.z;
    const squaredHalfChord = reachOf(point) ** 2 - (x * x + y * y + z * z - along * along);
    if (squaredHalfChord < 0) continue;
    const entry = along - Math.sqrt(squaredHalfChord);
    if (entry > 0 && entry < nearest) {
      nearest = entry;
      hit = point;
    }
  }
  return hit;
}

/**
 * The point that the pointer is on. Who presses on a light means it, though the reach of one in front often covers it.
 * `liftOf` tells how far a point floats above its place.
 */
export const pointOn = (
  points: readonly CloudPoint[],
  ray: Ray,
  liftOf: (point: CloudPoint) => number,
): CloudPoint | undefined => firstHit(points, ray, MIDDLE, liftOf) ?? firstHit(points, ray, AROUND, liftOf);
