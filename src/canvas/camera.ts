/** Between the world (y up) and the canvas (CSS pixels, y down). */
import { clamp } from '../kit/numbers';
import type { Rect } from './drawing/clip';
import { DEFAULT_SCALE, type Engine, type Point, type StretchedView, type View } from './state';
import type { Box } from './words/room';

export const DEFAULT_VIEW: View = { scale: DEFAULT_SCALE, cx: 0, cy: 0 };

export const screenX = ({ cam }: Engine, x: number): number => cam.ox + x * cam.scale;
export const screenY = ({ cam }: Engine, y: number): number => cam.oy - y * cam.scale * cam.stretch;
export const worldX = ({ cam }: Engine, x: number): number => (x - cam.ox) / cam.scale;
export const worldY = ({ cam }: Engine, y: number): number => (cam.oy - y) / (cam.scale * cam.stretch);

export const onScreen = (engine: Engine, point: Point): Point => ({
  x: screenX(engine, point.x),
  y: screenY(engine, point.y),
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
    xmin: worldX(engine, -cssW * expand),
    xmax: worldX(engine, cssW * (1 + expand)),
    ymin: worldY(engine, cssH * (1 + expand)),
    ymax: worldY(engine, -cssH * expand),
  };
  const usable = Object.values(rect).every(Number.isFinite) && rect.xmin < rect.xmax && rect.ymin < rect.ymax;
  return usable ? rect : FALLBACK;
}

export const getView = (engine: Engine): View => ({
  scale: engine.cam.scale,
  cx: worldX(engine, engine.cssW / 2),
  cy: worldY(engine, engine.cssH / 2),
});

/** Shows the point (cx, cy) in the middle of the canvas, or of a part of it. */
export function placeCamera({ cam, cssW, cssH }: Engine, view: StretchedView, part?: Box): void {
  const { x, y, width, height } = part ?? { x: 0, y: 0, width: cssW, height: cssH };
  const { scale, cx, cy, stretch = 1 } = view;
  cam.scale = scale;
  cam.stretch = stretch;
  cam.ox = x + width / 2 - cx * scale;
  cam.oy = y + height / 2 + cy * scale * stretch;
}

/** A box of points that a view has to show. */
export class Extent {
  private x = new Span();
  private y = new Span();

  include(x: number, y: number): void {
    this.x.include(x);
    this.y.include(y);
  }

  /** The view that shows it all and the origin, with a margin; the default one for the origin alone. */
  view(cssW: number, cssH: number): View {
    const [x, y] = [this.x.withZero(), this.y.withZero()];
    if (x.length < 1e-9 && y.length < 1e-9) return DEFAULT_VIEW;
    const scale = Math.min(cssW / padded(x.length), cssH / padded(y.length));
    return { scale, cx: x.middle, cy: y.middle };
  }

  /** The same with another scale for the flatter side, if that would take up too little of the canvas. */
  similarView(cssW: number, cssH: number): StretchedView {
    const view = this.view(cssW, cssH);
    const enlarged = (span: Span, room: number) =>
      clamp((LEAST_FILLED * room) / (span.withZero().length * view.scale || 1), 1, MOST_STRETCHED);
    const [x, y] = [enlarged(this.x, cssW), enlarged(this.y, cssH)];
    return { ...view, scale: view.scale * x, stretch: y / x };
  }

  /** Each side has the scale that fills the canvas, but for the numbers below the axis. */
  freeView(cssW: number, cssH: number): StretchedView {
    const [x, y] = [this.x.nearZero(), this.y.nearZero()];
    const scale = (cssW * FILLED) / (x.length || 1);
    const height = clamp(cssH - 2 * NUMBERS, cssH / 2, cssH * FILLED);
    const scaleY = height / (y.length || 1);
    return { scale, stretch: scaleY / scale, cx: x.middle, cy: y.middle };
  }

  /** One scale that fills the canvas, wherever the origin is. */
  plainView(cssW: number, cssH: number): View {
    const scale = FILLED * Math.min(cssW / (this.x.length || 1), cssH / (this.y.length || 1));
    return { scale, cx: this.x.middle, cy: this.y.middle };
  }
}

class Span {
  constructor(
    private least = Number.POSITIVE_INFINITY,
    private most = Number.NEGATIVE_INFINITY,
  ) {}

  include(value: number): void {
    if (!Number.isFinite(value)) return;
    this.least = Math.min(this.least, value);
    this.most = Math.max(this.most, value);
  }

  get length(): number {
    return this.most - this.least;
  }

  get middle(): number {
    return (this.least + this.most) / 2;
  }

  withZero = (): Span => new Span(Math.min(this.least, 0), Math.max(this.most, 0));

  /** With zero if that is so near that the rest doesn't get small. */
  nearZero(): Span {
    const distance = Math.max(this.least, -this.most, 0);
    return distance <= this.length / 2 || !Number.isFinite(distance) ? this.withZero() : this;
  }
}

/** Of the canvas's width and height. */
const FILLED = 0.8;
/** px */
const NUMBERS = 24;
const LEAST_FILLED = 0.3;
const MOST_STRETCHED = 3;

const SMALLEST = 0.6;
const padded = (size: number): number => {
  const shown = Math.max(size, SMALLEST);
  return shown + 2 * (0.15 * shown + 0.4);
};
