/** The window of its own moves by the panel's head, and draws its edge and its buttons itself. */
import { hostChannel } from '../../kit/host';
import {
  CONTROLS,
  dragByTitleBar,
  drawWindowEdge,
  moveWindow,
  wireSizeButtons,
} from '../../kit/window-frame';
import type { PanelElements } from '../elements';

export function frameWindow({ head }: PanelElements): void {
  for (const id of ['xwMin', 'xwMax']) document.getElementById(id)!.hidden = !hostChannel();
  wireSizeButtons('xwMin', 'xwMax');
  dragByTitleBar({ bar: head, except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
