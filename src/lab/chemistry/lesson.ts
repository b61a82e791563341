/** A reaction as its folder writes it down, and the bench's record made of it. */
import type { Cell, ColumnSpec, GraphSpec, ParamSpec } from '../contract';
import { withConditions } from '../formula';
import { drawSheet, type Sheet } from '../picture/sheet';
import type { ObservationRow, ReactContext, ReactionSpec } from './contract';

/** The conditions as the bench hands them over, by key; a missing one takes the model's default. */
export type Conditions = Readonly<Record<string, unknown>>;

/** What happened, with all that belongs to the equation. */
export interface Equation {
  equation: string;
  /** conditions at the equation's sign, such as 催化剂，△; what follows the comma stands below it */
  over?: string;
  /** net ionic equation, if there is one */
  ionic?: string;
}

/** With its conditions at the sign, for a sentence. */
export const written = ({ equation, over }: Equation): string => withConditions(equation, over);

export interface Observed {
  /** a phenomenon that doesn't occur under these conditions is false */
  phenomena: readonly (string | false)[];
  type: string;
  conditions: string;
  measures?: Record<string, Cell>;
  /** on the ionic equation, in Chinese */
  remark?: string;
}

interface Concluded {
  text: string;
  errors: readonly string[];
  /** on the ionic equation, in Chinese */
  remark?: string;
}

/** What a picture shows. */
export interface Look {
  p: Conditions;
  rows: readonly ObservationRow[];
  /** s */
  t: number;
  /** the record's own, with its conditions at the sign */
  equation: string;
  /** likewise; empty where there is none */
  ionic: string;
}

export interface Lesson {
  id: string;
  name: string;
  aim: string;
  principle: string;
  apparatus: readonly string[];
  steps: readonly string[];
  params: readonly ParamSpec[];
  /** none for a reaction that is watched and not measured */
  columns?: readonly ColumnSpec[];
  graph?: GraphSpec;
  /** of what happens under these conditions: record, conclusion and picture all show this one */
  equationOf(p: Conditions): Equation;
  observe(p: Conditions, ctx: ReactContext): Observed;
  /** `count` observations have been recorded */
  conclude(p: Conditions, count: number): Concluded;
  picture(look: Look): Sheet;
}

export type Reaction = ReactionSpec<Conditions> & { id: string };

/** As the bench records it. */
const recorded = ({ ionic = '', ...equation }: Equation, remark: string | undefined) => ({
  ...equation,
  ionic: remark ? `${ionic}（${remark}）` : ionic,
});

export function reactionOf(group: string, lesson: Lesson): Reaction {
  const { equationOf, observe, conclude, picture, ...texts } = lesson;
  return {
    columns: [],
    graph: null,
    ...texts,
    group,
    react(p, ctx) {
      const { phenomena, remark, ...observed } = observe(p, ctx);
      return {
        measures: {},
        ...recorded(equationOf(p), remark),
        ...observed,
        phenomena: phenomena.filter(text => text !== false),
      };
    },
    conclude(rows, now) {
      // of what was observed, wherever the controls stand since
      const p = rows.at(-1)?.settings ?? now;
      const { remark, ...concluded } = conclude(p, rows.length);
      return { ...recorded(equationOf(p), remark), ...concluded };
    },
    draw(g, p, { rows, t }) {
      const { equation, over, ionic = '' } = equationOf(p);
      const shown = { equation: withConditions(equation, over), ionic: withConditions(ionic, over) };
      drawSheet(g, picture({ p, rows, t, ...shown }));
    },
  };
}

/**
 * Its picture has a clock of its own, which neither a reset nor a new opening turns back: bubbles never jump.
 */
export function reactionOnClock(group: string, lesson: Lesson): Reaction {
  const reaction = reactionOf(group, lesson);
  let clock = 0;
  return {
    ...reaction,
    step(_p, _state, dt) {
      clock += dt;
    },
    draw: (g, p, state) => reaction.draw!(g, p, { ...state, t: clock }),
  };
}
