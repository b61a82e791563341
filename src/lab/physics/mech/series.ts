/**
 * Mechanics experiments measure in series: each measurement is the next of its series, which starts again after the
 * last, and with an empty table: the first row has the values that the sliders say.
 */
import type { DataRow } from '../../contract';
import { type Experiment, experimentOf, type Lesson, type Range, type Settings } from '../lesson';
import { guarded } from './guard';
import { paintSentinel } from './sentinel';

type Ranges = Readonly<Record<string, Range>>;

interface SeriesLesson<Own extends Ranges, Row extends DataRow>
  extends Omit<Lesson<Own, Row>, 'measure' | 'step' | 'drag'> {
  /** measurements in one series */
  series: number;
  /** the i-th measurement of the series */
  model(p: Settings<Own>, i: number): Row;
  /** the picture follows the clock */
  moves: boolean;
}

export function seriesOf<Own extends Ranges, Row extends DataRow>(own: SeriesLesson<Own, Row>): Experiment {
  const { series, model, moves, ...lesson } = own;
  /** which of the series is measured next */
  let next = 0;
  /** the bench's clock, s: a reset begins the run anew */
  let t = 0;

  const { id, spec } = experimentOf('力学', {
    ...lesson,
    measure: p => model(p, next),
    // asked while nothing has been measured, it tells of a whole series
    conclude: (rows, p) =>
      own.conclude(
        rows.length ? rows : Array.from({ length: series }, (_, i) => ({ ...model(p, i), settings: p })),
        p,
      ),
    picture: look => own.picture({ ...look, t }),
  });

  const { measure, draw } = spec;
  return {
    id,
    spec: {
      ...spec,
      measure(p, context) {
        const row = measure(p, context);
        next = (next + 1) % series;
        return row;
      },
      step: moves ? spec.step : undefined,
      onPointer: undefined,
      draw(g, p, state) {
        t = state.t;
        if (!state.rows.length) next = 0;
        if (guarded('draw', id, state, () => draw!(g, p, state))) state.lastError = null;
        state.sentinelFailed = !guarded('sentinel', id, state, () => paintSentinel(g, id));
      },
    },
  };
}

/** What the slider says of a quantity that the series itself raises: it sets the first value only. */
export const raisedLabel = (name: string): string => `${name} 每测一次自动增大，起始值`;

/** Such a quantity at the i-th measurement: over one series it grows by `rise`. */
export const raised = (start: number, i: number, series: number, rise: number): number =>
  start + (rise * i) / (series - 1);
