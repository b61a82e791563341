/** One complete picture. */
import { viewRect } from './camera';
import { drawAxes, drawPolarGrid } from './drawing/axes';
import type { Rect } from './drawing/clip';
import { invalidateGeom, objCompute } from './evaluation';
import { layoutOverlays } from './labels';
import { OBJECT_KINDS } from './objects/kinds';
import { ueDrawAll } from './rows/draw';
import type { Engine, Entry } from './state';
import { captionStrip, paintCaption } from './words/caption';
import { type Label, type Picture, paintLabels, placeLabels } from './words/label';
import type { Room } from './words/room';

export function drawScene(engine: Engine): void {
  const { pen, dpr, cssW, cssH, room } = engine;
  if (cssW <= 0 || cssH <= 0) return;
  if (engine.playing || engine.dragging || engine.u !== engine.geomU) {
    invalidateGeom(engine);
    engine.geomU = engine.u;
  }
  pen.setTransform(dpr, 0, 0, dpr, 0, 0);
  pen.clearRect(0, 0, cssW, cssH);
  // a mitre would draw thorns on steep peaks
  pen.lineJoin = 'round';

  const clip = viewRect(engine, 0.35);
  room.clear(cssW, cssH - captionStrip(engine));
  for (const box of engine.covered) room.take(box);
  layoutOverlays(engine);
  const words = placeLabels(labelsOf(engine, clip, room), room, pictureOf(engine));
  drawAxes(engine, room);
  if (engine.polarGridOn) drawPolarGrid(engine);
  ueDrawAll(engine);
  drawObjects(engine, clip);
  paintLabels(engine, words);
  paintCaption(engine);
}

function pictureOf(engine: Engine): Picture {
  const isNew = engine.u !== engine.wordsU;
  engine.wordsU = engine.u;
  if (engine.playing || engine.dragging) return 'moving';
  return isNew ? 'new' : 'moved';
}

/** The labels of all objects; the objects themselves take up their room. */
function labelsOf(engine: Engine, clip: Rect, room: Room): Label[] {
  const labels: Label[] = [];
  for (const entry of engine.objList) {
    if (!objCompute(engine, entry)) continue;
    const kind = OBJECT_KINDS.get(entry.type);
    const label = kind?.label?.(engine, entry, entry._shape, clip);
    if (label) labels.push(label);
    room.moving = entry._moves === true;
    kind?.occupy?.(engine, entry, entry._shape, room);
  }
  return labels;
}

function drawObjects(engine: Engine, clip: Rect): void {
  // nothing may fill an empty ring
  const rank = ({ hollow }: Entry) => Number(hollow === true);
  for (const entry of [...engine.objList].sort((a, b) => rank(a) - rank(b))) {
    if (!objCompute(engine, entry)) continue;
    try {
      OBJECT_KINDS.get(entry.type)?.paint(engine, entry, entry._shape, clip);
    } catch {
      // a value that only the canvas can refuse; the other objects are drawn
    }
  }
}
