/** The heat experiments of the physics bench, in the order of its list. */
import { ISOTHERMAL } from './therm/isothermal/lesson';
import { OIL_FILM } from './therm/oil-film/lesson';

for (const { id, spec } of [OIL_FILM, ISOTHERMAL]) window.YC_PSLAB?.register?.(id, spec);
