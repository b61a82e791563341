/**
 * Tells the browser that a finger's ways on `surface` are the page's. `touch-action` alone keeps it from scrolling,
 * but after a flick the next tap, wherever it is, would still only stop a movement that there isn't.
 */
export function takeFlicks(surface: HTMLElement, isTaken: (event: TouchEvent) => boolean = () => true): void {
  surface.addEventListener('touchmove', event => isTaken(event) && event.preventDefault(), {
    passive: false,
  });
}
