/** Registers the cells and electrolyses with the chemistry bench, in the order of its list. */
import { brineReaction } from './electro/brine/lesson';
import { copperChlorideReaction } from './electro/copper-chloride/lesson';
import { copperZincReaction } from './electro/copper-zinc-cell/lesson';
import { electroplatingReaction } from './electro/electroplating/lesson';
import { fuelCellReaction } from './electro/fuel-cell/lesson';
import { ironCorrosionReaction } from './electro/iron-corrosion/lesson';
import { reactionOnClock } from './lesson';

const LESSONS = [
  copperZincReaction,
  copperChlorideReaction,
  brineReaction,
  electroplatingReaction,
  ironCorrosionReaction,
  fuelCellReaction,
];

for (const lesson of LESSONS) window.YC_CLAB?.register(lesson.id, reactionOnClock('电化学', lesson));
