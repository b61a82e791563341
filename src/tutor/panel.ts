import { hostChannel } from '../kit/host';
import { isNarrow } from '../kit/narrow-screen';
import { askWindow, CONTROLS, dragByTitleBar, drawWindowEdge, moveWindow } from '../kit/window-frame';
import { showContext } from './context';
import { onClick, type PanelElements } from './elements';
import { chooseForm } from './floating';
import { showOwnWindow } from './own-window';

export interface Panel {
  open(): void;
  /** the labs have to be closed before */
  close(): void;
}

export const isStandAlone = (): boolean => window.__xiwangStandalone === true;

/** On a phone a second window is awkward, and the panel fills the screen there anyway. */
const hasRoomForWindow = () => !isNarrow();

export function createPanel(elements: PanelElements, refresh: () => void): Panel {
  const { panel, context, ask } = elements;
  const page = document.getElementById('app');

  /** The keyboard doesn't reach a page that the panel covers; beside a floating one it can be used. */
  function show(isOpen: boolean): void {
    panel.hidden = !isOpen;
    if (page) page.inert = isOpen && !chooseForm(elements);
  }

  function open(): void {
    show(true);
    showContext(context);
    refresh();
    window.dispatchEvent(new Event('resize')); // only now the canvas has a size
    ask.focus();
  }

  /** A page can't close a tab that the user opened, so there it goes back to where the user came from. */
  function leaveWindow(): void {
    askWindow('close');
    if (window.HostChannel || window.opener) window.close();
    if (window.HostChannel || window.closed) return;
    if (window.history.length > 1) window.history.back();
    else window.location.href = 'index.html';
  }

  onClick('xiwangOpen', () => {
    window.__ycDrawer?.close();
    if (!hasRoomForWindow() || !showOwnWindow()) open();
  });
  return {
    open,
    close: () => {
      if (isStandAlone()) leaveWindow();
      else show(false);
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
