/** TeX labels: elements of the page that lie over the canvas and follow their points. */
import { isText } from '../kit/kinds-of-value';
import { clamp } from '../kit/numbers';
import { typesetFormulas } from '../kit/typeset';
import { onScreen } from './camera';
import { objCompute } from './evaluation';
import { pixelOffset } from './objects/dot';
import type { Engine, Entry, OverlayLabel, Point } from './state';
import type { Box } from './words/room';

const hasTex = (entry: Entry | undefined): entry is Entry & { tex: string } =>
  entry?.type === 'text' && isText(entry.tex);

/** Makes the labels agree with the scene's texts. */
export function matchLabels(engine: Engine): void {
  engine.overlayList = engine.overlayList.filter(label => {
    const isKept = hasTex(engine.objMap.get(label.id));
    if (!isKept) label.span.remove();
    return isKept;
  });
  for (const entry of engine.objList) if (hasTex(entry)) showTex(engine, entry.id, entry.tex);
}

function showTex(engine: Engine, id: string, tex: string): void {
  let label = engine.overlayList.find(one => one.id === id);
  if (!label) {
    label = {
      id,
      span: makeSpan(),
      tex: '',
      w: 0,
      h: 0,
      lastX: Number.NaN,
      lastY: Number.NaN,
      lastVis: true,
    };
    engine.overlayList.push(label);
    engine.labelsBox?.append(label.span);
  }
  if (label.tex === tex) return;
  label.tex = tex;
  label.span.textContent = tex;
  scheduleTypeset(engine);
}

/** The anchor is the middle of the label's lower edge. */
function makeSpan(): HTMLElement {
  const span = document.createElement('span');
  Object.assign(span.style, {
    position: 'absolute',
    transform: 'translate(-50%,-100%)',
    pointerEvents: 'none',
    whiteSpace: 'nowrap',
    color: '#eaf2ff',
  });
  return span;
}

export function removeLabels(engine: Engine): void {
  for (const { span } of engine.overlayList) span.remove();
  engine.overlayList = [];
}

/** However many labels change at once, they are typeset in one go. */
function scheduleTypeset(engine: Engine): void {
  if (engine.typesetting) return;
  engine.typesetting = true;
  setTimeout(async () => {
    await typesetterLoads();
    engine.typesetting = false;
    if (engine.labelsBox) await typesetFormulas([engine.labelsBox]);
    measure(engine.overlayList);
    layoutOverlays(engine);
  });
}

/** Sizes change with the formulas alone: read once, they needn't be asked for in every frame. */
function measure(labels: readonly OverlayLabel[]): void {
  for (const label of labels) Object.assign(label, { w: label.span.offsetWidth, h: label.span.offsetHeight });
}

/** The typesetter may come after the first scene; a page without one isn't asked for ever. */
async function typesetterLoads(): Promise<void> {
  for (let wait = 50; !window.FormulaTypesetter && wait < 60000; wait *= 2)
    await new Promise(resolve => setTimeout(resolve, wait));
}

/** Moves the labels to their points; an element is touched only when something changes that can be seen. */
export function layoutOverlays(engine: Engine): void {
  const { labelsBox, cssW, cssH } = engine;
  if (!labelsBox) return;
  if (engine.labelsAuto) {
    const [width, height] = [`${cssW}px`, `${cssH}px`];
    if (labelsBox.style.width !== width) labelsBox.style.width = width;
    if (labelsBox.style.height !== height) labelsBox.style.height = height;
  }
  const placed: Taken[] = [];
  for (const label of engine.overlayList) {
    const entry = engine.objMap.get(label.id);
    const anchor = entry && objCompute(engine, entry) ? anchorOf(engine, entry) : undefined;
    if (anchor && anchor.x > -220 && anchor.x < cssW + 220 && anchor.y > -80 && anchor.y < cssH + 120) {
      const at = below(placed, inSight(engine, anchor, label), label);
      placed.push({ ...at, w: label.w, h: label.h });
      place(label, at);
      const width = label.w + 2 * MARGIN;
      engine.room.take({ x: at.x - width / 2, y: at.y - label.h, width, height: label.h });
    } else if (label.lastVis) {
      label.span.style.display = 'none';
      label.lastVis = false;
    }
  }
}

/** Free space at the canvas's edges and beside a formula, px. */
const MARGIN = 6;

/** A formula whose point is on the canvas is seen as a whole: neither cut off at an edge nor under a box of the page. */
function inSight({ cssW, cssH, covered }: Engine, anchor: Point, { w, h }: OverlayLabel): Point {
  if (anchor.x < 0 || anchor.x > cssW || anchor.y < 0 || anchor.y > cssH) return anchor;
  const x = clamp(anchor.x, MARGIN + w / 2, Math.max(MARGIN + w / 2, cssW - MARGIN - w / 2));
  const isOver = (box: Box) =>
    x + w / 2 > box.x &&
    x - w / 2 < box.x + box.width &&
    anchor.y - h < box.y + box.height &&
    anchor.y > box.y;
  let y = Math.max(anchor.y, h);
  for (const box of covered.filter(isOver)) {
    const below = box.y + box.height + h;
    // on phones the sliders lie at the lower edge
    y = below > cssH && box.y >= h ? box.y : Math.max(y, below);
  }
  return { x, y };
}

type Taken = Point & Pick<OverlayLabel, 'w' | 'h'>;

/** On a small canvas formulas come close to each other: the later one goes below those that it would cover. */
function below(placed: readonly Taken[], { x, y }: Point, { w, h }: OverlayLabel): Point {
  let bottom = y;
  for (const other of [...placed].sort((a, b) => a.y - b.y)) {
    const isBeside = Math.abs(other.x - x) >= (other.w + w) / 2;
    if (!isBeside && bottom > other.y - other.h && bottom - h < other.y) bottom = other.y + h;
  }
  return { x, y: bottom };
}

function anchorOf(engine: Engine, entry: Entry): Point {
  const { x, y } = onScreen(engine, entry._shape as Point);
  const offset = pixelOffset(entry.offset, 0, 0);
  return { x: x + offset.x, y: y + offset.y };
}

function place(label: OverlayLabel, { x, y }: Point): void {
  const stays = Math.abs(x - label.lastX) <= 0.5 && Math.abs(y - label.lastY) <= 0.5;
  if (label.lastVis && stays) return;
  const { style } = label.span;
  style.display = '';
  style.left = `${Math.round(x)}px`;
  style.top = `${Math.round(y)}px`;
  Object.assign(label, { lastX: x, lastY: y, lastVis: true });
}

/** For a canvas that the page gives no label element: a box of the engine's own, laid over it. */
export function buildLabelsBox(engine: Engine): void {
  const { canvas } = engine;
  if (!canvas.parentElement) return;
  const box = document.createElement('div');
  Object.assign(box.style, {
    position: 'absolute',
    left: `${canvas.offsetLeft}px`,
    top: `${canvas.offsetTop}px`,
    overflow: 'hidden',
    pointerEvents: 'none',
  });
  canvas.parentElement.append(box);
  engine.labelsBox = box;
  engine.labelsAuto = true;
}

export function adoptLabelsBox(engine: Engine, box: HTMLElement): void {
  engine.labelsBox = box;
  engine.labelsAuto = false;
  Object.assign(box.style, { position: 'absolute', left: '0px', top: '0px', pointerEvents: 'none' });
  box.append(...engine.overlayList.map(label => label.span));
}
