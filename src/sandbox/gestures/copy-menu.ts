/** A right click on a body, or a long press, offers its copy. */
import { clamp } from '../../kit/numbers';
import { distance, pointOf } from '../geometry';
import { isHeld } from '../hand';
import type { Body, World } from '../world';
import { copyBody } from './copy';
import { bodyAt, glyphAt } from './taking';

/** ms, and px that the finger may slip; some phones tell the page nothing of a long press */
const LONG_PRESS = { ms: 600, px: 10 };
/** px: the finger doesn't hide the menu */
const ABOVE_FINGER = 70;

/** The listeners end with the signal. */
export function offerCopies(world: World, signal: AbortSignal): void {
  const { table, menu } = world.elements;
  let body: Body | undefined;
  const open = (x: number, y: number, one: Body) => {
    if (one.kind === 'T') return; // a plank has no symbol to copy
    body = one;
    menu.style.left = `${clamp(x, 0, Math.max(0, world.width - 90))}px`;
    menu.style.top = `${clamp(y, 0, Math.max(0, world.height - 40))}px`;
    menu.classList.add('on');
  };
  const close = () => menu.classList.remove('on');

  const rightClick = (event: MouseEvent) => {
    const clicked = bodyAt(world, event);
    if (!clicked && !glyphAt(world, event)) return;
    event.preventDefault();
    const { x, y } = pointOf(world, event);
    if (clicked) open(x, y, clicked);
  };
  let longPress = 0;
  const awaitLongPress = ({ pointerType }: PointerEvent) => {
    clearTimeout(longPress);
    const { x, y } = world.pointer;
    if (pointerType !== 'touch' || world.grab?.kind !== 'body') return;
    const pressed = world.grab.held;
    longPress = window.setTimeout(() => {
      const isStill = isHeld(world, pressed) && distance(world.pointer, { x, y }) < LONG_PRESS.px;
      if (isStill) open(x, y - ABOVE_FINGER, pressed);
    }, LONG_PRESS.ms);
  };
  const copy = () => {
    if (body && world.bodies.includes(body)) copyBody(world, body);
    close();
  };
  const pressElsewhere = ({ target }: Event) => {
    if (target !== menu) close();
  };
  table.addEventListener('contextmenu', rightClick, { signal });
  table.addEventListener('pointerdown', awaitLongPress, { signal });
  menu.addEventListener('click', copy, { signal });
  document.addEventListener('pointerdown', pressElsewhere, { signal, capture: true });
}
