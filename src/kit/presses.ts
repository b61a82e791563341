/**
 * Many students double-click everything. The second press belongs to what the first one hit: it does nothing to
 * what has come to this place meanwhile, and turns no switch back.
 */
import { putSliderBack } from './accidental-values';

/** ms from press to press, and px between them */
const WITHIN = 500;
const NEAR = 24;

/** One press acts on one of these as a whole; all the rest of a page counts as one more. */
const CONTROLS = 'button, [role="button"], a, input, select, textarea, label, canvas';

function controlOf({ target }: Event): Element | null {
  const found = (target as Element).closest(CONTROLS);
  return found instanceof HTMLLabelElement ? found.control : found;
}

/** What a control shows of its state. When a press has changed that, a second one would change it back. */
const faceOf = (control: Element | null): string =>
  `${control?.ariaExpanded} ${(control as HTMLInputElement | null)?.checked} ${control?.textContent}`;

let first: { on: Element | null; face: string; x: number; y: number; at: number } | undefined;
let isSecond = false;

function press(event: PointerEvent): void {
  const { clientX: x, clientY: y, timeStamp: at } = event;
  isSecond = first !== undefined && at - first.at < WITHIN && Math.hypot(x - first.x, y - first.y) < NEAR;
  if (isSecond) return;
  const on = controlOf(event);
  first = { on, face: faceOf(on), x, y, at };
}

/** Asked anew by each event: on a busy page the first click may take effect after the second press has begun. */
const findsAllAsBefore = (event: Event): boolean =>
  controlOf(event) === first?.on && faceOf(first.on) === first.face;

function swallow(event: MouseEvent): void {
  const { type, clientX, clientY } = event;
  if (!event.isTrusted || (type === 'click' && !event.detail)) return; // from a script or a key
  if (!(isSecond || type === 'dblclick') || findsAllAsBefore(event)) return;
  event.stopImmediatePropagation();
  event.preventDefault();
  if (type !== 'pointerup') return;
  putSliderBack(); // it had moved under the finger already
  first?.on?.dispatchEvent(new MouseEvent('dblclick', { bubbles: true, clientX, clientY }));
}

const watch = <Type extends keyof WindowEventMap>(type: Type, act: (event: WindowEventMap[Type]) => void) =>
  window.addEventListener(type, act, { capture: true });

watch('pointerdown', press);
for (const type of ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const) {
  watch(type, swallow);
}
watch('pointerup', ({ clientX, clientY }) => {
  if (!first || Math.hypot(clientX - first.x, clientY - first.y) < NEAR) return;
  first = undefined; // that was a drag
  isSecond = false;
});
