/** Lines and texts on the canvas, in CSS pixels. */
import { isNumber, isText } from '../../kit/kinds-of-value';
import type { Entry } from '../state';
import { PAL } from './palette';

type Pen = CanvasRenderingContext2D;

export interface Stroke {
  color: string;
  width: number;
  /** a pattern, any other true value for the usual dashes, or solid */
  dash?: unknown;
}

const USUAL_WIDTH = 1.5;
const USUAL_DASHES = [6, 4];

/** The stroke that an entry of a scene asks for. */
export const strokeOf = (entry: Entry, color: string, width = USUAL_WIDTH): Stroke => ({
  color: isText(entry.color) ? entry.color : color,
  width: isNumber(entry.width) ? entry.width : width,
  dash: entry.dash,
});

function dashes({ dash }: Stroke): number[] {
  if (!Array.isArray(dash)) return dash ? USUAL_DASHES : [];
  // a pattern too fine to be seen would keep the browser busy for seconds
  const length = dash.reduce((sum: number, part) => sum + (isNumber(part) ? part : 0), 0);
  return length >= 0.5 ? dash : [];
}

/** Strokes a path, or what a function adds to a new one. A dash pattern never outlives its own line. */
export function stroke(pen: Pen, style: Stroke, path: Path2D | (() => void)): void {
  if (typeof path === 'function') {
    pen.beginPath();
    path();
  }
  // the canvas keeps what it had where it can't use the new value
  pen.strokeStyle = PAL.gray;
  pen.strokeStyle = style.color;
  pen.lineWidth = USUAL_WIDTH;
  pen.lineWidth = style.width;
  pen.setLineDash(dashes(style));
  if (typeof path === 'function') pen.stroke();
  else pen.stroke(path);
  pen.setLineDash([]);
}

export function fillDisc(pen: Pen, x: number, y: number, radius: number): void {
  pen.beginPath();
  pen.arc(x, y, radius, 0, 2 * Math.PI);
  pen.fill();
}

const FONT_STACK = '"Segoe UI", "PingFang SC", "Microsoft YaHei", Arial, sans-serif';

export interface Lettering {
  color: string;
  size: number;
  align?: CanvasTextAlign;
  baseline?: CanvasTextBaseline;
}

const fontOf = ({ size }: Lettering): string => `${size}px ${FONT_STACK}`;

/** Widths by size and text: the browser's own measuring takes longer than drawing. */
const widths = new Map<string, number>();

export function widthOf(pen: Pen, text: string, style: Lettering): number {
  const key = `${style.size} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    pen.font = fontOf(style);
    width = pen.measureText(text).width;
    if (widths.size > 2000) widths.clear();
    widths.set(key, width);
  }
  return width;
}

export function write(pen: Pen, text: string, x: number, y: number, style: Lettering): void {
  pen.fillStyle = PAL.white;
  pen.fillStyle = style.color;
  pen.font = fontOf(style);
  pen.textAlign = 'center';
  pen.textAlign = style.align ?? 'center';
  pen.textBaseline = 'middle';
  pen.textBaseline = style.baseline ?? 'middle';
  pen.fillText(text, x, y);
}

/** Lines below each other, each in the middle of the box. */
export function fillLines(
  pen: Pen,
  { x, y, width, lines }: { x: number; y: number; width: number; lines: string[] },
  style: Lettering,
  lineHeight: number,
): void {
  lines.forEach((line, i) => {
    write(pen, line, x + width / 2, y + (i + 0.5) * style.size * lineHeight, { ...style, align: 'center' });
  });
}
