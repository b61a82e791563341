/** A reaction as its folder writes it down, and the bench's record made of it. */
import type { Cell, ColumnSpec, GraphSpec, ParamSpec } from '../contract';
import { withConditions } from '../formula';
import { SETTINGS } from '../hidden';
import { drawSheet, type Sheet } from '../picture/sheet';
import type { ObservationRow, ReactContext, ReactionSpec } from './contract';
import { type NEEDED, OVER, SHOWN } from './hidden';

/** The conditions as the bench hands them over, by key; a missing one takes the model's default. */
export type Conditions = Readonly<Record<string, unknown>>;

/** What happened, with all that belongs to the equation. */
export interface Equation {
  equation: string;
  /** conditions at the equation's sign, such as 催化剂，△; what follows the comma stands below it */
  over?: string;
  /** what is shown in the place of the equation, where that one is of the reaction studied and not of what happened */
  shown?: string;
  /** net ionic equation, if there is one */
  ionic?: string;
}

/** Statements, or the parts of a text; what doesn't apply under these conditions is false. */
type Parts = readonly (string | false)[];

export interface Observed {
  phenomena: Parts;
  type: string;
  conditions: string | Parts;
  [NEEDED]?: boolean;
  measures?: Record<string, Cell>;
  /** on the ionic equation, in Chinese */
  remark?: string;
}

interface Concluded {
  text: string | Parts;
  errors: readonly string[];
  /** on the ionic equation, in Chinese */
  remark?: string;
}

/** What a picture shows. */
export interface Look {
  p: Conditions;
  rows: readonly ObservationRow[];
  /** under which each of them was taken */
  all: readonly Conditions[];
  /** s */
  t: number;
  /** as the record shows it, with its conditions at the sign */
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
  /** of the bench's phase, s; 4 when absent */
  cycle?: number;
  /** of what happens under these conditions, for record and picture */
  equationOf(p: Conditions): Equation;
  /** of the whole experiment, for the conclusion; the same when absent */
  overallOf?(p: Conditions): Equation;
  observe(p: Conditions, ctx: ReactContext): Observed;
  /** `count` observations have been recorded, the latest under `p`; `all` are the conditions of each */
  conclude(p: Conditions, count: number, all: readonly Conditions[]): Concluded;
  picture(look: Look): Sheet;
}

export type Reaction = ReactionSpec<Conditions> & { id: string };

const applying = (parts: Parts): string[] => parts.filter(part => part !== false);
const written = (text: string | Parts): string => applying([text].flat()).join('');

/** As the bench records it. */
const recorded = ({ equation, over, shown, ionic = '' }: Equation, remark: string | undefined) => ({
  equation,
  [OVER]: over,
  [SHOWN]: shown,
  ionic: remark ? `${ionic}（${remark}）` : ionic,
});

const conditionsOf = (rows: readonly ObservationRow[], now: Conditions): Conditions[] =>
  rows.map(row => row[SETTINGS] ?? now);

export function reactionOf(group: string, lesson: Lesson): Reaction {
  const { equationOf, overallOf = equationOf, observe, conclude, picture, ...texts } = lesson;
  return {
    columns: [],
    graph: null,
    ...texts,
    group,
    react(p = {}, ctx) {
      const { phenomena, remark, ...observed } = observe(p, ctx);
      return {
        measures: {},
        ...recorded(equationOf(p), remark),
        ...observed,
        phenomena: applying(phenomena),
        conditions: written(observed.conditions),
      };
    },
    conclude(rows = [], now = {}) {
      // of what was observed, wherever the controls stand since
      const all = conditionsOf(rows, now);
      const p = all.at(-1) ?? now;
      const { remark, ...concluded } = conclude(p, rows.length, all);
      return { ...recorded(overallOf(p), remark), ...concluded, text: written(concluded.text) };
    },
    draw(g, p, { rows = [], phase = 0, t = 4 * phase }) {
      if (!g?.c) return; // a stage without a canvas
      const { equation, over, shown = equation, ionic = '' } = equationOf(p);
      const set = { equation: withConditions(shown, over), ionic: withConditions(ionic, over) };
      drawSheet(g, texts.name, picture({ p, rows, all: conditionsOf(rows, p), t, ...set }));
    },
  };
}

/** Its picture has a clock of its own, which neither a reset nor a new opening turns back: bubbles never jump. */
export function reactionOnClock(group: string, lesson: Lesson): Reaction {
  const reaction = reactionOf(group, lesson);
  let clock = 0;
  return {
    ...reaction,
    step(_p, _state, dt) {
      if (Number.isFinite(dt)) clock = (clock + dt) % 1e6;
    },
    draw: (g, p, state) => reaction.draw!(g, p, { ...state, t: clock }),
  };
}
