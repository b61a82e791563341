import type { DrawContext } from './contract';
import { fontCss } from './fonts';
import { clamp } from './numbers';
import { apart } from './picture/apart';
import { INK, PAPER } from './picture/palette';

/** the sheet that `scale` refers to */
const SHEET = { width: 760, height: 470 };

const sheetScale = (w: number, h: number): number =>
  clamp(Math.min(w / SHEET.width, h / SHEET.height), 0.5, 2);

/** The record that one drawing of the stage works with. Its own strokes leave the surface as they found it. */
export function drawContext(c: CanvasRenderingContext2D, w: number, h: number, dpr: number): DrawContext {
  const segment = (x1: number, y1: number, x2: number, y2: number) => {
    c.beginPath();
    c.moveTo(x1, y1);
    c.lineTo(x2, y2);
    c.stroke();
  };
  return {
    c,
    w,
    h,
    dpr,
    scale: sheetScale(w, h),
    paper: PAPER,
    ink: INK,
    font: fontCss,
    text: (value, x, y, size, align, color) =>
      apart(c, () => {
        c.font = fontCss(size);
        c.fillStyle = color || INK;
        c.textAlign = align || 'left';
        c.textBaseline = 'alphabetic';
        c.fillText(String(value), x, y);
      }),
    line: (x1, y1, x2, y2, color, width, dash) =>
      apart(c, () => {
        c.strokeStyle = color || INK;
        c.lineWidth = width || 1;
        if (dash) c.setLineDash([...dash]);
        segment(x1, y1, x2, y2);
      }),
    arrow: (x1, y1, x2, y2, color, width) =>
      apart(c, () => {
        c.strokeStyle = color || INK;
        c.fillStyle = color || INK;
        c.lineWidth = width || 1.4;
        segment(x1, y1, x2, y2);
        const angle = Math.atan2(y2 - y1, x2 - x1);
        c.beginPath();
        c.moveTo(x2, y2);
        for (const side of [-0.4, 0.4])
          c.lineTo(x2 - 8 * Math.cos(angle + side), y2 - 8 * Math.sin(angle + side));
        c.fill();
      }),
  };
}
