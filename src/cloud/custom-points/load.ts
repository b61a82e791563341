import { addressHas } from '../../kit/address';
import { pointsFor, type ShownBase } from './record';
import { readStoredRecords, removeAllStoredPoints } from './store';

const CLEAR = 'yc_clear=1';

/** The request leaves the address once it is done: a later reload must not delete points added since. */
function forgetRequest(): void {
  const { pathname, search, hash } = window.location;
  const rest = search
    .slice(1)
    .split('&')
    .filter(part => !part.startsWith(CLEAR))
    .join('&');
  window.history.replaceState(window.history.state, '', pathname + (rest && `?${rest}`) + hash);
}

/** Adds the user's own points of this subject to the end of the knowledge base's list. */
export function loadCustomPoints(base: ShownBase): void {
  if (addressHas(CLEAR)) {
    removeAllStoredPoints();
    forgetRequest();
  }
  base.points.push(...pointsFor(base, readStoredRecords()));
}
