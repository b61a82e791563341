/** Where a symbol's ink lies; runs are centred on their ink, so letters of different heights line up. */
import { FONT_FAMILY, SYMBOL_SIZE } from '../constants';
import type { InkMetrics } from '../world';

let canvas: CanvasRenderingContext2D | null | undefined;
const known = new Map<string, InkMetrics>();

/** The second character of a symbol such as c比, as the style sheet sets it. */
const SECOND = 0.56;

function measure(symbol: string, size: number): InkMetrics {
  const [ch, second = ''] = symbol;
  canvas ??= document.createElement('canvas').getContext('2d');
  if (!canvas) return { top: -size / 3, bottom: size / 3, w: size / 2 };
  canvas.font = `italic ${size}px ${FONT_FAMILY}`;
  const ink = canvas.measureText(ch);
  const ascent = ink.fontBoundingBoxAscent || 0.8 * size;
  const descent = ink.fontBoundingBoxDescent || 0.25 * size;
  const baseline = (size - (ascent + descent)) / 2 + ascent;
  return {
    top: baseline - (ink.actualBoundingBoxAscent || 0) - size / 2,
    bottom: baseline + (ink.actualBoundingBoxDescent || 0) - size / 2,
    w: ink.width + canvas.measureText(second).width * SECOND,
  };
}

export function inkOf(ch: string, size = SYMBOL_SIZE): InkMetrics {
  const key = `${size} ${ch}`;
  const found = known.get(key) ?? measure(ch, size);
  known.set(key, found);
  return found;
}
