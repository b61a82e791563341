/** Names inside a scene. On a small stage letters take more of the scene: later names give way to earlier ones. */
import { type Pen, SMALLEST_TEXT, type TextStyle } from '../../scene/pen';

/** The first of several wordings that finds room is written. */
export type Caption = (wordings: string | readonly string[], x: number, y: number, style?: TextStyle) => void;

interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

const overlap = (a: Box, b: Box): boolean =>
  a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;

/** `solid` is what no name may cover. */
export function captions(pen: Pen, scene: { width: number; height: number }, solid: readonly Box[]): Caption {
  const taken = [...solid];
  return (wordings, x, y, style = {}) => {
    for (const text of [wordings].flat()) {
      const w = pen.widthOf(text, style);
      const h = Math.max(style.size ?? 12, SMALLEST_TEXT / pen.scale);
      const shift = { left: 0, center: w / 2, right: w }[style.align as 'left'] ?? 0;
      const box = { x: x - shift, y: y - h / 2, w, h };
      const isInside = box.x >= 0 && box.x + w <= scene.width && box.y >= 0 && box.y + h <= scene.height;
      if (!isInside || taken.some(other => overlap(box, other))) continue;
      taken.push(box);
      pen.text(text, x, y, style);
      return;
    }
  };
}
