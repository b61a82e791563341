import { hopsFrom } from '../network/hops';
import type { CloudNode, Network } from '../network/network';
import { easeInOutCubic } from '../view/motion';
import { focusTargets, type Target } from './focus-layout';

/** s */
const DURATION = 1.1;
const MOST_HOPS = 4;
/** A large cloud takes a little overlap rather than a pause. */
const PASSES = { small: 140, large: 4 };

/** Slides the points into the layout around a selected one, and back. */
export interface Relayout {
  /** the point in the middle, if any */
  center(): CloudNode | undefined;
  /** nothing happens when the point stands in the middle already; without one, all points go home */
  begin(center: CloudNode | undefined): void;
  /** `step` in seconds; true when points have moved */
  advance(step: number): boolean;
}

export function createRelayout({ nodes }: Network, isLarge: boolean): Relayout {
  let center: CloudNode | undefined;
  let slide: { elapsed: number; from: Target[]; to: Target[] } | undefined;
  return {
    center: () => center,
    begin(newCenter) {
      if (newCenter === center) return;
      center = newCenter;
      const to = center
        ? focusTargets(
            nodes,
            hopsFrom(center, nodes.length, MOST_HOPS),
            isLarge ? PASSES.large : PASSES.small,
          )
        : nodes.map(node => node.home);
      slide = { elapsed: 0, from: nodes.map(({ x, z }) => ({ x, z })), to };
    },
    advance(step) {
      if (!slide) return false;
      const { from, to } = slide;
      slide.elapsed += step;
      const part = Math.min(1, slide.elapsed / DURATION);
      const eased = easeInOutCubic(part);
      for (let i = 0; i < to.length; i++) {
        nodes[i].x = from[i].x + (to[i].x - from[i].x) * eased;
        nodes[i].z = from[i].z + (to[i].z - from[i].z) * eased;
      }
      if (part === 1) slide = undefined;
      return true;
    },
  };
}
