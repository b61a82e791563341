import { isNumber, isRecord, isText } from '../../kit/kinds-of-value';
import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { fillDisc, type Lettering } from '../drawing/pen';
import type { Engine, Entry, Point } from '../state';
import { type Place, sizeOf } from '../words/label';
import type { ObjectKind } from './kind';

const USUAL_RADIUS = 5;
const LEAST_RADIUS = 2.5;
const LABEL_COLOR = 'rgba(234,242,255,0.92)';

export const dot: ObjectKind<Point> = {
  yields: 'pt',
  evaluate: (entry, scene) => scene.point(entry.pt),
  extent: (point, box) => box.include(point.x, point.y),
  occupy(engine, entry, point, room) {
    const { x, y } = onScreen(engine, point);
    const radius = bodyRadius(entry) + 3;
    room.take({ x: x - radius, y: y - radius, width: 2 * radius, height: 2 * radius });
  },
  label(engine, entry, point) {
    if (!isText(entry.label) || !entry.label) return undefined;
    const style = {
      color: isText(entry.labelColor) ? entry.labelColor : LABEL_COLOR,
      size: 12,
    };
    const lines = [entry.label, ...(isText(entry.value) ? [entry.value] : [])];
    return { entry, style, places: placesAround(engine, entry, onScreen(engine, point), lines, style) };
  },
  paint(engine, entry, point) {
    const { pen } = engine;
    const { x, y } = onScreen(engine, point);
    const radius = bodyRadius(entry);
    pen.fillStyle = PAL.cyan;
    if (isText(entry.color)) pen.fillStyle = entry.color;
    pen.globalAlpha = 0.2;
    fillDisc(pen, x, y, 2.6 * radius);
    pen.globalAlpha = 1;
    fillDisc(pen, x, y, radius);
    if (entry.hollow === true) {
      // down to the page's own ground
      pen.globalCompositeOperation = 'destination-out';
      fillDisc(pen, x, y, radius - 1.8);
      pen.globalCompositeOperation = 'source-over';
      return;
    }
    pen.globalAlpha = 0.85;
    pen.fillStyle = 'rgba(255,255,255,0.9)';
    fillDisc(pen, x - 0.3 * radius, y - 0.35 * radius, Math.max(1, 0.32 * radius));
    pen.globalAlpha = 1;
  },
};

const bodyRadius = ({ r }: Entry): number => Math.max(LEAST_RADIUS, isNumber(r) ? r : USUAL_RADIUS);

/** The wanted place first, then the others around the dot. */
function placesAround(engine: Engine, entry: Entry, dot: Point, lines: string[], style: Lettering): Place[] {
  const { width, height } = sizeOf(engine.pen, lines, style);
  const offset = pixelOffset(entry.offset, 8, -8);
  const radius = isNumber(entry.r) ? entry.r : USUAL_RADIUS;
  const at = (x: number, y: number): Place => ({
    lines,
    x: dot.x + x,
    y: dot.y + y - height / 2,
    width,
    height,
  });
  const wanted = at(offset.x + radius, offset.y - radius);
  // a point off the canvas keeps its words with it
  if (dot.x < 0 || dot.x > engine.cssW || dot.y < 0 || dot.y > engine.cssH) return [wanted];
  const [aside, away] = [bodyRadius(entry) + 8, bodyRadius(entry) + 10];
  return [
    wanted,
    at(-aside - width, -aside),
    at(aside, aside),
    at(-aside - width, aside),
    at(-width / 2, -away - 4),
    at(-width / 2, away + 4),
    at(away, 0),
    at(-away - width, 0),
    at(aside + 12, -aside - 14),
    at(-aside - 12 - width, -aside - 14),
    at(aside + 12, aside + 14),
    at(-aside - 12 - width, aside + 14),
  ];
}

export function pixelOffset(offset: unknown, usualX: number, usualY: number): Point {
  const { x, y } = isRecord(offset) ? offset : {};
  return { x: isNumber(x) ? x : usualX, y: isNumber(y) ? y : usualY };
}
