/** A black hole: bent light around it, the glowing disc, and the dark itself. */
import type { Body, HoleBody, World } from '../world';
import { circle, INK } from './pen';

function arcs(
  { canvas }: World,
  { x, y }: Body,
  r: number,
  from: number,
  length: number,
  alpha: number,
  width: number,
) {
  canvas.strokeStyle = INK(alpha);
  canvas.lineWidth = width;
  canvas.lineCap = 'round';
  canvas.beginPath();
  canvas.arc(x, y, r, from, from + length);
  canvas.stroke();
}

function lensing({ canvas }: World, { x, y }: Body, r: number, s: number, i: number): void {
  const radius = 1.15 * r + 13 * i + 3 * Math.sin(1.4 * s + 1.9 * i);
  const wobble = 1 + 0.1 * Math.sin(2.1 * s + 2.4 * i);
  canvas.strokeStyle = INK(0.3 - 0.045 * i);
  canvas.lineWidth = 1.6 - 0.18 * i;
  canvas.beginPath();
  for (let n = 0; n <= 52; n++) {
    const a = (n * Math.PI) / 26;
    const rho = radius * (wobble + 0.02 * i * Math.sin(3 * a + 1.7 * s));
    canvas.lineTo(x + rho * Math.cos(a), y + rho * Math.sin(a) * (0.92 + 0.06 * Math.sin(2 * a + s)));
  }
  canvas.stroke();
}

export function drawBlackHole(world: World, hole: HoleBody): void {
  const { canvas } = world;
  const { x, y } = hole;
  const r = Math.max(4, hole.hole.r);
  const s = hole.hole.spin;
  for (let i = 0; i < 5; i++) lensing(world, hole, r, s, i);
  for (let j = 0; j < 8; j++) {
    arcs(world, hole, 1.3 * r + 10 * (j % 3), 0.9 * s + (j * Math.PI) / 4, 0.9, 0.22, 1.2);
  }
  for (let k = 0; k < 3; k++) {
    arcs(world, hole, r + 4 + 4 * k, 2 * s + 0.5 * k, 4.6 - 1.1 * k, 0.55 - 0.13 * k, 3.4 - 0.9 * k);
  }
  const dark = canvas.createRadialGradient(x, y, 0.2 * r, x, y, 1.05 * r);
  dark.addColorStop(0, '#000');
  dark.addColorStop(0.78, 'rgb(12 10 14 / 0.96)');
  dark.addColorStop(1, 'rgb(20 18 22 / 0)');
  canvas.fillStyle = dark;
  canvas.beginPath();
  canvas.arc(x, y, 1.05 * r, 0, 2 * Math.PI);
  canvas.fill();
  circle(canvas, hole, r + 1, { color: INK(0.75), width: 1.4 });
}
