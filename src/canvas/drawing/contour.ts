/** Where a surface F(x, y) is zero: looked for along the edges of a grid, and joined within its cells. */
import type { Samples } from '../language/evaluator';
import { breaksOnTheRight, SPLIT } from './trace';

/** Computes F at some points; one `y` serves a whole line of them. */
export type Surface = (x: Samples, y: Samples | number, values: Samples) => void;

export interface Spot {
  x: number;
  y: number;
}

/** Calls `join` for every piece of the contour; `x` and `y` are the places of the grid's lines. */
export function traceContour(
  x: Samples,
  y: Samples,
  surface: Surface,
  join: (from: Spot, to: Spot) => void,
): void {
  const width = x.length;
  const crossings = crossingsOf(x, y, surface);
  const found: Spot[] = [];
  const take = (edge: number) => {
    const crossing = crossings[edge];
    if (crossing) found.push(crossing);
  };
  for (let line = 0; line + 1 < y.length; line++) {
    for (let cell = line * width; cell + 1 < (line + 1) * width; cell++) {
      take(across(cell));
      take(down(cell + 1));
      take(across(cell + width));
      take(down(cell));
      // a saddle has four crossings, which belong together two by two
      for (let i = 0; i + 1 < found.length; i += 2) join(found[i], found[i + 1]);
      if (found.length > 0) found.length = 0;
    }
  }
}

/** Corners are counted line by line, a cell has the number of its first corner, and so have its first two edges. */
const across = (corner: number): number => 2 * corner;
const down = (corner: number): number => 2 * corner + 1;

interface End extends Spot {
  /** F there, or NaN */
  value: number;
}
interface Edge {
  number: number;
  start: End;
  end: End;
}

/** Where the contour crosses the grid, by the edge's number. */
function crossingsOf(x: Samples, y: Samples, surface: Surface): (Spot | undefined)[] {
  const width = x.length;
  const values = new Float64Array(width * y.length);
  for (let line = 0; line < y.length; line++)
    surface(x, y[line], values.subarray(line * width, (line + 1) * width));

  const changes: Edge[] = [];
  const breaks: Edge[] = [];
  const corner = (i: number): End => ({ x: x[i % width], y: y[Math.floor(i / width)], value: values[i] });
  const look = (number: number, i: number, stride: number) => {
    const from = values[i];
    const to = values[i + stride];
    const isChange = changesSign(from, to);
    if (!isChange && !mayBreak(values[i - stride], from, to, values[i + 2 * stride])) return;
    (isChange ? changes : breaks).push({ number, start: corner(i), end: corner(i + stride) });
  };
  for (let line = 0, i = 0; line < y.length; line++) {
    for (let column = 0; column < width; column++, i++) {
      if (column + 1 < width) look(across(i), i, 1);
      if (line + 1 < y.length) look(down(i), i, width);
    }
  }

  const crossings = new Array<Spot | undefined>(2 * values.length);
  // F changes faster than the grid can tell, and no closer look would make a curve of that
  const isNoise = changes.length + breaks.length > values.length;
  const crossed = isNoise ? changes : [...continuous(surface, changes), ...besideBreaks(surface, breaks)];
  for (const edge of crossed) crossings[edge.number] = zeroOf(edge);
  return crossings;
}

const changesSign = (a: number, b: number): boolean => (a < 0 && b >= 0) || (a >= 0 && b < 0);

/** Whether something may be hidden between two corners: F ends there, or runs the other way than on both sides. */
function mayBreak(before: number, from: number, to: number, after: number): boolean {
  if (Number.isNaN(from) || Number.isNaN(to)) return Number.isNaN(from) !== Number.isNaN(to);
  return from < to ? before > from && to > after : before < from && to < after;
}

/** Of edges on which F changes its sign, those on which it is zero somewhere: at a pole it only leaps over it. */
function continuous(surface: Surface, edges: Edge[]): Edge[] {
  const heights = new Map(edges.map(edge => [edge, heightOf(edge)]));
  const isSlope = (edge: Edge) => heightOf(edge) < heights.get(edge)! / 2;
  closeIn(surface, edges, changesSignOnTheRight, 5);
  // beside a pole a slope is so steep that it takes a closer look
  const steep = edges.filter(edge => !isSlope(edge));
  closeIn(surface, steep, changesSignOnTheRight, 8);
  return edges.filter(isSlope);
}

/** The contour may come so near to a pole, or to where F ends, that no corner lies between them. */
function besideBreaks(surface: Surface, edges: Edge[]): Edge[] {
  const gaps = edges.map(({ number, start, end }) => ({ number, start: { ...start }, end: { ...end } }));
  closeIn(surface, gaps, breaksOnTheRight, 10);
  const sides = edges.flatMap(({ number, start, end }, i) => [
    { number, start, end: gaps[i].start },
    { number, start: gaps[i].end, end },
  ]);
  const crossed = sides.filter(({ start, end }) => changesSign(start.value, end.value));
  closeIn(surface, crossed, changesSignOnTheRight, 5);
  return crossed;
}

const changesSignOnTheRight = (_left: number, middle: number, right: number) => changesSign(middle, right);

/** Narrows all edges at once to what `isOnTheRight` looks for, which is many times faster than one by one. */
function closeIn(
  surface: Surface,
  edges: Edge[],
  isOnTheRight: (left: number, middle: number, right: number) => boolean,
  rounds: number,
): void {
  const x = new Float64Array(edges.length);
  const y = new Float64Array(edges.length);
  const values = new Float64Array(edges.length);
  for (let round = 0; round < rounds; round++) {
    edges.forEach(({ start, end }, i) => {
      x[i] = start.x + SPLIT * (end.x - start.x);
      y[i] = start.y + SPLIT * (end.y - start.y);
    });
    surface(x, y, values);
    edges.forEach(({ start, end }, i) => {
      const nearer = isOnTheRight(start.value, values[i], end.value) ? start : end;
      nearer.x = x[i];
      nearer.y = y[i];
      nearer.value = values[i];
    });
  }
}

const heightOf = ({ start, end }: Edge): number => Math.abs(end.value - start.value);

function zeroOf(edge: Edge): Spot {
  const { start, end } = edge;
  const share = Math.abs(start.value) / heightOf(edge);
  return { x: start.x + share * (end.x - start.x), y: start.y + share * (end.y - start.y) };
}
