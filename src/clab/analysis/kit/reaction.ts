import { type Reaction, reactionOf, type Written } from '../../kit/reaction';

/** Measured, plotted, and told apart from what looks alike. */
export const analysis = (lesson: Omit<Written, 'group'>): Reaction =>
  reactionOf({ ...lesson, group: '物质检验·分离·定量' });
