/** The panel opens over the knowledge cloud; in a window of its own it is always there. */
import { isNarrow } from '../../kit/narrow-screen';
import { askWindow } from '../../kit/window-frame';
import { showContext } from '../context';
import { onClick, type PanelElements } from '../elements';
import { chooseForm } from './floating';
import { isOwnWindow, showOwnWindow } from './own-window';

interface Panel {
  open(): void;
  close(): void;
}

/** `opened` follows each opening, before the panel's parts take their sizes. */
export function createPanel(elements: PanelElements, opened: () => void): Panel {
  const { root, context, askField } = elements;
  const page = document.getElementById('app');

  /** The keyboard doesn't reach a page that the panel covers; beside a floating one it can be used. */
  function show(isOpen: boolean): void {
    root.hidden = !isOpen;
    if (page) page.inert = isOpen && !chooseForm(elements);
  }

  return {
    open() {
      show(true);
      showContext(context);
      opened();
      window.dispatchEvent(new Event('resize')); // only now the canvas has a size
      askField.focus();
    },
    close() {
      if (isOwnWindow()) leaveWindow();
      else show(false);
    },
  };
}

/** A page can't close a tab that the user opened, so there it goes back to where the user came from. */
function leaveWindow(): void {
  askWindow('close');
  if (window.HostChannel || window.opener) window.close();
  if (window.HostChannel || window.closed) return;
  if (window.history.length > 1) window.history.back();
  else window.location.href = 'index.html';
}

/** The drawer's entry. On a phone a second window is awkward, and the panel fills the screen there anyway. */
export function wireEntry(panel: Panel): void {
  onClick('xiwangOpen', () => {
    window.__ycDrawer?.close();
    try {
      if (!isNarrow() && showOwnWindow()) return;
    } catch {
      // some browsers refuse a window with an exception
    }
    panel.open();
  });
}
