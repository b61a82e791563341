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

/** Without a host the same view goes back to the cloud. */
function close(): void {
  if (hostChannel()) askWindow('close');
  else window.location.href = MAIN_PAGE;
}

export function setUpWindowFrame(): void {
  const button = (id: string) => document.getElementById(id)!;
  wireSizeButtons('winMin', 'winMax');
  button('winClose').addEventListener('click', close);
  document.addEventListener('keydown', event => {
    const isEscape = event.key === 'Escape' || event.keyCode === 27;
    if (isEscape && !document.activeElement?.matches(TYPED_INTO)) close();
  });
  if (!hostChannel()) {
    // a browser's window has its own
    button('winMin').hidden = true;
    button('winMax').hidden = true;
    return;
  }
  dragByTitleBar({ bar: button('top'), except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
