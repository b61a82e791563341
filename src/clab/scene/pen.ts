/**
 * Draws the parts of a reaction's picture. Lengths are units of the scene, which the sheet scales to the
 * stage; letters never get too small to read, and grow less than the apparatus does.
 */

import type { DrawContext } from '../../bench/contract';
import { roundedRectangle } from '../../kit/rounded-rectangle';

export const COLORS = {
  ink: '#26221C',
  grey: '#6B645C',
  brown: '#7A4A2B',
  green: '#2E7D4F',
  red: '#B23A2E',
  amber: '#9A6A12',
  blue: '#2F5D9B',
} as const;

/** CSS pixels */
export const SMALLEST_TEXT = 11;
const MOST_GROWTH = 1.35;

export interface TextStyle {
  /** units of the scene; 12 when absent */
  size?: number;
  bold?: boolean;
  italic?: boolean;
  color?: string;
  align?: CanvasTextAlign;
}

export type Point = readonly [x: number, y: number];

export interface Paint {
  fill?: string;
  stroke?: string;
  /** of the stroke; 1 when absent */
  width?: number;
}

export interface Pen {
  c: CanvasRenderingContext2D;
  /** CSS pixels in one unit */
  scale: number;
  /** vertically centred on `y` */
  text(text: string, x: number, y: number, style?: TextStyle): void;
  widthOf(text: string, style?: TextStyle): number;
  line(from: Point, to: Point, color?: string, width?: number): void;
  /** an open line, or an area with `closed` */
  path(points: readonly Point[], paint: Paint, closed?: boolean): void;
  circle(x: number, y: number, r: number, paint: Paint): void;
  box(x: number, y: number, w: number, h: number, paint: Paint, corner?: number): void;
  /** what `draw` paints stays inside the path that `outline` traces */
  inside(outline: () => void, draw: () => void): void;
}

export function penOf(g: DrawContext, scale = 1): Pen {
  const { c } = g;
  const finish = ({ fill, stroke, width = 1 }: Paint) => {
    if (fill) {
      c.fillStyle = fill;
      c.fill();
    }
    if (stroke) {
      c.strokeStyle = stroke;
      c.lineWidth = width;
      c.stroke();
    }
  };
  const setFont = ({ size = 12, bold = false, italic = false }: TextStyle) => {
    const px = Math.max(SMALLEST_TEXT, Math.min(size * scale, size * MOST_GROWTH));
    c.font = g.font(px / scale, italic, bold);
  };
  return {
    c,
    scale,
    text(text, x, y, style = {}) {
      setFont(style);
      c.fillStyle = style.color ?? COLORS.ink;
      c.textAlign = style.align ?? 'left';
      c.textBaseline = 'middle';
      c.fillText(text, x, y);
    },
    widthOf(text, style = {}) {
      setFont(style);
      return c.measureText(text).width;
    },
    line(from, to, color = COLORS.ink, width = 1) {
      c.beginPath();
      c.moveTo(...from);
      c.lineTo(...to);
      finish({ stroke: color, width });
    },
    path(points, paint, closed = false) {
      c.beginPath();
      for (const point of points) c.lineTo(...point);
      if (closed) c.closePath();
      finish(paint);
    },
    circle(x, y, r, paint) {
      c.beginPath();
      c.arc(x, y, Math.max(0, r), 0, 2 * Math.PI);
      finish(paint);
    },
    box(x, y, w, h, paint, corner = 0) {
      c.beginPath();
      roundedRectangle(c, x, y, w, h, corner);
      finish(paint);
    },
    inside(outline, draw) {
      c.save();
      c.beginPath();
      outline();
      c.clip();
      draw();
      c.restore();
    },
  };
}
