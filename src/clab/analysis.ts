/** Registers the reactions of testing, separating and measuring with the chemistry bench, in the order of its list. */
import { acidBaseTitration } from './analysis/acid-base-titration/reaction';
import { anionReaction } from './analysis/anions/reaction';
import { flameTestReaction } from './analysis/flame-test/reaction';
import { gasCollectionReaction } from './analysis/gas-collection/reaction';
import { iodineReaction } from './analysis/iodine/reaction';
import { ironIonsReaction } from './analysis/iron-ions/reaction';
import { permanganateTitration } from './analysis/permanganate-titration/reaction';
import { sulfurDioxideReaction } from './analysis/sulfur-dioxide/reaction';

const REACTIONS = [
  ...[flameTestReaction, ironIonsReaction, anionReaction, iodineReaction],
  ...[acidBaseTitration, permanganateTitration, gasCollectionReaction, sulfurDioxideReaction],
];

for (const reaction of REACTIONS) window.YC_CLAB?.register(reaction.id, reaction);
