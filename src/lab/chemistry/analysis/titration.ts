/** A burette held over a conical flask, and how its readings are written. */
import { burette } from '../../apparatus/dropping';
import { stand } from '../../apparatus/fittings';
import { conicalFlask, liquid } from '../../apparatus/glassware';
import { clamp, rounded } from '../../numbers';
import { IRON, WATER, WHITE } from '../../picture/palette';
import type { Pen } from '../../picture/pen';
import type { Note } from '../../picture/words';
import type { ReactContext } from '../contract';
import { BEFORE } from '../hidden';
import type { Conditions } from '../lesson';

/** what the apparatus covers, with its names on the right */
export const TITRATION = { x: 0, y: 0, w: 262, h: 392 };
export const FLASK = { x: 104, y: 252, w: 112, h: 112 };
const SURFACE = FLASK.y + 72;
const TABLE = 380;

interface Titration {
  /** of the standard solution, and how much of it has run out, as a share of the burette */
  standard: string;
  used: number;
  flask: string;
  /** a rubber tube with a bead for bases, a glass tap for the others */
  hasTap: boolean;
  names: { burette: string; flask: string };
  /** ℃ of a water bath about the flask */
  bath?: number;
  /** paints what lies in the flask */
  fill?(): void;
}

/** Electrically heated; the flask is drawn in front of it. */
function warmBath(pen: Pen, celsius: number): void {
  const { x, w } = FLASK;
  const [left, top, bottom] = [x - w / 2 - 14, FLASK.y + 54, TABLE - 9];
  pen.box(left, top + 6, w + 28, bottom - top - 6, { fill: WATER, stroke: null });
  pen.path(
    [
      [left, top],
      [left, bottom],
      [left + w + 28, bottom],
      [left + w + 28, top],
    ],
    { stroke: IRON, width: 3.5 },
  );
  pen.text([`恒温水浴 ${celsius} ℃`, `${celsius} ℃`], left + w + 40, bottom - 12);
}

export function titration(pen: Pen, own: Titration): void {
  const { standard, used, flask, hasTap, names, bath, fill } = own;
  const { x, y, w, h } = FLASK;
  stand(pen, 16, TABLE, 374, { y: 74, reach: x, clamp: 22 });
  pen.box(4, TABLE - 7, 176, 7, { fill: IRON });
  if (bath === undefined) pen.box(x - w / 2 - 8, y + h + 3, w + 16, 5, { fill: WHITE, width: 1 });
  else warmBath(pen, bath);
  conicalFlask(pen, FLASK, () => {
    liquid(pen, FLASK, SURFACE, flask);
    fill?.();
  });
  burette(pen, { x, y: 4, w: 22, h: 196 }, clamp(0.95 - used, 0.08, 1), standard, hasTap);
  pen.text(names.burette, x + 24, 40);
  pen.text(names.flask, x + 62, y + 40);
}

/** mL that have run out: `first` at the first observation, then one more portion each, however large the others were. */
export function runOut(first: number, portion: number, context?: Partial<ReactContext>): number {
  const { index = 0, [BEFORE]: before } = context ?? {};
  return rounded(before ? Number(before.vb) + portion : first + portion * index, 3);
}

/** Whether all portions ran into the solution that is set now: none of the settings that `keys` name was changed. */
export const isOneTitration = (p: Conditions, all: readonly Conditions[], keys: readonly string[]): boolean =>
  all.every(one => keys.every(key => one[key] === p[key]));

export const CHANGED: Note = ['warning', '浓度或体积改变了，不是同一次滴定：请清空数据，从头滴定'];
