import { hostChannel } from '../kit/host';
import { isNarrow } from '../kit/narrow-screen';

/** A turned phone reports its new size a little late. */
const ORIENTATION_DELAY = 250;

export function onWidthChange(react: () => void): void {
  window.addEventListener('resize', react);
  window.addEventListener('orientationchange', () => setTimeout(react, ORIENTATION_DELAY));
}

/** Decided once: later changes of width leave the sections as the user has folded them. */
export function setNarrowDefaults(): void {
  const root = document.documentElement;
  root.classList.toggle('yc-nohost', !hostChannel()); // the materials library and the window buttons are the host's
  if (isNarrow() && !root.classList.contains('yc-sec-expanded-default')) {
    root.classList.add('yc-sec-expanded-default');
    // a full-screen drawer with every section folded would be nearly empty
    document.querySelector<HTMLElement>('.side-sec:first-child.collapsed > .sec-head')?.click();
  }
}
