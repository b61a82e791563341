/** Makes the bench's record of an experiment out of its model, texts and picture. */
import type {
  BenchPointerEvent,
  ColumnSpec,
  DataRow,
  ExperimentConclusion,
  ExperimentSpec,
  GraphSpec,
} from '../../bench/contract';
import type { Params } from '../../bench/params';
import { clamp } from './numbers';
import { type Picture, showPicture } from './picture';

export interface Range {
  label: string;
  unit: string;
  min: number;
  max: number;
  step: number;
  value: number;
}

export type Settings<Table> = { [key in keyof Table]: number };

export interface Texts {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
}

export interface Registration {
  id: string;
  spec: ExperimentSpec<Params>;
}

/** normally distributed about 0, with this standard deviation */
export type Noise = (sigma: number) => number;

/** What a picture shows. */
export interface Look<Table, Row> {
  p: Settings<Table>;
  rows: readonly Row[];
  /** clock of the picture, s */
  t: number;
  running: boolean;
}

/** A pointer that is held on the stage, in shares of the stage's width and height. */
export interface Hold {
  x: number;
  y: number;
  /** how far down it has moved since the last time */
  dy: number;
}

export interface LabExperiment<Table extends Record<string, Range>, Row extends DataRow> {
  group: '光学' | '热学与分子' | '磁场与电磁感应';
  texts: Texts;
  params: Table;
  measure(p: Settings<Table>, noise: Noise): Row;
  conclude(rows: readonly Row[], p: Settings<Table>): ExperimentConclusion;
  picture(look: Look<Table, Row>): Picture;
  /** what else moves with the clock */
  step?(p: Settings<Table>, dt: number): void;
  /** answers the conditions that the hand sets; called with nothing when it lets go */
  drag?(hold: Hold | null): Partial<Settings<Table>> | undefined;
}

/** Every parameter as a number within its range. */
export function settingsOf<Table extends Record<string, Range>>(table: Table, p: Params): Settings<Table> {
  const read = ([key, { min, max, value }]: [string, Range]) => {
    const given = Number.parseFloat(String(p[key]));
    return [key, clamp(Number.isFinite(given) ? given : value, min, max)];
  };
  return Object.fromEntries(Object.entries(table).map(read));
}

export function experiment<Table extends Record<string, Range>, Row extends DataRow>(
  own: LabExperiment<Table, Row>,
): Registration {
  const settings = (p: Params) => settingsOf(own.params, p);
  /** lives as long as the page: an experiment opened again goes on where it stood */
  let clock = 0;
  let stage = { w: 1, h: 1 };
  let hold: Hold | null = null;

  function onPointer({ type, x, y }: BenchPointerEvent): void {
    if (type === 'move' && !hold) return;
    const at = { x: x / stage.w, y: y / stage.h };
    hold = type === 'up' ? null : { ...at, dy: hold ? at.y - hold.y : 0 };
    if (type === 'down') return;
    for (const [key, value] of Object.entries(own.drag!(hold) ?? {})) window.YC_PSLAB!.setParam(key, value);
  }

  const spec: ExperimentSpec<Params> = {
    ...own.texts,
    group: own.group,
    params: Object.entries(own.params).map(([key, range]) => ({ key, ...range })),
    measure: (p, { noise }) => own.measure(settings(p), noise),
    conclude: (rows, p) => own.conclude(rows as readonly Row[], settings(p)),
    step(p, _state, dt) {
      clock += dt;
      own.step?.(settings(p), dt);
    },
    ...(own.drag && { onPointer }),
    draw(g, p, { rows, running }) {
      stage = { w: g.w, h: g.h };
      g.c.save();
      showPicture(g, own.picture({ p: settings(p), rows: rows as Row[], t: clock, running }));
      g.c.restore();
    },
  };
  return { id: own.texts.id, spec };
}
