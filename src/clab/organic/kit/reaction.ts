/** What the organic reactions have in common: they are watched, not measured, and run on one clock. */
import type { ParamSpec } from '../../../bench/contract';
import type { ChemistryPen, ReactionSpec } from '../../contract';
import { numberOr } from '../../ions/kit/numbers';
import type { Conditions } from '../../metals/kit/conditions';

export { quantity, select } from '../../analysis/kit/reaction';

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
    type: string;
    conditions: string;
  };
  conclude(p: Conditions): { text: string; equation: string; errors: readonly string[] };
  /** `clock` counts the seconds that the reaction has run */
  draw(g: ChemistryPen, p: Conditions, clock: number): void;
}

export type Organic = ReactionSpec<Conditions> & { id: string };

export function organic({ observe, conclude, draw, ...texts }: Lesson): Organic {
  return {
    ...texts,
    group: '有机反应',
    columns: [],
    graph: null,
    react(p) {
      const { phenomena, ...observed } = observe(p);
      return {
        ...observed,
        phenomena: phenomena.filter(text => text !== false),
        ionic: '',
        measures: {},
      };
    },
    conclude: (_rows, p) => ({ ...conclude(p), ionic: '' }),
    step(_p, state, dt) {
      state.anim = numberOr(state.anim, 0) + dt;
    },
    draw(g, p, state) {
      if (g?.c) draw(g, p, numberOr(state?.anim ?? state?.t, 0));
    },
  };
}

/** A quantity; an absent or unreadable one takes the standard value. */
export const amount = (p: Conditions, key: string, standard: number): number => numberOr(p[key], standard);
