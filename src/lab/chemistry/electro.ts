/** Registers the cells and electrolyses with the chemistry bench, in the order of its list. */
import { brine } from './electro/brine/lesson';
import { copperChloride } from './electro/copper-chloride/lesson';
import { copperZincCell } from './electro/copper-zinc-cell/lesson';
import { electroplating } from './electro/electroplating/lesson';
import { fuelCell } from './electro/fuel-cell/lesson';
import { ironCorrosion } from './electro/iron-corrosion/lesson';
import { reactionOnClock } from './lesson';

const LESSONS = [copperZincCell, copperChloride, brine, electroplating, ironCorrosion, fuelCell];

for (const lesson of LESSONS) window.YC_CLAB?.register?.(lesson.id, reactionOnClock('电化学', lesson));
