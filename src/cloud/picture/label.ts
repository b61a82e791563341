import * as THREE from 'three';
import { roundedRectangle } from '../../kit/rounded-rectangle';
import { DRAWN } from './draw-order';

/** Pixels. Longer texts get a smaller font, down to the smallest, and then a longer label. */
const FONT = { largest: 48, smallest: 28, step: 4, wide: 860 };
const FACE = '"Microsoft YaHei", sans-serif';

/** Height of a name's label at rest, scene units, and what its pill and its text take of it. */
export const LABEL_HEIGHT = 1.75;
export const PILL_SHARE = 0.68;
export const TEXT_SHARE = 1 / 3;

interface LabelStyle {
  color?: string;
  /** scene units */
  height?: number;
}

const measuring = document.createElement('canvas').getContext('2d')!;

function fitFont(text: string): { size: number; width: number } {
  for (let size = FONT.largest; ; size -= FONT.step) {
    measuring.font = `bold ${size}px ${FACE}`;
    const { width } = measuring.measureText(text);
    if (width <= FONT.wide || size <= FONT.smallest) return { size, width };
  }
}

function drawPill(paper: CanvasRenderingContext2D, width: number, height: number): void {
  const { canvas } = paper;
  paper.beginPath();
  roundedRectangle(
    paper,
    (canvas.width - width) / 2,
    (canvas.height - height) / 2,
    width,
    height,
    height / 2,
  );
  paper.fillStyle = 'rgba(4, 9, 18, 0.58)';
  paper.fill();
  paper.lineWidth = 2;
  paper.strokeStyle = 'rgba(120, 160, 220, 0.18)';
  paper.stroke();
}

function drawText(paper: CanvasRenderingContext2D, text: string, size: number, color: string): void {
  const x = paper.canvas.width / 2;
  const y = paper.canvas.height / 2 + 1;
  paper.font = `bold ${size}px ${FACE}`;
  paper.textAlign = 'center';
  paper.textBaseline = 'middle';
  paper.lineJoin = 'round';
  paper.shadowColor = 'rgba(0, 0, 0, 0.9)';
  paper.shadowBlur = 8;
  paper.lineWidth = Math.max(3, 0.14 * size);
  paper.strokeStyle = 'rgba(0, 0, 0, 0.6)';
  paper.strokeText(text, x, y);
  paper.fillStyle = color;
  paper.fillText(text, x, y);
}

/** A text on a dark pill that always faces the camera; never cut, never distorted. */
export function makeLabel(
  text: string,
  { color = '#eaf2ff', height = LABEL_HEIGHT }: LabelStyle = {},
): THREE.Sprite {
  const font = fitFont(text);
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(230, Math.ceil(font.width + 2.4 * font.size));
  canvas.height = Math.max(90, Math.ceil(3 * font.size));
  const paper = canvas.getContext('2d')!;
  drawPill(paper, Math.min(canvas.width - 8, font.width + 1.4 * font.size), PILL_SHARE * canvas.height);
  drawText(paper, text, font.size, color);

  const map = new THREE.CanvasTexture(canvas);
  const label = new THREE.Sprite(new THREE.SpriteMaterial({ map, transparent: true, depthWrite: false }));
  label.scale.set((height * canvas.width) / canvas.height, height, 1);
  label.renderOrder = DRAWN.names;
  return label;
}

export function discardLabel(label: THREE.Sprite): void {
  label.removeFromParent();
  label.material.map?.dispose();
  label.material.dispose();
}
