/** A canvas as a sheet of paper: as sharp as the screen, and blank before each drawing. */
import { clamp } from '../numbers';
import { PAPER } from '../picture/palette';

/** CSS pixels, and how many pixels of the screen each has */
export interface Paper {
  w: number;
  h: number;
  dpr: number;
}

export function paperOn(canvas: HTMLCanvasElement, w: number, h: number): Paper {
  const dpr = clamp(window.devicePixelRatio || 1, 1, 2);
  canvas.width = Math.round(w * dpr);
  canvas.height = Math.round(h * dpr);
  return { w, h, dpr };
}

/** Whatever the last drawing left behind. */
export function blank(c: CanvasRenderingContext2D, { w, h, dpr }: Paper): void {
  c.setTransform(dpr, 0, 0, dpr, 0, 0);
  c.globalAlpha = 1;
  c.globalCompositeOperation = 'source-over';
  c.setLineDash([]);
  c.fillStyle = PAPER;
  c.fillRect(0, 0, w, h);
}
