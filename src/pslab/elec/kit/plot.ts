/** The measured points in a small frame; both axes begin at 0. */
import type { DrawContext, GraphPoint } from '../../../bench/contract';
import { clamp } from '../../kit/numbers';
import { fontOf, INK } from '../../kit/pen';
import { fitLine, fx } from './numbers';
import { BLUE, type Box, CAPTION, RED } from './pen';

/**
 * `least` is the smallest full scale of an axis: it holds while the points fit and gives way when
 * they need more. It has to be above 0, because an empty plot is left with it as the divisor for
 * both scales.
 */
export interface Plot {
  points: readonly GraphPoint[];
  x: { label: string; least: number };
  y: { label: string; least: number };
  withLine: boolean;
}

export function drawPlot(g: DrawContext, box: Box, plot: Plot): void {
  const { c } = g;
  const { points } = plot;
  const size = clamp(box.h / 14, 11, 14);
  // The factor 1.12 keeps the outermost point off the edge of the frame. With least 3 and a
  // largest x of 2.5, 1.12 × 2.5 = 2.8 leaves the axis at 3; a largest x of 3 stretches it to
  // 3.36.
  const xMax = Math.max(plot.x.least, ...points.map(point => 1.12 * point.x));
  const yMax = Math.max(plot.y.least, ...points.map(point => 1.12 * point.y));
  const area = {
    left: box.x + 2.7 * size,
    right: box.x + box.w - 4,
    top: box.y + 18,
    bottom: box.y + box.h - 16,
  };
  // A negative value is held on the axis, so a dot's centre can't leave the frame.
  const toX = (x: number) => area.left + (area.right - area.left) * clamp(x / xMax, 0, 1);
  const toY = (y: number) => area.bottom - (area.bottom - area.top) * clamp(y / yMax, 0, 1);
  const line = (x1: number, y1: number, x2: number, y2: number, color: string, width: number) => {
    c.strokeStyle = color;
    c.lineWidth = width;
    c.beginPath();
    c.moveTo(x1, y1);
    c.lineTo(x2, y2);
    c.stroke();
  };
  const write = (text: string, x: number, y: number, align: CanvasTextAlign, color = CAPTION) => {
    c.font = fontOf(g, text, size);
    c.textAlign = align;
    c.textBaseline = 'middle';
    c.fillStyle = color;
    c.fillText(text, x, y);
  };

  c.save();
  c.fillStyle = 'rgba(255,255,255,.5)';
  c.fillRect(area.left, area.top, area.right - area.left, area.bottom - area.top);
  for (const quarter of [0.25, 0.5, 0.75, 1]) {
    line(toX(quarter * xMax), area.top, toX(quarter * xMax), area.bottom, 'rgba(38,34,28,.12)', 1);
    line(area.left, toY(quarter * yMax), area.right, toY(quarter * yMax), 'rgba(38,34,28,.12)', 1);
  }
  const fit = plot.withLine ? fitLine(points) : null;
  if (fit) {
    // `height` isn't clamped as toY is: with a negative intercept, that would lift the left end
    // and tilt the line. The clip cuts it at the frame instead, and is lifted again before the
    // axes, dots and labels, which reach past the edge.
    c.save();
    c.beginPath();
    c.rect(area.left, area.top, area.right - area.left, area.bottom - area.top);
    c.clip();
    const height = (x: number) =>
      area.bottom - ((fit.intercept + fit.slope * x) / yMax) * (area.bottom - area.top);
    line(toX(0), height(0), toX(xMax), height(xMax), BLUE, 1.5);
    c.restore();
  }
  line(area.left, area.top, area.left, area.bottom, INK, 1.3);
  line(area.left, area.bottom, area.right, area.bottom, INK, 1.3);
  for (const { x, y } of points) {
    c.fillStyle = RED;
    c.beginPath();
    c.arc(toX(x), toY(y), 3, 0, 2 * Math.PI);
    c.fill();
  }
  write(plot.y.label, area.left, box.y + 8, 'left', INK);
  write(plot.x.label, (area.left + area.right) / 2, box.y + box.h - 7, 'center', INK);
  write('0', area.left - 4, area.bottom, 'right');
  write(fx(yMax, 2), area.left - 4, area.top + 3, 'right');
  write(fx(xMax, 2), area.right, box.y + box.h - 7, 'right');
  c.restore();
}
