/** Axes with numbers, the faint grid and the polar grid. */
import { onScreen, viewRect, w2sx, w2sy } from '../camera';
import type { Engine } from '../state';
import { clipParamLine, ENDLESS } from './clip';
import { AXIS_COLOR, AXIS_TEXT, GRID_COLOR, ORIGIN_TEXT, POLAR_GRID, POLAR_MAIN, POLAR_RAY } from './palette';
import { stroke, write } from './pen';
import { MAX_TICK_ITERS, niceStep, TICK_SPACING, tickDigits, ticks } from './ticks';

const SIZE = 10;

export function drawAxes(engine: Engine): void {
  const { pen, cssW, cssH, cam } = engine;
  const { xmin, xmax, ymin, ymax } = viewRect(engine);
  const step = niceStep(cam.scale, TICK_SPACING);
  const xTicks = ticks(xmin, xmax, step);
  const yTicks = ticks(ymin, ymax, step);
  const name = (value: number) => value.toFixed(tickDigits(step));
  const origin = onScreen(engine, { x: 0, y: 0 });
  const draw = (color: string, trace: () => void) => stroke(pen, { color, width: 1 }, trace);
  const straight = (x0: number, y0: number, x1: number, y1: number) => {
    pen.moveTo(x0, y0);
    pen.lineTo(x1, y1);
  };

  if (engine.gridOn) {
    draw(GRID_COLOR, () => {
      for (const x of xTicks) straight(w2sx(engine, x), 0, w2sx(engine, x), cssH);
      for (const y of yTicks.slice(0, MAX_TICK_ITERS - xTicks.length))
        straight(0, w2sy(engine, y), cssW, w2sy(engine, y));
    });
  }
  if (ymin <= 0 && ymax >= 0) {
    const { y } = origin;
    draw(AXIS_COLOR, () => straight(0, y, cssW, y));
    draw(AXIS_TEXT, () => {
      for (const x of xTicks) straight(w2sx(engine, x), y - 3, w2sx(engine, x), y + 3);
    });
    for (const x of xTicks)
      write(pen, name(x), w2sx(engine, x), y + 5, { color: AXIS_TEXT, size: SIZE, baseline: 'top' });
  }
  if (xmin <= 0 && xmax >= 0) {
    const { x } = origin;
    draw(AXIS_COLOR, () => straight(x, 0, x, cssH));
    draw(AXIS_TEXT, () => {
      for (const y of yTicks) straight(x - 3, w2sy(engine, y), x + 3, w2sy(engine, y));
    });
    for (const y of yTicks)
      write(pen, name(y), x - 5, w2sy(engine, y), { color: AXIS_TEXT, size: SIZE, align: 'right' });
  }
  if (isInside(engine, origin, 8, 8)) {
    const style = { color: ORIGIN_TEXT, size: SIZE, align: 'left', baseline: 'top' } as const;
    write(pen, '0', origin.x + 4, origin.y + 4, style);
  }
}

const isInside = ({ cssW, cssH }: Engine, at: { x: number; y: number }, dx: number, dy: number): boolean =>
  at.x > dx && at.x < cssW - dx && at.y > dy && at.y < cssH - dy;

/** A larger ring is a straight line on any screen, px. */
const LARGEST_RING = 4e4;
const RAYS = 12;

export function drawPolarGrid(engine: Engine): void {
  const { pen, cssW, cssH } = engine;
  const origin = onScreen(engine, { x: 0, y: 0 });
  stroke(pen, { color: POLAR_GRID, width: 1 }, () => {
    for (const radius of ringRadii(engine)) {
      pen.moveTo(origin.x + radius, origin.y);
      pen.arc(origin.x, origin.y, radius, 0, 2 * Math.PI);
    }
  });

  const clip = viewRect(engine, 0.05);
  for (let i = 0; i < RAYS; i++) {
    const angle = (2 * Math.PI * i) / RAYS;
    const direction = { x: 0, y: 0, dx: Math.cos(angle), dy: Math.sin(angle) };
    const seen = clipParamLine(direction, 0, ENDLESS, clip);
    if (seen) {
      stroke(pen, { color: i % 3 === 0 ? POLAR_MAIN : POLAR_RAY, width: 1 }, () => {
        pen.moveTo(w2sx(engine, seen.x0), w2sy(engine, seen.y0));
        pen.lineTo(w2sx(engine, seen.x1), w2sy(engine, seen.y1));
      });
    }
    const distance = 0.44 * Math.min(cssW, cssH);
    const at = { x: origin.x + direction.dx * distance, y: origin.y - direction.dy * distance };
    if (isInside(engine, at, 16, 10)) {
      write(pen, `${(360 / RAYS) * i}°`, at.x, at.y, { color: AXIS_TEXT, size: SIZE });
    }
  }
}

/** The rings that pass the view, px. */
function ringRadii(engine: Engine): number[] {
  const { xmin, xmax, ymin, ymax } = viewRect(engine);
  const { scale } = engine.cam;
  const step = niceStep(scale, TICK_SPACING);
  const nearest = Math.hypot(Math.max(xmin, 0, -xmax), Math.max(ymin, 0, -ymax));
  const farthest = Math.hypot(Math.max(-xmin, xmax), Math.max(-ymin, ymax));
  const radii: number[] = [];
  for (let i = Math.max(1, Math.floor(nearest / step)); i <= Math.ceil(farthest / step); i++) {
    const radius = i * step * scale;
    if (!(radius > 0 && radius <= LARGEST_RING)) break;
    radii.push(radius);
  }
  return radii;
}
