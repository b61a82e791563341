import * as THREE from 'three';

/** pixels */
const SIDE = 256;

/** Opacity from the centre to the rim. */
const FADE = [
  [0, 1],
  [0.1, 0.95],
  [0.3, 0.42],
  [0.62, 0.12],
  [1, 0],
];

/** A soft white dot; every point gives it its own colour. */
export function makeGlowTexture(): THREE.Texture {
  const canvas = document.createElement('canvas');
  canvas.width = SIDE;
  canvas.height = SIDE;
  const paper = canvas.getContext('2d')!;
  const middle = SIDE / 2;
  const gradient = paper.createRadialGradient(middle, middle, 0, middle, middle, middle);
  for (const [radius, opacity] of FADE) gradient.addColorStop(radius, `rgba(255, 255, 255, ${opacity})`);
  paper.fillStyle = gradient;
  paper.fillRect(0, 0, SIDE, SIDE);
  const texture = new THREE.CanvasTexture(canvas);
  texture.minFilter = THREE.LinearFilter;
  texture.generateMipmaps = false;
  return texture;
}
