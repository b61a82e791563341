/** What the reactions of this group have in common: they are watched, not measured. */
import type { Conditions } from '../../kit/conditions';
import { type Concluded, type Lesson, type Observed, type Reaction, reactionOf } from '../../kit/reaction';

interface Watched extends Lesson {
  observe(p: Conditions): Observed;
  /** the text continues “做了 n 次观察” */
  conclude(p: Conditions): Concluded;
  draw: NonNullable<Reaction['draw']>;
}

export const reaction = ({ conclude, ...lesson }: Watched): Reaction =>
  reactionOf({
    ...lesson,
    group: '金属与非金属单质',
    conclude(p, count) {
      const concluded = conclude(p);
      return { ...concluded, text: `做了 ${count} 次观察${concluded.text}` };
    },
  });
