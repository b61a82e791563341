/** Sliders and number fields that nobody meant to set. */

/** as it was before the finger came down */
let slider: { input: HTMLInputElement; value: string } | undefined;

/** Takes back what the present press has done to a slider. */
function putSliderBack(): void {
  if (!slider || slider.input.value === slider.value) return;
  slider.input.value = slider.value;
  for (const type of ['input', 'change']) slider.input.dispatchEvent(new Event(type, { bubbles: true }));
}

window.addEventListener(
  'pointerdown',
  ({ target }) => {
    const isSlider = target instanceof HTMLInputElement && target.type === 'range';
    slider = isSlider ? { input: target, value: target.value } : undefined;
  },
  true,
);
window.addEventListener('pointercancel', putSliderBack, true); // the finger scrolls

// with the focus, a number field would count on with every small movement of two fingers
window.addEventListener(
  'wheel',
  ({ target }) => {
    const isNumber = target instanceof HTMLInputElement && target.type === 'number';
    if (isNumber && target === document.activeElement) target.blur();
  },
  { capture: true, passive: true },
);
