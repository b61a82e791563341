/** Which part of the world the canvas shows. */
import { DEFAULT_VIEW, Extent, getView, placeCamera, s2wx, s2wy } from './camera';
import { redraw } from './clock';
import { defCompute, invalidateGeom, objCompute } from './evaluation';
import { OBJECT_KINDS } from './objects/kinds';
import { syncSize } from './size';
import type { Engine, Hooks, Point, View } from './state';
import { clamp, isNum, isObj } from './values';

const LEAST_SCALE = 1e-6;
const MOST_SCALE = 1e7;

/** Shows the whole scene and the origin; for an empty scene, or one of endless lines, the default view. */
export function fit(engine: Engine): void {
  if (placeOnScene(engine)) redraw(engine);
}

export function placeOnScene(engine: Engine): boolean {
  if (engine.cssW <= 0 && !syncSize(engine)) return false;
  invalidateGeom(engine);
  engine.geomU = engine.u;
  const view = extentOf(engine).view(engine.cssW, engine.cssH);
  placeCamera(engine, view);
  if (view === DEFAULT_VIEW) engine.camReq = view;
  engine.camReady = true;
  return true;
}

function extentOf(engine: Engine): Extent {
  const box = new Extent();
  for (const def of engine.defList) {
    if (!defCompute(engine, def) || def._kind !== 'pt') continue;
    const { x, y } = def._shape as Point;
    box.include(x, y);
  }
  for (const object of engine.objList)
    if (objCompute(engine, object)) OBJECT_KINDS.get(object.type)?.extent(object._shape, box, engine.u);
  return box;
}

/** Each field may be missing; the result is the view as it is now. */
export function setView(engine: Engine, wanted: unknown): View {
  if (!isObj(wanted)) return getView(engine);
  const { cam, cssW, cssH } = engine;
  if (isNum(wanted.scale)) cam.scale = clamp(wanted.scale, LEAST_SCALE, MOST_SCALE);
  if (isNum(wanted.cx)) cam.ox = cssW / 2 - wanted.cx * cam.scale;
  if (isNum(wanted.cy)) cam.oy = cssH / 2 + wanted.cy * cam.scale;
  engine.camReq = getView(engine);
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
  if (!isNum(factor) || !isNum(sx) || !isNum(sy)) return;
  const x = s2wx(engine, sx);
  const y = s2wy(engine, sy);
  cam.scale = clamp(cam.scale * factor, LEAST_SCALE, MOST_SCALE);
  cam.ox = sx - x * cam.scale;
  cam.oy = sy + y * cam.scale;
  redraw(engine);
}

export function panByPx(engine: Engine, dx: number, dy: number): void {
  if (!isNum(dx) || !isNum(dy)) return;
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
export function markResized(engine: Engine): void {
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
  if (!isObj(camera) || !isNum(camera.scale)) return false;
  const { scale, cx, cy } = camera;
  engine.camReq = { scale, cx: isNum(cx) ? cx : 0, cy: isNum(cy) ? cy : 0 };
  placeCamera(engine, engine.camReq);
  engine.camReady = true;
  return true;
}
