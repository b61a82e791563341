import type * as THREE from 'three';
import type { CloudPoint } from '../network/network';
import { CORE_RHYTHM, GLOW_RHYTHM } from './breathing';
import { GlowLayer } from './glow-layer';
import type { Emphasis, PointLook } from './looks';

const WHITE = 0xffffff;

/** Side of the white core's square at rest, scene units; the coloured glow's is the point's `glowRadius`. */
const coreSize = ({ importance }: CloudPoint) => 0.36 + 0.07 * importance;

/** The glowing dots of all points, each a coloured glow around a white core. */
export interface Glows {
  /** makes room for one more point, the next in the list */
  add(point: CloudPoint): void;
  paint(point: CloudPoint, look: PointLook, emphasis: Emphasis): void;
  /** after points have moved */
  follow(): void;
  /** `now` in seconds */
  breathe(now: number): void;
}

export function createGlows(scene: THREE.Scene, texture: THREE.Texture): Glows {
  const points: CloudPoint[] = [];
  const glows = new GlowLayer(scene, texture, GLOW_RHYTHM);
  const cores = new GlowLayer(scene, texture, CORE_RHYTHM);
  const both = [glows, cores];
  return {
    add(point) {
      points.push(point);
      for (const layer of both) layer.add(point);
    },
    paint(point, look, { size, pulse }) {
      const shownSize = point.shown ? size : 0;
      glows.paint(point.index, look.color, look.glow, shownSize * point.glowRadius, pulse);
      cores.paint(point.index, WHITE, look.core, shownSize * coreSize(point), pulse);
    },
    follow() {
      for (const point of points) {
        for (const layer of both) layer.move(point);
      }
    },
    breathe(now) {
      for (const layer of both) layer.setTime(now);
    },
  };
}
