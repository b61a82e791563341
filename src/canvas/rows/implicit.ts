/** Curves that are given by an equation of x and y. */
import { screenX, screenY, worldX, worldY } from '../camera';
import { type Spot, type Surface, traceContour } from '../drawing/contour';
import { evenly } from '../drawing/trace';
import { evaluate } from '../language/evaluator';
import { mentions } from '../language/tokens';
import type { Engine } from '../state';
import { type Row, ueVars } from './row';

/** The curve as a path on the screen; computed again only when something changes that it depends on. */
export function implicitPath(engine: Engine, row: Row): Path2D {
  const { cssW, cssH, cam, user } = engine;
  const values = row.params.map(name => `${name}=${user.params.get(name)?.v}`);
  const moves = [row.lhs, row.rhs].some(side => mentions(side, 'u'));
  const key = [cssW, cssH, cam.scale, cam.stretch, cam.ox, cam.oy, ...values, moves && engine.u].join();
  if (row.trace?.key !== key) row.trace = { key, path: tracePath(engine, row) };
  return row.trace.path;
}

/** Distance of the grid's lines, px, and the most cells along a side. */
const CELL = 5;
const MOST_CELLS = 320;
/** The grid starts and ends this far beyond the canvas, px, so that its lines keep off poles such as x = 0. */
const BEFORE = 1.7;
const AFTER = 2.9;

function tracePath(engine: Engine, row: Row): Path2D {
  const { cssW, cssH } = engine;
  const path = new Path2D();
  const columns = Math.min(MOST_CELLS, Math.floor(cssW / CELL));
  const lines = Math.min(MOST_CELLS, Math.floor(cssH / CELL));
  if (columns <= 2 || lines <= 2) return path;
  const x = evenly(worldX(engine, -BEFORE), worldX(engine, cssW + AFTER), columns);
  const y = evenly(worldY(engine, -BEFORE), worldY(engine, cssH + AFTER), lines);
  traceContour(x, y, surfaceOf(engine, row), (from, to) => {
    path.moveTo(screenX(engine, from.x), screenY(engine, from.y));
    path.lineTo(screenX(engine, to.x), screenY(engine, to.y));
  });
  return path;
}

/** Where a closed curve runs, up to this far from the origin; nothing of a curve that runs on. */
export function loopWithin(engine: Engine, row: Row, farthest: number): Spot[] {
  const lines = evenly(-1.003 * farthest, 1.001 * farthest, 120);
  const spots: Spot[] = [];
  traceContour(lines, lines, surfaceOf(engine, row), (from, to) => spots.push(from, to));
  const isInside = ({ x, y }: Spot) => Math.max(Math.abs(x), Math.abs(y)) < 0.98 * farthest;
  return spots.every(isInside) ? spots : [];
}

/** Left side minus right side. */
function surfaceOf({ user, u }: Engine, { fL, fn }: Row): Surface {
  const vars = ueVars(user);
  return (x, y, values) => {
    const right = new Float64Array(values.length);
    evaluate(fL!, { u, x, y, vars }, values);
    evaluate(fn!, { u, x, y, vars }, right);
    for (let i = 0; i < values.length; i++) {
      const difference = values[i] - right[i];
      values[i] = Number.isFinite(difference) ? difference : Number.NaN;
    }
  };
}
