/** Everything on the stage is done with one pointer; here its events find what they do. */
import { takeFlicks } from '../../kit/input/flicks';
import { isBusy } from '../hand';
import type { World } from '../world';
import { offerCopies } from './copy-menu';
import { move, wheel } from './dragging';
import { cancel, release } from './releasing';
import { press, pressHandle, pressTrash } from './taking';

/** The listeners end with the signal. */
export function listen(world: World, clearAll: () => void, signal: AbortSignal): void {
  const { table, panel, handle, trash } = world.elements;

  /** The one that holds something: another, or the ball of the hand, would take over and leave its symbol stuck. */
  let finger: number | undefined;
  const oneFinger = (act: (world: World, event: PointerEvent) => void) => (event: PointerEvent) => {
    if (!isBusy(world) || event.pointerId === finger) act(world, event);
  };
  const takeFinger = ({ pointerId }: PointerEvent) => {
    if (!isBusy(world)) finger = pointerId;
  };
  table.addEventListener('pointerdown', takeFinger, { signal, capture: true });
  takeFlicks(table, ({ target }) => Boolean(world.grab) || !panel.contains(target as Node)); // the tray scrolls
  table.addEventListener('pointerdown', oneFinger(press), { signal });
  handle.addEventListener('pointerdown', oneFinger(pressHandle), { signal });
  trash.addEventListener('pointerdown', oneFinger(pressTrash), { signal });
  document.addEventListener('pointermove', oneFinger(move), { signal });
  document.addEventListener('pointerup', oneFinger(release), { signal });
  document.addEventListener('pointercancel', oneFinger(cancel), { signal });

  table.addEventListener('wheel', event => wheel(world, event), { signal, passive: false });
  trash.addEventListener('dblclick', clearAll, { signal });
  panel.addEventListener('dragstart', event => event.preventDefault(), { signal });
  offerCopies(world, signal); // a long press waits for the press above to take the body
}
