/*
 * Joins the isothermal parts into one heat experiment, whose step hands the set V and elapsed time
 * to glide.
 */
import { experiment } from '../../kit/experiment';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { glide } from './piston';
import { conclude, TEXTS } from './texts';

export const ISOTHERMAL = experiment({
  ...{ group: '热学与分子', texts: TEXTS, params: PARAMS, measure, conclude, picture },
  step: ({ V }, dt) => glide(V, dt),
});
