/** Test tubes in a water bath: one that a clamp holds, or several that hang through a cover. */
import { stand, thermometer } from '../apparatus/fittings';
import { testTube } from '../apparatus/glassware';
import { waterBath } from '../apparatus/heating';
import { WOOD } from '../picture/palette';
import type { Box, Pen } from '../picture/pen';
import { ROOM } from '../room';

export const TUBE = { x: 116, y: 58, w: 52, h: 160 };
export const TUBE_BOTTOM = TUBE.y + TUBE.h;
export const TABLE = 318;
const BATH = { x: 142, y: 138, w: 152, h: 96 };

const held = (pen: Pen): void => stand(pen, 30, TABLE, 290, { y: 82, reach: TUBE.x, clamp: TUBE.w });

export function tubeInBath(pen: Pen, celsius: number, t: number, fill: () => void): void {
  held(pen);
  waterBath(pen, BATH, 154, celsius, t);
  thermometer(pen, { x: 192, top: 66, bulb: 214 }, celsius);
  testTube(pen, TUBE, fill);
}

/** In the bath only when it is warmer than the room. */
export function heldTube(pen: Pen, celsius: number, t: number, fill: () => void): void {
  if (celsius > ROOM) tubeInBath(pen, celsius, t, fill);
  else {
    held(pen);
    testTube(pen, TUBE, fill);
  }
}

/** `surface` of its water */
export function coveredBath(pen: Pen, bath: Box, surface: number, celsius: number, t: number): void {
  waterBath(pen, bath, surface, celsius, t);
  pen.box(bath.x - bath.w / 2 - 8, bath.y - 6, bath.w + 16, 7, { fill: WOOD, width: 1.2 });
}
