import { hostChannel } from '../kit/host';
import { isNarrow, NARROW } from '../kit/narrow-screen';

/** A turned phone reports its new size a little late. */
const ORIENTATION_DELAY = 250;

export function onWidthChange(react: () => void): void {
  window.addEventListener('resize', react);
  window.addEventListener('orientationchange', () => setTimeout(react, ORIENTATION_DELAY));
  const query = window.matchMedia(NARROW);
  if (query.addEventListener) query.addEventListener('change', react);
  else query.addListener?.(react); // older phones
}

/** The materials library and the window buttons belong to the desktop host. */
const HOST_RULES = `
@media (max-width: 768px) { .yc-nohost #dbSec { display: none; } }
@media (max-width: 1024px) and (max-height: 520px) { .yc-nohost .winctrl { display: none !important; } }
`;

/** Decided once: later changes of width leave the sections as the user has folded them. */
export function setNarrowDefaults(): void {
  const root = document.documentElement;
  if (!document.getElementById('ycNarrowCSS')) {
    const style = document.createElement('style');
    style.id = 'ycNarrowCSS';
    style.textContent = HOST_RULES;
    document.head.append(style);
  }
  root.classList.toggle('yc-nohost', !hostChannel());
  if (isNarrow() && !root.classList.contains('yc-sec-expanded-default')) {
    root.classList.add('yc-sec-expanded-default');
    // a full-screen drawer with every section folded would be nearly empty
    document.querySelector('#leftPanel .side-sec')?.classList.remove('collapsed');
  }
}
