/**
 * Claims what fingers do on `surface` for the page. With `touch-action` alone the browser doesn't scroll, yet it thinks
 * after a flick that it does: the next tap, anywhere on the page, would only end that scrolling.
 */
export function takeFlicks(surface: HTMLElement, isTaken: (event: TouchEvent) => boolean = () => true): void {
  surface.addEventListener(
    'touchmove',
    event => {
      // on a busy device the page may scroll already: then it can't be claimed any more
      if (event.cancelable && isTaken(event)) event.preventDefault();
    },
    { passive: false },
  );
}
