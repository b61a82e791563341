/** On a page without the phones' marker the tutor doesn't fill the window: it floats over the cloud. */
import { CONTROLS, dragByTitleBar } from '../../kit/window-frame';
import type { PanelElements } from '../elements';

const HINT = '按住标题栏可拖动;⤢ 可拆为独立窗口';

/** Gives the panel the form that the page asks for; true when it floats. */
export function chooseForm({ root, head }: PanelElements): boolean {
  const floats = !document.documentElement.hasAttribute('data-shell');
  root.classList.toggle('floating', floats);
  head.title = floats ? HINT : '';
  return floats;
}

/** A floating panel follows the pointer that holds its head; the style sheet keeps it inside the window. */
export function moveByHead({ root, head }: PanelElements): void {
  const corner = () => root.getBoundingClientRect();
  function place(left: number, top: number): void {
    root.style.setProperty('--xw-left', `${left}px`);
    root.style.setProperty('--xw-top', `${top}px`);
  }

  /** where the pointer holds the panel, from its corner */
  let held = { x: 0, y: 0 };
  dragByTitleBar({
    bar: head,
    except: CONTROLS,
    grab: ({ clientX, clientY }) => {
      held = { x: clientX - corner().left, y: clientY - corner().top };
    },
    move: (_dx, _dy, { clientX, clientY }) => place(clientX - held.x, clientY - held.y),
    // what was pulled past the edge stays at the edge, also when the window grows
    end: () => place(corner().left, corner().top),
  });
}
