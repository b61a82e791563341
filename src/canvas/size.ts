import type { Engine } from './state';

/** Matches the picture's pixels to the size at which the canvas is shown; false while it isn't shown. */
export function syncSize(engine: Engine): boolean {
  const { canvas } = engine;
  const { clientWidth, clientHeight } = canvas;
  const isShown = clientWidth > 0 && clientHeight > 0;
  engine.cssW = isShown ? clientWidth : 0;
  engine.cssH = isShown ? clientHeight : 0;
  if (!isShown) return false;
  engine.dpr = Number.isFinite(window.devicePixelRatio) ? window.devicePixelRatio : 1;
  const width = Math.max(1, Math.round(clientWidth * engine.dpr));
  const height = Math.max(1, Math.round(clientHeight * engine.dpr));
  // assigning a size clears the canvas
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  if (canvas.clientWidth !== clientWidth || canvas.clientHeight !== clientHeight) {
    // nothing on the page sets its size: it would grow with its pixels, and those with it
    canvas.style.width = `${clientWidth}px`;
    canvas.style.height = `${clientHeight}px`;
  }
  return true;
}
