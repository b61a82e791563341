/** All that one canvas knows. Every concern has a file of its own that works on this record. */
import { noRows, type UserRows } from './rows/row';
import type { AnimationMode, AxesKind } from './scene';
import { type Box, Room } from './words/room';

export interface Point {
  x: number;
  y: number;
}

/** Through (x, y) along (dx, dy), in both directions. */
export interface Line extends Point {
  dx: number;
  dy: number;
}

/** Where words stand, and how far they still are from there, px. */
interface Standing {
  place: number;
  slipX: number;
  slipY: number;
}

/** A def or an object of the scene: its own fields, unchecked, and what the engine knows of it. */
export interface Entry {
  id: string;
  [field: string]: unknown;
  /** the epoch of its last evaluation */
  _fe: number;
  /** where the student has dragged it to */
  _ovr?: Point;
  /** it has something to draw, or to refer to */
  _ok: boolean;
  /** what a reference to it finds */
  _kind: 'pt' | 'line' | 'none';
  /** its geometry; means something only while `_ok` */
  _shape?: unknown;
  /** no object of the scene's own: its looks have added it */
  _added?: boolean;
  /** its geometry depends on the phase */
  _moves?: boolean;
  /** it can be drawn at some phase of the run */
  _appears?: boolean;
  /** where the words beside it stand */
  _words?: Standing;
}

/** A TeX text that lies over the canvas. */
export interface OverlayLabel {
  id: string;
  span: HTMLElement;
  tex: string;
  /** the typeset formula's size, CSS pixels */
  w: number;
  h: number;
  lastX: number;
  lastY: number;
  lastVis: boolean;
}

/** Set anew only when the words or the canvas's size change. */
export interface CaptionLayout {
  key: string;
  lines: string[];
  width: number;
  height: number;
}

export interface View {
  /** pixels per unit, of x where y has another scale */
  scale: number;
  /** the point at the canvas centre */
  cx: number;
  cy: number;
}

/** A view that gives y a scale of its own. */
export interface StretchedView extends View {
  stretch?: number;
}

/** pixels per unit of a new canvas */
export const DEFAULT_SCALE = 42;

/** A press on a draggable dot. */
interface DotPress {
  /** the entry whose place a drag would set */
  changed: Entry;
  x0: number;
  y0: number;
}

interface PointDrag {
  changed: Entry;
  /** where an earlier drag had put it */
  before?: Point;
  wasPlaying: boolean;
}

export interface Hooks {
  onPick: ((entry: Entry, point: Point, event: PointerEvent) => void) | null;
  onViewChange: ((kind: 'pan' | 'wheel' | 'reset') => void) | null;
  /** answers true when it has dealt with the double click */
  onDblClick: ((event: MouseEvent) => unknown) | null;
}

export interface Engine {
  canvas: HTMLCanvasElement;
  pen: CanvasRenderingContext2D;

  /** CSS pixels; 0 while the canvas isn't shown */
  cssW: number;
  cssH: number;
  dpr: number;
  /**
   * Pixels per unit of x, how many times as many a unit of y has, and where the world's origin lies on the canvas.
   */
  cam: { scale: number; stretch: number; ox: number; oy: number };
  camReady: boolean;
  camReq?: StretchedView;
  autoFitOnUpdate: boolean;
  /** what the page lays over the canvas, px */
  covered: readonly Box[];
  gridOn: boolean;
  polarGridOn: boolean;

  defList: Entry[];
  objList: Entry[];
  defMap: Map<string, Entry>;
  objMap: Map<string, Entry>;
  /** as the scene gives them */
  focus: unknown[];
  axes: AxesKind;
  /** nothing is evaluated twice within one epoch */
  frameEpoch: number;
  /** the phase of the latest evaluation */
  geomU: number;
  /** ids under evaluation, to notice a scene that refers to itself in a circle */
  chain: Set<string>;

  anim: { mode: AnimationMode; dur: number };
  /** phase, 0 … 1 */
  u: number;
  /** 0 … 2: there and back */
  uPhase: number;
  playing: boolean;
  /** ms */
  lastTs?: number;
  frameRequested: boolean;
  dirty: boolean;

  caption?: CaptionLayout;
  room: Room;
  /** the phase for which the words took their places */
  wordsU: number;
  overlayList: OverlayLabel[];
  labelsBox?: HTMLElement;
  /** the engine has made the box itself and keeps its size */
  labelsAuto: boolean;
  typesetting: boolean;

  viewPan: boolean;
  pending?: DotPress;
  dragging?: PointDrag;
  hoverDrag: boolean;
  panState?: { x0: number; y0: number; ox: number; oy: number };
  panning: boolean;
  /** fingers on the canvas, by their pointers */
  touches: Map<number, Point>;
  pinching: boolean;
  hooks: Hooks;

  user: UserRows;
}

export const ownObjects = ({ objList }: Engine): Entry[] => objList.filter(({ _added }) => !_added);

export const newEngine = (canvas: HTMLCanvasElement, pen: CanvasRenderingContext2D): Engine => ({
  canvas,
  pen,
  hooks: { onPick: null, onViewChange: null, onDblClick: null },
  cssW: 0,
  cssH: 0,
  dpr: 1,
  cam: { scale: DEFAULT_SCALE, stretch: 1, ox: 0, oy: 0 },
  camReady: false,
  autoFitOnUpdate: true,
  covered: [],
  gridOn: false,
  polarGridOn: false,
  defList: [],
  objList: [],
  defMap: new Map(),
  objMap: new Map(),
  focus: [],
  axes: 'equal',
  frameEpoch: 0,
  geomU: Number.NaN,
  chain: new Set(),
  anim: { mode: 'pingpong', dur: 4 },
  u: 0,
  uPhase: 0,
  playing: false,
  frameRequested: false,
  dirty: false,
  room: new Room(),
  wordsU: Number.NaN,
  overlayList: [],
  labelsAuto: false,
  typesetting: false,
  viewPan: true,
  hoverDrag: false,
  panning: false,
  touches: new Map(),
  pinching: false,
  user: noRows(),
});
