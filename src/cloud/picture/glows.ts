import type { CloudPoint } from '../network/network';
import type { Emphasis, PointLook } from './looks';

/**
 * The glowing dots of all points, each a coloured glow around a white core; everything else styles them through
 * this interface alone.
 */
export interface Glows {
  /** makes room for one more point, the next in the list */
  add(point: CloudPoint): void;
  paint(point: CloudPoint, look: PointLook, emphasis: Emphasis): void;
  /** after points have moved */
  follow(): void;
  /** `now` in seconds */
  breathe(now: number): void;
}

/** Side of the white core's square at rest, scene units; the coloured glow's is the point's `glowRadius`. */
export const coreSize = ({ importance }: CloudPoint) => 0.36 + 0.07 * importance;

/** What is drawn over what: nothing in the cloud hides by depth. */
export const DRAWN = { lines: 0, glows: 1, names: 2 };
