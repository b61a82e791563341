/** What the reactions of this group have in common: they are measured, and the measurements are plotted. */
import type {
  BenchContext,
  BenchLiveState,
  Cell,
  ColumnSpec,
  GraphSpec,
  ParamSpec,
} from '../../../bench/contract';
import type { ChemistryPen, ObservationRow, ReactionSpec } from '../../contract';
import type { Conditions } from '../../metals/kit/conditions';

const GROUP = '反应速率与化学平衡';

interface Lesson {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  params: readonly ParamSpec[];
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  /** how long the picture takes to show the whole reaction, s */
  cycle?: number;
  equation: string;
  /** net ionic equation, or empty */
  ionic: string;
  /** of the conclusion */
  errors: readonly string[];
  /** a phenomenon that doesn't occur under these conditions is false */
  observe(
    p: Conditions,
    ctx: BenchContext,
  ): {
    phenomena: readonly (string | false)[];
    /** on the ionic equation, in Chinese */
    remark?: string;
    type: string;
    conditions: string;
    measures: Record<string, Cell>;
  };
  /** `count` measurements have been recorded */
  conclude(p: Conditions, count: number): string;
  draw(g: ChemistryPen, p: Conditions, state: BenchLiveState<ObservationRow>): void;
}

export type Kinetic = ReactionSpec<Conditions> & { id: string };

export function kinetic({ observe, conclude, equation, ionic, errors, ...lesson }: Lesson): Kinetic {
  return {
    ...lesson,
    group: GROUP,
    react(p, ctx) {
      const { phenomena, remark, ...observed } = observe(p, ctx);
      return {
        ...observed,
        phenomena: phenomena.filter(text => text !== false),
        equation,
        ionic: remark ? `${ionic}（${remark}）` : ionic,
      };
    },
    conclude: (rows, p) => ({ text: conclude(p, rows.length), equation, ionic, errors }),
  };
}
