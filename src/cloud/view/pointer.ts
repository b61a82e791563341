import { takeFlicks } from '../../kit/input/flicks';
import { type Contact, createTapReader } from './taps';

/** ms */
const HOVER_REST = 40;
const DOUBLE_CLICK_GUARD = 500;
/** The clicks of the slowest double click lie this near to its event, ms and px. */
const SLOW_DOUBLE_CLICK = { within: 1500, distance: 32 };

export interface PointerActions {
  /** a press that doesn't turn the cloud, on a point or beside one */
  press(): void;
  /** id of the point at this place of the window */
  pickAt(x: number, y: number): string | null;
  hover(id: string | null): void;
  selectPoint(id: string): void;
  focusPoint(id: string): void;
  deselect(): void;
}

const contactOf = (event: PointerEvent): Contact => ({
  pointerId: event.pointerId,
  isTouch: event.pointerType === 'touch',
  isFirst: event.isPrimary,
  isBeside: event.currentTarget !== event.target,
  x: event.clientX,
  y: event.clientY,
  time: event.timeStamp,
});

/** Turns what mouse, pen and fingers do on the canvas into hovering, selecting and flying to a point. */
export function watchPointer(canvas: HTMLCanvasElement, cloud: PointerActions): void {
  const reader = createTapReader();
  let resting: ReturnType<typeof setTimeout> | undefined;
  let focusedAt = Number.NEGATIVE_INFINITY;
  /** The last two taps, the older first. A chosen point moves at once, so a second tap may miss it. */
  let taps: { id: string | null; x: number; y: number; time: number }[] = [];

  const selectAndFocus = (id: string) => {
    cloud.selectPoint(id);
    cloud.focusPoint(id);
  };

  canvas.addEventListener('pointermove', ({ pointerType, clientX, clientY }) => {
    if (pointerType === 'touch') return;
    clearTimeout(resting);
    resting = setTimeout(() => cloud.hover(cloud.pickAt(clientX, clientY)), HOVER_REST);
  });
  canvas.addEventListener('mouseleave', () => {
    clearTimeout(resting);
    cloud.hover(null);
  });

  takeFlicks(canvas);
  canvas.addEventListener('pointerdown', event => reader.down(contactOf(event)));
  canvas.addEventListener('pointercancel', event => reader.cancel(event.pointerId));
  canvas.addEventListener('pointerup', event => {
    const { clientX: x, clientY: y, timeStamp: time } = event;
    const tap = reader.up(contactOf(event));
    if (!tap) return;
    cloud.press();
    const under = cloud.pickAt(x, y);
    const id = tap === 'double tap' ? (taps.at(-1)?.id ?? under) : under;
    taps = [...taps.slice(-1), { id, x, y, time }];
    if (!id) {
      cloud.deselect();
    } else if (tap === 'tap') {
      cloud.selectPoint(id);
    } else {
      selectAndFocus(id);
      focusedAt = time;
    }
  });
  // a finger beside the canvas makes it a gesture of two fingers as well
  const beside = (type: 'pointerdown' | 'pointerup' | 'pointercancel', act: (event: PointerEvent) => void) =>
    window.addEventListener(type, event => event.target !== canvas && act(event), true);
  beside('pointerdown', event => reader.down(contactOf(event)));
  beside('pointerup', event => reader.cancel(event.pointerId));
  beside('pointercancel', event => reader.cancel(event.pointerId));

  // for double clicks slower than a double tap, and for those whose second press met the card
  canvas.addEventListener('dblclick', ({ clientX, clientY, timeStamp }) => {
    if (timeStamp - focusedAt < DOUBLE_CLICK_GUARD) return;
    const { within, distance } = SLOW_DOUBLE_CLICK;
    const first = taps.find(
      ({ x, y, time }) => timeStamp - time < within && Math.hypot(clientX - x, clientY - y) < distance,
    );
    const id = first?.id ?? cloud.pickAt(clientX, clientY);
    if (id) selectAndFocus(id);
  });
}
