import { element } from '../kit/element';

/** The strip's look and label stand in the style sheet. */
export function addCloseStrip(): void {
  if (document.getElementById('drawerMask')) return;
  const strip = element('button', '', '', 'drawerMask');
  strip.type = 'button';
  strip.addEventListener('click', () => window.__ycDrawer?.close());
  document.body.append(strip);
}

/** px: a swipe goes further sideways than this, and less than this up or down */
const SWIPE = 60;
/** here a finger that moves sideways does something else */
const OWN_GESTURES = 'input[type="range"], input[type="color"], input:focus, textarea:focus, canvas';

export function closeDrawerBySwipe(): void {
  const drawer = document.getElementById('leftPanel');
  if (!drawer) return;
  let start: { x: number; y: number } | undefined;
  drawer.addEventListener(
    'touchstart',
    event => {
      const [touch] = event.touches;
      const follows = event.touches.length === 1 && !(event.target as Element).closest?.(OWN_GESTURES);
      start = follows ? { x: touch.clientX, y: touch.clientY } : undefined;
    },
    { passive: true },
  );
  drawer.addEventListener(
    'touchend',
    event => {
      if (!start) return;
      const [touch] = event.changedTouches;
      const sideways = Math.abs(touch.clientX - start.x); // also after the drawer, to the left
      const vertical = Math.abs(touch.clientY - start.y);
      start = undefined;
      if (sideways > SWIPE && vertical < SWIPE) window.__ycDrawer?.close();
    },
    { passive: true },
  );
}
