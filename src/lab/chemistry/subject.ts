import { readLiveState } from '../../kit/live-state';
import { localStore } from '../../kit/storage';
import { SUBJECT_KEY } from '../../kit/subject-rule';

/** The page's own subject, else the stored one, else the one the main page last reported. */
export const isChemSubject = (): boolean =>
  (window.CUR_SUBJECT || localStore.read(SUBJECT_KEY) || readLiveState().subject) === 'chem';
