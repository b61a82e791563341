import { experiment } from '../../kit/experiment';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const TRANSFORMER = experiment({
  ...{ group: '磁场与电磁感应', texts: TEXTS, params: PARAMS, measure, conclude, picture },
  /** higher up means more turns */
  drag: hold => (hold ? { n2: 50 + 50 * Math.round(7 * (1 - hold.y)) } : undefined),
});
