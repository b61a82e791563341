/*
 * Joins the oil-film model, texts and picture into one experiment of the heat group.
 */
import { experiment } from '../../kit/experiment';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const OIL_FILM = experiment({
  ...{ group: '热学与分子', texts: TEXTS, params: PARAMS, measure, conclude, picture },
});
