import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { fillDisc, write } from '../drawing/pen';
import type { Engine, Entry, Point } from '../state';
import { isNum, isObj, isStr } from '../values';
import type { ObjectKind } from './kind';

const USUAL_RADIUS = 5;
const LEAST_RADIUS = 2.5;
const LABEL_COLOR = 'rgba(234,242,255,0.92)';

export const dot: ObjectKind<Point> = {
  yields: 'pt',
  evaluate: (entry, scene) => scene.point(entry.pt),
  extent: (point, box) => box.include(point.x, point.y),
  paint(engine, entry, point) {
    const { x, y } = onScreen(engine, point);
    paintBody(engine.pen, x, y, entry);
    paintLabel(engine, x, y, entry);
  },
};

function paintBody(pen: CanvasRenderingContext2D, x: number, y: number, entry: Entry): void {
  const radius = Math.max(LEAST_RADIUS, isNum(entry.r) ? entry.r : USUAL_RADIUS);
  pen.fillStyle = PAL.cyan;
  if (isStr(entry.color)) pen.fillStyle = entry.color;
  pen.globalAlpha = 0.2;
  fillDisc(pen, x, y, 2.6 * radius);
  pen.globalAlpha = 1;
  fillDisc(pen, x, y, radius);
  pen.globalAlpha = 0.85;
  pen.fillStyle = 'rgba(255,255,255,0.9)';
  fillDisc(pen, x - 0.3 * radius, y - 0.35 * radius, Math.max(1, 0.32 * radius));
  pen.globalAlpha = 1;
}

function paintLabel({ pen }: Engine, x: number, y: number, entry: Entry): void {
  if (!isStr(entry.label) || !entry.label) return;
  const offset = pixelOffset(entry.offset, 8, -8);
  const radius = isNum(entry.r) ? entry.r : USUAL_RADIUS;
  const color = isStr(entry.labelColor) ? entry.labelColor : LABEL_COLOR;
  write(pen, entry.label, x + offset.x + radius, y + offset.y - radius, {
    color,
    size: 12,
    align: 'left',
  });
}

export function pixelOffset(offset: unknown, usualX: number, usualY: number): Point {
  const { x, y } = isObj(offset) ? offset : {};
  return { x: isNum(x) ? x : usualX, y: isNum(y) ? y : usualY };
}
