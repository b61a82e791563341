/** A reaction as its group writes it down: what is seen may be listed with what doesn't apply. */
import type {
  BenchContext,
  BenchLiveState,
  Cell,
  ColumnSpec,
  GraphSpec,
  ParamSpec,
} from '../../bench/contract';
import type { ChemistryPen, ObservationRow, ReactionSpec } from '../contract';
import type { Conditions } from './conditions';

/** What a student reads before the experiment, and sets. */
export interface Lesson {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  params: readonly ParamSpec[];
}

export interface Observed {
  /** a phenomenon that doesn't occur under these conditions is false */
  phenomena: readonly (string | false)[];
  equation: string;
  /** conditions at the equation's sign, such as 催化剂，△; what follows the comma stands below it */
  over?: string;
  ionic: string;
  type: string;
  conditions: string;
  measures?: Record<string, Cell>;
}

export interface Concluded {
  text: string;
  equation: string;
  over?: string;
  ionic: string;
  errors: readonly string[];
}

export interface Written extends Lesson {
  group: string;
  /** none for a reaction that is watched and not measured */
  columns?: readonly ColumnSpec[];
  graph?: GraphSpec;
  /** how long the picture takes to show the whole reaction, s */
  cycle?: number;
  observe(p: Conditions, ctx: BenchContext): Observed;
  /** `count` observations have been recorded */
  conclude(p: Conditions, count: number): Concluded;
  step?: ReactionSpec<Conditions>['step'];
  draw(g: ChemistryPen, p: Conditions, state: BenchLiveState<ObservationRow>): void;
}

export type Reaction = ReactionSpec<Conditions> & { id: string };

export function reactionOf({ observe, conclude, ...lesson }: Written): Reaction {
  return {
    columns: [],
    graph: null,
    ...lesson,
    react(p, ctx) {
      const { phenomena, ...observed } = observe(p, ctx);
      return { measures: {}, ...observed, phenomena: phenomena.filter(text => text !== false) };
    },
    conclude: (rows, p) => conclude(p, rows.length),
  };
}
