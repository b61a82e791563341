/** What the canvas shows of the plane while the user draws. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { RowSnapshot } from '../../canvas/rows/rows';

/** The view goes with the user's hand; a double click brings the demonstration back into it, or the user's curves. */
export function followHand(engine: DrawingCanvas): void {
  engine.onViewChange = () => {
    engine.autoFitOnUpdate = false;
  };
  engine.onDblClick = () => {
    if (!engine.ueCount() || engine.getState().objects) return false;
    engine.ueFit();
    return true;
  };
}

/**
 * The first curve comes into view by itself, however far it has been typed, unless a demonstration is there or the
 * user has moved the view; later ones don't move it.
 */
export function fitFirstCurve(engine: DrawingCanvas): (rows: readonly RowSnapshot[]) => void {
  let first: string | undefined;
  return rows => {
    if (!rows.length) first = undefined; // an emptied canvas begins anew
    const [curve, ...others] = rows.filter(({ ok, kind }) => ok && kind !== 'param');
    if (!curve || engine.getState().objects || !engine.autoFitOnUpdate) return;
    first ??= curve.id;
    if (curve.id === first && !others.length) engine.ueFit();
  };
}

/** Tells the canvas what lies over it, so that no part of a scene is hidden there. */
export function keepClearOf(engine: DrawingCanvas, stage: HTMLElement, boxes: readonly HTMLElement[]): void {
  const canvas = stage.querySelector('canvas')!;
  const observer = new ResizeObserver(() => {
    const corner = canvas.getBoundingClientRect();
    const places = boxes.map(box => box.getBoundingClientRect()).filter(({ width }) => width > 0);
    engine.setCovered(
      places.map(({ x, y, width, height }) => ({ x: x - corner.x, y: y - corner.y, width, height })),
    );
  });
  for (const observed of [stage, ...boxes]) observer.observe(observed);
}
