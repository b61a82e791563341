/** Vessels, what is in them, and what heats them. Lengths are units of the scene. */
import { clamp, seeded } from '../kit/figures';
import { COLORS, type Pen, type Point } from './pen';

/** A round-bottomed test tube: its axis, its mouth, its outer width, and its height with the round bottom. */
export interface Tube {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Beaker {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Half the wall's line, so that contents don't cover it. */
const WALL = 1.2;
const GLASS = 'rgba(255,255,255,.72)';
const PALE_BLUE = 'rgba(160,200,230,.55)';

/** Millilitres that fill a tube to its brim. A heated tube should hold a third of that at most. */
export const TUBE_VOLUME = 15;

export const bottomOf = (tube: { y: number; h: number }): number => tube.y + tube.h;

/** How far this many millilitres fill a tube. */
export const levelOf = (volume: number): number => clamp(volume / TUBE_VOLUME, 0, 1);

/** The inside of a tube as one path, for filling and for clipping. */
function traceCavity(pen: Pen, { x, y, w, h }: Tube, inset = WALL): void {
  const r = Math.max(1, w / 2 - inset);
  const centre = y + h - inset - r;
  pen.c.moveTo(x - r, y);
  pen.c.lineTo(x - r, centre);
  pen.c.arc(x, centre, r, Math.PI, 0, true);
  pen.c.lineTo(x + r, y);
  pen.c.closePath();
}

export const insideTube = (pen: Pen, tube: Tube, draw: () => void): void =>
  pen.inside(() => traceCavity(pen, tube), draw);

/** Where the surface of the liquid lies. `level` 0 … 1 of the tube's height */
export const surfaceOf = ({ y, h }: { y: number; h: number }, level: number): number =>
  y + h - (h - 2) * clamp(level, 0.02, 1);

/** From the surface to the bottom. */
export const depthOf = (vessel: { y: number; h: number }, level: number): number =>
  bottomOf(vessel) - surfaceOf(vessel, level);

/** Without a liquid when `level` is 0. */
export function drawTube(pen: Pen, tube: Tube, level = 0, color = PALE_BLUE): void {
  const { x, w } = tube;
  const r = w / 2;
  pen.c.beginPath();
  traceCavity(pen, tube, 0);
  pen.c.fillStyle = GLASS;
  pen.c.fill();
  if (level > 0) {
    const surface = surfaceOf(tube, level);
    insideTube(pen, tube, () => {
      pen.box(x - r, surface, w, tube.h, { fill: color });
      pen.line([x - r, surface], [x + r, surface], 'rgba(38,34,28,.55)', 1.2);
    });
  }
  drawTubeWall(pen, tube);
}

/** The outline alone: drawn last, it stays on top of what leans against it. */
export function drawTubeWall(pen: Pen, { x, y, w, h }: Tube): void {
  const { c } = pen;
  const r = w / 2;
  c.beginPath();
  c.moveTo(x - r - 3, y - 2);
  c.quadraticCurveTo(x - r, y - 1, x - r, y + 4);
  c.lineTo(x - r, y + h - r);
  c.arc(x, y + h - r, r, Math.PI, 0, true);
  c.lineTo(x + r, y + 4);
  c.quadraticCurveTo(x + r, y - 1, x + r + 3, y - 2);
  c.strokeStyle = COLORS.ink;
  c.lineWidth = 1.4;
  c.stroke();
}

export function drawBeaker(pen: Pen, { x, y, w, h }: Beaker, level = 0, color = PALE_BLUE): void {
  const wall: Point[] = [
    [x - 4, y - 3],
    [x, y + 3],
    [x, y + h],
    [x + w, y + h],
    [x + w, y],
  ];
  pen.box(x, y, w, h, { fill: GLASS });
  if (level > 0) {
    const surface = surfaceOf({ y, h }, level);
    pen.box(x + 1, surface, w - 2, y + h - surface - 1, { fill: color });
    pen.line([x + 1, surface], [x + w - 1, surface], 'rgba(38,34,28,.55)', 1.2);
  }
  pen.path(wall, { stroke: COLORS.ink, width: 1.4 });
}

export interface Precipitate {
  /** the same seed draws the same heap */
  seed: number;
  /** of the heap */
  height: number;
  color: string;
  /** how ragged its upper edge is; 6 when absent */
  fuzz?: number;
}

/** A heap on the tube's round bottom, with some loose particles. */
export function drawPrecipitate(pen: Pen, tube: Tube, { seed, height, color, fuzz = 6 }: Precipitate): void {
  if (!(height > 0.1)) return;
  const random = seeded(seed);
  const [left, base] = [tube.x - tube.w / 2, bottomOf(tube)];
  const ragged = fuzz * Math.min(1, height / 20);
  const edge = Array.from(
    { length: 23 },
    (_, i): Point => [left + (tube.w * i) / 22, base - height + (random() - 0.5) * ragged],
  );
  insideTube(pen, tube, () => {
    pen.path([...edge, [left + tube.w, base], [left, base]], { fill: color }, true);
    pen.path(edge, { stroke: 'rgba(38,34,28,.25)', width: 0.8 });
    for (let i = 0; i < 9; i++) {
      const [x, y] = [left + random() * tube.w, base - height * (0.8 + 0.5 * random())];
      pen.circle(x, y, 1 + 1.4 * random(), { fill: color });
    }
  });
}

/** Fine particles that float in the liquid. */
export function drawSuspension(
  pen: Pen,
  tube: Tube,
  level: number,
  { seed, count, color }: { seed: number; count: number; color: string },
): void {
  const random = seeded(seed);
  const depth = depthOf(tube, level);
  insideTube(pen, tube, () => {
    for (let i = 0; i < count; i++) {
      const [x, y] = [tube.x + (random() - 0.5) * tube.w, bottomOf(tube) - 1 - random() * (depth - 3)];
      pen.circle(x, y, 0.7 + 0.9 * random(), { fill: color });
    }
  });
}

/** `zone` spans upwards from its bottom `y`. */
export function drawBubbles(
  pen: Pen,
  seed: number,
  zone: { x: number; y: number; w: number; h: number },
  count: number,
  color = 'rgba(70,100,125,.85)',
): void {
  const random = seeded(seed);
  for (let i = 0; i < clamp(Math.round(count), 0, 40); i++) {
    const [x, y] = [zone.x + 3 + random() * (zone.w - 6), zone.y - random() * zone.h];
    pen.circle(x, y, 1.2 + 1.8 * random(), { fill: 'rgba(255,255,255,.8)', stroke: color, width: 0.9 });
  }
}

/** Drops of water on the inner wall below the mouth. */
export function drawDroplets(pen: Pen, { x, y, w }: Tube): void {
  for (let i = 0; i < 6; i++) {
    const side = i % 2 ? 1 : -1;
    const height = y + 14 + 9 * i;
    pen.circle(x + side * (w / 2 - 5 - (i % 3) * 3), height, 1.9, {
      fill: 'rgba(150,195,225,.9)',
      stroke: 'rgba(50,90,130,.8)',
      width: 0.7,
    });
  }
}

/** A flame that stands on (x, y). */
export function drawFlame(
  pen: Pen,
  x: number,
  y: number,
  h: number,
  color = 'rgba(232,140,40,.85)',
  core = 'rgba(255,226,140,.85)',
): void {
  const { c } = pen;
  const tongue = (height: number, half: number, fill: string) => {
    c.beginPath();
    c.moveTo(x, y - height);
    c.bezierCurveTo(x + half * 0.6, y - height * 0.65, x + half * 1.5, y - height * 0.3, x + half * 0.5, y);
    c.lineTo(x - half * 0.5, y);
    c.bezierCurveTo(x - half * 1.5, y - height * 0.3, x - half * 0.6, y - height * 0.65, x, y - height);
    c.fillStyle = fill;
    c.fill();
  };
  tongue(h, h * 0.26, color);
  tongue(h * 0.55, h * 0.13, core);
}

/** Height of a spirit lamp from its foot to its wick. */
export const LAMP_HEIGHT = 42;

/** A spirit lamp whose wick ends at (x, y). */
export function drawSpiritLamp(pen: Pen, x: number, y: number, flame: number): void {
  const { c } = pen;
  if (flame > 0) drawFlame(pen, x, y, flame);
  pen.box(x - 2, y - 1, 4, 8, { fill: '#D8CDB8', stroke: COLORS.grey, width: 0.8 });
  pen.box(x - 7, y + 6, 14, 6, { fill: '#C9C2B4', stroke: COLORS.ink, width: 1 });
  const body = () => {
    c.moveTo(x - 7, y + 12);
    c.bezierCurveTo(x - 30, y + 18, x - 26, y + 34, x - 19, y + LAMP_HEIGHT);
    c.lineTo(x + 19, y + LAMP_HEIGHT);
    c.bezierCurveTo(x + 26, y + 34, x + 30, y + 18, x + 7, y + 12);
  };
  pen.inside(body, () => {
    pen.box(x - 30, y, 60, LAMP_HEIGHT, { fill: GLASS });
    pen.box(x - 30, y + 25, 60, LAMP_HEIGHT, { fill: 'rgba(190,205,235,.7)' });
  });
  c.beginPath();
  body();
  c.closePath();
  c.strokeStyle = COLORS.ink;
  c.lineWidth = 1.2;
  c.stroke();
}
