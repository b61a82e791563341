/*
 * Joins the experiment to the moving magnet; measure must call pose() first so the picture shows
 * the moment being recorded.
 */
import { experiment } from '../../kit/experiment';
import { follow, goOn, pose } from './magnet';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const LENZ_LAW = experiment({
  ...{ group: '磁场与电磁感应', texts: TEXTS, params: PARAMS, conclude, picture },
  measure(p, noise) {
    pose();
    return measure(p, noise);
  },
  ...{ step: goOn, drag: follow },
});
