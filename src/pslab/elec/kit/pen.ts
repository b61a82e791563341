/** Draws a scene in units of its own; texts and lines keep a readable size on every stage. */

import type { DrawContext } from '../../../bench/contract';
import { roundedRectangle } from '../../../kit/rounded-rectangle';
import { clamp } from '../../kit/numbers';
import { fontOf, INK, type Point, type Stroke, type Writing } from '../../kit/pen';

export const RED = '#A6392A';
export const BLUE = '#2B4C7E';
export const GREEN = '#3F6B4B';
export const GRAY = '#8C8578';
/** small captions, darker than lines of the same grey */
export const CAPTION = '#696254';
export const GOLD = '#A8791F';
export const PAPER = '#F4F1EA';

/** CSS pixels */
const SMALLEST_TEXT = 11;
const LARGEST_TEXT = 17;

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Scene {
  /** extent in units; one unit is about one CSS pixel on the smallest stage */
  width: number;
  height: number;
  paint(pen: Pen): void;
}

/** Along right angles: from (x, y) across to the next x, up or down to the next y, and so on. */
export function route(x: number, y: number, ...turns: number[]): Point[] {
  const path: Point[] = [[x, y]];
  turns.forEach((turn, i) => {
    const [lastX, lastY] = path.at(-1)!;
    path.push(i % 2 ? [lastX, turn] : [turn, lastY]);
  });
  return path;
}

const lengthOf = ([x1, y1]: Point, [x2, y2]: Point): number => Math.hypot(x2 - x1, y2 - y1);

/** The point at this distance along a path. */
function pointAlong(path: readonly Point[], distance: number): Point {
  let left = distance;
  for (let i = 1; i < path.length; i++) {
    const [from, to] = [path[i - 1]!, path[i]!];
    const length = lengthOf(from, to);
    if (left <= length && length > 0) {
      const share = left / length;
      return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
    }
    left -= length;
  }
  return path.at(-1)!;
}

function createPen(g: DrawContext, scale: number) {
  const { c } = g;
  const lineScale = clamp(scale, 1, 2) / scale;

  function finish({ stroke = INK, fill, width = 1.2, dash, close }: Stroke): void {
    if (close) c.closePath();
    if (fill) {
      c.fillStyle = fill;
      c.fill();
    }
    if (!stroke) return;
    c.strokeStyle = stroke;
    c.lineWidth = width * lineScale;
    c.setLineDash(dash ? dash.map(length => length * lineScale) : []);
    c.stroke();
  }

  const pen = {
    c,
    /** units that one CSS pixel takes */
    px: 1 / scale,
    path(points: readonly Point[], style: Stroke = {}) {
      c.beginPath();
      for (const point of points) c.lineTo(...point);
      finish(style);
    },
    line: (x1: number, y1: number, x2: number, y2: number, style?: Stroke) =>
      pen.path(
        [
          [x1, y1],
          [x2, y2],
        ],
        style,
      ),
    box(x: number, y: number, w: number, h: number, style: Stroke = {}, corner = 0) {
      c.beginPath();
      roundedRectangle(c, x, y, w, h, corner);
      finish(style);
    },
    circle(x: number, y: number, r: number, style: Stroke = {}) {
      c.beginPath();
      c.arc(x, y, r, 0, 2 * Math.PI);
      finish(style);
    },
    /** a place where wires meet, or a terminal */
    node: (x: number, y: number, color = INK) => pen.circle(x, y, 2, { fill: color, stroke: null }),
    widthOf(text: string, { size = 11, bold }: Writing = {}) {
      c.font = fontOf(g, text, clamp(size * scale, SMALLEST_TEXT, LARGEST_TEXT) / scale, bold);
      return c.measureText(text).width;
    },
    /** with its middle at this height, and a rim of paper that keeps it legible over lines */
    text(text: string, x: number, y: number, style: Writing = {}) {
      pen.widthOf(text, style); // sets the font
      c.textAlign = style.align ?? 'left';
      c.textBaseline = 'middle';
      c.setLineDash([]);
      c.lineWidth = 3 / scale;
      c.strokeStyle = PAPER;
      c.strokeText(text, x, y);
      c.fillStyle = style.color ?? INK;
      c.fillText(text, x, y);
    },
    /** the current: dots that move along the path with the clock (s) */
    flow(path: readonly Point[], t: number) {
      const length = path.slice(1).reduce((sum, point, i) => sum + lengthOf(path[i]!, point), 0);
      const count = Math.max(1, Math.round(length / 24));
      for (let i = 0; i < count; i++) {
        const [x, y] = pointAlong(path, (16 * t + (i * length) / count) % length);
        pen.circle(x, y, 2, { fill: 'rgba(166,57,42,.85)', stroke: null });
      }
    },
  };
  return pen;
}

export type Pen = ReturnType<typeof createPen>;

const LARGEST_SCALE = 3;

export const scaleIn = ({ w, h }: Pick<Box, 'w' | 'h'>, { width, height }: Scene): number =>
  Math.min(LARGEST_SCALE, w / width, h / height);

/** As large as it fits, in the middle of the box (CSS pixels). */
export function paintScene(g: DrawContext, box: Box, scene: Scene): void {
  const scale = scaleIn(box, scene);
  const { c } = g;
  c.save();
  c.translate(box.x + (box.w - scene.width * scale) / 2, box.y + (box.h - scene.height * scale) / 2);
  c.scale(scale, scale);
  c.lineCap = 'round';
  c.lineJoin = 'round';
  scene.paint(createPen(g, scale));
  c.restore();
}
