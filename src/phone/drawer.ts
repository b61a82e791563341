import { element } from '../kit/element';
import { isNarrow } from '../kit/narrow-screen';

/** The strip's look and label stand in the style sheet. */
export function addCloseStrip(): void {
  if (document.getElementById('drawerMask')) return;
  const strip = element('button', '', '', 'drawerMask');
  strip.type = 'button';
  strip.addEventListener('click', () => window.__ycDrawer?.close());
  document.body.append(strip);
}

/** px: a swipe goes further to the right than this, and less than this up or down */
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
      const isOwn = (event.target as Element).closest?.(OWN_GESTURES);
      start =
        isNarrow() && event.touches.length === 1 && !isOwn
          ? { x: touch.clientX, y: touch.clientY }
          : undefined;
    },
    { passive: true },
  );
  drawer.addEventListener(
    'touchend',
    event => {
      if (!start) return;
      const [touch] = event.changedTouches;
      const toTheRight = touch.clientX - start.x;
      const vertical = Math.abs(touch.clientY - start.y);
      start = undefined;
      if (toTheRight > SWIPE && vertical < SWIPE) window.__ycDrawer?.close();
    },
    { passive: true },
  );
}
