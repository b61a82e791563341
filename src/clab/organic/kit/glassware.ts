/** Vessels and fittings of the organic laboratory, beside those of the metals' kit. */
import type { ChemistryPen } from '../../contract';
import { beaker, inside, insideOutline, tube, tubeCavity, vessel } from '../../kit/apparatus';
import { bubblesUp, type Point, poly } from '../../kit/effects';
import { faded } from '../../kit/lines';

export const WATER = 'rgba(140,190,222,.38)';
const CORK = 'rgba(176,138,96,1)';

export interface TestTube {
  /** of the axis */
  x: number;
  /** of the mouth */
  y: number;
  w: number;
  h: number;
}

/** A test tube and what `paint` puts into it. */
export function testTube(g: ChemistryPen, { x, y, w, h }: TestTube, paint: () => void): void {
  inside(g, tubeCavity(x, y, w, h), paint);
  tube(g, x, y, w, h);
}

/** From `top` down to the tube's bottom, or to `bottom`. */
export function filled(
  g: ChemistryPen,
  { x, y, w, h }: TestTube,
  top: number,
  color: string,
  bottom = y + h,
): void {
  g.rect(x - w / 2, top, w, bottom - top, color, true);
  g.line(x - w / 2, top, x + w / 2, top, faded(0.4), 1.2);
}

export interface RoundFlask {
  /** centre of the bulb */
  x: number;
  y: number;
  r: number;
  neck: { w: number; h: number };
}

const mouthOf = ({ y, r, neck }: RoundFlask): number => y - r - neck.h;

/** A round-bottomed flask and what `paint` puts into it. */
export function roundFlask(g: ChemistryPen, flask: RoundFlask, paint: () => void): void {
  const { c } = g;
  const { x, y, r, neck } = flask;
  const opening = Math.asin(neck.w / 2 / r);
  const outline = () => {
    c.beginPath();
    c.moveTo(x - neck.w / 2, mouthOf(flask));
    c.arc(x, y, r, -Math.PI / 2 - opening, -Math.PI / 2 + opening, true);
    c.lineTo(x + neck.w / 2, mouthOf(flask));
  };
  c.save();
  outline();
  c.clip();
  paint();
  c.restore();
  c.save();
  outline();
  c.strokeStyle = g.ink;
  c.lineWidth = 2;
  c.stroke();
  c.restore();
}

/** A conical flask about the axis `x`, standing on `base`. */
export function conicalFlask(
  g: ChemistryPen,
  { x, base, w, h }: { x: number; base: number; w: number; h: number },
  paint: () => void,
): void {
  const outline: Point[] = [
    [x - 14, base - h],
    [x - 14, base - h + 24],
    [x - w / 2, base - 6],
    [x - w / 2 + 6, base],
    [x + w / 2 - 6, base],
    [x + w / 2, base - 6],
    [x + 14, base - h + 24],
    [x + 14, base - h],
  ];
  insideOutline(g, outline, paint);
  vessel(g, outline);
}

/** Glass tubing that gas is led through. */
export function pipe({ c, ink }: ChemistryPen, points: readonly Point[]): void {
  c.save();
  c.lineJoin = 'round';
  for (const [color, width] of [
    [ink, 8],
    ['rgba(250,250,246,1)', 5],
  ] as const) {
    c.beginPath();
    for (const [x, y] of points) c.lineTo(x, y);
    c.strokeStyle = color;
    c.lineWidth = width;
    c.stroke();
  }
  c.restore();
}

/** In a mouth of the width `w` at the height `y`. */
export const stopper = (g: ChemistryPen, x: number, y: number, w: number): void =>
  poly(
    g,
    [
      [x - w / 2 - 4, y - 9],
      [x + w / 2 + 4, y - 9],
      [x + w / 2 - 1, y + 12],
      [x - w / 2 + 1, y + 12],
    ],
    CORK,
  );

export function thermometer(g: ChemistryPen, x: number, top: number, bulb: number): void {
  g.rect(x - 3.5, top, 7, bulb - top, 'rgba(252,252,250,.95)', true);
  g.rect(x - 3.5, top, 7, bulb - top);
  g.line(x, top + (bulb - top) * 0.35, x, bulb, 'rgba(190,50,45,.95)', 2);
  g.circle(x, bulb, 5, 'rgba(190,50,45,.95)', true);
}

/** A beaker of warm water; what stands in it is drawn afterwards. */
export function waterBath(g: ChemistryPen, x: number, y: number, w: number, h: number): void {
  beaker(g, x, y, w, h);
  g.liquid(x + 1, y + 18, w - 2, h - 19, WATER);
}

/** Bubbles in a liquid; each takes 1.7 s from the bottom to the top. */
export const bubbling = (
  g: ChemistryPen,
  seed: number,
  [x, top]: Point,
  [w, h]: Point,
  count: number,
  clock: number,
): void => bubblesUp(g, seed, { x0: x - w / 2, x1: x + w / 2, top, bottom: top + h }, count, 0.6 * clock);
