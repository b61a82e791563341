/** What the organic reactions have in common: they are watched, not measured, and run on one clock. */
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { numberOr } from '../../kit/figures';
import { type Concluded, type Lesson, type Observed, type Reaction, reactionOf } from '../../kit/reaction';

interface Organic extends Lesson {
  observe(p: Conditions): Omit<Observed, 'ionic'>;
  conclude(p: Conditions): Omit<Concluded, 'ionic'>;
  /** `clock` counts the seconds that the reaction has run */
  draw(g: ChemistryPen, p: Conditions, clock: number): void;
}

export const organic = ({ observe, conclude, draw, ...lesson }: Organic): Reaction =>
  reactionOf({
    ...lesson,
    group: '有机反应',
    observe: p => ({ ...observe(p), ionic: '' }),
    conclude: p => ({ ...conclude(p), ionic: '' }),
    step(_p, state, dt) {
      state.anim = numberOr(state.anim, 0) + dt;
    },
    draw: (g, p, state) => draw(g, p, numberOr(state.anim, state.t)),
  });

/** A quantity; an absent or unreadable one takes the standard value. */
export const amount = (p: Conditions, key: string, standard: number): number => numberOr(p[key], standard);
