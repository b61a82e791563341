/** Sliders and number fields that nobody meant to set. */
import { watch } from './watch';

/** ms: a finger that comes down this soon after a scroll's last step stops the movement */
const STOPS_WITHIN = 150;
/** px: a finger that goes further sideways moves the slider after all */
const STILL = 8;

/** as it was before the press; `stopsAt`: where a finger came down that stops the moving page */
let slider: { input: HTMLInputElement; value: string; stopsAt?: number } | undefined;
/** the last finger has scrolled: what still moves does so by its swing, and not because a script scrolls */
let hasSwing = false;
let scrolledAt = Number.NEGATIVE_INFINITY;

/** Takes back what the present press has done to a slider. */
function putSliderBack(): void {
  if (!slider || slider.input.value === slider.value) return;
  slider.input.value = slider.value;
  for (const type of ['input', 'change']) slider.input.dispatchEvent(new Event(type, { bubbles: true }));
}

watch('scroll', ({ timeStamp }) => {
  if (hasSwing) scrolledAt = timeStamp;
});
watch('pointerdown', ({ target, pointerType, timeStamp, clientX }) => {
  slider = undefined;
  hasSwing = false;
  if (!(target instanceof HTMLInputElement && target.type === 'range')) return;
  const stops = pointerType === 'touch' && timeStamp - scrolledAt < STOPS_WITHIN;
  slider = { input: target, value: target.value, stopsAt: stops ? clientX : undefined };
});
watch('pointerup', ({ clientX }) => {
  if (slider?.stopsAt !== undefined && Math.abs(clientX - slider.stopsAt) < STILL) putSliderBack();
});
watch('pointercancel', () => {
  hasSwing = true; // the finger scrolls
  putSliderBack();
});

// with the focus, a number field would count on with every small movement of two fingers
watch('wheel', ({ target }) => {
  const isNumber = target instanceof HTMLInputElement && target.type === 'number';
  if (isNumber && target === document.activeElement) target.blur();
});
