/** Between the world (y up) and the canvas (CSS pixels, y down). */
import type { Rect } from './drawing/clip';
import type { Engine, Point, View } from './state';

export const DEFAULT_SCALE = 42;
export const DEFAULT_VIEW: View = { scale: DEFAULT_SCALE, cx: 0, cy: 0 };

export const w2sx = ({ cam }: Engine, x: number): number => cam.ox + x * cam.scale;
export const w2sy = ({ cam }: Engine, y: number): number => cam.oy - y * cam.scale;
export const s2wx = ({ cam }: Engine, x: number): number => (x - cam.ox) / cam.scale;
export const s2wy = ({ cam }: Engine, y: number): number => (cam.oy - y) / cam.scale;

export const onScreen = (engine: Engine, point: Point): Point => ({
  x: w2sx(engine, point.x),
  y: w2sy(engine, point.y),
});

const FALLBACK: Rect = { xmin: -1, xmax: 1, ymin: -1, ymax: 1 };

/**
 * What the canvas shows of the world, wider by a fraction of its size on every side. Always finite and not
 * empty, so that loops over it end.
 */
export function viewRect(engine: Engine, expand = 0): Rect {
  const { cssW, cssH, cam } = engine;
  if (!Number.isFinite(cam.scale) || cam.scale <= 0) return FALLBACK;
  const rect = {
    xmin: s2wx(engine, -cssW * expand),
    xmax: s2wx(engine, cssW * (1 + expand)),
    ymin: s2wy(engine, cssH * (1 + expand)),
    ymax: s2wy(engine, -cssH * expand),
  };
  const usable = Object.values(rect).every(Number.isFinite) && rect.xmin < rect.xmax && rect.ymin < rect.ymax;
  return usable ? rect : FALLBACK;
}

export const getView = (engine: Engine): View => ({
  scale: engine.cam.scale,
  cx: s2wx(engine, engine.cssW / 2),
  cy: s2wy(engine, engine.cssH / 2),
});

/** Shows the point (cx, cy) at the canvas centre. */
export function placeCamera({ cam, cssW, cssH }: Engine, { scale, cx, cy }: View): void {
  cam.scale = scale;
  cam.ox = cssW / 2 - cx * scale;
  cam.oy = cssH / 2 + cy * scale;
}

/** A box of points that a view has to show; the origin always belongs to it. */
export class Extent {
  private xmin = 0;
  private xmax = 0;
  private ymin = 0;
  private ymax = 0;

  include(x: number, y: number): void {
    if (Number.isFinite(x)) {
      this.xmin = Math.min(this.xmin, x);
      this.xmax = Math.max(this.xmax, x);
    }
    if (Number.isFinite(y)) {
      this.ymin = Math.min(this.ymin, y);
      this.ymax = Math.max(this.ymax, y);
    }
  }

  /** The view that shows it all with a margin; the default one for the origin alone. */
  view(cssW: number, cssH: number): View {
    const width = this.xmax - this.xmin;
    const height = this.ymax - this.ymin;
    if (width < 1e-9 && height < 1e-9) return DEFAULT_VIEW;
    return {
      scale: Math.min(cssW / padded(width), cssH / padded(height)),
      cx: (this.xmin + this.xmax) / 2,
      cy: (this.ymin + this.ymax) / 2,
    };
  }
}

const SMALLEST = 0.6;
const padded = (size: number): number => {
  const shown = Math.max(size, SMALLEST);
  return shown + 2 * (0.15 * shown + 0.4);
};
