import { elements } from './elements';

const { genBtn, qType, qDiff, qSource } = elements;
const CONTROLS = [genBtn, qType, qDiff, qSource];

/** The browser asks whether to leave: the batch under way is paid for. */
function askFirst(event: BeforeUnloadEvent): void {
  event.preventDefault();
  event.returnValue = true; // Chrome before 119 goes by this alone
}

let left: HTMLElement | undefined;

/** While a batch is made, its controls are switched off, and leaving the page asks first. */
export function setBusy(busy: boolean): void {
  if (busy) left = CONTROLS.find(control => control === document.activeElement);
  for (const control of CONTROLS) control.disabled = busy;
  if (busy) {
    window.addEventListener('beforeunload', askFirst);
    return;
  }
  window.removeEventListener('beforeunload', askFirst);
  // a control that is switched off loses the focus
  if (document.activeElement === document.body) left?.focus({ preventScroll: true });
}
