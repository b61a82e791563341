/** Makes a canvas element into a drawing canvas. */
import { getView } from './camera';
import { pause, play, redraw, reset, step } from './clock';
import type { BasicCanvas, CanvasChecks, CanvasFactory, DrawingCanvas } from './contract';
import { drawScene } from './frame';
import { adoptLabelsBox, buildLabelsBox } from './labels';
import { bindEvents, isDragging } from './pointer';
import { ueNextColor } from './rows/colors';
import { ueFit } from './rows/fit';
import { ueParse } from './rows/parse';
import {
  calcConst,
  ueList,
  ueParams,
  ueSet,
  ueSetParam,
  ueSetParamRange,
  ueSetTheta,
  ueTheta,
} from './rows/rows';
import { syncSize } from './size';
import { type Engine, newEngine, ownObjects } from './state';
import { clear, update } from './update';
import { fit, panByPx, resetView, setCovered, setView, watchSize, zoomAt } from './view';

/** The canvas element carries its engine. */
interface Carrier {
  __xwEngine?: DrawingCanvas;
}

export const createXiwangCanvas: CanvasFactory = (canvas, labels) => {
  const existing = (canvas as Carrier | null)?.__xwEngine;
  if (existing) {
    if (labels) existing.setLabels(labels);
    return existing;
  }
  const pen = contextOf(canvas);
  if (!canvas || !pen) return idleCanvas();

  const engine = newEngine(canvas, pen);
  if (labels) adoptLabelsBox(engine, labels);
  else buildLabelsBox(engine);
  const api = operations(engine);
  // the host sets its hooks there
  engine.hooks = api;
  window.__xw = api.__xw;
  const isShown = syncSize(engine);
  bindEvents(engine);
  watchSize(engine);
  if (isShown) drawScene(engine);
  (canvas as Carrier).__xwEngine = api;
  return api;
};

function contextOf(canvas: HTMLCanvasElement | null): CanvasRenderingContext2D | null {
  try {
    return canvas?.getContext('2d') ?? null;
  } catch {
    return null;
  }
}

const operations = (engine: Engine): DrawingCanvas => ({
  update: scene => update(engine, scene),
  clear: () => clear(engine),
  play: () => play(engine),
  pause: () => pause(engine),
  step: count => step(engine, count),
  reset: () => reset(engine),
  setPlaying: playing => (playing ? play(engine) : pause(engine)),
  getState: () => ({
    playing: engine.playing,
    u: engine.u,
    objects: ownObjects(engine).length,
    labels: engine.overlayList.length,
    exprs: engine.user.rows.length,
    params: engine.user.params.size,
  }),
  fit: () => fit(engine),
  redraw: () => redraw(engine),
  zoomAt: (factor, x, y) => zoomAt(engine, factor, x, y),
  panByPx: (dx, dy) => panByPx(engine, dx, dy),
  setView: view => setView(engine, view),
  getView: () => getView(engine),
  resetView: () => resetView(engine),
  setViewPan: allowed => {
    engine.viewPan = Boolean(allowed);
  },
  isDragging: () => isDragging(engine),
  onPick: null,
  onViewChange: null,
  onDblClick: null,
  setPolarGrid: on => {
    engine.polarGridOn = Boolean(on);
    redraw(engine);
    return engine.polarGridOn;
  },
  polarGrid: () => engine.polarGridOn,
  ueSet: rows => ueSet(engine, rows),
  ueList: () => ueList(engine),
  ueParse,
  ueParams: () => ueParams(engine),
  ueSetParam: (name, value) => ueSetParam(engine, name, value),
  ueSetParamRange: (name, min, max, by) => ueSetParamRange(engine, name, min, max, by),
  ueSetTheta: (a, b) => ueSetTheta(engine, a, b),
  ueTheta: () => ueTheta(engine),
  ueCount: () => engine.user.rows.length,
  ueClear: () => ueSet(engine, []),
  ueFit: () => ueFit(engine),
  ueNextColor: used => ueNextColor(engine, used),
  calcConst: text => calcConst(engine, text),
  setLabels: labels => {
    if (labels) adoptLabelsBox(engine, labels);
  },
  get autoFitOnUpdate() {
    return engine.autoFitOnUpdate;
  },
  set autoFitOnUpdate(on) {
    engine.autoFitOnUpdate = Boolean(on);
  },
  get showGrid() {
    return engine.gridOn;
  },
  set showGrid(on) {
    engine.gridOn = Boolean(on);
    redraw(engine);
  },
  __xw: checksOf(engine),
  setCovered: boxes => setCovered(engine, boxes),
});

const checksOf = (engine: Engine): CanvasChecks => ({
  get u() {
    return engine.u;
  },
  get playing() {
    return engine.playing;
  },
  get objects() {
    return ownObjects(engine);
  },
  redraw: () => redraw(engine),
  get defs() {
    return engine.defList;
  },
  get ue() {
    return engine.user.rows;
  },
  get ueParams() {
    return ueParams(engine);
  },
  get view() {
    return getView(engine);
  },
});

function idleCanvas(): BasicCanvas {
  const nothing = () => {};
  return {
    update: () => ({ ok: false, n: 0 }),
    clear: nothing,
    play: nothing,
    pause: nothing,
    step: nothing,
    reset: nothing,
    setPlaying: nothing,
    getState: () => ({ playing: false, u: 0, objects: 0, labels: 0 }),
    fit: nothing,
    redraw: nothing,
    setLabels: nothing,
    autoFitOnUpdate: true,
    onPick: null,
    __xw: null,
  };
}
