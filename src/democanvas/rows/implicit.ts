/** Curves F(x, y) = 0, found on a grid over the canvas. */
import { s2wx, s2wy } from '../camera';
import { evaluate, type Samples } from '../language/evaluator';
import type { Engine } from '../state';
import { type Row, ueVars } from './row';

/** Distance of the grid's corners, px, and the most of them along a side. */
const CELL = 5;
const MOST_CELLS = 320;

/** The curve as a path on the screen; computed again only when something changes that it depends on. */
export function implicitPath(engine: Engine, row: Row): Path2D {
  const { cssW, cssH, cam, user } = engine;
  const values = row.params.map(name => `${name}=${user.params.get(name)?.v}`);
  const moves = /(?<![A-Za-z0-9])u(?![A-Za-z0-9])/.test(`${row.lhs}=${row.rhs}`);
  const key = [cssW, cssH, cam.scale, cam.ox, cam.oy, ...values, moves && engine.u].join();
  if (row.trace?.key !== key) row.trace = { key, path: tracePath(engine, row) };
  return row.trace.path;
}

/** Points on the screen, and F there. */
interface Points {
  x: Samples;
  y: Samples;
  value: Samples;
}

function pointsAt(engine: Engine, row: Row, x: Samples, y: Samples): Points {
  const worldX = x.map(place => s2wx(engine, place));
  const worldY = y.map(place => s2wy(engine, place));
  const bindings = { u: engine.u, x: worldX, y: worldY, vars: ueVars(engine.user) };
  const value = new Float64Array(x.length);
  const right = new Float64Array(x.length);
  evaluate(row.fL!, bindings, value);
  evaluate(row.fn!, bindings, right);
  for (let i = 0; i < value.length; i++) value[i] -= right[i];
  return { x, y, value };
}

function tracePath(engine: Engine, row: Row): Path2D {
  const path = new Path2D();
  const columns = Math.min(MOST_CELLS, Math.floor(engine.cssW / CELL));
  const rows = Math.min(MOST_CELLS, Math.floor(engine.cssH / CELL));
  if (columns <= 2 || rows <= 2) return path;
  const width = columns + 1;
  const count = width * (rows + 1);
  const x = new Float64Array(count).map((_, i) => ((i % width) * engine.cssW) / columns);
  const y = new Float64Array(count).map((_, i) => (Math.floor(i / width) * engine.cssH) / rows);
  const corners = pointsAt(engine, row, x, y);

  // an edge is known by its first corner: to the right of it, or below it
  const across = crossings(engine, row, corners, 1, i => i % width < columns);
  const down = crossings(engine, row, corners, width, i => i < width * rows);
  for (let i = 0; i < width * rows; i++) {
    if (i % width === columns) continue;
    const found = [across.get(i), down.get(i + 1), across.get(i + width), down.get(i)].filter(
      at => at !== undefined,
    );
    for (let pair = 0; pair + 1 < found.length; pair += 2) {
      path.moveTo(found[pair].x, found[pair].y);
      path.lineTo(found[pair + 1].x, found[pair + 1].y);
    }
  }
  return path;
}

/** Where F changes its sign between a corner and the one `stride` further, by the first corner's index. */
function crossings(
  engine: Engine,
  row: Row,
  { x, y, value }: Points,
  stride: number,
  hasEdge: (corner: number) => boolean,
): Map<number, { x: number; y: number }> {
  const edges: number[] = [];
  for (let i = 0; i + stride < value.length; i++) {
    // NaN and infinite values make no difference that is finite
    const isCrossed = value[i] < 0 !== value[i + stride] < 0 && Number.isFinite(value[i] - value[i + stride]);
    if (isCrossed && hasEdge(i)) edges.push(i);
  }
  const first = Float64Array.from(edges);
  const start = { x: first.map(i => x[i]), y: first.map(i => y[i]), value: first.map(i => value[i]) };
  const end = {
    x: first.map(i => x[i + stride]),
    y: first.map(i => y[i + stride]),
    value: first.map(i => value[i + stride]),
  };
  const heights = start.value.map((from, i) => Math.abs(end.value[i] - from));
  closeIn(engine, row, start, end);

  const found = new Map<number, { x: number; y: number }>();
  edges.forEach((edge, i) => {
    // at a pole the signs differ too, but there F doesn't come nearer to zero
    if (Math.abs(end.value[i] - start.value[i]) < heights[i] / 2)
      found.set(edge, { x: (start.x[i] + end.x[i]) / 2, y: (start.y[i] + end.y[i]) / 2 });
  });
  return found;
}

const ROUNDS = 8;
/** Not the very middle: that is where poles like to lie. */
const SPLIT = 0.4877;

/** Narrows all edges at once to where F changes its sign. */
function closeIn(engine: Engine, row: Row, start: Points, end: Points): void {
  const between = (a: Samples, b: Samples) => a.map((from, i) => from + SPLIT * (b[i] - from));
  for (let round = 0; round < ROUNDS; round++) {
    const middle = pointsAt(engine, row, between(start.x, end.x), between(start.y, end.y));
    middle.value.forEach((value, i) => {
      if (!Number.isFinite(value)) return;
      const nearer = value < 0 === start.value[i] < 0 ? start : end;
      nearer.x[i] = middle.x[i];
      nearer.y[i] = middle.y[i];
      nearer.value[i] = value;
    });
  }
}
