import { withConditions } from '../../formula';
import type { ReactionSpec } from '../contract';

/** As it stands on a blackboard: with its conditions at the sign, which is an arrow in organic chemistry. */
export const writtenEquation = (
  { isOrganic }: Pick<ReactionSpec, 'isOrganic'>,
  { equation, over }: { equation: string; over: string },
): string => withConditions(isOrganic ? equation.replace(' = ', ' → ') : equation, over);
