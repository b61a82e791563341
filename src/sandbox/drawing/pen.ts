/** The stage is drawn in one ink, at varying strength. */
import type { Point } from '../world';

export const INK = (alpha: number): string => `rgb(38 34 28 / ${alpha})`;
export const BROWN = (alpha: number): string => `rgb(120 80 30 / ${alpha})`;

interface Stroke {
  color: string;
  width: number;
  dash?: [number, number];
}

export function line(
  canvas: CanvasRenderingContext2D,
  points: readonly Point[],
  { color, width, dash }: Stroke,
): void {
  canvas.strokeStyle = color;
  canvas.lineWidth = width;
  canvas.lineCap = dash ? 'butt' : 'round';
  canvas.setLineDash(dash ?? []);
  canvas.beginPath();
  for (const { x, y } of points) canvas.lineTo(x, y);
  canvas.stroke();
  canvas.setLineDash([]);
}

export function circle(canvas: CanvasRenderingContext2D, { x, y }: Point, r: number, stroke: Stroke): void {
  const points = Array.from({ length: 73 }, (_, i) => {
    const angle = (i * Math.PI) / 36;
    return { x: x + r * Math.cos(angle), y: y + r * Math.sin(angle) };
  });
  line(canvas, points, stroke);
}

/** A part of a circle: from an angle on, so many radians long. */
export function arc(
  canvas: CanvasRenderingContext2D,
  { x, y }: Point,
  r: number,
  from: number,
  length: number,
  color: string,
  width: number,
): void {
  canvas.strokeStyle = color;
  canvas.lineWidth = width;
  canvas.lineCap = 'round';
  canvas.beginPath();
  canvas.arc(x, y, r, from, from + length);
  canvas.stroke();
}

export function disc(
  canvas: CanvasRenderingContext2D,
  { x, y }: Point,
  r: number,
  color: string | CanvasGradient,
): void {
  canvas.fillStyle = color;
  canvas.beginPath();
  canvas.arc(x, y, r, 0, 2 * Math.PI);
  canvas.fill();
}

/** An arrow with a head of 11 px; too short a one isn't drawn. */
export function arrow(
  canvas: CanvasRenderingContext2D,
  from: Point,
  tip: Point,
  color: string,
  width = 2,
): void {
  const [dx, dy] = [tip.x - from.x, tip.y - from.y];
  const length = Math.hypot(dx, dy);
  if (length < 13) return;
  const [ux, uy] = [dx / length, dy / length];
  const base = { x: tip.x - 11 * ux, y: tip.y - 11 * uy };
  line(canvas, [from, base], { color, width });
  canvas.fillStyle = color;
  canvas.beginPath();
  canvas.moveTo(tip.x, tip.y);
  canvas.lineTo(base.x - 5 * uy, base.y + 5 * ux);
  canvas.lineTo(base.x + 5 * uy, base.y - 5 * ux);
  canvas.fill();
}
