import * as THREE from 'three';
import { easeInOutCubic } from './motion';
import { HOME_TARGET, type Stage } from './stage';

interface Flight {
  elapsed: number;
  /** s */
  duration: number;
  cameraFrom: THREE.Vector3;
  cameraTo: THREE.Vector3;
  targetFrom: THREE.Vector3;
  targetTo: THREE.Vector3;
}

/** Moves the camera by itself, until the user takes it. A new flight replaces the running one. */
export interface CameraFlights {
  isFlying(): boolean;
  /** looks at `target` from the present direction, at this distance */
  approach(target: THREE.Vector3, distance: number, duration: number): void;
  /** back to where the whole cloud is in view */
  goHome(): void;
  /** `step` in seconds */
  advance(step: number): void;
}

const RETURN = { duration: 0.7, leastDistance: 10 };
/** where there is no present direction: the camera stands on its target */
const DEFAULT_DIRECTION = new THREE.Vector3(1, 0.6, 1).normalize();

export function createCameraFlights({ camera, orbit }: Stage): CameraFlights {
  let flight: Flight | undefined;
  orbit.addEventListener('start', () => {
    flight = undefined;
  });

  function approach(target: THREE.Vector3, distance: number, duration: number): void {
    const direction = camera.position.clone().sub(orbit.target);
    if (direction.lengthSq() < 1e-6) direction.copy(DEFAULT_DIRECTION);
    flight = {
      elapsed: 0,
      duration,
      cameraFrom: camera.position.clone(),
      cameraTo: target.clone().add(direction.setLength(distance)),
      targetFrom: orbit.target.clone(),
      targetTo: target.clone(),
    };
  }
  return {
    isFlying: () => flight !== undefined,
    approach,
    goHome() {
      const distance = Math.max(RETURN.leastDistance, camera.position.distanceTo(orbit.target));
      approach(HOME_TARGET, distance, RETURN.duration);
    },
    advance(step) {
      if (!flight) return;
      flight.elapsed += step;
      const part = Math.min(1, flight.elapsed / flight.duration);
      const eased = easeInOutCubic(part);
      camera.position.lerpVectors(flight.cameraFrom, flight.cameraTo, eased);
      orbit.target.lerpVectors(flight.targetFrom, flight.targetTo, eased);
      if (part === 1) flight = undefined;
    },
  };
}
