/*
 * Joins the model, texts and picture into one experiment record, with the moves flag set.
 */
import { experiment } from '../kit/experiment';
import { model, PARAMS, SERIES } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const NEWTON_SECOND = experiment({
  ...{ texts: TEXTS, params: PARAMS, series: SERIES, model, conclude, picture, moves: true },
});
