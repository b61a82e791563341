/**
 * Many students double-click everything. The second press belongs to what the first one hit: it does nothing to
 * what has come to this place meanwhile, and turns no switch back. And who scrolls sets no value on the way.
 */

/** ms from press to press, and px between them */
const WITHIN = 500;
const NEAR = 24;
const CONTROLS =
  'button, a, input, select, textarea, label, canvas, .ps-table, .sec-head, .link-cand, .link-chip, .kw, .d-link, .r-item, #drawerMask, #ymDockHandle';
/** what a second press would only undo */
const SWITCHES =
  '[aria-expanded], .sec-head, .sec-toggle, .xw-fold, #sideToggle, #subjectBtn, #plBtnRun, #clBtnRun, #nnSubmit, label:has([type=checkbox]), [type=checkbox], #ymDockHandle';

let first: { on: Element | null; x: number; y: number; at: number } | undefined;
let isSecond = false;
/** as it was before the finger came down */
let slider: { input: HTMLInputElement; value: string } | undefined;

const controlOf = ({ target }: Event) => (target as Element).closest(CONTROLS);

function press(event: PointerEvent): void {
  const on = controlOf(event);
  const { clientX: x, clientY: y, timeStamp: at } = event;
  const follows = first && at - first.at < WITHIN && Math.hypot(x - first.x, y - first.y) < NEAR;
  isSecond = Boolean(follows && (on !== first!.on || on?.matches(SWITCHES)));
  if (!isSecond) first = { on, x, y, at };
  slider = on?.matches('[type=range]')
    ? { input: on as HTMLInputElement, value: (on as HTMLInputElement).value }
    : undefined;
}

function putSliderBack(): void {
  const { input, value } = slider ?? {};
  slider = undefined;
  if (!input || input.value === value) return;
  input.value = value!;
  for (const type of ['input', 'change']) input.dispatchEvent(new Event(type, { bubbles: true }));
}

function swallow(event: MouseEvent): void {
  const { type } = event;
  if (!event.isTrusted || (type === 'click' && !event.detail)) return; // from a script or a key
  if (!isSecond && (type !== 'dblclick' || controlOf(event) === first?.on)) return;
  event.stopImmediatePropagation();
  event.preventDefault();
  if (type === 'pointerup') putSliderBack();
}

const watch = <Type extends keyof WindowEventMap>(type: Type, act: (event: WindowEventMap[Type]) => void) =>
  window.addEventListener(type, act, { capture: true, passive: type === 'wheel' });

watch('pointerdown', press);
for (const type of ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const)
  watch(type, swallow);
watch('pointerup', ({ clientX, clientY }) => {
  if (first && Math.hypot(clientX - first.x, clientY - first.y) > NEAR) first = undefined; // that was a drag
});
watch('pointercancel', putSliderBack); // the finger scrolls
watch('wheel', ({ target }) => {
  // a number field with the focus would count on with every small movement of two fingers
  if (target === document.activeElement && (target as HTMLElement).matches('[type=number]'))
    (target as HTMLElement).blur();
});
