/** What the reactions of this group have in common: one equation each, measured, and the measurements plotted. */
import type { BenchContext, Cell, ColumnSpec, GraphSpec } from '../../../bench/contract';
import type { Conditions } from '../../kit/conditions';
import { type Lesson, type Observed, type Reaction, reactionOf } from '../../kit/reaction';

interface Kinetic extends Lesson {
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  cycle?: number;
  equation: string;
  /** net ionic equation, or empty */
  ionic: string;
  /** of the conclusion */
  errors: readonly string[];
  observe(
    p: Conditions,
    ctx: BenchContext,
  ): Omit<Observed, 'equation' | 'ionic'> & {
    /** on the ionic equation, in Chinese */
    remark?: string;
    measures: Record<string, Cell>;
  };
  /** `count` measurements have been recorded */
  conclude(p: Conditions, count: number): string;
  draw: NonNullable<Reaction['draw']>;
}

export const kinetic = ({ observe, conclude, equation, ionic, errors, ...lesson }: Kinetic): Reaction =>
  reactionOf({
    ...lesson,
    group: '反应速率与化学平衡',
    observe(p, ctx) {
      const { remark, ...observed } = observe(p, ctx);
      return { ...observed, equation, ionic: remark ? `${ionic}（${remark}）` : ionic };
    },
    conclude: (p, count) => ({ text: conclude(p, count), equation, ionic, errors }),
  });
