/*
 * Joins the double-slit model, texts and picture into one experiment of the optics group.
 */
import { experiment } from '../../kit/experiment';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const DOUBLE_SLIT = experiment({
  ...{ group: '光学', texts: TEXTS, params: PARAMS, measure, conclude, picture },
});
