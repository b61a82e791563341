/** Flames, gas, sparks and smoke. What moves follows the phase, once a cycle and without a jump. */
import type { ChemistryPen } from '../contract';
import { seeded } from './figures';

export type Point = readonly [x: number, y: number];

/** A closed figure, filled unless it has a line width. */
export function poly({ c }: ChemistryPen, points: readonly Point[], color: string, width = 0): void {
  c.save();
  c.beginPath();
  for (const [x, y] of points) c.lineTo(x, y);
  c.closePath();
  c.fillStyle = color;
  c.strokeStyle = color;
  c.lineWidth = width;
  if (width) c.stroke();
  else c.fill();
  c.restore();
}

/** One tongue standing on (x, y). */
function tongue({ c }: ChemistryPen, x: number, y: number, h: number, w: number, color: string): void {
  c.save();
  c.fillStyle = color;
  c.beginPath();
  c.moveTo(x, y - h);
  c.bezierCurveTo(x + 0.12 * w, y - 0.72 * h, x + 0.78 * w, y - 0.32 * h, x + 0.28 * w, y);
  c.quadraticCurveTo(x, y + 0.05 * h, x - 0.28 * w, y);
  c.bezierCurveTo(x - 0.78 * w, y - 0.32 * h, x - 0.12 * w, y - 0.72 * h, x, y - h);
  c.fill();
  c.restore();
}

export function flame(
  g: ChemistryPen,
  x: number,
  y: number,
  h: number,
  w: number,
  outer = 'rgba(240,170,60,.85)',
  inner = 'rgba(255,236,180,.9)',
): void {
  tongue(g, x, y, h, w, outer);
  tongue(g, x, y, h * 0.58, w * 0.5, inner);
}

interface Band {
  x0: number;
  x1: number;
  top: number;
  bottom: number;
}

/** Gas rising through a liquid. */
export function bubblesUp(
  g: ChemistryPen,
  seed: number,
  { x0, x1, top, bottom }: Band,
  count: number,
  phase: number,
  largest = 3.2,
): void {
  const next = seeded(seed);
  for (let i = 0; i < count; i++) {
    const x = x0 + (x1 - x0) * next();
    const climbed = (next() + phase) % 1;
    g.bubble(x, bottom - (bottom - top) * climbed, 1.1 + (largest - 1.1) * next(), 'rgba(38,34,28,.5)');
  }
}

export function sparks(
  g: ChemistryPen,
  seed: number,
  [cx, cy]: Point,
  reach: number,
  count: number,
  phase: number,
  color = 'rgba(255,176,60,.95)',
  length = 8,
): void {
  const next = seeded(seed);
  for (let i = 0; i < count; i++) {
    const angle = 2 * Math.PI * next();
    const from = reach * (0.45 + 0.9 * ((next() + phase) % 1));
    const to = from + length * (0.5 + next());
    const [cos, sin] = [Math.cos(angle), 0.75 * Math.sin(angle)];
    g.line(cx + cos * from, cy + sin * from, cx + cos * to, cy + sin * to, color, 1.6);
  }
}

/** A cloud that thins out towards its edge. `rgb` is its colour without opacity. */
export function haze({ c }: ChemistryPen, [cx, cy]: Point, radius: number, rgb: string, opacity = 0.7): void {
  c.save();
  c.translate(cx, cy);
  c.scale(1, 0.75);
  const shade = c.createRadialGradient(0, 0, 0, 0, 0, radius);
  shade.addColorStop(0, `rgba(${rgb},${opacity})`);
  shade.addColorStop(0.5, `rgba(${rgb},${opacity * 0.6})`);
  shade.addColorStop(1, `rgba(${rgb},0)`);
  c.fillStyle = shade;
  c.fillRect(-radius, -radius, 2 * radius, 2 * radius);
  c.restore();
}

/** Solid particles scattered over an ellipse: smoke is made of them. */
export function particles(
  g: ChemistryPen,
  seed: number,
  [cx, cy]: Point,
  [rx, ry]: Point,
  count: number,
  color: string,
): void {
  const next = seeded(seed);
  for (let i = 0; i < count; i++) {
    const angle = 2 * Math.PI * next();
    const from = Math.sqrt(next());
    g.circle(cx + Math.cos(angle) * from * rx, cy + Math.sin(angle) * from * ry, 0.8 + next(), color, true);
  }
}

/** Glare: rays about a bright core, slowly turning. */
export function star(
  g: ChemistryPen,
  [cx, cy]: Point,
  core: number,
  reach: number,
  rays: number,
  color: string,
  phase: number,
): void {
  for (let i = 0; i < rays; i++) {
    // one step from ray to like ray a cycle, so that the end of a cycle meets its beginning
    const angle = (2 * Math.PI * (i + 2 * phase)) / rays;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const from = core * 0.5;
    g.line(cx + cos * from, cy + sin * from, cx + cos * reach, cy + sin * reach, color, i % 2 ? 1.2 : 2.2);
  }
  g.circle(cx, cy, core, color, true);
}
