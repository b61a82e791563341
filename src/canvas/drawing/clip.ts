import { clamp } from '../../kit/numbers';

export interface Rect {
  xmin: number;
  xmax: number;
  ymin: number;
  ymax: number;
}

/** The ends of what can be seen of a line. */
export interface Stretch {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

/** Reaches everything that a view can show; for lines without an end. */
export const ENDLESS = 1e7;

/** The part of (x, y) + t · (dx, dy), t from t0 to t1, that lies within the rectangle (after Liang and Barsky). */
export function clipParamLine(
  line: { x: number; y: number; dx: number; dy: number },
  t0: number,
  t1: number,
  rect: Rect,
): Stretch | undefined {
  const { x, y, dx, dy } = line;
  let from = t0;
  let to = t1;
  const narrow = (start: number, step: number, least: number, most: number): boolean => {
    if (Math.abs(step) < 1e-15) return start >= least && start <= most;
    const a = (least - start) / step;
    const b = (most - start) / step;
    from = Math.max(from, Math.min(a, b));
    to = Math.min(to, Math.max(a, b));
    return true;
  };
  if (!narrow(x, dx, rect.xmin, rect.xmax) || !narrow(y, dy, rect.ymin, rect.ymax)) return undefined;
  // false for NaN too
  if (!(to >= from)) return undefined;
  // of a line that is 10^50 long the rounding errors alone would reach far beyond the rectangle
  const columnAt = (t: number): number => clamp(x + t * dx, rect.xmin, rect.xmax);
  const rowAt = (t: number): number => clamp(y + t * dy, rect.ymin, rect.ymax);
  return { x0: columnAt(from), y0: rowAt(from), x1: columnAt(to), y1: rowAt(to) };
}
