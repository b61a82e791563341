import type { GraphicsHealth } from './graphics-health';

/** A longer pause moves nothing further than this, s. */
const LONGEST_STEP = 0.08;
const FIRST_STEP = 1 / 60;

/** Draws the first frame at once and the others with the display, for as long as the page lives. */
export function startFrameLoop(drawFrame: (now: number, step: number) => void, health: GraphicsHealth): void {
  let previous: number | undefined;

  function animate(): void {
    requestAnimationFrame(animate); // first, so that nothing below can end the loop
    if (!health.canDraw()) return;
    try {
      const now = performance.now() / 1000;
      const step = previous === undefined ? FIRST_STEP : Math.min(now - previous, LONGEST_STEP);
      previous = now;
      drawFrame(now, step);
      health.frameDone();
    } catch (fault) {
      health.frameFailed(fault);
    }
  }
  animate();
}
