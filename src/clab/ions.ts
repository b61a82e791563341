/** Registers the ionic reactions with the chemistry bench. */
import { IONIC_REACTIONS } from './ions/reactions';

for (const reaction of IONIC_REACTIONS) window.YC_CLAB?.register?.(reaction.id!, reaction);
