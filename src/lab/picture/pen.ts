/**
 * What every picture is drawn with. Lengths are units of the scene, which the sheet scales to the stage;
 * letters keep a readable size, and a text that finds no room gives way.
 */
import { roundedRectangle } from '../../kit/rounded-rectangle';
import type { DrawContext } from '../contract';
import { clamp } from '../numbers';
import { createLettering, type TextStyle } from './lettering';
import { INK } from './palette';

export type Point = readonly [x: number, y: number];

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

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
const areApart = (a: Box, b: Box): boolean =>
  a.x + a.w <= b.x || b.x + b.w <= a.x || a.y + a.h <= b.y || b.y + b.h <= a.y;

/** Leaves the surface as it was, also when `paint` fails. */
export function apart(c: CanvasRenderingContext2D, paint: () => void): void {
  c.save();
  try {
    paint();
  } finally {
    c.restore();
  }
}

/** `scale` CSS pixels make one unit; texts stay in `room` and are at most `largest` CSS pixels high. */
export function createPen(g: DrawContext, scale: number, room: Box, largest = 24) {
  const { c } = g;
  const letters = createLettering(g, scale, largest);
  const taken: Box[] = [];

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

  const pen = {
    /** for gradients and curves */
    c,
    /** units that one CSS pixel takes */
    px: 1 / scale,
    /** for outlines that are traced on `c` */
    shape,
    path: (points: readonly Point[], paint?: Paint) =>
      shape(() => {
        for (const point of points) c.lineTo(...point);
      }, paint),
    line: (x1: number, y1: number, x2: number, y2: number, paint?: Paint) =>
      pen.path(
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
      pen.line(x1, y1, bx, by, { stroke: color, width });
      const [dx, dy] = [0.42 * head * uy, 0.42 * head * ux];
      pen.path(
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
    widthOf: letters.widthOf,
    reachOf: letters.reachOf,
    /** no text may cover this */
    solid: (x: number, y: number, w: number, h: number) => void taken.push({ x, y, w, h }),
    /**
     * With its middle at the height `y`; near the edge of its room it moves inwards. Of several wordings the
     * first that stands free is written; a text without a free place gives way to those before it.
     */
    text(wordings: string | readonly string[], x: number, y: number, style: TextStyle = {}) {
      const choices = [wordings].flat();
      for (const text of choices) {
        const w = letters.widthOf(text, style);
        const left = x - ({ center: w / 2, right: w }[style.align as 'right'] ?? 0);
        const at = clamp(left, room.x, room.x + room.w - w);
        if (at !== left && text !== choices.at(-1)) continue;
        const { above, below } = letters.reachOf(text, style);
        const middle = clamp(y, room.y + above, room.y + room.h - below);
        const box = { x: at, y: middle - above, w, h: above + below };
        if (w > room.w || taken.some(other => !areApart(box, other))) continue;
        taken.push(box);
        letters.write(text, at, middle, style);
        return;
      }
    },
  };
  return pen;
}

export type Pen = ReturnType<typeof createPen>;
