/**
 * Many students double-click everything. The second press belongs to what the first one hit: it does nothing to
 * what has come to this place meanwhile, and turns no switch back.
 */
import './accidental-values';
import { SAME_PRESS } from './same-press';
import { watch } from './watch';

/** px between the two presses */
const NEAR = 24;
/** A mouse at rest moves less: what it presses farther off is a neighbour, chosen on purpose. */
const NEAR_WITH_MOUSE = 8;

/** ms: no hand presses for a shorter time. What a script presses stands for itself, however soon it follows. */
const SHORTEST = 15;

/** One press acts on one of these as a whole; all the rest of a page counts as one more. */
const CONTROLS = 'button, [role="button"], a, input, select, textarea, label, canvas';

function controlOf({ target }: Event): Element | null {
  const found = (target as Element).closest(CONTROLS);
  return found instanceof HTMLLabelElement ? found.control : found;
}

/** What a control shows of its state. When a press has changed that, a second one would change it back. */
const faceOf = (control: Element | null): string =>
  `${control?.ariaExpanded} ${(control as HTMLInputElement | null)?.checked} ${control?.textContent}`;

/** in screen pixels: a window that the first press has enlarged moves under the pointer */
let first: { on: Element | null; face: string; x: number; y: number; at: number } | undefined;
let isSecond = false;
/** The present press is kept from the page, to its last event: a box already shows its next state during the click. */
let isKept = false;

const distance = ({ screenX, screenY }: PointerEvent): number =>
  first ? Math.hypot(screenX - first.x, screenY - first.y) : Number.POSITIVE_INFINITY;

function press(event: PointerEvent): void {
  const { screenX: x, screenY: y, timeStamp: at, pointerType } = event;
  const on = controlOf(event);
  const near = pointerType === 'mouse' && on !== first?.on ? NEAR_WITH_MOUSE : NEAR;
  isSecond = first !== undefined && at - first.at < SAME_PRESS && distance(event) < near;
  isKept = false;
  if (!isSecond) first = { on, face: faceOf(on), x, y, at };
}

/** A drag ends wherever it has come to, and has no second press. */
function release(event: PointerEvent): void {
  const isByHand = first !== undefined && event.timeStamp - first.at >= SHORTEST;
  if (isKept || (isByHand && distance(event) < NEAR)) return;
  first = undefined;
  isSecond = false;
}

/** Asked anew by each event: on a busy page the first click may take effect after the second press has begun. */
const findsAllAsBefore = (event: Event): boolean =>
  controlOf(event) === first?.on && faceOf(first.on) === first.face;

function swallow(event: MouseEvent): void {
  const { type, target, clientX, clientY } = event;
  if (!event.isTrusted || (type === 'click' && !event.detail)) return; // from a script or a key
  const belongsToFirst = first !== undefined && (isSecond || type === 'dblclick');
  if (!isKept && (!belongsToFirst || findsAllAsBefore(event))) return;
  isKept = true;
  event.stopImmediatePropagation();
  event.preventDefault();
  if (type !== 'pointerup') return;
  // what the press had begun already, a slider's move or a drag, ends without effect
  const { pointerId, pointerType, isPrimary } = event as PointerEvent;
  target?.dispatchEvent(
    new PointerEvent('pointercancel', { bubbles: true, pointerId, pointerType, isPrimary }),
  );
  first?.on?.dispatchEvent(new MouseEvent('dblclick', { bubbles: true, clientX, clientY }));
}

watch('pointerdown', press);
watch('pointerup', release);
for (const type of ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const) {
  watch(type, swallow);
}
watch('pointercancel', ({ isTrusted }) => {
  if (isTrusted) first = undefined; // the finger has scrolled: its next tap stands for itself
});
