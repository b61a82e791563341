/** What the reactions of this group have in common. */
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

const GROUP = '物质检验·分离·定量';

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
  /** a phenomenon that doesn't occur under these conditions is false; `index` counts earlier observations */
  observe(
    p: Conditions,
    index: number,
  ): {
    phenomena: readonly (string | false)[];
    equation: string;
    ionic: string;
    type: string;
    conditions: string;
    measures: Record<string, Cell>;
  };
  conclude(p: Conditions): { text: string; equation: string; ionic: string; errors: readonly string[] };
  draw(g: ChemistryPen, p: Conditions, state: BenchLiveState<ObservationRow>): void;
}

export type Analysis = ReactionSpec<Conditions> & { id: string };

export function analysis({ observe, conclude, draw, ...texts }: Lesson): Analysis {
  return {
    ...texts,
    group: GROUP,
    react(p, { index }: BenchContext) {
      const { phenomena, ...observed } = observe(p, index);
      return { ...observed, phenomena: phenomena.filter(text => text !== false) };
    },
    conclude: (_rows, p) => conclude(p),
    draw,
  };
}

/** A choice among named values. */
export const select = (
  key: string,
  label: string,
  value: string,
  options: Readonly<Record<string, string>>,
): ParamSpec => ({
  ...{ key, label, type: 'select', value },
  options: Object.entries(options).map(([option, name]) => ({ value: option, label: name })),
});

/** A quantity with its range. */
export const quantity = (
  key: string,
  label: string,
  unit: string,
  [min, max, step]: readonly [number, number, number],
  value: number,
): ParamSpec => ({ key, label, unit, min, max, step, value });
