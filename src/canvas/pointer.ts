/** Dragging points and the view, picking points, and what happens when the pointer is lost. */
import { capture } from '../kit/input/capture';
import { takeFlicks } from '../kit/input/flicks';
import { onScreen, worldX, worldY } from './camera';
import { play, redraw, stopClock } from './clock';
import { projection } from './defs';
import { invalidateGeom, lineRef, objCompute, placeHolder, ptRef } from './evaluation';
import { holdsPicture } from './pinch';
import type { Engine, Entry, Point } from './state';
import { notifyViewChange, onWheel, pointerAt, resetView } from './view';

/** A dot is hit this near to its centre, px, however small it is drawn. */
const REACH = 10;
/** A finger covers the dot that it is meant for, and lands beside it. */
const FINGER_REACH = 22;
/** A press that moves no farther is a click, px. */
const STILL = 4;

const isDraggable = (entry: Entry): boolean => entry.drag === 'free' && !entry.fixedFlag;

const isFar = (from: { x0: number; y0: number }, { x, y }: Point): boolean =>
  Math.hypot(x - from.x0, y - from.y0) > STILL;

/** The topmost dot at this place. */
function hitDot(engine: Engine, { x, y }: Point, draggableOnly: boolean, reach = REACH): Entry | undefined {
  const isHit = (entry: Entry): boolean => {
    if (entry.type !== 'dot' || (draggableOnly && !isDraggable(entry))) return false;
    if (!objCompute(engine, entry)) return false;
    const at = onScreen(engine, entry._shape as Point);
    return Math.hypot(at.x - x, at.y - y) <= reach;
  };
  return [...engine.objList].reverse().find(isHit);
}

export const isDragging = (engine: Engine): boolean =>
  Boolean(engine.pending || engine.dragging || engine.panning);

function onDown(engine: Engine, event: PointerEvent): void {
  if (event.button !== 0) return;
  // the release of an earlier press was lost
  if (engine.dragging || engine.panning) abortInteraction(engine);
  const at = pointerAt(engine, event);
  const press = { x0: at.x, y0: at.y };
  const isFinger = event.pointerType === 'touch';
  const dot = hitDot(engine, at, true) ?? (isFinger ? hitDot(engine, at, true, FINGER_REACH) : undefined);
  if (dot) {
    engine.pending = { ...press, changed: placeHolder(engine, dot) };
    event.preventDefault();
  } else if (engine.viewPan) {
    engine.panState = { ...press, ox: engine.cam.ox, oy: engine.cam.oy };
    event.preventDefault();
  }
  capture(engine.canvas, event);
}

function onMove(engine: Engine, event: PointerEvent): void {
  const at = pointerAt(engine, event);
  const { pending, panState, cam } = engine;
  if (engine.dragging) {
    dragTo(engine, { x: worldX(engine, at.x), y: worldY(engine, at.y) });
  } else if (pending) {
    if (!isFar(pending, at)) return;
    const { changed } = pending;
    engine.dragging = { changed, before: changed._ovr, wasPlaying: engine.playing };
    stopClock(engine);
    engine.pending = undefined;
    engine.canvas.style.cursor = 'grabbing';
  } else if (panState && (engine.panning || isFar(panState, at))) {
    engine.panning = true;
    cam.ox = panState.ox + at.x - panState.x0;
    cam.oy = panState.oy + at.y - panState.y0;
    engine.canvas.style.cursor = 'grabbing';
    notifyViewChange(engine, 'pan');
    redraw(engine);
  } else {
    hover(engine, at);
    return;
  }
  event.preventDefault();
}

function dragTo(engine: Engine, point: Point): void {
  const { changed } = engine.dragging!;
  const line = changed.op === 'onLine' ? lineRef(engine, changed.line) : undefined;
  const t = line && projection(point, line);
  const place = line && t !== undefined ? { x: line.x + t * line.dx, y: line.y + t * line.dy } : point;
  if (!Number.isFinite(place.x) || !Number.isFinite(place.y) || isAcross(engine, changed, place)) return;
  changed._ovr = place;
  invalidateGeom(engine);
  redraw(engine);
}

