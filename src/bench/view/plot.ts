/** Points, the line through them, and the numbers on both axes. All lengths in CSS pixels. */
import { EPS } from '../fits';
import { fontCss } from '../fonts';
import type { GraphData } from '../graph';
import { niceStep, tickText } from '../numbers';
import { BLUE, faded, PAPER, RED } from '../picture/palette';

interface Axis {
  min: number;
  max: number;
  ticks: readonly { at: number; text: string }[];
}

function axisOf(values: readonly number[], count: number, padding: number, fromOrigin: boolean): Axis {
  let [min, max] = [Math.min(...values), Math.max(...values)];
  if (fromOrigin && min > 0 && min > max / 4) min = 0;
  if (max - min < EPS) {
    const around = Math.abs(max) / 10 || 0.5; // a single value stands in the middle
    [min, max] = [min - around, max + around];
  }
  const room = (max - min) * padding;
  [min, max] = [min - room, max + room];
  const step = niceStep(max - min, count);
  const first = Math.ceil(min / step);
  const ticks = Array.from({ length: Math.floor(max / step) - first + 1 }, (_, i) => {
    const at = (first + i) * step;
    return { at, text: tickText(at, step) };
  });
  return { min, max, ticks };
}

export function plot(
  g: CanvasRenderingContext2D,
  width: number,
  height: number,
  { points, fit }: GraphData,
): void {
  const xAxis = axisOf(
    points.map(point => point.x),
    3,
    0.08,
    fit?.a === 0,
  );
  const yAxis = axisOf(
    points.map(point => point.y),
    4,
    0.1,
    false,
  );
  g.font = fontCss(12, false);
  const widthOf = ({ text }: { text: string }) => g.measureText(text).width;
  const left = 12 + Math.max(...yAxis.ticks.map(widthOf));
  const [right, top, bottom] = [width - 12, 8, height - 20];
  const toX = (x: number) => left + ((x - xAxis.min) * (right - left)) / (xAxis.max - xAxis.min);
  const toY = (y: number) => bottom - ((y - yAxis.min) * (bottom - top)) / (yAxis.max - yAxis.min);
  const stroke = (x1: number, y1: number, x2: number, y2: number) => {
    g.beginPath();
    g.moveTo(x1, y1);
    g.lineTo(x2, y2);
    g.stroke();
  };

  g.lineWidth = 1;
  g.fillStyle = faded(0.7);
  g.strokeStyle = faded(0.1);
  g.textAlign = 'center';
  g.textBaseline = 'top';
  for (const tick of xAxis.ticks) {
    const x = toX(tick.at);
    stroke(x, bottom, x, top);
    g.fillText(tick.text, Math.min(x, width - 2 - widthOf(tick) / 2), bottom + 5);
  }
  g.textAlign = 'right';
  g.textBaseline = 'middle';
  for (const tick of yAxis.ticks) {
    stroke(left, toY(tick.at), right, toY(tick.at));
    g.fillText(tick.text, left - 6, toY(tick.at));
  }
  g.strokeStyle = faded(0.55);
  stroke(left, bottom, right, bottom);
  stroke(left, bottom, left, top);

  if (fit) {
    const yAt = (x: number) => toY(fit.a + fit.b * x);
    g.strokeStyle = RED;
    g.lineWidth = 1.6;
    stroke(toX(xAxis.min), yAt(xAxis.min), toX(xAxis.max), yAt(xAxis.max));
  }
  g.fillStyle = BLUE;
  for (const { x, y } of points) {
    g.beginPath();
    g.arc(toX(x), toY(y), 2.6, 0, 2 * Math.PI);
    g.fill();
  }
}

/** In place of a plot. */
export function message(g: CanvasRenderingContext2D, width: number, height: number, text: string): void {
  g.fillStyle = faded(0.7);
  g.font = fontCss(12);
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  g.fillText(text, width / 2, height / 2, width - 16);
}

export function blank(g: CanvasRenderingContext2D, width: number, height: number, dpr: number): void {
  g.setTransform(dpr, 0, 0, dpr, 0, 0);
  g.fillStyle = PAPER;
  g.fillRect(0, 0, width, height);
}
