import * as THREE from 'three';
import { clamp } from '../../kit/numbers';
import type { CloudPoint } from '../network/network';
import type { Box } from '../view/free-part';
import type { Stage } from '../view/stage';
import { driftOf } from './breathing';
import { LABEL_HEIGHT, PILL_SHARE, TEXT_SHARE } from './label';
import { giveRoom, type NameBox } from './room';

/** Names have their size in the scene, but their text never leaves these bounds in the window, px. */
const TEXT = { smallest: 11, largest: 24 };

/** From a point up to its name, scene units. */
const heightAbove = ({ glowRadius }: CloudPoint) => 1.6 + 0.55 * glowRadius;

/** The line of advice at the bottom of the canvas stays free, px. */
const TIP_ROOM = 44;

/** Names look for room this often, and come and go this fast, s. */
const ROOM_INTERVAL = 0.15;
const FADE = 0.2;

export interface PlacedName {
  point: CloudPoint;
  phase: number;
  visible: boolean;
  opacity: number;
  label: THREE.Sprite | null;
  box: NameBox;
  /** from 0 to 1; fades in while the name has room */
  presence: number;
}

/** One that is cut off by a panel or by the canvas's edge, or lies under the line of advice, says little. */
const isWhole = (name: NameBox, free: Box, canvasHeight: number): boolean =>
  name.x - name.width / 2 > free.left &&
  name.x + name.width / 2 < free.right &&
  name.y - name.height / 2 > free.top &&
  name.y + name.height / 2 < Math.min(free.bottom, canvasHeight - TIP_ROOM);

function fade(name: PlacedName, label: THREE.Sprite, change: number): void {
  const comes = name.visible && name.box.hasRoom;
  name.presence = clamp(name.presence + (comes ? change : -change), 0, 1);
  label.visible = name.visible && name.presence > 0;
  label.material.opacity = name.opacity * name.presence;
}

/** Keeps the visible names above their points, large enough to read, and off each other. */
export function createNamePlacing(stage: Stage, isInUse: (point: CloudPoint) => boolean) {
  const { camera, renderer, middle } = stage;
  const boxes: NameBox[] = [];
  const seen = new THREE.Vector3();
  const size = new THREE.Vector2();
  /** pixels that one scene unit takes at a distance of one unit */
  let magnification = 0;
  let previous = 0;
  let roomGivenAt = Number.NEGATIVE_INFINITY;

  function place({ point, phase, opacity, box }: PlacedName, label: THREE.Sprite, now: number): void {
    const { position, scale } = label;
    position.set(point.x, point.y + heightAbove(point) + driftOf(now, phase), point.z);
    seen.copy(position).applyMatrix4(camera.matrixWorldInverse);
    const depth = Math.max(-seen.z, camera.near);
    const pixels = magnification / depth;
    const heightFor = (text: number) => text / pixels / TEXT_SHARE;
    const height = clamp(LABEL_HEIGHT, heightFor(TEXT.smallest), heightFor(TEXT.largest));
    const width = (height * scale.x) / scale.y;
    scale.set(width, height, 1);
    const raised = (PILL_SHARE * (height - LABEL_HEIGHT)) / 2; // the gap above the point stays
    position.y += raised;

    box.x = size.x / 2 + middle.x + seen.x * pixels;
    box.y = size.y / 2 + middle.y - (seen.y + raised) * pixels;
    box.width = (width - (1 - PILL_SHARE) * height) * pixels;
    box.height = PILL_SHARE * height * pixels;
    box.weight = (isInUse(point) ? 1e4 : 0) + 100 * opacity + 10 * point.importance - depth / 10;
  }

  return {
    /** `now` in seconds */
    placeAll(names: readonly PlacedName[], now: number): void {
      if (!names.length) return;
      camera.updateMatrixWorld();
      renderer.getSize(size);
      magnification = size.y / 2 / Math.tan((camera.fov * Math.PI) / 360);
      boxes.length = 0;
      for (const name of names) {
        if (!name.visible) continue;
        place(name, name.label!, now);
        if (isInUse(name.point) || isWhole(name.box, stage.free, size.y)) boxes.push(name.box);
        else name.box.hasRoom = false;
      }
      if (now - roomGivenAt > ROOM_INTERVAL) {
        roomGivenAt = now;
        giveRoom(boxes);
      }
      const change = (now - previous) / FADE;
      previous = now;
      for (const name of names) fade(name, name.label!, change);
    },
  };
}
