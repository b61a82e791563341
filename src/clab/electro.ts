/** Registers the cells and electrolyses with the chemistry bench, in the order of its list. */
import { brineReaction } from './electro/brine/reaction';
import { copperChlorideReaction } from './electro/copper-chloride/reaction';
import { copperZincReaction } from './electro/copper-zinc-cell/reaction';
import { electroplatingReaction } from './electro/electroplating/reaction';
import { fuelCellReaction } from './electro/fuel-cell/reaction';
import { ironCorrosionReaction } from './electro/iron-corrosion/reaction';

const REACTIONS = [
  copperZincReaction,
  copperChlorideReaction,
  brineReaction,
  electroplatingReaction,
  ironCorrosionReaction,
  fuelCellReaction,
];

for (const reaction of REACTIONS) window.YC_CLAB?.register?.(reaction.id, reaction);
