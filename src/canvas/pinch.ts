/** Two fingers on the canvas hold the picture: it moves and stretches with them. */
import type { Engine, Point } from './state';
import { notifyViewChange, pointerAt, zoomAt } from './view';

/** Notes where a finger is; true while two of them have taken hold, until all are lifted. */
export function holdsPicture(engine: Engine, event: PointerEvent): boolean {
  const { touches } = engine;
  if (event.pointerType !== 'touch') return false;
  if (event.type === 'pointerdown') {
    touches.set(event.pointerId, pointerAt(engine, event));
    engine.pinching ||= touches.size === 2 && engine.viewPan;
  } else if (event.type === 'pointermove') {
    if (engine.pinching && touches.size === 2 && touches.has(event.pointerId)) stretch(engine, event);
  } else {
    touches.delete(event.pointerId);
    const wasPinching = engine.pinching;
    engine.pinching &&= touches.size > 0;
    return wasPinching;
  }
  return engine.pinching;
}

function stretch(engine: Engine, event: PointerEvent): void {
  const { touches, cam } = engine;
  const before = spanOf([...touches.values()]);
  touches.set(event.pointerId, pointerAt(engine, event));
  const after = spanOf([...touches.values()]);
  cam.ox += after.x - before.x;
  cam.oy += after.y - before.y;
  zoomAt(engine, after.length / before.length, after.x, after.y);
  notifyViewChange(engine, 'wheel');
}

const spanOf = ([a, b]: Point[]) => ({
  x: (a.x + b.x) / 2,
  y: (a.y + b.y) / 2,
  length: Math.max(1, Math.hypot(a.x - b.x, a.y - b.y)),
});
