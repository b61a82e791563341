import * as THREE from 'three';
import type { Cloud } from './cloud';
import type { CloudCore } from './core';
import type { CloudPoint } from './network/network';
import { driftOf, phaseOf } from './picture/breathing';
import { pointOn } from './view/picking';
import type { PointerActions } from './view/pointer';

/** What the pointer does to the cloud. */
export function pointerActions(
  { stage, network, state, picture, isLarge }: CloudCore,
  cloud: Cloud,
): PointerActions {
  const { canvas, camera } = stage;
  const caster = new THREE.Raycaster();
  const pointer = new THREE.Vector2();
  return {
    selectPoint: cloud.selectPoint,
    focusPoint: cloud.focusPoint,
    deselect: cloud.deselect,
    press: () => window.__ycDrawer?.close(),
    pickAt(x, y) {
      const { left, top, width, height } = canvas.getBoundingClientRect();
      pointer.set(((x - left) / width) * 2 - 1, 1 - ((y - top) / height) * 2);
      caster.setFromCamera(pointer, camera);
      const now = performance.now() / 1000;
      // a large cloud's points are too many to follow each one's drift
      const liftOf = ({ entry }: CloudPoint) => (isLarge ? 0 : driftOf(now, phaseOf(entry.id)));
      return pointOn(network.points, caster.ray, liftOf)?.entry.id ?? null;
    },
    hover(id) {
      if (id === state.hoverId) return;
      state.hoverId = id;
      canvas.style.cursor = id ? 'pointer' : 'grab';
      picture.restyle();
    },
  };
}
