import * as THREE from 'three';
import type { Box } from './free-part';
import type { Stage } from './stage';

const canvas = new THREE.Vector2();

/** Distance from which this half-width and half-height, scene units, just fit into a part of the canvas. */
export function fittingDistance(
  { camera, renderer }: Stage,
  { left, top, right, bottom }: Box,
  halfWidth: number,
  halfHeight: number,
): number {
  const { y: canvasHeight } = renderer.getSize(canvas);
  const half = Math.tan((camera.fov * Math.PI) / 360);
  return (canvasHeight / half) * Math.max(halfWidth / (right - left), halfHeight / (bottom - top));
}
