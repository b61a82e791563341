/** The optics experiments of the physics bench, in the order of its list. */
import { DOUBLE_SLIT } from './opt/double-slit/lesson';
import { REFRACTION } from './opt/refraction/lesson';

for (const { id, spec } of [REFRACTION, DOUBLE_SLIT]) window.YC_PSLAB?.register?.(id, spec);
