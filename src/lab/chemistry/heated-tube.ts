/** A test tube as it is heated: held slanting over the flame, and at most a third full. */
import { tubeHolder } from '../apparatus/fittings';
import { leaning, levelOf, liquid, placeOn, surfaceOf, testTube, type Vessel } from '../apparatus/glassware';
import { spiritLamp } from '../apparatus/heating';
import { GREY } from '../picture/palette';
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
  celsius: number;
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
  const isLit = celsius > ROOM;
  spiritLamp(pen, FOOT_X + 10, FOOT_Y + 42, isLit ? 32 : 0);
  pen.text(isLit ? `加热 ${celsius} ℃` : '没有加热', FOOT_X + 48, FOOT_Y + 66, { color: GREY });
}
