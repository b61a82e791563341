/** A path through points on the screen, for shapes that may reach far beyond it. */
import type { Engine } from '../state';
import { clipParamLine, type Rect } from './clip';

interface Path {
  /** goes on to this point; a point that isn't finite ends the piece */
  to(x: number, y: number): void;
  lift(): void;
  /** back to the first point */
  close(): void;
}

/** Canvases on every side of the visible one: panning mustn't move the dashes of what is cut off beyond. */
const MARGIN = 4;

/**
 * Leaves out what lies far off the screen. There a browser would lose the picture's precision, and dash a line of
 * any length piece by piece.
 */
export function pathNear({ pen, cssW, cssH }: Pick<Engine, 'pen' | 'cssW' | 'cssH'>): Path {
  const near: Rect = {
    xmin: -MARGIN * cssW,
    xmax: (1 + MARGIN) * cssW,
    ymin: -MARGIN * cssH,
    ymax: (1 + MARGIN) * cssH,
  };
  const isNear = (x: number, y: number): boolean =>
    x >= near.xmin && x <= near.xmax && y >= near.ymin && y <= near.ymax;
  let started = false;
  let firstX = Number.NaN;
  let firstY = Number.NaN;
  let whole = true;
  let lastX = 0;
  let lastY = 0;
  let lastNear = false;

  const path: Path = {
    lift() {
      started = false;
    },
    close() {
      path.to(firstX, firstY);
      if (whole) pen.closePath();
    },
    to(x, y) {
      if (!Number.isFinite(x) || !Number.isFinite(y)) {
        started = false;
        return;
      }
      const isNearToo = isNear(x, y);
      whole &&= isNearToo;
      if (Number.isNaN(firstX)) {
        firstX = x;
        firstY = y;
      }
      if (!started) {
        if (isNearToo) pen.moveTo(x, y);
      } else if (lastNear && isNearToo) {
        pen.lineTo(x, y);
      } else {
        const line = { x: lastX, y: lastY, dx: x - lastX, dy: y - lastY };
        const visible = clipParamLine(line, 0, 1, near);
        if (visible) {
          if (!lastNear) pen.moveTo(visible.x0, visible.y0);
          pen.lineTo(visible.x1, visible.y1);
        }
      }
      started = true;
      lastX = x;
      lastY = y;
      lastNear = isNearToo;
    },
  };
  return path;
}
