/** Curves F(x, y) = 0, found on a grid over the canvas. */
import { s2wx, s2wy, w2sx, w2sy } from '../camera';
import { evenly, SPLIT } from '../drawing/trace';
import { evaluate, type Samples } from '../language/evaluator';
import type { Engine } from '../state';
import { type Row, ueVars } from './row';

/** Distance of the grid's corners, px, and the most cells along a side. */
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

function tracePath(engine: Engine, row: Row): Path2D {
  const path = new Path2D();
  const grid = gridOver(engine);
  const { columns, lines, width } = grid;
  if (columns <= 2 || lines <= 2) return path;
  const { x, y } = crossingsOf(grid, surfaceOf(engine, row));
  const found: number[] = [];
  const take = (edge: number) => {
    if (!Number.isNaN(x[edge])) found.push(edge);
  };
  for (let cell = 0; cell < lines * width; cell++) {
    if (cell % width === columns) continue;
    if (found.length > 0) found.length = 0;
    take(across(cell));
    take(down(cell + 1));
    take(across(cell + width));
    take(down(cell));
    // a saddle has four crossings, which belong together two by two
    for (let i = 0; i + 1 < found.length; i += 2) {
      path.moveTo(w2sx(engine, x[found[i]]), w2sy(engine, y[found[i]]));
      path.lineTo(w2sx(engine, x[found[i + 1]]), w2sy(engine, y[found[i + 1]]));
    }
  }
  return path;
}

/** Corners are counted line by line; a cell has the number of its first corner. */
interface Grid {
  columns: number;
  lines: number;
  /** corners of a line */
  width: number;
  /** in world units */
  x: Samples;
  y: Samples;
}

function gridOver(engine: Engine): Grid {
  const { cssW, cssH } = engine;
  const columns = Math.min(MOST_CELLS, Math.floor(cssW / CELL));
  const lines = Math.min(MOST_CELLS, Math.floor(cssH / CELL));
  return {
    columns,
    lines,
    width: columns + 1,
    x: evenly(s2wx(engine, 0), s2wx(engine, cssW), columns),
    y: evenly(s2wy(engine, 0), s2wy(engine, cssH), lines),
  };
}

/** Numbers of the edges from a corner to the right and down. */
const across = (corner: number): number => 2 * corner;
const down = (corner: number): number => 2 * corner + 1;

/** Computes F at some points; one `y` serves a whole line of them. */
type Surface = (x: Samples, y: Samples | number, values: Samples) => void;

function surfaceOf({ user, u }: Engine, { fL, fn }: Row): Surface {
  const vars = ueVars(user);
  return (x, y, values) => {
    const right = new Float64Array(values.length);
    evaluate(fL!, { u, x, y, vars }, values);
    evaluate(fn!, { u, x, y, vars }, right);
    for (let i = 0; i < values.length; i++) values[i] -= right[i];
  };
}

/** Where the curve crosses the grid, by the edge's number; x is NaN for an edge that it doesn't cross. */
interface Crossings {
  x: Samples;
  y: Samples;
}

function crossingsOf(grid: Grid, surface: Surface): Crossings {
  const { width, x, y } = grid;
  const values = new Float64Array(width * y.length);
  for (let line = 0; line < y.length; line++)
    surface(x, y[line], values.subarray(line * width, (line + 1) * width));

  const edges: Edge[] = [];
  const corner = (i: number): End => ({ x: x[i % width], y: y[Math.floor(i / width)], value: values[i] });
  const add = (number: number, from: number, to: number) => {
    if (!Number.isFinite(values[from]) || !Number.isFinite(values[to])) return;
    edges.push({ number, start: corner(from), end: corner(to) });
  };
  for (let line = 0; line < y.length; line++) {
    for (let i = line * width; i < (line + 1) * width; i++) {
      const isBelow = values[i] < 0;
      if (i + 1 < (line + 1) * width && isBelow !== values[i + 1] < 0) add(across(i), i, i + 1);
      if (line + 1 < y.length && isBelow !== values[i + width] < 0) add(down(i), i, i + width);
    }
  }
  const heights = edges.map(heightOf);
  closeIn(surface, edges);

  const found = {
    x: new Float64Array(2 * values.length).fill(Number.NaN),
    y: new Float64Array(2 * values.length),
  };
  edges.forEach((edge, i) => {
    const height = heightOf(edge);
    // at a pole the signs differ too, but there F keeps away from zero
    if (!(height < heights[i] / 2)) return;
    const { number, start, end } = edge;
    const share = Math.abs(start.value) / height;
    found.x[number] = start.x + share * (end.x - start.x);
    found.y[number] = start.y + share * (end.y - start.y);
  });
  return found;
}

interface End {
  x: number;
  y: number;
  /** F there */
  value: number;
}
interface Edge {
  number: number;
  start: End;
  end: End;
}
const heightOf = ({ start, end }: Edge): number => Math.abs(end.value - start.value);

const ROUNDS = 5;

/** Narrows every edge to where F changes its sign; all of them at once, which is many times faster. */
function closeIn(surface: Surface, edges: Edge[]): void {
  const x = new Float64Array(edges.length);
  const y = new Float64Array(edges.length);
  const values = new Float64Array(edges.length);
  for (let round = 0; round < ROUNDS; round++) {
    edges.forEach(({ start, end }, i) => {
      x[i] = start.x + SPLIT * (end.x - start.x);
      y[i] = start.y + SPLIT * (end.y - start.y);
    });
    surface(x, y, values);
    edges.forEach((edge, i) => {
      const value = values[i];
      if (!Number.isFinite(value)) return;
      const nearer = value < 0 === edge.start.value < 0 ? edge.start : edge.end;
      nearer.x = x[i];
      nearer.y = y[i];
      nearer.value = value;
    });
  }
}
