/**
 * What every picture is drawn with. Lengths are units of the scene, which the sheet scales to the stage;
 * letters keep a readable size, and a text that finds no room gives way.
 */
import { roundedRectangle } from '../../kit/rounded-rectangle';
import type { DrawContext } from '../contract';
import { apart } from './apart';
import type { Box } from './box';
import { createCaptions } from './captions';
import { createLettering } from './lettering';
import { INK } from './palette';

export type { Box } from './box';
export type Point = readonly [x: number, y: number];

export interface Paint {
  /** ink when absent, null for none */
  stroke?: string | null;
  fill?: string | CanvasGradient;
  width?: number;
  dash?: readonly number[];
  close?: boolean;
}

/** CSS pixels */
const THINNEST_LINE = 0.8;

/** `scale` CSS pixels make one unit. */
function createStrokes(c: CanvasRenderingContext2D, scale: number) {
  function shape(trace: () => void, { stroke = INK, fill, width = 1.4, dash = [], close }: Paint = {}): void {
    c.beginPath();
    trace();
    if (close) c.closePath();
    if (fill) {
      c.fillStyle = fill;
      c.fill();
    }
    if (!stroke) return;
    c.strokeStyle = stroke;
    c.lineWidth = Math.max(width, THINNEST_LINE / scale);
    c.setLineDash([...dash]);
    c.stroke();
  }

  const strokes = {
    /** for outlines that are traced on `c` */
    shape,
    path: (points: readonly Point[], paint?: Paint) =>
      shape(() => {
        for (const point of points) c.lineTo(...point);
      }, paint),
    line: (x1: number, y1: number, x2: number, y2: number, paint?: Paint) =>
      strokes.path(
        [
          [x1, y1],
          [x2, y2],
        ],
        paint,
      ),
    box: (x: number, y: number, w: number, h: number, paint?: Paint, corner = 0) =>
      shape(() => roundedRectangle(c, x, y, w, h, corner), paint),
    circle: (x: number, y: number, r: number, paint?: Paint) =>
      shape(() => c.arc(x, y, Math.max(0, r), 0, 2 * Math.PI), paint),
    arrow(x1: number, y1: number, x2: number, y2: number, color = INK, width = 1.8) {
      const length = Math.hypot(x2 - x1, y2 - y1);
      if (length < 0.5) return;
      const head = Math.min(width > 2.5 ? 11 : 8, length);
      const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length];
      const [bx, by] = [x2 - head * ux, y2 - head * uy];
      strokes.line(x1, y1, bx, by, { stroke: color, width });
      const [dx, dy] = [0.42 * head * uy, 0.42 * head * ux];
      strokes.path(
        [
          [x2, y2],
          [bx - dx, by + dy],
          [bx + dx, by - dy],
        ],
        { fill: color, stroke: null },
      );
    },
    /** what `draw` paints stays inside the path that `outline` traces */
    inside: (outline: () => void, draw: () => void) =>
      apart(c, () => {
        c.beginPath();
        outline();
        c.clip();
        draw();
      }),
  };
  return strokes;
}

/** Texts stay in `room` and are at most `largest` CSS pixels high. */
export const createPen = (g: DrawContext, scale: number, room: Box, largest = 24) => ({
  /** for gradients and curves */
  c: g.c,
  /** units that one CSS pixel takes */
  px: 1 / scale,
  ...createStrokes(g.c, scale),
  ...createCaptions(createLettering(g, scale, largest), room),
});

export type Pen = ReturnType<typeof createPen>;
