/*
 * Builds the ampere force experiment; dragging sets L from the pointer's horizontal place, and
 * letting go changes nothing.
 */
import { experiment } from '../../kit/experiment';
import { measure, PARAMS } from './model';
import { lengthTo, picture } from './picture';
import { conclude, TEXTS } from './texts';

export const AMPERE_FORCE = experiment({
  ...{ group: '磁场与电磁感应', texts: TEXTS, params: PARAMS, measure, conclude, picture },
  drag: hold => (hold ? { L: lengthTo(hold.x) } : undefined),
});
