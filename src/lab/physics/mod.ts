/** The experiment of modern physics on the physics bench. */
import { PHOTOELECTRIC } from './mod/photoelectric/lesson';

window.YC_PSLAB?.register?.(PHOTOELECTRIC.id, PHOTOELECTRIC.spec);
