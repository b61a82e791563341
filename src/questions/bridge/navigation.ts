/** The ways from the main page to the question page, and to itself. */
import { addressPairs } from '../../kit/address';
import { publishAnew } from './heartbeat';
import { showNotice } from './notice';

const QUESTION_PAGE = 'train.html';

/** The question page's address; parameters without a value are left out. */
export function questionPage(parameters: Record<string, string | undefined>): string {
  const query = Object.entries(parameters)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value!)}`)
    .join('&');
  return query ? `${QUESTION_PAGE}?${query}` : QUESTION_PAGE;
}

/** For the selected point and the shown subject. */
const trainUrl = (): string =>
  questionPage({
    point: document.getElementById('dName')?.textContent?.replace(/\s+/g, ' ').trim(),
    subject: window.CUR_SUBJECT,
  });

/** In the same view: the phone shell has no second window. */
export function openTrain(url: string): void {
  publishAnew(); // the question window follows the latest heartbeat
  try {
    window.location.href = url;
  } catch (fault) {
    showNotice(`无法打开拓题:${(fault as Error).message}`);
  }
}

/** Loads the page anew for its subject, without the intro. */
function reload(): void {
  const asked = addressPairs();
  if (!asked) {
    window.location.reload(); // a query that can't be read is the user's own: the page stays as it was asked for
    return;
  }
  const subject = asked.get('subject');
  const query = subject ? `?skip=1&subject=${encodeURIComponent(subject)}` : '?skip=1';
  window.location.href = window.location.pathname + query;
}

/** Carries a mark once it has its action. */
interface Bindable extends HTMLElement {
  __ycBound?: boolean;
}

function bind(id: string, action: () => void): void {
  const button = document.getElementById(id) as Bindable | null;
  if (!button || button.__ycBound) return;
  button.__ycBound = true;
  button.hidden = false;
  button.addEventListener('click', action);
}

/** May be called again for buttons that weren't in the page yet. */
export function bindButtons(): void {
  bind('dTrain', () => openTrain(trainUrl()));
  bind('reloadBtn', reload);
}
