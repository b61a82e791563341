/** A drawing may fail on every frame: the failure stays here, and is told once. */
import { messageOf } from '../../../kit/message-of';
import type { BenchLiveState } from '../../contract';

type Place = 'step' | 'draw' | 'sentinel';

const told = new Set<string>();

/** Returns whether the work was completed; the live state keeps the first message until some work is. */
export function guarded(place: Place, id: string, state: BenchLiveState, work: () => void): boolean {
  try {
    work();
    return true;
  } catch (fault) {
    const message = messageOf(fault);
    state.lastError ||= message;
    const warning = `[mech] ${place} failed: ${id} — ${message}`;
    if (!told.has(warning)) console.warn(warning);
    told.add(warning);
    return false;
  }
}
