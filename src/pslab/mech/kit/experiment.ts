/** Makes the bench's record of a mechanics experiment out of its model, texts and picture. */
import type { BenchLiveState, DataRow, ExperimentConclusion, ExperimentSpec } from '../../../bench/contract';
import type { Params } from '../../../bench/params';
import { drawSheet, type Sheet } from '../../../bench/picture/sheet';
import { type Range, type Registration, type Settings, settingsOf, type Texts } from '../../kit/experiment';
import { clamp } from '../../kit/numbers';
import { type Picture, showPicture } from '../../kit/picture';
import { guarded } from '../guard';
import { paintSentinel } from '../sentinel';

/** What a picture shows. */
export interface Look<Table, Row> {
  p: Settings<Table>;
  /** the latest measurement as it comes out at the present settings; the first one of the series before any */
  now: Row;
  rows: readonly Row[];
  /** clock, s */
  t: number;
}

export interface MechanicsExperiment<Table extends Record<string, Range>, Row extends DataRow> {
  texts: Texts;
  params: Table;
  /** measurements in one series; then it starts again */
  series: number;
  /** the i-th measurement of the series */
  model(p: Settings<Table>, i: number): Row;
  conclude(rows: readonly Row[]): ExperimentConclusion;
  picture(look: Look<Table, Row>): Picture | Sheet;
  /** the picture follows the clock */
  moves: boolean;
}

export function experiment<Table extends Record<string, Range>, Row extends DataRow>(
  own: MechanicsExperiment<Table, Row>,
): Registration {
  const { texts, params, series, model } = own;
  const { id } = texts;
  /** lives as long as the page: a cleared table goes on with the next measurement */
  let next = 0;

  function measure(p: Params): Row {
    const row = model(settingsOf(params, p), next);
    next = (next + 1) % series;
    return row;
  }

  function look(given: Params, state: BenchLiveState): Look<Table, Row> {
    const p = settingsOf(params, given);
    const rows = state.rows as Row[];
    const latest = rows.length ? (next + series - 1) % series : 0;
    return { p, now: model(p, latest), rows, t: state.t };
  }

  const spec: ExperimentSpec<Params> = {
    ...texts,
    group: '力学',
    params: Object.entries(params).map(([key, range]) => ({ key, ...range })),
    measure,
    conclude(rows, p) {
      const wholeSeries = () => Array.from({ length: series }, (_, i) => model(settingsOf(params, p), i));
      return own.conclude(rows.length ? (rows as Row[]) : wholeSeries());
    },
    draw(g, p, state) {
      g.c.save();
      const show = () => {
        const shown = own.picture(look(p, state));
        if ('apparatus' in shown) drawSheet(g, shown);
        else showPicture(g, shown);
      };
      if (guarded('draw', id, state, show)) state.lastError = null;
      g.c.restore();
      state.sentinelFailed = !guarded('sentinel', id, state, () => paintSentinel(g, id));
    },
  };
  if (own.moves) {
    spec.step = (_p, state, dt) => {
      state.t += dt;
    };
  }
  return { id, spec };
}

/**
 * A quantity that the series itself varies: from its set value upwards over `share` of its range.
 * Near the top the whole series moves down, so that it still ends within the range.
 */
export function swept({ min, max }: Range, start: number, i: number, series: number, share: number): number {
  const span = (max - min) * share;
  const from = Math.max(min, Math.min(start, max - span));
  return clamp(from + (span / (series - 1)) * i, min, max);
}
