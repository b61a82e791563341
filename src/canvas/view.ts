/** Which part of the world the canvas shows. */
import { isNumber, isRecord, isText } from '../kit/kinds-of-value';
import { clamp } from '../kit/numbers';
import { DEFAULT_VIEW, Extent, getView, placeCamera, worldX, worldY } from './camera';
import { redraw } from './clock';
import { defCompute, objCompute, ptRef } from './evaluation';
import { freeParts } from './free-parts';
import { OBJECT_KINDS } from './objects/kinds';
import { throughRun } from './run';
import type { AxesKind } from './scene';
import { syncSize } from './size';
import type { Engine, Entry, Hooks, Point, StretchedView, View } from './state';
import { isCaption } from './words/caption';
import type { Box } from './words/room';

const LEAST_SCALE = 1e-6;
const MOST_SCALE = 1e7;

/** Shows the whole scene and the origin; for an empty scene, or one of endless lines, the default view. */
export function fit(engine: Engine): void {
  if (placeOnScene(engine)) redraw(engine);
}

const VIEWS: Record<AxesKind, (extent: Extent, width: number, height: number) => StretchedView> = {
  equal: (extent, width, height) => extent.view(width, height),
  similar: (extent, width, height) => extent.similarView(width, height),
  free: (extent, width, height) => extent.freeView(width, height),
  counted: (extent, width, height) => extent.freeView(width, height),
  none: (extent, width, height) => extent.plainView(width, height),
};

export function placeOnScene(engine: Engine): boolean {
  if (engine.cssW <= 0 && !syncSize(engine)) return false;
  const extent = extentOf(engine);
  const views = freeParts(engine).map(part => ({
    part,
    view: VIEWS[engine.axes](extent, part.width, part.height),
  }));
  const sizeOf = ({ view }: (typeof views)[number]) => view.scale ** 2 * (view.stretch ?? 1);
  const { part, view } = views.reduce((best, next) => (sizeOf(next) > sizeOf(best) ? next : best));
  if (view === DEFAULT_VIEW) {
    engine.camReq = view;
    placeCamera(engine, view);
  } else {
    placeCamera(engine, view, part);
  }
  // another picture: the words beside its things choose their places anew
  for (const entry of engine.objList) entry._words = undefined;
  engine.camReady = true;
  return true;
}

/** Notes what the page now lays over the canvas: a scene makes room for it, unless the student has moved the view. */
export function setCovered(engine: Engine, boxes: readonly Box[]): void {
  engine.covered = boxes;
  if (engine.cssW <= 0 || engine.objList.length === 0) return;
  if (engine.autoFitOnUpdate && !engine.camReq) placeOnScene(engine);
  redraw(engine);
}

/** Over the whole run: a point mustn't leave the view while it moves. */
function extentOf(engine: Engine): Extent {
  const box = new Extent();
  throughRun(engine, () => {
    if (engine.focus.length > 0) for (const wanted of engine.focus) include(engine, wanted, box);
    else for (const entry of [...engine.defList, ...engine.objList]) includeEntry(engine, entry, box);
  });
  return box;
}

function include(engine: Engine, wanted: unknown, box: Extent): void {
  const entry = isText(wanted) ? (engine.defMap.get(wanted) ?? engine.objMap.get(wanted)) : undefined;
  const point = entry ? undefined : ptRef(engine, wanted);
  if (entry) includeEntry(engine, entry, box);
  else if (point) box.include(point.x, point.y);
}

function includeEntry(engine: Engine, entry: Entry, box: Extent): void {
  if (engine.defMap.get(entry.id) === entry) {
    if (!defCompute(engine, entry) || entry._kind !== 'pt') return;
    const { x, y } = entry._shape as Point;
    box.include(x, y);
  } else if (!isCaption(entry) && objCompute(engine, entry)) {
    OBJECT_KINDS.get(entry.type)?.extent(entry._shape, box, engine.u);
  }
}

