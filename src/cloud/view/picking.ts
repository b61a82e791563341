import type { CloudNode } from '../network/network';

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

/** A point is easier to hit than its glow is large, scene units. */
const hitRadius = ({ importance }: CloudNode) => 1.2 + 0.18 * importance;

/** The first shown point that the ray meets. `liftOf` tells how far a point floats above its place. */
export function firstHit(
  nodes: readonly CloudNode[],
  { origin, direction }: Ray,
  liftOf: (node: CloudNode) => number,
): CloudNode | undefined {
  let nearest = Number.POSITIVE_INFINITY;
  let hit: CloudNode | undefined;
  for (const node of nodes) {
    if (!node.shown) continue;
    const x = node.x - origin.x;
    const y = node.y + liftOf(node) - origin.y;
    const z = node.z - origin.z;
    // the ray passes the centre after `along`; it enters the sphere half a chord earlier
    const along = x * direction.x + y * direction.y + z * direction.z;
    const squaredHalfChord = hitRadius(node) ** 2 - (x * x + y * y + z * z - along * along);
    if (squaredHalfChord < 0) continue;
    const entry = along - Math.sqrt(squaredHalfChord);
    if (entry > 0 && entry < nearest) {
      nearest = entry;
      hit = node;
    }
  }
  return hit;
}
