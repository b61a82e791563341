import { elements } from './elements';

const { genBtn, qType, qDiff, qSource } = elements;
const CONTROLS = [genBtn, qType, qDiff, qSource];

/** The browser asks whether to leave: the batch under way is paid for. */
const askFirst = (event: Event) => event.preventDefault();

const STILL_BUSY = '题目还在生成,现在离开就得不到这一批了。仍要离开吗?';

/** Browsers on iPhones and the desktop host don't ask: the page's own ways out do it for them. */
export function mayLeave(): boolean {
  if (!genBtn.disabled) return true;
  if (!window.confirm(STILL_BUSY)) return false;
  window.removeEventListener('beforeunload', askFirst); // once is enough
  return true;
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
