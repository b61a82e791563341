/** The window of its own moves by the panel's head, and draws its edge and its buttons itself. */
import { byId } from '../../kit/element';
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
  for (const id of ['xwMin', 'xwMax']) byId(id).hidden = !hostChannel();
  wireSizeButtons('xwMin', 'xwMax');
  dragByTitleBar({ bar: head, except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