/** Each field may be missing; the result is the view as it is now. */
export function setView(engine: Engine, wanted: unknown): View {
  if (!isRecord(wanted)) return getView(engine);
  const { cam, cssW, cssH } = engine;
  if (isNumber(wanted.scale)) cam.scale = clamp(wanted.scale, LEAST_SCALE, MOST_SCALE);
  if (isNumber(wanted.cx)) cam.ox = cssW / 2 - wanted.cx * cam.scale;
  if (isNumber(wanted.cy)) cam.oy = cssH / 2 + wanted.cy * cam.scale * cam.stretch;
  engine.camReq = { ...getView(engine), stretch: cam.stretch };
  engine.camReady = true;
  redraw(engine);
  return getView(engine);
}

export function resetView(engine: Engine): void {
  if (engine.objList.length > 0) fit(engine);
  else setView(engine, DEFAULT_VIEW);
}

/** The point of the world under (sx, sy) stays there. */
export function zoomAt(engine: Engine, factor: number, sx: number, sy: number): void {
  const { cam } = engine;
  if (!(cam.scale > 0)) {
    // a scene's own camera may leave no view at all
    resetView(engine);
    return;
  }
  if (!isNumber(factor) || !isNumber(sx) || !isNumber(sy)) return;
  const x = worldX(engine, sx);
  const y = worldY(engine, sy);
  cam.scale = clamp(cam.scale * factor, LEAST_SCALE, MOST_SCALE);
  cam.ox = sx - x * cam.scale;
  cam.oy = sy + y * cam.scale * cam.stretch;
  redraw(engine);
}

export function panByPx(engine: Engine, dx: number, dy: number): void {
  if (!isNumber(dx) || !isNumber(dy)) return;
  engine.cam.ox += dx;
  engine.cam.oy += dy;
  redraw(engine);
}

/** Of the zoom factor's logarithm, for each unit that the wheel reports. */
const WHEEL = 0.0012;

export function onWheel(engine: Engine, event: WheelEvent): void {
  if (!engine.viewPan) return;
  const { x, y } = pointerAt(engine, event);
  zoomAt(engine, Math.exp(-event.deltaY * WHEEL), x, y);
  notifyViewChange(engine, 'wheel');
  event.preventDefault();
}

export function pointerAt({ canvas }: Engine, event: MouseEvent): Point {
  const { left, top } = canvas.getBoundingClientRect();
  return { x: event.clientX - left, y: event.clientY - top };
}

export function notifyViewChange(
  engine: Engine,
  kind: Parameters<NonNullable<Hooks['onViewChange']>>[0],
): void {
  try {
    engine.hooks.onViewChange?.(kind);
  } catch {
    // the host's own affair; the view has changed all the same
  }
}

/** Keeps the student's view when the size changes, and places the camera once there is a size at all. */
function markResized(engine: Engine): void {
  const wasHidden = engine.cssW <= 0;
  if (!syncSize(engine)) return;
  if (engine.autoFitOnUpdate && (wasHidden || !engine.camReady)) {
    if (engine.camReq) placeCamera(engine, engine.camReq);
    else placeOnScene(engine);
    engine.camReady = true;
  }
  redraw(engine);
}

export function watchSize(engine: Engine): void {
  const resized = () => markResized(engine);
  window.addEventListener('resize', resized);
  new ResizeObserver(resized).observe(engine.canvas);
}

/** What a scene's own camera asks for; a canvas without a size takes it up when it gets one. */
export function takeCamera(engine: Engine, camera: unknown): boolean {
  if (!isRecord(camera) || !isNumber(camera.scale)) return false;
  const { scale, cx, cy } = camera;
  engine.camReq = { scale, cx: isNumber(cx) ? cx : 0, cy: isNumber(cy) ? cy : 0 };
  placeCamera(engine, engine.camReq);
  engine.camReady = true;
  return true;
}
