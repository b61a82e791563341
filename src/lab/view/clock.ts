/** Calls `tick` with the seconds since the last frame, as long as it answers true. */
const LONGEST_STEP = 0.05; // after a pause of the page the experiment doesn't jump

export function createClock(tick: (seconds: number) => boolean) {
  let frame = 0;
  let last = 0;

  function next(): void {
    frame = requestAnimationFrame(() => {
      frame = 0;
      const now = Date.now();
      const elapsed = (now - last) / 1000;
      last = now;
      if (tick(elapsed > 0 ? Math.min(LONGEST_STEP, elapsed) : 1 / 60)) next();
    });
  }

  return {
    start(): void {
      last = Date.now();
      if (!frame) next();
    },
    stop(): void {
      cancelAnimationFrame(frame);
      frame = 0;
    },
  };
}
