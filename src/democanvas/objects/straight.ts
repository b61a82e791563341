/** Segments, arrows, lines and rays. */
import { onScreen } from '../camera';
import { clipParamLine, ENDLESS, type Rect, type Stretch } from '../drawing/clip';
import { colToA, PAL } from '../drawing/palette';
import { stroke, strokeOf, write } from '../drawing/pen';
import { lineThrough, type References } from '../references';
import type { Engine, Entry, Line, Point } from '../state';
import { isStr } from '../values';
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

const betweenPoints = {
  yields: 'line',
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
  paint(engine, entry, line, clip) {
    const seen = visible(engine, line, from, ENDLESS, clip);
    if (!seen) return;
    strokeStretch(engine, seen, entry, PAL.cyan);
    if (isStr(entry.label) && entry.label) drawLineCaption(engine, entry.label, seen, entry.color);
  },
});

export const line = endless(-ENDLESS);
export const ray = endless(0);

/** Stands beside the line, on its upper side. */
function drawLineCaption({ pen }: Engine, text: string, along: Stretch, color: unknown): void {
  const normal = upwardNormal(along.x1 - along.x0, along.y1 - along.y0);
  const x = along.x0 + 0.38 * (along.x1 - along.x0) + 16 * normal.x;
  const y = along.y0 + 0.38 * (along.y1 - along.y0) + 16 * normal.y;
  write(pen, text, x, y, { color: colToA(isStr(color) ? color : PAL.cyan, 0.95), size: 11 });
}

function upwardNormal(dx: number, dy: number): Point {
  const length = Math.hypot(dx, dy) || 1;
  const up = dx > 0 ? -1 : 1;
  return { x: (-dy / length) * up, y: (dx / length) * up };
}
