/** Glass and stands in cross-section. */
import type { Cavity, ChemistryPen } from '../contract';
import { flame, type Point, poly } from './effects';
import { faded } from './lines';

/** Whatever `paint` draws stays inside the vessel. */
export function inside(g: ChemistryPen, cavity: Cavity, paint: () => void): void {
  g.save();
  g.clipCavity(cavity);
  paint();
  g.restore();
}

/** The walls of an open vessel. */
export function vessel(g: ChemistryPen, points: readonly Point[], width = 2): void {
  const { c } = g;
  c.save();
  c.strokeStyle = g.ink;
  c.lineWidth = width;
  c.lineJoin = 'round';
  c.lineCap = 'round';
  c.beginPath();
  for (const [x, y] of points) c.lineTo(x, y);
  c.stroke();
  c.restore();
}

/** With a spout on the left; returns its inside. */
export function beaker(g: ChemistryPen, x: number, y: number, w: number, h: number): Cavity {
  vessel(g, [
    [x - 7, y - 5],
    [x, y + 4],
    [x, y + h],
    [x + w, y + h],
    [x + w, y],
  ]);
  return { x: x + 1, y, w: w - 2, h: h - 1 };
}

/** The inside of a test tube about the axis `cx`. */
export const tubeCavity = (cx: number, y: number, w: number, h: number): Cavity => ({
  ...{ cx, y, r: w / 2 - 1, h: h - 1 },
});

export function tube(g: ChemistryPen, cx: number, y: number, w: number, h: number): void {
  const { c } = g;
  const r = w / 2;
  c.save();
  c.strokeStyle = g.ink;
  c.lineWidth = 2;
  c.beginPath();
  c.moveTo(cx - r - 4, y - 1);
  c.quadraticCurveTo(cx - r, y, cx - r, y + 5);
  c.lineTo(cx - r, y + h - r);
  c.arc(cx, y + h - r, r, Math.PI, 0, true);
  c.lineTo(cx + r, y + 5);
  c.quadraticCurveTo(cx + r, y, cx + r + 4, y - 1);
  c.stroke();
  c.restore();
}

/** Its wick stands at (x, y); the lamp reaches 44 below. */
export function spiritLamp(g: ChemistryPen, x: number, y: number, height: number): void {
  flame(g, x, y, height, height * 0.55);
  poly(
    g,
    [
      [x - 12, y + 12],
      [x + 12, y + 12],
      [x + 32, y + 44],
      [x - 32, y + 44],
    ],
    'rgba(150,180,205,.4)',
  );
  vessel(
    g,
    [
      [x - 10, y + 6],
      [x - 12, y + 12],
      [x - 32, y + 44],
      [x + 32, y + 44],
      [x + 12, y + 12],
      [x + 10, y + 6],
      [x - 10, y + 6],
    ],
    1.6,
  );
  g.line(x, y + 6, x, y - 2, faded(0.8), 4);
}

/** Whatever `paint` draws stays inside the outline. */
export function insideOutline({ c }: ChemistryPen, outline: readonly Point[], paint: () => void): void {
  c.save();
  c.beginPath();
  for (const [x, y] of outline) c.lineTo(x, y);
  c.clip();
  paint();
  c.restore();
}

const NECK = 28;

/** A wide-mouthed gas jar whose body begins at `y`; `paint` fills it. */
export function gasJar(
  g: ChemistryPen,
  { x, y, w, h }: { x: number; y: number; w: number; h: number },
  paint: () => void,
): void {
  const [left, right] = [x + w * 0.2, x + w * 0.8];
  const outline: Point[] = [
    [left, y - NECK],
    [left, y - 8],
    [x + 8, y + 4],
    [x, y + 16],
    [x, y + h],
    [x + w, y + h],
    [x + w, y + 16],
    [x + w - 8, y + 4],
    [right, y - 8],
    [right, y - NECK],
  ];
  insideOutline(g, outline, paint);
  vessel(g, [[left - 8, y - NECK], ...outline, [right + 8, y - NECK]]);
}
