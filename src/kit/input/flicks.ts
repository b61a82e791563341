/** px: a finger that goes no further presses what it is on */
const STILL = 8;

/**
 * Claims what fingers do on `surface` for the page. With `touch-action` alone the browser doesn't scroll, yet it thinks
 * after a flick that it does: the next tap, anywhere on the page, would only end that scrolling.
 */
export function takeFlicks(surface: HTMLElement, isTaken: (event: TouchEvent) => boolean = () => true): void {
  /** where a single finger came down that hasn't moved away yet */
  let start: { x: number; y: number } | undefined;
  surface.addEventListener(
    'touchstart',
    ({ touches: [{ clientX: x, clientY: y }, second] }) => {
      start = second ? undefined : { x, y };
    },
    { passive: true },
  );
  surface.addEventListener(
    'touchmove',
    event => {
      const [{ clientX, clientY }] = event.touches;
      // Safari reports the slightest tremble, and sends no click when that is claimed
      if (start && Math.hypot(clientX - start.x, clientY - start.y) < STILL) return;
      start = undefined;
      // on a busy device the page may scroll already: then it can't be claimed any more
      if (event.cancelable && isTaken(event)) event.preventDefault();
    },
    { passive: false },
  );
}
