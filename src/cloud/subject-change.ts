/** The way to another subject: this page falls dark, and the one that takes its place begins dark and clears. */
import { addressHas } from '../kit/address';
import { localStore, sessionStore } from '../kit/storage';
import { SUBJECT_KEY } from '../kit/subject-rule';
import type { Subject } from '../kit/subjects';

/** tells the next page that it takes this one's place */
const ARRIVAL_KEY = 'yc_xin';

/** ms after the choice; the page has fallen dark by then */
const LEAVE_AFTER = 1200;
/** ms */
const STAYS_DARK = 600;

const mask = () => document.getElementById('xmask');

/** The way back leads to this page's subject, also when the browser loads the page anew. */
function nameSubject(): void {
  if (addressHas('subject=')) return;
  const { search } = window.location;
  const query = `${search ? `${search}&` : '?'}subject=${window.CUR_SUBJECT}`;
  window.history.replaceState(window.history.state, '', query);
}

/** Returns what leads to a subject. Only the first choice counts. */
export function createSubjectChange(): (chosen: Subject) => void {
  let isLeaving = false;
  // the browser may bring this page back as it was left
  window.addEventListener('pageshow', event => {
    if (!event.persisted) return;
    isLeaving = false;
    mask()?.classList.remove('on');
  });
  return ({ code }) => {
    if (isLeaving) return;
    isLeaving = true;
    mask()?.removeAttribute('style'); // left from the arrival on this page
    mask()?.classList.add('on');
    sessionStore.write(ARRIVAL_KEY, '1');
    setTimeout(() => {
      nameSubject();
      localStore.write(SUBJECT_KEY, code);
      window.location.href = window.location.pathname + (code === 'math' ? '' : `?subject=${code}`);
    }, LEAVE_AFTER);
  };
}

/** True once for each arrival from another subject. */
export function hasArrived(): boolean {
  const arrives = sessionStore.read(ARRIVAL_KEY) === '1' || addressHas('subject=');
  sessionStore.remove(ARRIVAL_KEY);
  return arrives;
}

export function clearDarkness(): void {
  const dark = mask();
  if (!dark) return;
  dark.style.cssText = 'opacity: 1; pointer-events: auto; transition: none';
  dark.getBoundingClientRect(); // applied now, so that the fade starts from full darkness
  setTimeout(() => {
    dark.style.cssText = 'opacity: 0; transition: opacity 1.2s ease';
  }, STAYS_DARK);
}
