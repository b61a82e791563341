import { LIVE_KEY, type LiveState, writeRecord } from '../../kit/live-state';
import { shownText } from '../../kit/shown-text';

/** What this window shows now. */
export function snap(): LiveState {
  const cardIsOpen = document.getElementById('detailPanel')?.classList.contains('open');
  const search = document.getElementById('searchInput') as HTMLInputElement | null;
  return {
    t: Date.now(),
    subject: window.CUR_SUBJECT || 'math',
    subjectName: shownText('subjectLabel'),
    selName: cardIsOpen ? shownText('dName') : '',
    keyword: search?.value.trim() ?? '',
    title: document.title,
  };
}

let published = '';

/** Writes the heartbeat when something other than the time has changed. */
export function publish(): void {
  const state = snap();
  const compared = JSON.stringify({ ...state, t: undefined });
  if (compared === published) return;
  published = compared;
  writeRecord(LIVE_KEY, state);
}

/** Also when nothing has changed here: another main window may have written since. */
export function publishAnew(): void {
  published = '';
  publish();
}
