/** The phase u runs while the scene plays; nothing runs while nothing moves. */
import { isNumber } from '../kit/kinds-of-value';
import { clamp } from '../kit/numbers';
import { clearOverrides, releaseMoving } from './evaluation';
import { drawScene } from './frame';
import { syncSize } from './size';
import type { Engine } from './state';

/** Shows a change: at once, or with the next frame of a running animation. */
export function redraw(engine: Engine): void {
  if (engine.playing) {
    engine.dirty = true;
    scheduleFrame(engine);
  } else {
    drawScene(engine);
  }
}

function scheduleFrame(engine: Engine): void {
  if (engine.frameRequested) return;
  engine.frameRequested = true;
  requestAnimationFrame(now => {
    engine.frameRequested = false;
    if (engine.playing) {
      // a hidden page or a slow frame mustn't make the scene leap
      advanceClock(engine, clamp((now - (engine.lastTs ?? now)) / 1000, 0, 0.1));
      engine.lastTs = engine.playing ? now : undefined;
      engine.dirty = true;
    }
    if (engine.dirty) drawScene(engine);
    engine.dirty = false;
    if (engine.playing) scheduleFrame(engine);
  });
}

/** Moves the phase by so many seconds; one `dur` is a whole swing or a whole run. */
function advanceClock(engine: Engine, seconds: number): void {
  const { mode, dur } = engine.anim;
  advanceU(engine, (seconds * (mode === 'pingpong' ? 2 : 1)) / dur);
  if (mode === 'once' && engine.u >= 1) engine.playing = false;
}

function advanceU(engine: Engine, by: number): void {
  if (engine.anim.mode === 'loop') {
    engine.u += by;
    if (engine.u > 1) engine.u %= 1;
  } else if (engine.anim.mode === 'once') {
    engine.u = clamp(engine.u + by, 0, 1);
  } else {
    engine.uPhase = (((engine.uPhase + by) % 2) + 2) % 2;
    engine.u = engine.uPhase <= 1 ? engine.uPhase : 2 - engine.uPhase;
  }
}

export function play(engine: Engine): void {
  if (engine.anim.mode === 'once' && engine.u >= 1) engine.u = 0;
  releaseMoving(engine);
  engine.playing = true;
  engine.lastTs = undefined;
  if (engine.cssW <= 0) syncSize(engine);
  drawScene(engine);
  scheduleFrame(engine);
}

/** Without drawing: a drag or a new scene does that. */
export function stopClock(engine: Engine): void {
  engine.playing = false;
  engine.lastTs = undefined;
}

/** Draws once more: now the words take the places that suit a picture at rest. */
export function pause(engine: Engine): void {
  if (!engine.playing) return;
  stopClock(engine);
  engine.wordsU = Number.NaN;
  drawScene(engine);
}

/** Steps of a whole run. */
const STEPS = 48;

export function step(engine: Engine, count: unknown = 1): void {
  const steps = isNumber(count) ? count : 1;
  if (steps === 0) return;
  releaseMoving(engine);
  advanceU(engine, steps / STEPS);
  drawScene(engine);
}

/** Back to the start, without drawing. */
export function rewind(engine: Engine): void {
  stopClock(engine);
  engine.u = 0;
  engine.uPhase = 0;
  clearOverrides(engine);
}

export function reset(engine: Engine): void {
  rewind(engine);
  drawScene(engine);
}
