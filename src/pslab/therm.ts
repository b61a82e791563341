/** The heat experiments of the physics bench, in the order of its list. */
import { ISOTHERMAL } from './therm/isothermal/isothermal';
import { OIL_FILM } from './therm/oil-film/oil-film';

for (const { id, spec } of [OIL_FILM, ISOTHERMAL]) window.YC_PSLAB?.register(id, spec);
