/** Makes the bench's record of an optics or heat experiment out of its model, texts and picture. */
import type { DataRow, ExperimentConclusion, ExperimentSpec } from '../../../bench/contract';
import type { Params } from '../../../bench/params';
import type { Range, Registration, Settings, Texts } from '../../mech/kit/experiment';
import { clamp } from '../../mech/kit/numbers';
import { type Picture, showPicture } from '../../mech/kit/picture';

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

export interface LabExperiment<Table extends Record<string, Range>, Row extends DataRow> {
  group: '光学' | '热学与分子' | '磁场与电磁感应';
  texts: Texts;
  params: Table;
  measure(p: Settings<Table>, noise: Noise): Row;
  conclude(rows: readonly Row[], p: Settings<Table>): ExperimentConclusion;
  picture(look: Look<Table, Row>): Picture;
  /** what else moves with the clock */
  step?(p: Settings<Table>, dt: number): void;
}

/** Every parameter as a number within its range. */
function settingsOf<Table extends Record<string, Range>>(table: Table, p: Params): Settings<Table> {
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
    draw(g, p, { rows, running }) {
      g.c.save();
      showPicture(g, own.picture({ p: settings(p), rows: rows as Row[], t: clock, running }));
      g.c.restore();
    },
  };
  return { id: own.texts.id, spec };
}
