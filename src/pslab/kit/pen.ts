/** Draws an apparatus in units of its own; texts keep a readable size on every stage. */
import type { DrawContext } from '../../bench/contract';

export const INK = '#26221C';
export const FAINT = 'rgba(38,34,28,.5)';
export const HAIR = 'rgba(38,34,28,.22)';
export const WHITE = '#FFFDF8';
export const WOOD = '#DCC39B';
export const METAL = '#C6CBD0';
export const DARK = '#6E747B';
/** arrows and marks: forces red, velocities blue, distances green */
export const FORCE = '#B23A2A';
export const SPEED = '#1F6A93';
export const LENGTH = '#3B7A45';

/** CSS pixels */
const SMALLEST_TEXT = 11;
const LARGEST_TEXT = 17;
const HEAD = 8;
/** below this scale labels come too close to each other */
const SMALL = 0.72;

export type Point = readonly [x: number, y: number];

export interface Stroke {
  /** none: only filled */
  stroke?: string | null;
  fill?: string;
  width?: number;
  dash?: readonly number[];
  close?: boolean;
}

export interface Writing {
  align?: CanvasTextAlign;
  size?: number;
  color?: string;
  bold?: boolean;
  /** the colour behind it */
  ground?: string;
  /** left out on a small stage */
  aside?: boolean;
}

/** Chinese stands upright; symbols and numbers are italic. */
export const fontOf = (g: DrawContext, text: string, size: number, bold = false): string =>
  g.font(size, !/[\u3400-\u9fff]/.test(text), bold);

export function createPen(g: DrawContext, scale: number) {
  const { c } = g;
  /** units that one CSS pixel takes */
  const px = 1 / scale;

  function path(points: readonly Point[], style: Stroke = {}): void {
    c.save();
    c.beginPath();
    points.forEach(([x, y], i) => {
      if (i) c.lineTo(x, y);
      else c.moveTo(x, y);
    });
    finish(style);
  }

  function finish({ stroke = INK, fill, width = 1.2, dash, close }: Stroke): void {
    if (close) c.closePath();
    if (fill) {
      c.fillStyle = fill;
      c.fill();
    }
    if (stroke) {
      c.strokeStyle = stroke;
      c.lineWidth = width;
      c.lineCap = dash ? 'butt' : 'round';
      c.lineJoin = 'round';
      if (dash) c.setLineDash([...dash]);
      c.stroke();
    }
    c.restore();
  }

  const line = (x1: number, y1: number, x2: number, y2: number, style?: Stroke) =>
    path(
      [
        [x1, y1],
        [x2, y2],
      ],
      style,
    );

  return {
    px,
    path,
    line,
    box: (x: number, y: number, w: number, h: number, style?: Stroke) =>
      path(
        [
          [x, y],
          [x + w, y],
          [x + w, y + h],
          [x, y + h],
        ],
        { close: true, ...style },
      ),
    circle(x: number, y: number, r: number, style: Stroke = {}) {
      c.save();
      c.beginPath();
      c.arc(x, y, r, 0, 2 * Math.PI);
      finish(style);
    },
    /** angles in radians, clockwise from the right */
    arc(x: number, y: number, r: number, from: number, to: number, style: Stroke = {}) {
      c.save();
      c.beginPath();
      c.arc(x, y, r, from, to);
      finish(style);
    },
    arrow(x1: number, y1: number, x2: number, y2: number, color = INK, width = 1.8) {
      const length = Math.hypot(x2 - x1, y2 - y1);
      if (length < 0.5) return;
      const head = Math.min(HEAD, length) * (width > 2.5 ? 1.4 : 1);
      const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length];
      const [bx, by] = [x2 - head * ux, y2 - head * uy];
      line(x1, y1, bx, by, { stroke: color, width });
      path(
        [
          [x2, y2],
          [bx - 0.42 * head * uy, by + 0.42 * head * ux],
          [bx + 0.42 * head * uy, by - 0.42 * head * ux],
        ],
        { fill: color, stroke: null, close: true },
      );
    },
    /** with its middle at this height, and a rim of paper that keeps it legible over lines */
    text(text: string, x: number, y: number, style: Writing = {}) {
      const { align = 'left', size = 11, color = INK, bold, ground = g.paper, aside } = style;
      if (aside && scale < SMALL) return;
      const pixels = Math.min(LARGEST_TEXT, Math.max(SMALLEST_TEXT, size * scale));
      c.save();
      c.font = fontOf(g, text, pixels * px, bold);
      c.textAlign = align;
      c.textBaseline = 'middle';
      c.lineJoin = 'round';
      c.lineWidth = 3 * px;
      c.strokeStyle = ground;
      c.strokeText(text, x, y);
      c.fillStyle = color;
      c.fillText(text, x, y);
      c.restore();
    },
  };
}

export type Pen = ReturnType<typeof createPen>;
