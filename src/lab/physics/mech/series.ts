/**
 * Mechanics experiments measure in series: each measurement is the next of its series, which starts again after the
 * last. The picture shows the latest one, and before any the one that comes next.
 */
import type { DataRow, ExperimentConclusion } from '../../contract';
import { clamp } from '../../numbers';
import type { Sheet } from '../../picture/sheet';
import { type Experiment, experimentOf, type Lesson, type Look, type Range, type Settings } from '../lesson';
import { guarded } from './guard';
import { paintSentinel } from './sentinel';

type Ranges = Readonly<Record<string, Range>>;

export interface SeriesLook<Own, Row> extends Look<Own, Row> {
  /** the measurement that is shown, as it comes out at the present settings */
  now: Row;
}

interface SeriesLesson<Own extends Ranges, Row extends DataRow>
  extends Omit<Lesson<Own, Row>, 'measure' | 'conclude' | 'picture' | 'step' | 'drag'> {
  /** measurements in one series */
  series: number;
  /** the i-th measurement of the series */
  model(p: Settings<Own>, i: number): Row;
  /** given a whole series while nothing has been measured */
  conclude(rows: readonly Row[]): ExperimentConclusion;
  picture(look: SeriesLook<Own, Row>): Sheet;
  /** the picture follows the clock */
  moves: boolean;
}

export function seriesOf<Own extends Ranges, Row extends DataRow>(own: SeriesLesson<Own, Row>): Experiment {
  const { series, model, moves, ...lesson } = own;
  /** lives as long as the page: a cleared table goes on with the next measurement */
  let next = 0;
  /** the bench's clock, s: a reset begins the run anew */
  let t = 0;

  const { id, spec } = experimentOf('力学', {
    ...lesson,
    measure(p) {
      const row = model(p, next);
      next = (next + 1) % series;
      return row;
    },
    conclude: (rows, p) =>
      own.conclude(rows.length ? rows : Array.from({ length: series }, (_, i) => model(p, i))),
    picture: look => {
      const shown = look.rows.length ? (next + series - 1) % series : next;
      return own.picture({ ...look, t, now: model(look.p, shown) });
    },
  });

  const { draw } = spec;
  return {
    id,
    spec: {
      ...spec,
      step: moves ? spec.step : undefined,
      onPointer: undefined,
      draw(g, p, state) {
        t = state.t;
        if (guarded('draw', id, state, () => draw!(g, p, state))) state.lastError = null;
        state.sentinelFailed = !guarded('sentinel', id, state, () => paintSentinel(g, id));
      },
    },
  };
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
