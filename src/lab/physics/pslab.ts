/** The physics bench; the group modules register their experiments with it. */
import { createPhysicsBench } from './bench';

window.YC_PSLAB = createPhysicsBench();
