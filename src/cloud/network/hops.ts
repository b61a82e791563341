import type { CloudPoint } from './network';

/** stands for every point that the search didn't reach */
export const FAR = 9;

/** For every point, by its number: how many links away from the centre it lies; FAR beyond `most` links. */
export function hopsFrom(center: CloudPoint, count: number, most: number): Uint8Array {
  const hops = new Uint8Array(count).fill(FAR);
  hops[center.index] = 0;
  const queue = [center];
  for (const point of queue) {
    const next = hops[point.index] + 1;
    if (next > most) break; // the queue is sorted by distance
    for (const neighbour of point.neighbours) {
      if (hops[neighbour.index] !== FAR) continue;
      hops[neighbour.index] = next;
      queue.push(neighbour);
    }
  }
  return hops;
}
