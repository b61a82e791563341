import * as THREE from 'three';
import type { CloudCore } from './core';
import type { CloudPoint } from './network/network';
import { fittingDistance } from './view/fitting';

/** The neighbours of a selected point gather around it this far away, a little room included, scene units. */
const RING = 13;
/** Half of the ring's height in the picture, as it is seen from a little above, scene units. */
const RING_HEIGHT = 9;

/** A camera that goes near a point stands this far away, scene units, or further where the ring needs the room. */
const nearDistance = (importance: number) => 15 + 2.2 * importance;

/** From further away no names are seen, scene units. */
const FARTHEST = 160;

/** Where the camera looks when a point is chosen: its neighbours belong into the picture too. */
export interface Aim {
  /** at the selected point and its neighbours, from no nearer than now */
  overview(point: CloudPoint): void;
  closeUp(point: CloudPoint): void;
}

export function createAim({ stage, relayout, flights, centering }: CloudCore): Aim {
  const fitting = (halfHeight: number) => {
    centering.follow(); // the card may have opened just now
    return Math.min(FARTHEST, fittingDistance(stage, stage.free, RING, halfHeight));
  };
  return {
    overview(point) {
      const heights = [point, ...point.neighbours].filter(({ shown }) => shown).map(({ y }) => y);
      const lowest = Math.min(...heights);
      const highest = Math.max(...heights);
      const halfHeight = Math.hypot((highest - lowest) / 2, RING); // whatever the camera's slope
      flights.gather(new THREE.Vector3(0, (lowest + highest) / 2, 0), fitting(halfHeight));
    },
    closeUp(point) {
      // the selected point may still be on its way to the middle
      const { x, z } = point === relayout.center() ? { x: 0, z: 0 } : point;
      const distance = Math.max(nearDistance(point.importance), fitting(RING_HEIGHT));
      flights.focus(new THREE.Vector3(x, point.y, z), distance);
    },
  };
}