/** Whether the place lies beyond the border that the scene has given to a fixed point. */
function isAcross(engine: Engine, { border, x, y }: Entry, place: Point): boolean {
  const line = border === undefined ? undefined : lineRef(engine, border);
  const home = line && ptRef(engine, { x, y });
  if (!line || !home) return false;
  const side = (point: Point) => Math.sign(line.dx * (point.y - line.y) - line.dy * (point.x - line.x));
  return side(place) === -side(home) && side(home) !== 0;
}

const idleCursor = (engine: Engine): string => (engine.viewPan ? 'move' : '');

function hover(engine: Engine, at: Point): void {
  const isOverDot = hitDot(engine, at, true) !== undefined;
  if (isOverDot === engine.hoverDrag) return;
  engine.hoverDrag = isOverDot;
  engine.canvas.style.cursor = isOverDot ? 'grab' : idleCursor(engine);
}

function onUp(engine: Engine, event: PointerEvent): void {
  const { dragging, panning } = engine;
  letGo(engine);
  if (dragging) {
    restCursor(engine);
    if (dragging.wasPlaying) play(engine);
    else redraw(engine);
  } else if (panning) {
    engine.canvas.style.cursor = idleCursor(engine);
  } else {
    pick(engine, event);
  }
}

function letGo(engine: Engine): void {
  engine.pending = undefined;
  engine.dragging = undefined;
  engine.panState = undefined;
  engine.panning = false;
}

function restCursor(engine: Engine): void {
  engine.canvas.style.cursor = '';
  engine.hoverDrag = false;
}

function pick(engine: Engine, event: PointerEvent): void {
  const dot = hitDot(engine, pointerAt(engine, event), false);
  if (!dot) return;
  try {
    engine.hooks.onPick?.(dot, { ...(dot._shape as Point) }, event);
  } catch {
    // the host's own affair
  }
}

/** Ends a press, drag or pan whose release won't come; a dragged point returns to where it was. */
function abortInteraction(engine: Engine): void {
  const { dragging, pending, panState } = engine;
  if (!dragging && !pending && !panState) return;
  letGo(engine);
  restCursor(engine);
  if (!dragging) return;
  dragging.changed._ovr = dragging.before;
  invalidateGeom(engine);
  if (dragging.wasPlaying) play(engine);
  else redraw(engine);
}

function onDoubleClick(engine: Engine, event: MouseEvent): void {
  let isHandled = false;
  try {
    isHandled = engine.hooks.onDblClick?.(event) === true;
  } catch {
    // then the view is reset as usual
  }
  notifyViewChange(engine, 'reset');
  if (!isHandled) resetView(engine);
}

const POINTER_ACTIONS = {
  pointerdown: onDown,
  pointermove: onMove,
  pointerup: onUp,
  pointercancel: abortInteraction,
  lostpointercapture: abortInteraction,
} satisfies Partial<Record<keyof HTMLElementEventMap, (engine: Engine, event: PointerEvent) => void>>;

export function bindEvents(engine: Engine): void {
  const { canvas } = engine;
  // fingers move the picture, not the page
  canvas.style.touchAction = 'none';
  takeFlicks(canvas);
  for (const [type, act] of Object.entries(POINTER_ACTIONS)) {
    canvas.addEventListener(type as keyof typeof POINTER_ACTIONS, event => {
      if (holdsPicture(engine, event)) abortInteraction(engine);
      else act(engine, event);
    });
  }
  canvas.addEventListener('wheel', event => onWheel(engine, event), { passive: false });
  canvas.addEventListener('dblclick', event => onDoubleClick(engine, event));
  window.addEventListener('blur', () => abortInteraction(engine));
}
