/** A small graph beside the apparatus: the line that the law gives, the points measured so far, the present setting. */
import { fitLinear } from '../fits';
import { niceStep, short } from '../numbers';
import { faded, GREY, RED, WHITE } from './palette';
import type { Pen, Point } from './pen';
import type { Scene } from './sheet';

interface Plot {
  /** names of the axes with their units */
  x: string;
  y: string;
  measured: readonly Point[];
  /** where the axes end as long as all points are within: they don't jump with each one */
  reach?: Point;
  /** what the law gives; without it, the line through the measured points */
  law?: readonly Point[];
  /** false: no line belongs to the measured points */
  hasLine?: boolean;
  /** axes that begin near the smallest values instead of at 0, without their numbers */
  isCloseUp?: boolean;
  /** a value on the x axis that is marked; what the line does there stands beside it */
  mark?: { at: number; label: string; beside?: string };
  /** numbers on the y axis, which ends with the last */
  levels?: readonly number[];
  /** a range of y that is marked across the graph */
  band?: { from: number; to: number; label: string; color: string };
}

const FIELD = { x: 30, y: 18, w: 156, h: 104 };

function closeAxis(values: readonly number[], start: number, length: number) {
  const [low, high] = [Math.min(...values), Math.max(...values)];
  const span = high - low || 1;
  return { high, at: (value: number) => start + length * (0.06 + (0.88 * (value - low)) / span) };
}

/** From 0 to `end`, or to a round number where the values go beyond it. */
function axis(values: readonly number[], start: number, length: number, end?: number) {
  const [low, most] = [Math.min(0, ...values), Math.max(0, ...values)];
  const step = niceStep(most / 4);
  const high = end !== undefined && most <= end ? end : Math.max(step, Math.ceil(most / step - 1e-9) * step);
  return { high, at: (value: number) => start + (length * (value - low)) / (high - low) };
}

function paint(
  pen: Pen,
  { measured, law, hasLine, mark, levels, band, isCloseUp, reach, ...names }: Plot,
): void {
  const { x, y, w, h } = FIELD;
  const all = [...measured, ...(law ?? [])];
  const axisOf: typeof axis = isCloseUp ? closeAxis : axis;
  const across = axisOf([...all.map(([value]) => value), ...(mark ? [mark.at] : [])], x, w, reach?.[0]);
  const up = axisOf(
    all.map(([, value]) => value),
    y + h,
    -h,
    levels?.at(-1) ?? reach?.[1],
  );
  const toPoint = ([px, py]: Point): Point => [across.at(px), up.at(py)];
  pen.box(x, y, w, h, { fill: WHITE, stroke: null });
  if (band)
    pen.box(x, up.at(band.to), w, up.at(band.from) - up.at(band.to), { fill: band.color, stroke: null });
  const fit = law || hasLine === false ? null : fitLinear(measured.map(([px, py]) => ({ x: px, y: py })));
  const line: readonly Point[] =
    law ??
    (fit
      ? [
          [0, fit.a],
          [across.high, fit.a + fit.b * across.high],
        ]
      : []);
  pen.inside(
    () => pen.c.rect(x, y, w, h),
    () => pen.path(line.map(toPoint), { stroke: faded(0.45) }),
  );
  pen.path([
    [x, y],
    [x, y + h],
    [x + w, y + h],
  ]);
  for (const point of measured) pen.circle(...toPoint(point), 2.6, { fill: RED, stroke: null });
  const below = y + h + 10;
  const small = { size: 11, color: GREY };
  pen.text(names.y, x, 8, { size: 11 });
  pen.text(names.x, x + w / 2, below, { size: 11, align: 'center' });
  if (mark) {
    const at = across.at(mark.at);
    pen.line(at, y, at, y + h, { stroke: faded(0.35), width: 1, dash: [4, 4] });
    pen.text(mark.label, at, below + 14, { size: 11, align: 'center', color: RED });
    if (mark.beside) pen.text(mark.beside, at + 6, y + 0.52 * h, { size: 11, color: RED });
  }
  if (band) pen.text(band.label, x + 4, (up.at(band.from) + up.at(band.to)) / 2, { size: 11 });
  for (const level of levels ?? []) {
    pen.line(x - 3, up.at(level), x, up.at(level), { width: 1 });
    pen.text(short(level), x - 5, up.at(level), { ...small, align: 'right' });
  }
  if (all.length && !isCloseUp) {
    if (!levels) pen.text(short(up.high), x - 4, y + 6, { ...small, align: 'right' });
    pen.text(short(across.high), x + w, below, { ...small, align: 'right' });
  } else if (!all.length) pen.text('（暂无数据）', x + w / 2, y + h / 2, { align: 'center', color: GREY });
}

export const plot = (own: Plot): Scene => ({
  x: 0,
  y: 0,
  w: 192,
  h: own.mark ? 156 : 142,
  paint: pen => paint(pen, own),
});
