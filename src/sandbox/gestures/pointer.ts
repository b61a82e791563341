/** Everything on the stage is done with one pointer; here its events find what they do. */
import { takeFlicks } from '../../kit/input/flicks';
import { distance, pointOf } from '../geometry';
import { isBusy, isHeld } from '../hand';
import type { World } from '../world';
import { createCopyMenu } from './copy';
import { move, wheel } from './dragging';
import { cancel, release } from './releasing';
import { bodyAt, glyphAt, press, pressHandle, pressTrash } from './taking';

/** ms, and px that the finger may slip; some phones tell the page nothing of a long press */
const LONG_PRESS = { ms: 600, px: 10 };
/** px: the finger doesn't hide the menu */
const ABOVE_FINGER = 70;

/** The listeners end with the signal. */
export function listen(world: World, clearAll: () => void, signal: AbortSignal): void {
  const { table, panel, handle, trash, menu: menuElement } = world.elements;
  const menu = createCopyMenu(world);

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

  const openMenu = (event: MouseEvent) => {
    const body = bodyAt(world, event);
    if (!body && !glyphAt(world, event)) return;
    event.preventDefault();
    const { x, y } = pointOf(world, event);
    if (body) menu.open(x, y, body);
  };
  let longPress = 0;
  const awaitLongPress = ({ pointerType }: PointerEvent) => {
    clearTimeout(longPress);
    const { x, y } = world.pointer;
    if (pointerType !== 'touch' || world.grab?.kind !== 'body') return;
    const body = world.grab.held;
    longPress = window.setTimeout(() => {
      const isStill = isHeld(world, body) && distance(world.pointer, { x, y }) < LONG_PRESS.px;
      if (isStill) menu.open(x, y - ABOVE_FINGER, body);
    }, LONG_PRESS.ms);
  };
  const closeMenu = ({ target }: Event) => {
    if (target !== menuElement) menu.close();
  };
  table.addEventListener('contextmenu', openMenu, { signal });
  table.addEventListener('pointerdown', awaitLongPress, { signal }); // after the press has taken the body
  menuElement.addEventListener('click', menu.copy, { signal });
  document.addEventListener('pointerdown', closeMenu, { signal, capture: true });
}
