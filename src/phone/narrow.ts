import { element } from '../kit/element';
import { hostChannel } from '../kit/host';
import { isNarrow } from '../kit/narrow-screen';

/** A turned phone reports its new size a little late. */
const ORIENTATION_DELAY = 250;

export function onWidthChange(react: () => void): void {
  window.addEventListener('resize', react);
  window.addEventListener('orientationchange', () => setTimeout(react, ORIENTATION_DELAY));
}

/** A phone never has the desktop's materials library, and a low screen no room for the window's buttons. */
const NARROW_CSS = `
@media (max-width: 768px) { .yc-nohost #dbSec { display: none; } }
@media (max-width: 1024px) and (max-height: 520px) { .yc-nohost .winctrl { display: none !important; } }`;

/** Decided once: later changes of width leave the sections as the user has folded them. */
export function setNarrowDefaults(): void {
  const root = document.documentElement;
  if (!document.getElementById('ycNarrowCSS')) {
    document.head.append(element('style', '', NARROW_CSS, 'ycNarrowCSS'));
  }
  root.classList.toggle('yc-nohost', !hostChannel()); // the materials library and the window buttons are the host's
  if (isNarrow() && !root.classList.contains('yc-sec-expanded-default')) {
    root.classList.add('yc-sec-expanded-default');
    // a full-screen drawer with every section folded would be nearly empty
    document.querySelector<HTMLElement>('.side-sec:first-child.collapsed > .sec-head')?.click();
  }
}
