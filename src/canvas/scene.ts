/**
 * What a scene says: geometry that is computed from other geometry (`defs`), and the things drawn from it
 * (`objects`, later ones on top). Templates add how their picture is read best: `focus`, `axes` and `looks`.
 *
 * Scenes come from the templates and from an AI, so the engine trusts none of these types: a value of another type
 * counts as absent, and an entry that can't be computed isn't drawn.
 */
export interface SceneDescriptor {
  /** without it the view is fitted to the scene */
  camera?: SceneCamera;
  anim?: SceneAnimation;
  defs?: SceneDef[];
  objects?: SceneObject[];

  /** what a fitted view has to show, at every phase; all points and objects by default */
  focus?: PointRef[];
  /** how a fitted view scales x and y; `equal` by default */
  axes?: AxesKind;
  /** where the picture differs from defs and objects, since these are read by more than the canvas */
  looks?: Look[];
}

/** Fields that replace those of the def or object with this id; under a new id, one more object behind all others. */
export interface Look {
  id: string;
}

/** A scene that an AI wrote may hold anything: the canvas draws what it can. */
export interface UncheckedScene {
  anim?: unknown;
  defs?: readonly unknown[];
  objects?: readonly unknown[];
}

/**
 * `equal`: one scale for both. `similar`: one of them a little larger where the graph would be too flat to read.
 * `free`: each its own, since they measure different things; `counted`: so too, and x takes whole numbers only.
 * `none`: one scale, and no axes are drawn.
 */
export type AxesKind = 'equal' | 'similar' | 'free' | 'counted' | 'none';

interface SceneCamera {
  /** pixels per unit */
  scale: number;
  /** the point shown at the canvas centre; 0, 0 by default */
  cx?: number;
  cy?: number;
}

/** How the phase u runs from 0 to 1. */
export interface SceneAnimation {
  /** `pingpong` swings 0 → 1 → 0 within one `dur`, `once` stops at 1, `loop` starts again at 0 */
  mode: AnimationMode;
  /** seconds, above 0.05; 4 by default */
  dur?: number;
}
export type AnimationMode = 'pingpong' | 'once' | 'loop';

/** A number in world units (y up), or an expression text of the phase u, such as `3*cos(2*PI*u)`. */
export type Quantity = number | string;

/** Coordinates, or the id of a def or object that is a point: a dot, a circle's centre, a text's anchor. */
export type PointRef = string | { x: Quantity; y: Quantity } | [Quantity, Quantity];

/** The id of a `line` def or of a line, segment, ray or arrow; or two points. Always the whole infinite line. */
type LineRef = string | { a: PointRef; b: PointRef };

/** Geometry that is computed and never drawn. All but `line` give a point. */
export type SceneDef = { id: string } & (
  | { op: 'line'; a: PointRef; b: PointRef }
  /** a drag doesn't take it across its border */
  | { op: 'fixed'; x: Quantity; y: Quantity; border?: LineRef }
  /** t = 0 is the line's first point, t = 1 its second */
  | { op: 'onLine'; line: LineRef; t: Quantity }
  | { op: 'reflect'; pt: PointRef; line: LineRef }
  | { op: 'lineIntersect'; l1: LineRef; l2: LineRef }
  | { op: 'mid'; a: PointRef; b: PointRef }
  /** a + t · (b − a) */
  | { op: 'between'; a: PointRef; b: PointRef; t: Quantity }
);

export type SceneObject =
  | DotObject
  | SegmentObject
  | ArrowObject
  | LineObject
  | RayObject
  | CircleObject
  | PolylineObject
  | PolygonObject
  | CurveObject
  | PolarObject
  | TextObject;

/** Sizes of appearance are CSS pixels on the screen, y down, and plain numbers, never expressions. */
interface Stroke {
  color?: string;
  /** 1.5 by default, 1.8 for polar curves */
  width?: number;
  /** `true` for 6 px on, 4 px off; solid by default */
  dash?: boolean | number[];
}
export interface PixelOffset {
  x?: number;
  y?: number;
}

export interface DotObject {
  id: string;
  type: 'dot';
  pt: PointRef;
  /** pixels, 5 by default */
  r?: number;
  /** cyan by default */
  color?: string;
  /** an empty ring: the end of an interval that it doesn't belong to */
  hollow?: boolean;
  label?: string;
  /** written below the label */
  value?: string;
  labelColor?: string;
  /** of the label; 8, −8 by default */
  offset?: PixelOffset;
  /** `free` lets the student drag the point; one on an `onLine` def stays on its line */
  drag?: 'free';
  /** keeps the point from being dragged even so */
  fixedFlag?: boolean;
}

/** gray by default */
export interface SegmentObject extends Stroke {
  id: string;
  type: 'segment';
  a: PointRef;
  b: PointRef;
  /** written at its middle */
  label?: string;
}

/** With its head at b; gray by default. */
export interface ArrowObject extends Stroke {
  id: string;
  type: 'arrow';
  a: PointRef;
  b: PointRef;
  /** written at its head */
  label?: string;
}

/** Through two points, or along one line that `a` names; cyan by default. */
export type LineObject = Stroke & {
  id: string;
  type: 'line';
  /** written along the line */
  label?: string;
} & ({ a: PointRef; b: PointRef } | { a: LineRef; b?: undefined });

/** From a through b, or from the first point of the line that `a` names; cyan by default. */
type RayObject = Stroke & {
  id: string;
  type: 'ray';
  label?: string;
} & ({ a: PointRef; b: PointRef } | { a: LineRef; b?: undefined });

/** cyan by default */
export interface CircleObject extends Stroke {
  id: string;
  type: 'circle';
  c: PointRef;
  /** world units */
  r?: Quantity;
  /** a point on the circle, read only without `r` */
  rPt?: PointRef;
}

/** cyan by default */
export interface PolylineObject extends Stroke {
  id: string;
  type: 'polyline';
  pts: PointRef[];
}

/** Closed and filled; cyan by default. */
export interface PolygonObject extends Stroke {
  id: string;
  type: 'polygon';
  pts: PointRef[];
  /** a faint cyan by default; `none` for the outline alone */
  fill?: string;
}

/** y = fn(x); gold by default. */
export interface CurveObject extends Stroke {
  id: string;
  type: 'curve';
  /** an expression of x (and u) */
  fn: string;
  /** −5 and 5 by default */
  x0?: Quantity;
  x1?: Quantity;
}

/** r = r(θ); gold by default. */
interface PolarObject extends Stroke {
  id: string;
  type: 'polar';
  /** an expression of theta (and u) */
  r: string;
  /** 0 and 2π by default */
  thetaMin?: Quantity;
  thetaMax?: Quantity;
}

export interface TextObject {
  id: string;
  type: 'text';
  at: PointRef;
  /** drawn on the canvas */
  text?: string;
  /** typeset and laid over the canvas; formulas stand between dollar signs */
  tex?: string;
  /** 0, −14 by default for `text`; 0, 0 for `tex` */
  offset?: PixelOffset;
  /** pixels, 12 by default; like all letters larger on a large canvas */
  size?: number;
  align?: 'left' | 'center' | 'right';
  /** `middle` by default */
  baseline?: 'top' | 'middle' | 'bottom';
  /** white by default; for `text` only */
  color?: string;
  /** the scene's caption: stands at the canvas's lower edge, wherever `at` is */
  caption?: boolean;
}
