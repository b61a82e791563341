/** Points, the line through them, and the numbers on both axes. All lengths in CSS pixels. */
import type { GraphPoint } from '../contract';
import { EPS } from '../fits';
import { fontCss } from '../fonts';
import type { GraphData } from '../graph';
import { niceStep, tickText } from '../numbers';
import { BLUE, faded, RED } from '../picture/palette';

interface Axis {
  min: number;
  max: number;
  ticks: readonly { at: number; text: string }[];
}

/** `padding`: room on both sides, in shares of the values' range */
function axisOf(values: readonly number[], count: number, padding: number, fromOrigin = false): Axis {
  let [min, max] = [Math.min(...values), Math.max(...values)];
  if (fromOrigin && min > 0 && min > max / 4) min = 0;
  if (max - min < EPS) {
    const around = Math.abs(max) / 10 || 0.5; // a single value stands in the middle
    [min, max] = [min - around, max + around];
  }
  const room = (max - min) * padding;
  [min, max] = [min - room, max + room];
  const step = niceStep((max - min) / count);
  const first = Math.ceil(min / step);
  const ticks = Array.from({ length: Math.floor(max / step) - first + 1 }, (_, i) => {
    const at = (first + i) * step;
    return { at, text: tickText(at, step) };
  });
  return { min, max, ticks };
}

function line(g: CanvasRenderingContext2D, from: GraphPoint, to: GraphPoint): void {
  g.beginPath();
  g.moveTo(from.x, from.y);
  g.lineTo(to.x, to.y);
  g.stroke();
}

export function plot(
  g: CanvasRenderingContext2D,
  width: number,
  height: number,
  { points, fit }: GraphData,
): void {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const fromOrigin = fit?.a === 0;
  const across = axisOf(xs, Math.max(3, Math.round(width / 80)), 0.08, fromOrigin);
  const up = axisOf(ys, 5, 0.1, fromOrigin);
  g.font = fontCss(12, false);
  const widthOf = (text: string) => g.measureText(text).width;
  const left = 12 + Math.max(...up.ticks.map(({ text }) => widthOf(text)));
  const [right, top, bottom] = [width - 12, 8, height - 20];
  /** where a point of the data stands */
  const placeOf = ({ x, y }: GraphPoint): GraphPoint => ({
    x: left + ((x - across.min) * (right - left)) / (across.max - across.min),
    y: bottom - ((y - up.min) * (bottom - top)) / (up.max - up.min),
  });
  const corner = { x: left, y: bottom };

  g.lineWidth = 1;
  g.fillStyle = faded(0.7);
  g.strokeStyle = faded(0.1);
  g.textAlign = 'center';
  g.textBaseline = 'top';
  for (const { at, text } of across.ticks) {
    const { x } = placeOf({ x: at, y: 0 });
    line(g, { x, y: bottom }, { x, y: top });
    g.fillText(text, Math.min(x, width - 2 - widthOf(text) / 2), bottom + 5);
  }
  g.textAlign = 'right';
  g.textBaseline = 'middle';
  for (const { at, text } of up.ticks) {
    const { y } = placeOf({ x: 0, y: at });
    line(g, { x: left, y }, { x: right, y });
    g.fillText(text, left - 6, y);
  }
  g.strokeStyle = faded(0.55);
  line(g, corner, { x: right, y: bottom });
  line(g, corner, { x: left, y: top });

  if (fit) {
    const fitted = (x: number) => placeOf({ x, y: fit.a + fit.b * x });
    g.save();
    g.beginPath();
    g.rect(left, top, right - left, bottom - top);
    g.clip();
    g.strokeStyle = RED;
    g.lineWidth = 1.6;
    line(g, fitted(across.min), fitted(across.max));
    g.restore();
  }
  g.fillStyle = BLUE;
  for (const point of points) {
    const { x, y } = placeOf(point);
    g.beginPath();
    g.arc(x, y, 2.6, 0, 2 * Math.PI);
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
