/** One complete picture. */
import { viewRect } from './camera';
import { drawAxes, drawPolarGrid } from './drawing/axes';
import { invalidateGeom, objCompute } from './evaluation';
import { layoutOverlays } from './labels';
import { OBJECT_KINDS } from './objects/kinds';
import { ueDrawAll } from './rows/draw';
import type { Engine } from './state';

export function drawScene(engine: Engine): void {
  const { pen, dpr, cssW, cssH } = engine;
  if (cssW <= 0 || cssH <= 0) return;
  if (engine.playing || engine.dragging || engine.u !== engine.geomU) {
    invalidateGeom(engine);
    engine.geomU = engine.u;
  }
  pen.setTransform(dpr, 0, 0, dpr, 0, 0);
  pen.clearRect(0, 0, cssW, cssH);
  // a mitre would draw thorns on steep peaks
  pen.lineJoin = 'round';

  drawAxes(engine);
  if (engine.polarGridOn) drawPolarGrid(engine);
  ueDrawAll(engine);
  drawObjects(engine);
  layoutOverlays(engine);
}

function drawObjects(engine: Engine): void {
  const clip = viewRect(engine, 0.35);
  for (const entry of engine.objList) {
    if (!objCompute(engine, entry)) continue;
    try {
      OBJECT_KINDS.get(entry.type)?.paint(engine, entry, entry._shape, clip);
    } catch {
      // a value that only the canvas can refuse; the other objects are drawn
    }
  }
}
