/** The ionic reactions of the chemistry bench. */
import { ammoniumAlkali } from './ions/ammonium-alkali/reaction';
import { bariumSulfate } from './ions/barium-sulfate/reaction';
import { carbonateAcid } from './ions/carbonate-acid/reaction';
import { copperHydroxide } from './ions/copper-hydroxide/reaction';
import { ironHydroxide } from './ions/iron-hydroxide/reaction';
import { silverChloride } from './ions/silver-chloride/reaction';

const REACTIONS = [
  silverChloride,
  bariumSulfate,
  copperHydroxide,
  ironHydroxide,
  carbonateAcid,
  ammoniumAlkali,
];

for (const reaction of REACTIONS) window.YC_CLAB?.register?.(reaction.id!, reaction);
