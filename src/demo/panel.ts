import { hostChannel } from '../kit/host';
import { isNarrow } from '../kit/narrow-screen';
import { askWindow, CONTROLS, dragByTitleBar, drawWindowEdge, moveWindow } from '../kit/window-frame';
import { showContext } from './context';
import { onClick, type PanelElements } from './elements';

export interface Panel {
  open(): void;
  /** the labs have to be closed before */
  close(): void;
}

const STAND_ALONE_PAGE = 'xiwang.html';
const WINDOW_NAME = 'yc_xiwang';

export const isStandAlone = (): boolean => window.__xiwangStandalone === true;

/** On a phone a second window is awkward, and the panel fills the screen there anyway. */
const hasRoomForWindow = () => !isNarrow();

export function createPanel({ panel, context, ask }: PanelElements, refresh: () => void): Panel {
  const page = document.getElementById('app');

  /** The keyboard doesn't reach the page that the panel covers. */
  function cover(isOpen: boolean): void {
    panel.hidden = !isOpen;
    if (page) page.inert = isOpen;
  }

  function open(): void {
    cover(true);
    showContext(context);
    refresh();
    window.dispatchEvent(new Event('resize')); // only now the canvas has a size
    ask.focus();
  }

  /** A page can't close a tab that the user opened, so there it goes back to where the user came from. */
  function leaveWindow(): void {
    if (window.HostChannel) {
      askWindow('close');
      window.close();
    } else if (window.history.length > 1) window.history.back();
    else window.location.href = 'index.html';
  }

  let own: Window | null = null;
  onClick('xiwangOpen', () => {
    window.__ycDrawer?.close();
    if (!hasRoomForWindow()) open();
    else if (own && !own.closed)
      own.focus(); // opening it again would end its conversation
    else {
      own = window.open(STAND_ALONE_PAGE, WINDOW_NAME);
      if (!own) open();
    }
  });
  return {
    open,
    close: () => {
      if (isStandAlone()) leaveWindow();
      else cover(false);
    },
  };
}

/** The window of its own moves by its head, and draws its edge and buttons itself. */
export function frameWindow({ head }: PanelElements): void {
  for (const id of ['xwMin', 'xwMax']) document.getElementById(id)!.hidden = !hostChannel();
  onClick('xwMin', () => askWindow('min'));
  onClick('xwMax', () => askWindow('max'));
  dragByTitleBar({ bar: head, except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
