import type * as THREE from 'three';
import { easeInOutCubic, gatheringTime, prefersStill } from './motion';
import { HOME_TARGET, type Stage, showWholeCloud } from './stage';

interface Flight {
  elapsed: number;
  /** s */
  duration: number;
  cameraFrom: THREE.Vector3;
  cameraTo: THREE.Vector3;
  targetFrom: THREE.Vector3;
  targetTo: THREE.Vector3;
}

/**
 * Moves the camera by itself, until the user takes it. A new flight replaces the running one, and every flight
 * keeps the direction from which the user looks. Distances and places in scene units.
 */
export interface CameraFlights {
  isFlying(): boolean;
  /** looks at the middle of what gathers around the cloud's axis, from no nearer than now and `least` */
  gather(middle: THREE.Vector3, least: number): void;
  /** goes near a point */
  focus(point: THREE.Vector3, distance: number): void;
  /** back to the whole cloud, as far away as the user or the framing last had it */
  goHome(): void;
  /** brings the whole cloud to this distance */
  frame(distance: number): void;
  /** back to the first view at once, on what has gathered if there is something */
  reset(): void;
  /** `step` in seconds */
  advance(step: number): void;
}

/** s */
const DURATION = { focus: 0.9, home: 0.7, frame: 0.5 };
/** A finger that turns the cloud changes the distance by less than this part. */
const ZOOMED = 0.01;

export function createCameraFlights(stage: Stage): CameraFlights {
  const { camera, orbit } = stage;
  let flight: Flight | undefined;
  let center = HOME_TARGET;
  const distance = () => camera.position.distanceTo(orbit.target);
  let chosenDistance = distance();

  /** while the user holds the camera */
  let distanceBefore: number | undefined;
  orbit.addEventListener('start', () => {
    flight = undefined;
    distanceBefore ??= distance();
  });
  orbit.addEventListener('end', () => {
    const change = distance() / (distanceBefore ?? distance());
    if (Math.abs(change - 1) > ZOOMED) chosenDistance = distance();
    distanceBefore = undefined;
  });

  function fly(target: THREE.Vector3, atDistance: number, duration: number): void {
    const direction = camera.position.clone().sub(orbit.target);
    flight = {
      elapsed: 0,
      duration: prefersStill() ? 0 : duration,
      cameraFrom: camera.position.clone(),
      cameraTo: target.clone().add(direction.setLength(atDistance)),
      targetFrom: orbit.target.clone(),
      targetTo: target.clone(),
    };
  }
  return {
    isFlying: () => flight !== undefined,
    gather(middle, least) {
      center = middle;
      fly(middle, Math.max(least, distance()), gatheringTime());
    },
    focus: (point, atDistance) => fly(point, atDistance, DURATION.focus),
    goHome() {
      center = HOME_TARGET;
      fly(center, chosenDistance, DURATION.home);
    },
    frame(atDistance) {
      chosenDistance = atDistance;
      fly(orbit.target, atDistance, DURATION.frame);
    },
    reset() {
      flight = undefined;
      showWholeCloud(stage, center);
      chosenDistance = distance();
    },
    advance(step) {
      if (!flight) return;
      flight.elapsed += step;
      const part = flight.elapsed < flight.duration ? flight.elapsed / flight.duration : 1;
      const eased = easeInOutCubic(part);
      camera.position.lerpVectors(flight.cameraFrom, flight.cameraTo, eased);
      orbit.target.lerpVectors(flight.targetFrom, flight.targetTo, eased);
      if (part === 1) flight = undefined;
    },
  };
}
