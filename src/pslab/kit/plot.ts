/** The small plot beside an apparatus: the measured points, the origin and the line through them. In CSS pixels. */
import type { DrawContext, GraphPoint } from '../../bench/contract';
import { fitLinear } from '../../bench/fits';
import { clamp } from './numbers';
import { createPen, FAINT, HAIR, INK, WHITE } from './pen';

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** the points and 0, with a margin */
function extent(values: readonly number[]): [low: number, high: number] {
  // Starting from 0 keeps both ends finite even for an empty list. Values 2 and 5 give 0 to 5, a
  // margin of 0.6 and so −0.6 to 5.6; if all are 0, the margin becomes 1, which keeps px and py
  // from dividing by zero.
  const [low, high] = [Math.min(0, ...values), Math.max(0, ...values)];
  const margin = 0.12 * (high - low) || 1;
  return [low - margin, high + margin];
}

export function drawPlot(
  g: DrawContext,
  box: Box,
  plot: { points: readonly GraphPoint[]; x: string; y: string; notes: readonly string[] },
): void {
  const pen = createPen(g, 1);
  const size = clamp(g.w / 68, 11, 14);
  const line = 1.36 * size;
  const { points, notes } = plot;
  // One line above the frame holds the y label; below it 1.2 lines hold the x label, plus one line
  // for each note. Two notes therefore cost 4.2 lines of the box's height.
  const frame = { x: box.x, y: box.y + line, w: box.w, h: box.h - line * (2.2 + notes.length) };
  const bottom = frame.y + frame.h;
  pen.box(frame.x, frame.y, frame.w, frame.h, { fill: WHITE, stroke: HAIR, width: 1 });
  pen.text(plot.y, frame.x, frame.y - line / 2, { size });
  pen.text(plot.x, frame.x + frame.w, bottom + line / 2, { size, align: 'right' });
  notes.forEach((note, i) => {
    pen.text(note, box.x, bottom + line * (i + 1.6), { size, color: FAINT });
  });
  if (!points.length) {
    pen.text('（暂无数据）', frame.x + frame.w / 2, frame.y + frame.h / 2, {
      size,
      color: FAINT,
      align: 'center',
    });
    return;
  }
  const [left, right] = extent(points.map(p => p.x));
  const [low, high] = extent(points.map(p => p.y));
  const px = (x: number) => frame.x + ((x - left) / (right - left)) * frame.w;
  // Canvas heights grow downwards, so values are measured up from the bottom edge.
  const py = (y: number) => bottom - ((y - low) / (high - low)) * frame.h;
  pen.line(frame.x, py(0), frame.x + frame.w, py(0), { stroke: FAINT, width: 1 });
  pen.line(px(0), frame.y, px(0), bottom, { stroke: FAINT, width: 1 });
  const fit = fitLinear(points);
  // The fitted line spans the full width and can leave the frame at a steep slope, hence the clip;
  // restore() lifts it again for later drawing.
  g.c.save();
  g.c.beginPath();
  g.c.rect(frame.x, frame.y, frame.w, frame.h);
  g.c.clip();
  if (fit) {
    const at = (x: number) => py(fit.a + fit.b * x);
    pen.line(px(left), at(left), px(right), at(right), { dash: [4, 3], width: 1.2, stroke: FAINT });
  }
  for (const point of points) pen.circle(px(point.x), py(point.y), 2.6, { fill: INK, stroke: null });
  g.c.restore();
}
