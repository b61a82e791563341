/** The quiet frame that the cloud stands in: axes, a ring for each level of importance, a compass rose. */
import type * as THREE from 'three';
import { heightOf, LEVELS, Y_MAX } from '../network/levels';
import { makeLabel } from './label';
import { LineSet } from './line-set';

/** Radius that the frame is drawn for, scene units. */
const R_MAX = 56;
const AXIS = { length: R_MAX + 6, top: Y_MAX + 1.6, color: 0x7d97bd, alpha: 0.45, upAlpha: 0.5 };
const LETTER = { color: '#9db4d8', height: 0.46 };
const LEVEL_RING = { radius: R_MAX + 0.4, color: 0x9db8e0, alpha: 0.14 };
const GROUND = { radius: R_MAX + 1.6, color: 0x6f88ad, ringAlpha: 0.26, spokeAlpha: 0.18, spokes: 8 };
const RING_PIECES = 128;

type Point = [x: number, y: number, z: number];

const onCircle = (radius: number, y: number, turn: number): Point => [
  radius * Math.cos(2 * Math.PI * turn),
  y,
  radius * Math.sin(2 * Math.PI * turn),
];

export function drawReferenceLines(scene: THREE.Scene): void {
  const lines = new LineSet(scene);
  let count = 0;
  const addThinLine = (from: Point, to: Point, color: number, alpha: number) => {
    lines.reserve(count + 1);
    lines.place(count, from, to);
    lines.paint(count++, color, alpha);
  };
  const addRing = (radius: number, y: number, color: number, alpha: number) => {
    for (let piece = 0; piece < RING_PIECES; piece++) {
      const from = onCircle(radius, y, piece / RING_PIECES);
      addThinLine(from, onCircle(radius, y, (piece + 1) / RING_PIECES), color, alpha);
    }
  };
  const addLetter = (letter: string, x: number, y: number, z: number) => {
    const label = makeLabel(letter, LETTER);
    label.position.set(x, y, z);
    scene.add(label);
  };

  // each a little higher than the one before, so that none flickers through another
  addThinLine([0, 0, 0], [AXIS.length, 0, 0], AXIS.color, AXIS.alpha);
  addThinLine([0, 0, 0], [0, 0, AXIS.length], AXIS.color, AXIS.alpha);
  addThinLine([0, 0.02, 0], [0, AXIS.top, 0], AXIS.color, AXIS.upAlpha);
  addLetter('X', AXIS.length + 1.4, 0, 0);
  addLetter('Y', 0, Y_MAX + 2.4, 0);
  addLetter('Z', 0, 0, AXIS.length + 1.4);

  for (const level of LEVELS) {
    addRing(LEVEL_RING.radius, heightOf(level), LEVEL_RING.color, LEVEL_RING.alpha);
  }
  for (let spoke = 0; spoke < GROUND.spokes; spoke++) {
    const end = onCircle(GROUND.radius, 0.03, spoke / GROUND.spokes);
    addThinLine([0, 0.03, 0], end, GROUND.color, GROUND.spokeAlpha);
  }
  addRing(GROUND.radius, 0.04, GROUND.color, GROUND.ringAlpha);
}
