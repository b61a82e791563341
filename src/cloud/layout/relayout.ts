import { hopsFrom } from '../network/hops';
import type { CloudPoint, Network } from '../network/network';
import { easeInOutCubic } from '../view/motion';
import { focusTargets, type Target } from './focus-layout';

const MOST_HOPS = 4;
/** A large cloud takes a little overlap rather than a pause. */
const PASSES = { small: 140, large: 4 };

/** Slides the points into the layout around a selected one, and back. */
export interface Relayout {
  /** the point in the middle, if any */
  center(): CloudPoint | undefined;
  /** takes `duration` seconds, or does nothing when the point stands in the middle; without one, all go home */
  begin(center: CloudPoint | undefined, duration: number): void;
  /** `step` in seconds; true when points have moved */
  advance(step: number): boolean;
}

export function createRelayout({ points }: Network, isLarge: boolean): Relayout {
  let center: CloudPoint | undefined;
  let slide: { elapsed: number; duration: number; from: Target[]; to: Target[] } | undefined;
  return {
    center: () => center,
    begin(newCenter, duration) {
      if (newCenter === center) return;
      center = newCenter;
      const to = center
        ? focusTargets(
            points,
            hopsFrom(center, points.length, MOST_HOPS),
            isLarge ? PASSES.large : PASSES.small,
          )
        : points.map(point => point.home);
      slide = {
        elapsed: 0,
        duration,
        from: points.map(({ x, z }) => ({ x, z })),
        to,
      };
    },
    advance(step) {
      if (!slide) return false;
      const { from, to } = slide;
      slide.elapsed += step;
      const part = slide.elapsed < slide.duration ? slide.elapsed / slide.duration : 1;
      const eased = easeInOutCubic(part);
      for (let i = 0; i < to.length; i++) {
        points[i].x = from[i].x + (to[i].x - from[i].x) * eased;
        points[i].z = from[i].z + (to[i].z - from[i].z) * eased;
      }
      if (part === 1) slide = undefined;
      return true;
    },
  };
}
