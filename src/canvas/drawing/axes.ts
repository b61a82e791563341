/** Axes with numbers, the faint grid and the polar grid. */
import { clamp } from '../../kit/numbers';
import { onScreen, screenX, screenY, viewRect } from '../camera';
import type { Engine, Point } from '../state';
import type { Room } from '../words/room';
import { clipParamLine, ENDLESS } from './clip';
import { AXIS_COLOR, AXIS_TEXT, GRID_COLOR, ORIGIN_TEXT, POLAR_GRID, POLAR_MAIN, POLAR_RAY } from './palette';
import { stroke, write } from './pen';
import { MAX_TICK_ITERS, tickDigits, tickStep, ticks } from './ticks';

/** Of the numbers, px. */
const SIZE = 10;
/** Width of a digit, px. */
const DIGIT = 5.6;
/** Free space around a number, px. */
const GAP = 2;
/** A number that a line would cross stands on its right or above it, at this distance, px. */
const ASIDE = 3;

/** The room that a number needs, px. */
const boxOf = (text: string) => ({ width: text.length * DIGIT + 2 * GAP, height: SIZE + 2 * GAP });

/** Takes the first place that no line crosses; a number gives way to whatever stands there already. */
function writeNumber(engine: Engine, room: Room, text: string, places: Point[], color = AXIS_TEXT): void {
  const { width, height } = boxOf(text);
  const around = ({ x, y }: Point) => ({ x: x - width / 2, y: y - height / 2, width, height });
  const place = places.find(one => !room.isCrossed(around(one))) ?? places[0];
  if (room.isFree(around(place))) write(engine.pen, text, place.x, place.y, { color, size: SIZE });
}

export function drawAxes(engine: Engine, room: Room): void {
  const { pen, cssW, cssH, cam } = engine;
  if (engine.axes === 'none' && engine.user.rows.length === 0) return;
  const { xmin, xmax, ymin, ymax } = viewRect(engine);
  const finest = engine.axes === 'counted' ? 1 : 0;
  const xStep = Math.max(finest, tickStep(cam.scale));
  const yStep = tickStep(cam.scale * cam.stretch);
  const xTicks = ticks(xmin, xmax, xStep);
  const yTicks = ticks(ymin, ymax, yStep);
  const origin = onScreen(engine, { x: 0, y: 0 });
  const draw = (color: string, trace: () => void) => stroke(pen, { color, width: 1 }, trace);
  const straight = (x0: number, y0: number, x1: number, y1: number) => {
    pen.moveTo(x0, y0);
    pen.lineTo(x1, y1);
  };

  if (engine.gridOn) {
    draw(GRID_COLOR, () => {
      for (const x of xTicks) straight(screenX(engine, x), 0, screenX(engine, x), cssH);
      for (const y of yTicks.slice(0, MAX_TICK_ITERS - xTicks.length))
        straight(0, screenY(engine, y), cssW, screenY(engine, y));
    });
  }
  const { x: axisX, y: axisY } = axesAt(engine, origin);
  if (axisY >= 0 && axisY <= cssH) {
    draw(AXIS_COLOR, () => straight(0, axisY, cssW, axisY));
    draw(AXIS_TEXT, () => {
      for (const x of xTicks) straight(screenX(engine, x), axisY - 3, screenX(engine, x), axisY + 3);
    });
    // small values of a chart lie on its axis
    const y = axisY + SIZE / 2 + (engine.axes === 'counted' ? 11 : 5);
    for (const tick of xTicks) {
      const text = tick.toFixed(tickDigits(xStep));
      const x = screenX(engine, tick);
      writeNumber(engine, room, text, [
        { x, y },
        { x: x + boxOf(text).width / 2 + ASIDE, y },
      ]);
    }
  }
  if (axisX >= 0 && axisX <= cssW) {
    draw(AXIS_COLOR, () => straight(axisX, 0, axisX, cssH));
    draw(AXIS_TEXT, () => {
      for (const y of yTicks) straight(axisX - 3, screenY(engine, y), axisX + 3, screenY(engine, y));
    });
    for (const tick of yTicks) {
      const text = tick.toFixed(tickDigits(yStep));
      const { width, height } = boxOf(text);
      const x = axisX - 3 - width / 2;
      const y = screenY(engine, tick);
      writeNumber(engine, room, text, [
        { x, y },
        { x, y: y - height / 2 - ASIDE },
      ]);
    }
  }
  if (isInside(engine, origin, 8, 8)) {
    const beside = { x: origin.x + 4 + DIGIT / 2, y: origin.y + 4 + SIZE / 2 };
    writeNumber(engine, room, '0', [beside], ORIGIN_TEXT);
  }
}

/** Where the axes lie, px. Those of a chart stay in sight, since its numbers may be far from zero. */
function axesAt({ axes, cssW, cssH, caption }: Engine, origin: Point): Point {
  if (axes !== 'free' && axes !== 'counted') return origin;
  const floor = cssH - (caption?.height ?? 0);
  return { x: clamp(origin.x, 36, cssW - 8), y: clamp(origin.y, 8, floor - 44) };
}

const isInside = ({ cssW, cssH }: Engine, at: Point, dx: number, dy: number): boolean =>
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
      pen.ellipse(origin.x, origin.y, radius, radius * engine.cam.stretch, 0, 0, 2 * Math.PI);
    }
  });

  const clip = viewRect(engine, 0.05);
  for (let i = 0; i < RAYS; i++) {
    const angle = (2 * Math.PI * i) / RAYS;
    const direction = { x: 0, y: 0, dx: Math.cos(angle), dy: Math.sin(angle) };
    const seen = clipParamLine(direction, 0, ENDLESS, clip);
    if (seen) {
      stroke(pen, { color: i % 3 === 0 ? POLAR_MAIN : POLAR_RAY, width: 1 }, () => {
        pen.moveTo(screenX(engine, seen.x0), screenY(engine, seen.y0));
        pen.lineTo(screenX(engine, seen.x1), screenY(engine, seen.y1));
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
  const step = tickStep(scale);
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
