/** What the reactions of this group have in common: they are watched, not measured. */
import type { BenchLiveState, ParamSpec } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow, ReactionSpec } from '../../contract';
import type { Conditions } from './conditions';

const GROUP = '金属与非金属单质';

interface Lesson {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  params: readonly ParamSpec[];
  /** a phenomenon that doesn't occur under these conditions is false */
  observe(p: Conditions): {
    phenomena: readonly (string | false)[];
    equation: string;
    ionic: string;
    type: string;
    conditions: string;
  };
  /** the text continues “做了 n 次观察” */
  conclude(p: Conditions): { text: string; equation: string; ionic: string; errors: readonly string[] };
  draw(g: ChemistryPen, p: Conditions, state: BenchLiveState<ObservationRow>): void;
}

export type Reaction = ReactionSpec<Conditions> & { id: string };

export function reaction({ observe, conclude, draw, ...texts }: Lesson): Reaction {
  return {
    ...texts,
    group: GROUP,
    columns: [],
    graph: null,
    react(p) {
      const { phenomena, ...observed } = observe(p);
      return { ...observed, phenomena: phenomena.filter(text => text !== false), measures: {} };
    },
    conclude(rows, p) {
      const concluded = conclude(p);
      return { ...concluded, text: `做了 ${rows.length} 次观察${concluded.text}` };
    },
    draw,
  };
}
