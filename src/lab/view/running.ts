/** Lets the open experiment run, frame by frame. */
import type { AnyBench } from '../bench';

const LONGEST_STEP = 0.05; // after a pause of the page the experiment doesn't jump
/** frames; the text of the status line needn't follow each of them */
const STATUS_EVERY = 6;

/** Calls `tick` with the seconds since the last frame, as long as it answers true. */
function createClock(tick: (seconds: number) => boolean) {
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

/** `draw` shows the picture, `report` the status line. */
export function createRunning(bench: AnyBench, draw: () => void, report: () => void) {
  let frames = 0;
  const clock = createClock(seconds => {
    if (!bench.session()?.st.running) return false;
    bench.advance(seconds);
    draw();
    if (++frames % STATUS_EVERY === 0) report();
    return true;
  });

  function run(isRunning: boolean): boolean {
    const session = bench.session();
    if (!session) return false;
    session.st.running = isRunning;
    if (isRunning) clock.start();
    else clock.stop();
    report();
    return true;
  }

  return { play: () => run(true), pause: () => run(false) };
}
