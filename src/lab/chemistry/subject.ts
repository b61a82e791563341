import { localStore } from '../../kit/storage';
import { SUBJECT_KEY } from '../../kit/subject-rule';
import { LIVE_KEY } from '../../questions/live-state';

function heartbeatSubject(): string {
  try {
    return String(JSON.parse(localStore.read(LIVE_KEY) ?? '{}')?.subject ?? '');
  } catch {
    return ''; // a damaged heartbeat tells nothing
  }
}

/** The page's own subject, else the stored one, else the one the main page last reported. */
export const isChemSubject = (): boolean =>
  (window.CUR_SUBJECT || localStore.read(SUBJECT_KEY) || heartbeatSubject()) === 'chem';
