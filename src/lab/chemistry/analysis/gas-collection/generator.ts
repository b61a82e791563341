/** Where the gas comes from: solids in a heated tube, or a liquid that runs into a flask, cold or heated. */
import { bubbles } from '../../../apparatus/contents';
import { separatingFunnel } from '../../../apparatus/dropping';
import { ironClamp, stand, stopper } from '../../../apparatus/fittings';
import {
  conicalFlask,
  leaning,
  liquid,
  placeOn,
  roundFlask,
  testTube,
  tubing,
  type Vessel,
} from '../../../apparatus/glassware';
import { gauze, spiritLamp } from '../../../apparatus/heating';
import { WOOD } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { GasModel } from './model';

export const TABLE = 290;
/** of the vessels' names */
export const BELOW = TABLE + 19;

/** its mouth a little lower than its bottom, so that water runs out of the heat */
const TUBE: Vessel = { x: 176, y: 176, w: 40, h: 138, lean: 97 };

function heatedSolids(pen: Pen): Point[] {
  const { x, y, w, h } = TUBE;
  const [clampX] = placeOn(TUBE, 40);
  stand(pen, clampX, TABLE, 178);
  testTube(pen, TUBE, () =>
    leaning(pen, TUBE, () => {
      const wall = x + w / 2;
      pen.path(
        [
          [wall, y + h - 78],
          [wall - 13, y + h - 60],
          [wall - 17, y + h - 20],
          [wall - 8, y + h],
          [wall, y + h],
        ],
        { fill: '#D9D5CC', width: 1 },
      );
    }),
  );
  tubing(pen, [placeOn(TUBE, 18), placeOn(TUBE, -8)]);
  leaning(pen, TUBE, () => {
    ironClamp(pen, x, y + 40, w);
    stopper(pen, x, y, w);
  });
  const [lampX, bottom] = placeOn(TUBE, h - 34);
  spiritLamp(pen, lampX, bottom + 52, 32);
  pen.box(lampX - 30, bottom + 96, 60, TABLE - bottom - 96, { fill: WOOD });
  const [bendX, bendY] = placeOn(TUBE, -26);
  return [placeOn(TUBE, -8), [bendX, bendY], [bendX, 130]];
}

/** the axes of both holes, from the middle of the stopper */
const [FUNNEL, OUTLET] = [-8, 9];

const outlet = (pen: Pen, x: number, mouth: number): void =>
  tubing(pen, [
    [x + OUTLET, mouth + 22],
    [x + OUTLET, mouth - 8],
  ]);

function coldFlask(pen: Pen): Point[] {
  const flask = { x: 104, y: 176, w: 124, h: TABLE - 176 };
  const { x, y, w } = flask;
  conicalFlask(pen, flask, () => {
    liquid(pen, flask, 252);
    pen.box(x - 44, TABLE - 9, 88, 8, { fill: '#C9C6BF', width: 1 }, 3);
    bubbles(pen, { x: x - 40, y: 254, w: 80, h: 26 }, 14, 0);
  });
  outlet(pen, x, y);
  stopper(pen, x, y, 0.26 * w);
  separatingFunnel(pen, { x: x + FUNNEL, y: 36, w: 56, h: 66 }, 216, 0.6);
  return [
    [x + OUTLET, y - 8],
    [x + OUTLET, 130],
  ];
}

function hotFlask(pen: Pen): Point[] {
  const flask = { x: 110, y: 100, w: 92, h: 112, neck: 34 };
  const { x, y, h, neck } = flask;
  const ring = y + h + 3.5;
  stand(pen, 20, TABLE, 236, { y: y + 24, reach: x, clamp: neck }, { y: ring, reach: x, ring: 88 });
  gauze(pen, x, y + h, 82);
  roundFlask(pen, flask, () => {
    liquid(pen, flask, 172, 'rgba(196,206,150,.5)');
    pen.box(x - 32, y + h - 12, 64, 12, { fill: '#4A4642', stroke: null });
    bubbles(pen, { x: x - 30, y: 174, w: 60, h: 26 }, 12, 0);
  });
  outlet(pen, x, y);
  stopper(pen, x, y, neck);
  separatingFunnel(pen, { x: x + FUNNEL, y: -4, w: 52, h: 56 }, 150, 0.6);
  spiritLamp(pen, x, TABLE - 44, 28);
  return [
    [x + OUTLET, y - 8],
    [x + OUTLET, 78],
  ];
}

/** Answers the way of the gas from the stopper up to the height at which it is led on. */
export function generator(pen: Pen, { gas }: GasModel): Point[] {
  const { solid, liquid: acid, isHot } = gas.from;
  if (!acid) {
    pen.text(solid, 92, 100, { align: 'center' }); // above the stand
    return heatedSolids(pen);
  }
  if (isHot) {
    pen.text(acid, 70, 20, { align: 'right' });
    pen.text(solid, 164, 196);
    pen.text('陶土网', 142, 234);
    return hotFlask(pen);
  }
  pen.text(acid, 60, 60, { align: 'right' });
  pen.text(solid, 104, BELOW, { align: 'center' });
  return coldFlask(pen);
}
