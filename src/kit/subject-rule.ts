import type { SubjectCode } from './knowledge';
import { localStore, sessionStore } from './storage';
import { subjectOf } from './subjects';

export const SUBJECT_KEY = 'yc_subject';

/** The first `subject=` of the query that names anything; only lower-case letters count. */
const fromAddress = (query: string): string => /[?&]subject=([a-z]+)/.exec(query)?.[1] ?? '';

/** Which subject a main page shows: the one its address names, else the stored one, else mathematics. */
export function chosenSubject(query = window.location.search): SubjectCode {
  const stored = [sessionStore, localStore].map(store => subjectOf(store.read(SUBJECT_KEY) ?? ''));
  const subject = subjectOf(fromAddress(query)) ?? stored[0] ?? stored[1];
  return subject?.code ?? 'math';
}
