import { type Contact, createTapReader } from './taps';

/** ms */
const HOVER_REST = 40;
const DOUBLE_CLICK_GUARD = 500;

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
  x: event.clientX,
  y: event.clientY,
  time: event.timeStamp,
});

/** Turns what mouse, pen and fingers do on the canvas into hovering, selecting and flying to a point. */
export function watchPointer(canvas: HTMLCanvasElement, cloud: PointerActions): void {
  const taps = createTapReader();
  let resting: ReturnType<typeof setTimeout> | undefined;
  let focusedAt = Number.NEGATIVE_INFINITY;
  /** What the last two taps chose, the older first. A chosen point moves at once, so a second tap may miss it. */
  let chosen: [string | null, string | null] = [null, null];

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

  canvas.addEventListener('pointerdown', event => taps.down(contactOf(event)));
  canvas.addEventListener('pointercancel', event => taps.cancel(event.pointerId));
  canvas.addEventListener('pointerup', event => {
    const tap = taps.up(contactOf(event));
    if (!tap) return;
    cloud.press();
    const under = cloud.pickAt(event.clientX, event.clientY);
    const id = tap === 'double tap' ? (chosen[1] ?? under) : under;
    chosen = [chosen[1], id];
    if (!id) {
      cloud.deselect();
    } else if (tap === 'tap') {
      cloud.selectPoint(id);
    } else {
      selectAndFocus(id);
      focusedAt = event.timeStamp;
    }
  });
  // a finger beside the canvas makes it a gesture of two fingers as well
  const beside = (type: 'pointerdown' | 'pointerup' | 'pointercancel', act: (event: PointerEvent) => void) =>
    window.addEventListener(type, event => event.target !== canvas && act(event), true);
  beside('pointerdown', event => taps.down(contactOf(event)));
  beside('pointerup', event => taps.cancel(event.pointerId));
  beside('pointercancel', event => taps.cancel(event.pointerId));

  // for double clicks slower than a double tap
  canvas.addEventListener('dblclick', event => {
    if (event.timeStamp - focusedAt < DOUBLE_CLICK_GUARD) return;
    const id = chosen[0] ?? cloud.pickAt(event.clientX, event.clientY);
    if (id) selectAndFocus(id);
  });
}
