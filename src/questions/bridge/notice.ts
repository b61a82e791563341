import { element } from '../../kit/element';

const SHOWN_FOR = 5000;

/** A bar at the bottom of the page that goes by itself and blocks nothing. */
export function showNotice(text: string): void {
  const bar = element('div', 'yc-notice', text);
  bar.setAttribute('role', 'alert');
  document.body.append(bar);
  setTimeout(() => bar.remove(), SHOWN_FOR);
}
