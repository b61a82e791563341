/** A reaction as its folder writes it down, and the bench's record made of it. */
import type { BenchContext, Cell, ColumnSpec, GraphSpec, ParamSpec } from '../contract';
import { drawSheet, type Sheet } from '../picture/sheet';
import type { ObservationRow, ReactionSpec } from './contract';

/** The conditions as the bench hands them over, by key; a missing one takes the model's default. */
export type Conditions = Readonly<Record<string, unknown>>;

/** An equation with what belongs to it. */
export interface Equation {
  equation: string;
  /** conditions at the equation's sign, such as 催化剂，△; what follows the comma stands below it */
  over?: string;
  /** net ionic equation, if there is one */
  ionic?: string;
}

export interface Observed extends Equation {
  /** a phenomenon that doesn't occur under these conditions is false */
  phenomena: readonly (string | false)[];
  type: string;
  conditions: string;
  measures?: Record<string, Cell>;
}

interface Concluded extends Equation {
  text: string;
  errors: readonly string[];
}

/** What a picture shows. */
export interface Look {
  p: Conditions;
  rows: readonly ObservationRow[];
  /** s */
  t: number;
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
  observe(p: Conditions, ctx: BenchContext): Observed;
  /** `count` observations have been recorded */
  conclude(p: Conditions, count: number): Concluded;
  picture(look: Look): Sheet;
}

export type Reaction = ReactionSpec<Conditions> & { id: string };

export const reactionOf = (group: string, { observe, conclude, picture, ...texts }: Lesson): Reaction => ({
  columns: [],
  graph: null,
  ...texts,
  group,
  react(p, ctx) {
    const { phenomena, ...observed } = observe(p, ctx);
    return { measures: {}, ionic: '', ...observed, phenomena: phenomena.filter(text => text !== false) };
  },
  conclude: (rows, p) => conclude(p, rows.length),
  draw: (g, p, { rows, t }) => drawSheet(g, picture({ p, rows, t })),
});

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
