/** The window of its own moves by the panel's head, and draws its edge and its buttons itself. */
import { hostChannel } from '../../kit/host';
import {
  askWindow,
  CONTROLS,
  dragByTitleBar,
  drawWindowEdge,
  maximiseBy,
  moveWindow,
} from '../../kit/window-frame';
import { onClick, type PanelElements } from '../elements';

export function frameWindow({ head }: PanelElements): void {
  for (const id of ['xwMin', 'xwMax']) document.getElementById(id)!.hidden = !hostChannel();
  onClick('xwMin', () => askWindow('min'));
  maximiseBy('xwMax');
  dragByTitleBar({ bar: head, except: CONTROLS, move: moveWindow });
  drawWindowEdge();
}
