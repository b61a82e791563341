/** Tells taps from drags and from gestures of two fingers. */

/** px between press and release */
const SLOP = { mouse: 6, touch: 12 };
/** ms and px between its two taps */
const DOUBLE_TAP = { within: 500, distance: 32 };

export interface Contact {
  pointerId: number;
  isTouch: boolean;
  /** no other finger was down before */
  isFirst: boolean;
  /** outside the canvas: no tap by itself, but the second finger of a gesture */
  isBeside: boolean;
  x: number;
  y: number;
  /** ms */
  time: number;
}

export type Tap = 'tap' | 'double tap';

interface TapReader {
  down(contact: Contact): void;
  /** nothing when this release ends a drag or a gesture of two fingers */
  up(contact: Contact): Tap | undefined;
  /** it was released outside the canvas, or the browser has taken it */
  cancel(pointerId: number): void;
}

export function createTapReader(): TapReader {
  const pressed = new Map<number, Contact>();
  /** two fingers were down at once: none of them taps until all are lifted */
  let severalFingers = false;
  let lastTap: Contact | undefined;

  const release = (pointerId: number) => {
    const press = pressed.get(pointerId);
    pressed.delete(pointerId);
    const wasAlone = !severalFingers;
    if (pressed.size === 0) severalFingers = false;
    return { press, wasAlone };
  };
  return {
    down(contact) {
      if (contact.isFirst) {
        pressed.clear(); // a release may have gone astray
        severalFingers = false;
      }
      pressed.set(contact.pointerId, contact);
      if (pressed.size > 1) severalFingers = true;
    },
    up(contact) {
      const { press, wasAlone } = release(contact.pointerId);
      if (!press || press.isBeside) return undefined;
      const slop = press.isTouch || contact.isTouch ? SLOP.touch : SLOP.mouse;
      if (!wasAlone || Math.hypot(contact.x - press.x, contact.y - press.y) > slop) {
        lastTap = undefined;
        return undefined;
      }
      const isDouble =
        lastTap !== undefined &&
        contact.time - lastTap.time < DOUBLE_TAP.within &&
        Math.abs(contact.x - lastTap.x) < DOUBLE_TAP.distance &&
        Math.abs(contact.y - lastTap.y) < DOUBLE_TAP.distance;
      lastTap = contact;
      return isDouble ? 'double tap' : 'tap';
    },
    cancel(pointerId) {
      release(pointerId);
      lastTap = undefined;
    },
  };
}
