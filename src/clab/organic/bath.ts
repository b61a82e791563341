/** A test tube that a clamp holds in a water bath. */
import { bubbles } from '../../bench/apparatus/contents';
import { stand, thermometer } from '../../bench/apparatus/fittings';
import { testTube } from '../../bench/apparatus/glassware';
import { waterBath } from '../../bench/apparatus/heating';
import type { Pen } from '../../bench/picture/pen';

export const TUBE = { x: 116, y: 58, w: 52, h: 160 };
export const TUBE_BOTTOM = TUBE.y + TUBE.h;
export const TABLE = 318;
const BATH = { x: 142, y: 138, w: 152, h: 96 };
const SURFACE = 154;

/** Air leaves the warm water by the clock `t`. */
export function tubeInBath(pen: Pen, celsius: number, t: number, fill: () => void): void {
  stand(pen, 30, TABLE, 290, { y: 82, reach: TUBE.x, clamp: TUBE.w });
  waterBath(pen, BATH, SURFACE, celsius);
  const water = { x: BATH.x - 70, y: SURFACE + 3, w: 140, h: BATH.y + BATH.h - SURFACE - 8 };
  if (celsius >= 50) bubbles(pen, water, celsius >= 95 ? 30 : 14, t);
  thermometer(pen, { x: 192, top: 66, bulb: 214 }, celsius);
  testTube(pen, TUBE, fill);
}
