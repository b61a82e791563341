/** A test tube as it is heated: held slanting over the flame, and at most a third full. */
import { tubeHolder } from '../apparatus/fittings';
import { leaning, levelOf, liquid, placeOn, surfaceOf, testTube, type Vessel } from '../apparatus/glassware';
import { spiritLamp } from '../apparatus/heating';
import { BLUE, GREY } from '../picture/palette';
import type { Pen } from '../picture/pen';
import { ROOM } from '../room';

export const HEATED: Vessel = { x: 196, y: 40, w: 42, h: 168, lean: 36 };
export const [FOOT_X, FOOT_Y] = placeOn(HEATED, HEATED.h);

/** mL that are heated; the rest stays in its tube */
const MOST = 5;

interface Heated {
  volume: number;
  /** of the liquid; without it the tube holds a dry solid */
  color?: string;
  /** absent where the flame ignites what is in the tube */
  celsius?: number;
  /** paints what lies in the tube; told where the surface stands */
  fill?(surface: number): void;
}

export function heatedTube(pen: Pen, { volume, color, celsius, fill }: Heated): void {
  const surface = surfaceOf(HEATED, levelOf(Math.min(volume, MOST)));
  testTube(pen, HEATED, () => {
    if (color) liquid(pen, HEATED, surface, color);
    fill?.(surface);
  });
  leaning(pen, HEATED, () => tubeHolder(pen, HEATED.x, HEATED.y + 30, HEATED.w, 1));
  const isLit = celsius === undefined || celsius > ROOM;
  const heat = celsius === undefined ? '灼烧' : `${isLit ? '加热 ' : ''}${celsius} ℃`;
  spiritLamp(pen, FOOT_X + 10, FOOT_Y + 42, isLit ? 32 : 0);
  pen.text(heat, FOOT_X + 48, FOOT_Y + 66, { color: GREY });
}

/** Water that a decomposing solid gives off, on the wall above it. */
export function droplets(pen: Pen, names: readonly string[]): void {
  for (const down of [52, 66, 80])
    pen.circle(...placeOn(HEATED, down, -15), 2.2, { fill: '#CFE3F2', stroke: BLUE, width: 0.8 });
  const [x, y] = placeOn(HEATED, 66, -36);
  pen.text(names, x, y, { align: 'right', color: BLUE });
}
