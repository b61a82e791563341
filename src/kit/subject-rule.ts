import type { SubjectCode } from './knowledge';
import { localStore } from './storage';
import { subjectOf } from './subjects';

export const SUBJECT_KEY = 'yc_subject';

/** The first `subject=` of the query that names anything; only lower-case letters count. */
const fromAddress = (query: string): string => /[?&]subject=([a-z]+)/.exec(query)?.[1] ?? '';

/** Which subject a main page shows: its address decides, else the last choice. */
export function chosenSubject(query = window.location.search): SubjectCode {
  const named = [fromAddress(query), localStore.read(SUBJECT_KEY)];
  const known = named.map(code => subjectOf(code ?? '')).find(subject => subject !== undefined);
  return known?.code ?? 'math';
}
