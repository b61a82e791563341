/**
 * Mechanics experiments measure in series: each measurement is the next of its series, which starts again after the
 * last, and only then: clearing the table, resetting or opening the experiment anew doesn't begin another one.
 */
import type { BenchLiveState, DataRow } from '../../contract';
import type { Sheet } from '../../picture/sheet';
import { type Experiment, experimentOf, type Lesson, type Look } from '../lesson';
import { type Range, type Settings, settingsOf } from '../settings';
import { taken } from '../taken';
import { guarded } from './guard';
import { paintSentinel } from './sentinel';

type Ranges = Readonly<Record<string, Range>>;

export interface SeriesLook<Own, Row> extends Look<Own, Row> {
  /** the next measurement */
  next: Row;
}

/** A series changes by itself: the stage says what comes next, and how it goes on. */
export const upNext = (what: string, change: string, series: number): string =>
  `下一次${what}（每测一次${change}，${series} 次一轮）`;

interface SeriesLesson<Own extends Ranges, Row extends DataRow>
  extends Omit<Lesson<Own, Row>, 'measure' | 'step' | 'drag' | 'picture'> {
  /** measurements in one series */
  series: number;
  /** how many of them a conclusion without rows speaks of, when not of all */
  outlook?: number;
  /** the i-th measurement of the series */
  model(p: Settings<Own>, i: number): Row;
  picture(look: SeriesLook<Own, Row>): Sheet;
  /** the picture follows the clock */
  moves: boolean;
}

export function seriesOf<Own extends Ranges, Row extends DataRow>(own: SeriesLesson<Own, Row>): Experiment {
  const { series, outlook = series, model, moves, ...lesson } = own;
  /** which of the series is measured next, as long as the page lives */
  let next = 0;

  const { id, spec } = experimentOf('力学', {
    ...lesson,
    // what the picture shows before there are rows
    measure: p => model(p, 0),
    keepsReadings: true,
    picture: look => own.picture({ ...look, next: model(look.p, next) }),
  });

  const { draw } = spec;
  return {
    id,
    spec: {
      ...spec,
      measure(given) {
        const p = settingsOf(own.params, given);
        const row = model(p, next);
        next = (next + 1) % series;
        return taken(row, p);
      },
      conclude(rows, given, context) {
        const p = settingsOf(own.params, given);
        const whole = () => Array.from({ length: outlook }, (_, i) => taken(model(p, i), p));
        return spec.conclude!(rows.length ? rows : whole(), given, context);
      },
      step: moves ? spec.step : undefined,
      draw(g, p, state = {} as BenchLiveState) {
        if (!g?.c) return;
        if (guarded('draw', id, state, () => draw!(g, p, state))) state.lastError = null;
        state.sentinelFailed = !guarded('sentinel', id, state, () => paintSentinel(g, id));
      },
    },
  };
}

/** A quantity that the series itself raises: from the slider's value on by `rise`, and never beyond its range. */
export const raised = ({ max }: Range, start: number, i: number, series: number, rise: number): number =>
  Math.min(start, max - rise) + (rise * i) / (series - 1);
