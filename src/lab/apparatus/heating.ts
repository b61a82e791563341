/** What heats, and what stands between the flame and the glass. */
import { faded, IRON, STEEL, WHITE } from '../picture/palette';
import type { Box, Pen } from '../picture/pen';
import { BOILING, ROOM } from '../room';
import { bubbles } from './contents';
import { flame } from './effects';
import { beaker, liquid } from './glassware';

/** Its wick ends at (x, y); the lamp reaches 44 below. Without a flame it is out. */
export function spiritLamp(pen: Pen, x: number, y: number, height: number): void {
  const { c } = pen;
  if (height > 0) flame(pen, x, y, height);
  const body = () => {
    c.moveTo(x - 8, y + 12);
    c.bezierCurveTo(x - 32, y + 18, x - 28, y + 36, x - 20, y + 44);
    c.lineTo(x + 20, y + 44);
    c.bezierCurveTo(x + 28, y + 36, x + 32, y + 18, x + 8, y + 12);
  };
  pen.box(x - 2, y - 1, 4, 8, { fill: WHITE, width: 0.8 });
  pen.shape(body, { fill: '#FAF9F5', close: true });
  pen.inside(body, () => pen.box(x - 32, y + 27, 64, 20, { fill: 'rgba(190,205,235,.8)', stroke: null }));
  pen.box(x - 8, y + 6, 16, 6, { fill: STEEL, width: 1 });
}

const BRASS = '#C9A45C';

/** A spirit blast burner: its metal tube ends at (x, y), and the burner reaches 60 below. */
export function blastBurner(pen: Pen, x: number, y: number, height: number): void {
  const { c } = pen;
  const cone = (h: number, half: number) => () => {
    c.moveTo(x - half, y);
    c.quadraticCurveTo(x - half, y - 0.5 * h, x, y - h);
    c.quadraticCurveTo(x + half, y - 0.5 * h, x + half, y);
  };
  if (height > 0) {
    pen.shape(cone(height, 8), { fill: 'rgba(96,140,226,.55)', stroke: null });
    pen.shape(cone(0.5 * height, 4.5), { fill: 'rgba(190,226,255,.95)', stroke: 'rgba(50,90,190,.8)' });
  }
  pen.box(x - 5, y, 10, 36, { fill: BRASS });
  pen.box(x - 9, y + 12, 18, 5, { fill: STEEL, width: 1 });
  pen.box(x - 15, y + 30, 30, 6, { fill: BRASS, width: 1.2 }, 2);
  pen.box(x - 27, y + 36, 54, 24, { fill: BRASS }, 5);
}

/** Wire gauze with its white ceramic centre, upon which glass is heated; (x, y) is the middle of its upper side. */
export function gauze(pen: Pen, x: number, y: number, w: number): void {
  pen.box(x - w / 2, y, w, 3.5, { fill: STEEL, width: 0.8 });
  for (let at = x - w / 2 + 4; at < x + w / 2; at += 4)
    pen.line(at, y, at, y + 3.5, { stroke: faded(0.5), width: 0.6 });
  pen.box(x - 0.28 * w, y - 0.5, 0.56 * w, 4.5, { fill: WHITE, width: 0.8 });
}

/** A tripod with gauze: `x` its axis, `y` where the glass stands, `h` down to the table. */
export function tripod(pen: Pen, { x, y, w, h }: Box): void {
  for (const side of [-1, 1])
    pen.line(x + side * 0.42 * w, y + 6, x + side * 0.52 * w, y + h, { stroke: IRON, width: 4 });
  pen.box(x - w / 2 + 2, y + 3.5, w - 4, 4, { fill: IRON, width: 1 });
  gauze(pen, x, y, w);
}

/** from the bottom of a bath to the table */
export const BATH_STAND = 84;

/** A beaker of water on a tripod, warmed by a lamp unless it is cold. What stands in the water is drawn afterwards. */
export function waterBath(pen: Pen, vessel: Box, surface: number, celsius: number, clock = 0): void {
  const bottom = vessel.y + vessel.h;
  tripod(pen, { x: vessel.x, y: bottom, w: Math.max(96, 0.8 * vessel.w), h: BATH_STAND });
  spiritLamp(pen, vessel.x, bottom + BATH_STAND - 44, celsius > ROOM ? 26 : 0);
  beaker(pen, vessel, () => {
    liquid(pen, vessel, surface);
    const water = { x: vessel.x - vessel.w / 2, y: surface + 3, w: vessel.w, h: bottom - surface - 6 };
    // air leaves warm water; then it boils
    if (celsius >= 50) bubbles(pen, water, (celsius >= BOILING ? 0.22 : 0.09) * vessel.w, clock);
  });
}

/** For dry solids; `heap` is the colour of what is in it. */
export function crucible(pen: Pen, { x, y, w, h }: Box, heap?: string): void {
  const { c } = pen;
  if (heap) {
    const pile = () => {
      c.moveTo(x - 0.4 * w, y + 1);
      c.quadraticCurveTo(x, y - 0.42 * h, x + 0.4 * w, y + 1);
    };
    pen.shape(pile, { fill: heap, width: 1 });
  }
  const bowl = () => {
    c.moveTo(x - w / 2, y);
    c.bezierCurveTo(x - 0.46 * w, y + 0.6 * h, x - 0.34 * w, y + 0.9 * h, x - 0.24 * w, y + h);
    c.lineTo(x + 0.24 * w, y + h);
    c.bezierCurveTo(x + 0.34 * w, y + 0.9 * h, x + 0.46 * w, y + 0.6 * h, x + w / 2, y);
  };
  pen.shape(bowl, { fill: '#F1EEE6', close: true, width: 1.6 });
}

/** A crucible's seat on a tripod or ring, a triangle of clay pipes: its middle at (x, y). */
export function clayTriangle(pen: Pen, x: number, y: number, w: number): void {
  pen.line(x - w / 2, y, x + w / 2, y, { stroke: IRON, width: 2 });
  for (const side of [-1, 1])
    pen.box(x + side * 0.27 * w - 0.16 * w, y - 3, 0.32 * w, 6, { fill: '#E2CDB0', width: 1 }, 3);
}
