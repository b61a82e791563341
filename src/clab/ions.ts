/** The ionic reactions of the chemistry bench. */
import { bariumSulfate } from './ions/barium-sulfate/reaction';
import { copperHydroxide } from './ions/copper-hydroxide/reaction';
import { silverChloride } from './ions/silver-chloride/reaction';

const REACTIONS = [silverChloride, bariumSulfate, copperHydroxide];

for (const reaction of REACTIONS) window.YC_CLAB?.register?.(reaction.id!, reaction);
