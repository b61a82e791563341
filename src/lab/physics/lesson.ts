/** An experiment as its folder writes it down, and the bench's record made of it. */
import type {
  BenchContext,
  BenchLiveState,
  BenchPointerEvent,
  ColumnSpec,
  DataRow,
  ExperimentConclusion,
  ExperimentSpec,
  GraphSpec,
} from '../contract';
import { MIXTURE, SETTINGS } from '../hidden';
import type { Params } from '../params';
import { drawSheet, type Sheet } from '../picture/sheet';
import { normalOf } from '../random';
import { controlsOf, type Settings, settingsOf, type Table } from './settings';
import { type Taken, taken } from './taken';

/** normally distributed about 0, with this standard deviation */
export type Noise = (sigma: number) => number;

const NO_ERROR: Noise = () => 0;

/** What else the bench hands to a measurement. */
export interface Chance {
  /** in [0, 1) */
  rnd(): number;
  /** how many measurements came before this one */
  index: number;
}

const EVEN: Chance = { rnd: () => 0.5, index: 0 };

/** of instruments that keep the last row's readings */
const OUTDATED = '参数已改：示数仍是上一次测量的，请再测一次';

let state = 987654321;
/** for callers without a bench */
function random(): number {
  state = (state * 1103515245 + 12345) % 2 ** 31;
  return state / 2 ** 31;
}

export interface Concluded extends Pick<ExperimentConclusion, 'value' | 'unit' | 'text'> {
  /** the part of the text that says why the rows give no meaningful value, if so: the card shows it first */
  mixture?: string;
}

/** A place on the stage, in shares of its width and height. */
export interface Place {
  x: number;
  y: number;
}

/** What a picture shows. */
export interface Look<Own = Table, Row = DataRow> {
  p: Settings<Own>;
  rows: readonly Taken<Row, Settings<Own>>[];
  /** what the instruments show: a row of the table, or the next one, without reading errors */
  now: Row;
  /** `now` stands in the table */
  isRecorded: boolean;
  /** as the conclusion has it, or nothing */
  mixture(): string | undefined;
  /** clock of the picture, s */
  t: number;
  running: boolean;
  /** what the hand has last asked for */
  offered?: number;
  /** of the bench; the lesson may keep there what moves */
  state: BenchLiveState;
}

export interface Lesson<Own extends Table = Table, Row extends DataRow = DataRow> {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  /** what makes the result uncertain; `p` as for the conclusion */
  errors:
    | readonly string[]
    | ((p: Settings<Own>, rows: readonly Taken<Row, Settings<Own>>[]) => readonly string[]);
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  params: Own;
  measure(p: Settings<Own>, noise: Noise, chance: Chance): Row;
  /** `p` are the settings of the latest row, wherever the controls stand since */
  conclude(rows: readonly Taken<Row, Settings<Own>>[], p: Settings<Own>): Concluded;
  picture(look: Look<Own, Row>): Sheet;
  /** the instruments keep the last row's readings until the next one, and not only while its settings stand */
  keepsReadings?: boolean;
  /** its picture has a clock of its own, which neither a reset nor a new opening turns back */
  hasOwnClock?: boolean;
  /** what else moves with the clock */
  step?(p: Settings<Own>, dt: number, state: BenchLiveState): void;
  /** the setting that the hand asks for where it holds and moves the picture, kept in the live state under this name */
  offer?: { name: string; at(held: Place): number };
  /** something in the picture moves down with the hand, by this share of the stage's height; null: it lets go */
  drag?(p: Settings<Own>, way: number | null, state: BenchLiveState): void;
}

export interface Experiment {
  id: string;
  spec: ExperimentSpec<Params>;
}

export function experimentOf<Own extends Table, Row extends DataRow>(
  group: string,
  lesson: Lesson<Own, Row>,
): Experiment {
  const { params, errors, measure, conclude, picture, step, offer, drag, ...plain } = lesson;
  const { keepsReadings, hasOwnClock, ...texts } = plain;
  const settings = (p: Params) => settingsOf(params, p);
  /** Rows of a caller's own count as taken with the settings that it gives. */
  const takenOf = (rows: readonly DataRow[], p: Settings<Own>) =>
    rows.map(row => ({ [SETTINGS]: p, ...row }) as Taken<Row, Settings<Own>>);
  let clock = 0;
  let stage = { w: 900, h: 560 };
  let hand: Place | null = null;

  function onPointer({ type, x, y }: BenchPointerEvent, p: Params, state: BenchLiveState): void {
    const at = { x: x / stage.w, y: y / stage.h };
    if (type === 'move') {
      if (!hand) return;
      if (offer) state[offer.name] = offer.at(at);
      drag?.(settings(p), at.y - hand.y, state);
    } else {
      state._drag = type === 'down';
      if (type === 'up') drag?.(settings(p), null, state);
    }
    hand = type === 'up' ? null : at;
  }

  const spec: ExperimentSpec<Params> = {
    ...texts,
    group,
    params: controlsOf(params),
    measure(given, context) {
      const p = settings(given);
      const chance: Partial<BenchContext> = context ?? {};
      const { rnd = random, index = 0, noise = chance.rnd ? normalOf(chance.rnd) : NO_ERROR } = chance;
      return taken(measure(p, noise, { rnd, index }), p);
    },
    conclude(given, now) {
      const rows = takenOf(given, settings(now));
      const p = rows.at(-1)?.[SETTINGS] ?? settings(now);
      const { mixture, ...concluded } = conclude(rows, p);
      return {
        errors: typeof errors === 'function' ? errors(p, rows) : errors,
        ...concluded,
        ...(mixture && { [MIXTURE]: mixture }),
      };
    },
    step(p, state, dt) {
      if (hasOwnClock) clock += dt;
      else state.t = (state.t || 0) + dt;
      step?.(settings(p), dt, state);
    },
    onPointer: drag || offer ? onPointer : undefined,
    draw(g, given, state = {} as BenchLiveState) {
      if (!g?.c) return; // a stage without a canvas
      const { rows = [], running = false, t = 0 } = state;
      stage = { w: g.w, h: g.h };
      const p = settings(given);
      const shown = takenOf(rows, p);
      const latest = shown.at(-1);
      const stands = JSON.stringify(latest?.[SETTINGS]) === JSON.stringify(p);
      const recorded = stands || keepsReadings ? latest : undefined;
      const sheet = picture({
        p,
        rows: shown,
        now: recorded ?? measure(p, NO_ERROR, EVEN),
        isRecorded: recorded !== undefined,
        mixture: () => latest && conclude(shown, latest[SETTINGS]).mixture,
        t: hasOwnClock ? clock : t,
        running,
        offered: offer && (state[offer.name] as number | undefined),
        state,
      });
      drawSheet(g, texts.name, recorded && !stands ? { ...sheet, notice: OUTDATED } : sheet);
    },
  };
  return { id: texts.id, spec };
}
