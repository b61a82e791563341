/** Follows the main window: its subject, its selected point and its search words. */
import { LIVE_KEY, type LiveState, liveStateOf, parseRecord } from '../../kit/live-state';
import { localStore } from '../../kit/storage';
import { hideBoardList } from './board-list';
import { renderPills } from './pills';
import { pickBase, state } from './state';

const POLL_EVERY = 700;

/** Works in the subject that this record names. */
export function setLive(live: Partial<LiveState> | null | undefined): void {
  if (live) state.live = liveStateOf(live);
  state.base = pickBase(state.live);
  renderPills();
}

let lastText = '';

function poll(): void {
  const text = localStore.read(LIVE_KEY);
  if (!text || text === lastText) return;
  lastText = text;
  const live = parseRecord<LiveState>(text);
  if (live === undefined) return;
  const before = state.base;
  setLive(live);
  if (state.base === before) return;
  state.location = null;
  hideBoardList();
}

export function followMainWindow(): void {
  poll();
  setInterval(poll, POLL_EVERY);
}
