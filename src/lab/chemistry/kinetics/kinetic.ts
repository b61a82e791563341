/** A reaction of this group has one equation; its observations are measured, and the measurements plotted. */
import type { BenchContext, Cell, ColumnSpec, GraphSpec } from '../../contract';
import type { Conditions, Lesson, Observed } from '../lesson';

interface Kinetic extends Omit<Lesson, 'observe' | 'conclude'> {
  columns: readonly ColumnSpec[];
  graph: GraphSpec;
  equation: string;
  /** at the equation's sign, where the conditions decide it */
  overOf?(p: Conditions): string | undefined;
  /** net ionic equation, or empty */
  ionic: string;
  /** of the conclusion */
  errors: readonly string[];
  observe(
    p: Conditions,
    ctx: BenchContext,
  ): Omit<Observed, 'equation' | 'ionic' | 'over'> & {
    /** on the ionic equation, in Chinese */
    remark?: string;
    measures: Record<string, Cell>;
  };
  /** `count` measurements have been recorded */
  conclude(p: Conditions, count: number): string;
}

export function kinetic(lesson: Kinetic): Lesson {
  const { observe, conclude, equation, overOf, ionic, errors, ...texts } = lesson;
  return {
    ...texts,
    observe(p, ctx) {
      const { remark, ...observed } = observe(p, ctx);
      return { ...observed, equation, over: overOf?.(p), ionic: remark ? `${ionic}（${remark}）` : ionic };
    },
    conclude: (p, count) => ({ text: conclude(p, count), equation, over: overOf?.(p), ionic, errors }),
  };
}
