/** The ionic reactions of the chemistry bench. */
import { silverChloride } from './ions/silver-chloride/reaction';

const REACTIONS = [silverChloride];

for (const reaction of REACTIONS) window.YC_CLAB?.register?.(reaction.id!, reaction);
