/** An experiment as its folder writes it down, and the bench's record made of it. */
import type {
  BenchPointerEvent,
  ColumnSpec,
  DataRow,
  ExperimentConclusion,
  ExperimentSpec,
  GraphSpec,
} from '../contract';
import { clamp } from '../numbers';
import type { Params } from '../params';
import { drawSheet, type Sheet } from '../picture/sheet';

/** A quantity that a slider sets. */
export interface Range {
  label: string;
  unit: string;
  min: number;
  max: number;
  step: number;
  value: number;
}

/** One of several kinds. */
interface Choice<Value extends number | string = number | string> {
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
}

/** Kinds that the model and the table know by their places in this list. */
export const kinds = (label: string, names: readonly string[], value = 0): Choice<number> => ({
  label,
  options: names.map((name, value) => ({ value, label: name })),
  value,
});

export type Table = Readonly<Record<string, Range | Choice>>;

export type Settings<Own> = {
  [Key in keyof Own]: Own[Key] extends Choice<infer Value> ? Value : number;
};

/** normally distributed about 0, with this standard deviation */
export type Noise = (sigma: number) => number;

const NO_ERROR: Noise = () => 0;

/** A row of the table, with the settings that it was taken with. */
export type Taken<Row, Setup> = Row & { settings: Setup };

/** Whether one of these settings was changed between the rows. */
export const varied = <Setup>(rows: readonly Taken<unknown, Setup>[], ...keys: (keyof Setup)[]): boolean =>
  keys.some(key => rows.some(({ settings }) => settings[key] !== rows[0].settings[key]));

export type Concluded = Pick<ExperimentConclusion, 'value' | 'unit' | 'text' | 'noLine'>;

/** No result, and no line through the rows; the text says why. */
export const none = (text: string): Concluded => ({ value: null, text, noLine: true });

/** Rows that share no line, since they were taken under different conditions; `cure` says how to measure anew. */
export const mixed = (data: string, line: string, cure: string): Concluded =>
  none(`表中有${data}，各点不在同一条 ${line}上。请清空数据，${cure}。`);

/** A place on the stage, in shares of its width and height. */
export interface Place {
  x: number;
  y: number;
}

/** What a picture shows. */
export interface Look<Own = Table, Row = DataRow> {
  p: Settings<Own>;
  rows: readonly Taken<Row, Settings<Own>>[];
  /** what the instruments show: the last row while its settings stand, else the next one, without reading errors */
  now: Row;
  /** `now` stands in the table */
  isRecorded: boolean;
  /** the rows belong on one line, as far as the conclusion goes */
  hasLine: boolean;
  /** clock of the picture, s; it lives as long as the page */
  t: number;
  running: boolean;
  /** where the stage was last held and moved; a picture may offer a value for it, but never sets one */
  held: Place | null;
}

export interface Lesson<Own extends Table = Table, Row extends DataRow = DataRow> {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  /** what makes the result uncertain, at the settings of the latest row */
  errors: readonly string[] | ((p: Settings<Own>) => readonly string[]);
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  params: Own;
  measure(p: Settings<Own>, noise: Noise): Row;
  /** `p` are the settings of the latest row, wherever the controls stand since */
  conclude(rows: readonly Taken<Row, Settings<Own>>[], p: Settings<Own>): Concluded;
  picture(look: Look<Own, Row>): Sheet;
  /** what else moves with the clock */
  step?(p: Settings<Own>, dt: number): void;
  /** something in the picture that the hand moves; called with nothing when it lets go */
  drag?(hold: (Place & { dy: number }) | null): void;
}

export interface Experiment {
  id: string;
  spec: ExperimentSpec<Params>;
}

/** Every parameter as a number within its range, or as one of its choices. */
export function settingsOf<Own extends Table>(table: Own, p: Params): Settings<Own> {
  const read = ([key, own]: [string, Range | Choice]) => {
    if ('options' in own) {
      const chosen = own.options.find(({ value }) => String(value) === String(p[key]));
      return [key, chosen ? chosen.value : own.value];
    }
    const given = Number.parseFloat(String(p[key]));
    return [key, clamp(Number.isFinite(given) ? given : own.value, own.min, own.max)];
  };
  return Object.fromEntries(Object.entries(table).map(read));
}

const paramOf = ([key, own]: [string, Range | Choice]) =>
  'options' in own ? { key, type: 'select' as const, ...own } : { key, ...own };

export function experimentOf<Own extends Table, Row extends DataRow>(
  group: string,
  { params, errors, measure, conclude, picture, step, drag, ...texts }: Lesson<Own, Row>,
): Experiment {
  const settings = (p: Params) => settingsOf(params, p);
  let clock = 0;
  let stage = { w: 1, h: 1 };
  let last: Place | null = null;
  let held: Place | null = null;
  /** The bench keeps the rows as they were measured. */
  const takenOf = (rows: readonly DataRow[]) => rows as unknown as readonly Taken<Row, Settings<Own>>[];
  let judged = { rows: takenOf([]), count: 0, hasLine: true };

  /** Asked for every frame: the conclusion is drawn anew only when rows have come or gone. */
  function hasLine(rows: readonly Taken<Row, Settings<Own>>[]): boolean {
    const latest = rows.at(-1);
    if (rows !== judged.rows || rows.length !== judged.count)
      judged = { rows, count: rows.length, hasLine: !latest || !conclude(rows, latest.settings).noLine };
    return judged.hasLine;
  }

  function onPointer({ type, x, y }: BenchPointerEvent): void {
    if (type === 'move' && !last) return;
    const at = { x: x / stage.w, y: y / stage.h };
    const dy = last ? at.y - last.y : 0;
    if (type === 'move') held = at;
    last = type === 'up' ? null : at;
    if (type !== 'down') drag?.(last && { ...last, dy });
  }

  const spec: ExperimentSpec<Params> = {
    ...texts,
    group,
    params: Object.entries(params).map(paramOf),
    measure(given, { noise }) {
      const p = settings(given);
      return { ...measure(p, noise), settings: p } as DataRow;
    },
    conclude(rows, given) {
      const taken = takenOf(rows);
      const p = taken.at(-1)?.settings ?? settings(given);
      return { ...conclude(taken, p), errors: typeof errors === 'function' ? errors(p) : errors };
    },
    step(p, _state, dt) {
      clock += dt;
      step?.(settings(p), dt);
    },
    onPointer,
    draw(g, given, { rows, running }) {
      stage = { w: g.w, h: g.h };
      const p = settings(given);
      const taken = takenOf(rows);
      const latest = taken.at(-1);
      const isRecorded = JSON.stringify(latest?.settings) === JSON.stringify(p);
      const now = isRecorded ? latest! : measure(p, NO_ERROR);
      const look = { p, rows: taken, now, isRecorded, hasLine: hasLine(taken), t: clock, running, held };
      drawSheet(g, picture(look));
    },
  };
  return { id: texts.id, spec };
}
