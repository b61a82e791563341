/** A test tube that a clamp holds in a water bath. */
import { stand, thermometer } from '../../bench/apparatus/fittings';
import { testTube } from '../../bench/apparatus/glassware';
import { waterBath } from '../../bench/apparatus/heating';
import type { Pen } from '../../bench/picture/pen';

export const TUBE = { x: 116, y: 58, w: 52, h: 160 };
export const TUBE_BOTTOM = TUBE.y + TUBE.h;
export const TABLE = 318;
const BATH = { x: 142, y: 138, w: 152, h: 96 };

export function tubeInBath(pen: Pen, celsius: number, t: number, fill: () => void): void {
  stand(pen, 30, TABLE, 290, { y: 82, reach: TUBE.x, clamp: TUBE.w });
  waterBath(pen, BATH, 154, celsius, t);
  thermometer(pen, { x: 192, top: 66, bulb: 214 }, celsius);
  testTube(pen, TUBE, fill);
}
