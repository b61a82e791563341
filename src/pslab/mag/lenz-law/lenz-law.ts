import { experiment } from '../../kit/experiment';
import { follow, goOn } from './magnet';
import { measure, PARAMS } from './model';
import { picture } from './picture';
import { conclude, TEXTS } from './texts';

export const LENZ_LAW = experiment({
  ...{ group: '磁场与电磁感应', texts: TEXTS, params: PARAMS, measure, conclude, picture },
  ...{ step: goOn, drag: follow },
});
