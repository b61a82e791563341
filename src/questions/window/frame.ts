import { addressPairs } from '../../kit/address';
import { byId } from '../../kit/element';
import { hostChannel } from '../../kit/host';
import {
  askWindow,
  CONTROLS,
  dragByTitleBar,
  drawWindowEdge,
  moveWindow,
  wireSizeButtons,
} from '../../kit/window-frame';

const MAIN_PAGE = 'index.html?skip=1';
const TYPED_INTO = 'input, textarea, select';

/** The cloud of the subject that this page was opened for: another tab may have chosen another one since. */
function mainPage(): string {
  const subject = addressPairs()?.get('subject');
  return subject ? `${MAIN_PAGE}&subject=${encodeURIComponent(subject)}` : MAIN_PAGE;
}

/** Without a host the same view goes back to the cloud. */
function close(): void {
  if (hostChannel()) askWindow('close');
  else window.location.href = mainPage();
}

export function setUpWindowFrame(): void {
  wireSizeButtons('winMin', 'winMax');
  byId('winClose').addEventListener('click', close);
  byId('ycBack').setAttribute('href', mainPage());
  document.addEventListener('keydown', event => {
    const isEscape = event.key === 'Escape' || event.keyCode === 27;
    if (isEscape && !document.activeElement?.matches(TYPED_INTO)) close();
  });
  if (!hostChannel()) {
    // a browser's window has its own
    byId('winMin').hidden = true;
    byId('winMax').hidden = true;
    return;
  }
  dragByTitleBar({ bar: byId('top'), except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
