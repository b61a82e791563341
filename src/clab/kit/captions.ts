/** Names the parts of an apparatus that is drawn enlarged or reduced. */
import type { DrawContext } from '../../bench/contract';
import { clamp } from './conditions';
import { faded, SMALLEST } from './lines';

interface CaptionStyle {
  align?: CanvasTextAlign;
  color?: string;
  bold?: boolean;
}
export type Caption = (text: string, x: number, y: number, style?: CaptionStyle) => void;

const EDGE = 4;

/** `left` is where the apparatus' own zero lies on the stage, `largest` the letters' size in pixels at most. */
export function captions(g: DrawContext, zoom: number, left: number, largest: number): Caption {
  const { c } = g;
  const size = clamp(12.5 * zoom, SMALLEST, largest) / zoom;
  const written: { x: number; end: number; y: number }[] = [];
  return (text, at, y, { align = 'left', color = faded(0.85), bold = false } = {}) => {
    c.save();
    c.font = g.font(size, false, bold);
    c.fillStyle = color;
    const { width } = c.measureText(text);
    const start = at - (align === 'center' ? width / 2 : align === 'right' ? width : 0);
    // near an edge the whole text counts more than its exact place
    const x = clamp(start, (EDGE - left) / zoom, (g.w - EDGE - left) / zoom - width);
    const end = x + width;
    // on a very small stage the first captions stay readable, the others give way
    const isFree = written.every(other => other.end < x || other.x > end || Math.abs(other.y - y) >= size);
    if (isFree) {
      written.push({ x, end, y });
      c.fillText(text, x, y);
    }
    c.restore();
  };
}
