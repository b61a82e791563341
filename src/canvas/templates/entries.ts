/** Short makers for the entries of a scene: what every entry of a kind has first, the rest in `more`. */
import type {
  ArrowObject,
  AxesKind,
  CircleObject,
  CurveObject,
  DotObject,
  LineObject,
  Look,
  PixelOffset,
  PointRef,
  PolygonObject,
  PolylineObject,
  Quantity,
  SceneDef,
  SceneDescriptor,
  SceneObject,
  SegmentObject,
  TextObject,
} from '../scene';
import type { Point } from './parameters';

type More<T> = Partial<Omit<T, 'id' | 'type'>>;

export const lit = (x: number, y: number): Point => ({ x, y });

export const fixedPoint = (id: string, x: Quantity, y: Quantity): SceneDef => ({ id, op: 'fixed', x, y });
export const at = (id: string, { x, y }: Point): SceneDef => fixedPoint(id, x, y);
export const lineDef = (id: string, a: PointRef, b: PointRef): SceneDef => ({ id, op: 'line', a, b });

export const dot = (
  id: string,
  pt: PointRef,
  color: string,
  label = '',
  more: More<DotObject> = {},
): DotObject => ({ id, type: 'dot', pt, color, ...(label && { label }), ...more });

export const segment = (
  id: string,
  a: PointRef,
  b: PointRef,
  color: string,
  more: More<SegmentObject> = {},
): SegmentObject => ({ id, type: 'segment', a, b, color, ...more });

export const arrow = (
  id: string,
  a: PointRef,
  b: PointRef,
  color: string,
  more: More<ArrowObject> = {},
): ArrowObject => ({ id, type: 'arrow', a, b, color, ...more });

type LineStyle = { width?: number; dash?: boolean; label?: string };

export const line = (id: string, a: Point, b: Point, color: string, more: LineStyle = {}): LineObject => ({
  id,
  type: 'line',
  a,
  b,
  color,
  ...more,
});

export const lineAlong = (id: string, def: string, color: string, more: LineStyle = {}): LineObject => ({
  id,
  type: 'line',
  a: def,
  color,
  ...more,
});

export const look = (id: string, fields: object): Look => ({ id, ...fields });
/** Beyond every view. */
export const FAR = 1000;
/** A graph that runs on to the canvas's edges. */
export const endless = (id: string, x0 = -FAR, x1 = FAR): Look => look(id, { x0, x1 });

export const curve = (
  id: string,
  fn: string,
  [x0, x1]: [number, number],
  color: string,
  more: More<CurveObject> = {},
): CurveObject => ({ id, type: 'curve', fn, x0, x1, color, ...more });

export const polygon = (
  id: string,
  pts: PointRef[],
  color: string,
  more: More<PolygonObject> = {},
): PolygonObject => ({ id, type: 'polygon', pts, color, ...more });

export const polyline = (
  id: string,
  pts: PointRef[],
  color: string,
  more: More<PolylineObject> = {},
): PolylineObject => ({ id, type: 'polyline', pts, color, ...more });

export const circle = (
  id: string,
  c: PointRef,
  r: number,
  color: string,
  more: More<CircleObject> = {},
): CircleObject => ({ id, type: 'circle', c, r, color, ...more });

export const text = (id: string, anchor: PointRef, words: string, offset: PixelOffset): TextObject => ({
  id,
  type: 'text',
  at: anchor,
  text: words,
  offset,
});

/** A picture in which nothing moves. */
export const still = (axes: AxesKind, objects: SceneObject[], looks: Look[] = []): SceneDescriptor => ({
  anim: { mode: 'once', dur: 4 },
  axes,
  looks,
  defs: [],
  objects,
});
