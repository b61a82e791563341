/** A black hole: bent light around it, the glowing disc, and the dark itself. */
import type { Body, HoleBody, World } from '../world';
import { arc, circle, disc, INK, line } from './pen';

function lensing({ canvas }: World, { x, y }: Body, r: number, s: number, i: number): void {
  const radius = 1.15 * r + 13 * i + 3 * Math.sin(1.4 * s + 1.9 * i);
  const wobble = 1 + 0.1 * Math.sin(2.1 * s + 2.4 * i);
  const points = Array.from({ length: 53 }, (_, n) => {
    const a = (n * Math.PI) / 26;
    const rho = radius * (wobble + 0.02 * i * Math.sin(3 * a + 1.7 * s));
    return { x: x + rho * Math.cos(a), y: y + rho * Math.sin(a) * (0.92 + 0.06 * Math.sin(2 * a + s)) };
  });
  line(canvas, points, { color: INK(0.3 - 0.045 * i), width: 1.6 - 0.18 * i });
}

export function drawBlackHole(world: World, hole: HoleBody): void {
  const { canvas } = world;
  const { x, y } = hole;
  const r = Math.max(4, hole.hole.r);
  const s = hole.hole.spin;
  for (let i = 0; i < 5; i++) lensing(world, hole, r, s, i);
  for (let j = 0; j < 8; j++) {
    arc(canvas, hole, 1.3 * r + 10 * (j % 3), 0.9 * s + (j * Math.PI) / 4, 0.9, INK(0.22), 1.2);
  }
  for (let k = 0; k < 3; k++) {
    arc(canvas, hole, r + 4 + 4 * k, 2 * s + 0.5 * k, 4.6 - 1.1 * k, INK(0.55 - 0.13 * k), 3.4 - 0.9 * k);
  }
  const dark = canvas.createRadialGradient(x, y, 0.2 * r, x, y, 1.05 * r);
  dark.addColorStop(0, '#000');
  dark.addColorStop(0.78, 'rgb(12 10 14 / 0.96)');
  dark.addColorStop(1, 'rgb(20 18 22 / 0)');
  disc(canvas, hole, 1.05 * r, dark);
  circle(canvas, hole, r + 1, { color: INK(0.75), width: 1.4 });
}
