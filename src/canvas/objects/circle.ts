import { clamp } from '../../kit/numbers';
import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { pathNear } from '../drawing/path';
import { stroke, strokeOf } from '../drawing/pen';
import type { References } from '../references';
import type { Engine, Entry, Point } from '../state';
import type { ObjectKind } from './kind';

interface Circle extends Point {
  r: number;
}

const LARGEST = 1e7;

export const circle: ObjectKind<Circle> = {
  yields: 'pt',
  evaluate(entry, scene) {
    const centre = scene.point(entry.c);
    const r = centre ? radiusOf(entry, centre, scene) : 0;
    return centre && r > 0 && r < LARGEST ? { ...centre, r } : undefined;
  },
  extent({ x, y, r }, box) {
    box.include(x - r, y - r);
    box.include(x + r, y + r);
  },
  occupy(engine, _entry, shape, room) {
    const { x, y } = onScreen(engine, shape);
    const radius = shape.r * engine.cam.scale;
    const pieces = clamp(Math.round(radius / 6), 12, 90);
    const height = radius * engine.cam.stretch;
    let [fromX, fromY] = [x + radius, y];
    for (let i = 1; i <= pieces; i++) {
      const angle = (2 * Math.PI * i) / pieces;
      const [toX, toY] = [x + radius * Math.cos(angle), y + height * Math.sin(angle)];
      room.addLine(fromX, fromY, toX, toY);
      [fromX, fromY] = [toX, toY];
    }
  },
  paint(engine, entry, shape) {
    const { pen, cssW, cssH, cam } = engine;
    const centre = onScreen(engine, shape);
    const radius = shape.r * cam.scale;
    stroke(pen, strokeOf(entry, PAL.cyan), () => {
      if (radius < 4 * (cssW + cssH))
        pen.ellipse(centre.x, centre.y, radius, radius * cam.stretch, 0, 0, 2 * Math.PI);
      else traceNearArc(engine, centre, radius);
    });
  },
};

function radiusOf(entry: Entry, centre: Point, scene: References): number {
  if (entry.r !== undefined) return scene.number(entry.r);
  const onCircle = scene.point(entry.rPt);
  return onCircle ? Math.hypot(onCircle.x - centre.x, onCircle.y - centre.y) : 0;
}

const PIECES = 200;

/** Of a circle far larger than the canvas only the arc that passes it; the browser's own arcs get coarse there. */
function traceNearArc(engine: Engine, { x, y }: Point, radius: number): void {
  const { cssW, cssH } = engine;
  const towards = Math.atan2(cssH / 2 - y, cssW / 2 - x);
  const half = (cssW + cssH) / radius;
  const path = pathNear(engine);
  for (let i = -PIECES; i <= PIECES; i++) {
    const angle = towards + (half * i) / PIECES;
    path.to(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
  }
}
