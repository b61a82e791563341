/** Segments, arrows, lines and rays. */
import { isText } from '../../kit/kinds-of-value';
import { onScreen, screenX, screenY, viewRect } from '../camera';
import { clipParamLine, ENDLESS, type Rect, type Stretch } from '../drawing/clip';
import { colToA, PAL } from '../drawing/palette';
import { type Lettering, stroke, strokeOf } from '../drawing/pen';
import { lineThrough, type References } from '../references';
import type { Engine, Entry, Line, Point } from '../state';
import { type Place, sizeOf } from '../words/label';
import type { Room } from '../words/room';
import type { ObjectKind } from './kind';

/** The visible stretch on the screen, from the line's first point onwards. */
function visible(engine: Engine, line: Line, from: number, to: number, clip: Rect): Stretch | undefined {
  const seen = clipParamLine(line, from, to, clip);
  if (!seen) return undefined;
  const start = onScreen(engine, { x: seen.x0, y: seen.y0 });
  const end = onScreen(engine, { x: seen.x1, y: seen.y1 });
  return { x0: start.x, y0: start.y, x1: end.x, y1: end.y };
}

function strokeStretch({ pen }: Engine, { x0, y0, x1, y1 }: Stretch, entry: Entry, color: string): void {
  stroke(pen, strokeOf(entry, color), () => {
    pen.moveTo(x0, y0);
    pen.lineTo(x1, y1);
  });
}

/** Words beside a line have its colour. */
const letteringOf = (entry: Entry, color: string, size: number): Lettering => ({
  color: colToA(strokeOf(entry, color).color, 0.95),
  size,
});

const betweenPoints = {
  yields: 'line',
  label(engine: Engine, entry: Entry, { x, y, dx, dy }: Line) {
    if (!isText(entry.label) || !entry.label) return undefined;
    const [from, to] = [onScreen(engine, { x, y }), onScreen(engine, { x: x + dx, y: y + dy })];
    const style = letteringOf(entry, PAL.gray, 12);
    const along = { x0: from.x, y0: from.y, x1: to.x, y1: to.y };
    return { entry, style, places: placesAlong(engine, along, entry.label, style, ENDS[String(entry.type)]) };
  },
  occupy(engine: Engine, _entry: Entry, { x, y, dx, dy }: Line, room: Room) {
    room.addLine(screenX(engine, x), screenY(engine, y), screenX(engine, x + dx), screenY(engine, y + dy));
  },
  evaluate: (entry: Entry, scene: References) => lineThrough(entry.a, entry.b, scene),
  extent(line: Line, box: { include(x: number, y: number): void }) {
    box.include(line.x, line.y);
    box.include(line.x + line.dx, line.y + line.dy);
  },
} as const;

export const segment: ObjectKind<Line> = {
  ...betweenPoints,
  paint(engine, entry, line, clip) {
    const seen = visible(engine, line, 0, 1, clip);
    if (seen) strokeStretch(engine, seen, entry, PAL.gray);
  },
};

export const arrow: ObjectKind<Line> = {
  ...betweenPoints,
  paint(engine, entry, line, clip) {
    const seen = visible(engine, line, 0, 1, clip);
    if (!seen) return;
    strokeStretch(engine, seen, entry, PAL.gray);
    const { color, width } = strokeOf(entry, PAL.gray);
    fillHead(engine.pen, seen, Math.max(9, width + 7), color);
  },
};

/** Half the angle at the tip, radians. */
const HEAD_ANGLE = 0.38;

function fillHead(pen: CanvasRenderingContext2D, shaft: Stretch, length: number, color: string): void {
  const { x0, y0, x1, y1 } = shaft;
  const direction = Math.atan2(y1 - y0, x1 - x0);
  pen.fillStyle = PAL.gray;
  pen.fillStyle = color;
  pen.beginPath();
  pen.moveTo(x1, y1);
  for (const angle of [direction - HEAD_ANGLE, direction + HEAD_ANGLE])
    pen.lineTo(x1 - length * Math.cos(angle), y1 - length * Math.sin(angle));
  pen.closePath();
  pen.fill();
}

/** Lines go on for ever in both directions, rays in one. */
const endless = (from: number): ObjectKind<Line> => ({
  yields: 'line',
  evaluate: (entry, scene) =>
    entry.b === undefined ? scene.line(entry.a) : lineThrough(entry.a, entry.b, scene),
  extent() {
    // it would fill any view
  },
  occupy(engine, _entry, line, room) {
    const seen = visible(engine, line, from, ENDLESS, viewRect(engine));
    if (seen) room.addLine(seen.x0, seen.y0, seen.x1, seen.y1);
  },
  label(engine, entry, line, clip) {
    const seen = visible(engine, line, from, ENDLESS, clip);
    if (!seen || !isText(entry.label) || !entry.label) return undefined;
    const style = letteringOf(entry, PAL.cyan, 11);
    return { entry, style, places: placesAlong(engine, seen, entry.label, style) };
  },
  paint(engine, entry, line, clip) {
    const seen = visible(engine, line, from, ENDLESS, clip);
    if (seen) strokeStretch(engine, seen, entry, PAL.cyan);
  },
});

export const line = endless(-ENDLESS);
export const ray = endless(0);

/** Where words may stand along the stretch, as shares of it; the stretch reaches beyond the canvas. */
const SHARES = [0.38, 0.3, 0.46, 0.24, 0.54, 0.62, 0.7, 0.76];
/** A force or a vector is named at its tip. */
const ENDS: Record<string, number[]> = { arrow: [0.9, 0.7, 0.5], segment: [0.5, 0.4, 0.6, 0.3, 0.7] };

/** Beside the line, on its upper side first. */
function placesAlong(
  engine: Engine,
  along: Stretch,
  text: string,
  style: Lettering,
  shares = SHARES,
): Place[] {
  const lines = [text];
  const { width, height } = sizeOf(engine.pen, lines, style);
  const [dx, dy] = [along.x1 - along.x0, along.y1 - along.y0];
  const normal = upwardNormal(dx, dy);
  const distance = Math.max(16, (Math.abs(normal.x) * width + Math.abs(normal.y) * height) / 2 + 6);
  const at = (share: number, side: number): Place => ({
    lines,
    width,
    height,
    x: along.x0 + share * dx + side * distance * normal.x - width / 2,
    y: along.y0 + share * dy + side * distance * normal.y - height / 2,
  });
  return shares.flatMap(share => [at(share, 1), at(share, -1)]);
}

function upwardNormal(dx: number, dy: number): Point {
  const length = Math.hypot(dx, dy) || 1;
  const up = dx > 0 ? -1 : 1;
  return { x: (-dy / length) * up, y: (dx / length) * up };
}
