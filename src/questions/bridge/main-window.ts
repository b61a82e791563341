import { hostChannel } from '../../kit/host';
import {
  askWindow,
  CONTROLS,
  dragByTitleBar,
  drawWindowEdge,
  moveWindow,
  wireSizeButtons,
} from '../../kit/window-frame';

/** Sums up movements and passes them on at most once a display frame; `flush` passes the rest on at once. */
function perFrame(pass: (dx: number, dy: number) => void) {
  let dx = 0;
  let dy = 0;
  let scheduled = false;
  const flush = () => {
    scheduled = false;
    if (!dx && !dy) return;
    pass(dx, dy);
    dx = 0;
    dy = 0;
  };
  const add = (x: number, y: number) => {
    dx += x;
    dy += y;
    if (scheduled) return;
    scheduled = true;
    requestAnimationFrame(flush);
  };
  return { add, flush };
}

/** The main window's own buttons and title bar, for the desktop host. */
export function setUpWindowFrame(): void {
  wireSizeButtons('winMin', 'winMax');
  document.getElementById('winClose')?.addEventListener('click', () => askWindow('close'));
  const bar = document.getElementById('topbar');
  if (!hostChannel() || !bar) return;
  document.getElementById('winCtrl')?.removeAttribute('hidden');
  const movement = perFrame(moveWindow);
  dragByTitleBar({
    bar,
    except: `${CONTROLS}, #searchResults, #subjectMenu`,
    move: movement.add,
    end: movement.flush,
  });
  drawWindowEdge();
}
