/** The optics experiments of the physics bench, in the order of its list. */
import { DOUBLE_SLIT } from './opt/double-slit/double-slit';
import { REFRACTION } from './opt/refraction/refraction';

for (const { id, spec } of [REFRACTION, DOUBLE_SLIT]) window.YC_PSLAB?.register(id, spec);
