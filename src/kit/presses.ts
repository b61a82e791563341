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
const controlOf = ({ target }: Event) => (target as Element).closest(CONTROLS);

/** What a control shows of its state. When a press has changed that, a second one would change it back. */
function faceOf(control: Element | null): string {
  const input = control instanceof HTMLLabelElement ? control.control : control;
  const isChecked = input instanceof HTMLInputElement && input.checked;
  return `${control?.ariaExpanded} ${isChecked} ${control?.textContent}`;
}

interface Press {
  on: Element | null;
  face: string;
  x: number;
  y: number;
  /** ms */
  at: number;
}

let first: Press | undefined;
let isSecond = false;

function press(event: PointerEvent): void {
  if (!event.isPrimary) return; // another finger; the first one's release must still count
  const on = controlOf(event);
  const { clientX: x, clientY: y, timeStamp: at } = event;
  const follows = first && at - first.at < WITHIN && Math.hypot(x - first.x, y - first.y) < NEAR;
  isSecond = Boolean(follows && (on !== first!.on || faceOf(on) !== first!.face));
  if (!isSecond) first = { on, face: faceOf(on), x, y, at };
}

function swallow(event: MouseEvent): void {
  const { type } = event;
  if (!event.isTrusted || (type === 'click' && !event.detail)) return; // from a script or a key
  if (!isSecond && (type !== 'dblclick' || controlOf(event) === first?.on)) return;
  event.stopImmediatePropagation();
  event.preventDefault();
  if (type === 'pointerup') putSliderBack(); // it had moved under the finger already
}

const watch = <Type extends keyof WindowEventMap>(type: Type, act: (event: WindowEventMap[Type]) => void) =>
  window.addEventListener(type, act, { capture: true });

watch('pointerdown', press);
for (const type of ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const) {
  watch(type, swallow);
}
watch('pointerup', ({ clientX, clientY }) => {
  if (first && Math.hypot(clientX - first.x, clientY - first.y) > NEAR) first = undefined; // that was a drag
});
