/** Draws the student's curves. */
import { viewRect } from '../camera';
import { type BindingsAt, traceGraph, tracePolar } from '../drawing/graph';
import { stroke } from '../drawing/pen';
import type { Evaluator, Samples } from '../language/evaluator';
import type { Engine } from '../state';
import { implicitPath } from './implicit';
import { type Row, type RowKind, ueVars } from './row';

const WIDTH = 2;
const LEAST_INTERVALS = 520;
/** Longer spirals can't be told apart. */
const LONGEST = 100 * Math.PI;

/** What x, y, θ and t stand for along the curves of each kind. */
const BINDINGS: Partial<Record<RowKind, BindingsAt>> = {
  y: x => ({ x, theta: x }),
  x: y => ({ x: 0, y, theta: y }),
  r: theta => ({ x: theta, theta }),
};

/** Nothing for a row that isn't the graph of a function. */
export function bindingsFor({ user, u }: Engine, row: Row): BindingsAt | undefined {
  const names = BINDINGS[row.kind];
  const vars = [...ueVars(user)];
  return names && (t => ({ ...names(t), u, vars: new Map<string, number | Samples>([...vars, ['t', t]]) }));
}

export function ueDrawAll(engine: Engine): void {
  for (const row of engine.user.rows) {
    if (!row.ok || !row.fn || row.kind === 'param') continue;
    try {
      drawRow(engine, row, row.fn);
    } catch {
      // the other rows are drawn
    }
  }
}

function drawRow(engine: Engine, row: Row, fn: Evaluator): void {
  const { pen, user } = engine;
  const style = { color: row.color, width: WIDTH };
  const bindings = bindingsFor(engine, row);
  if (!bindings) {
    // its many short pieces meet without notches
    pen.lineCap = 'round';
    stroke(pen, style, implicitPath(engine, row));
    pen.lineCap = 'butt';
    return;
  }
  const { xmin, xmax, ymin, ymax } = viewRect(engine, 0.1);
  stroke(pen, style, () => {
    if (row.kind === 'r') {
      const from = Math.min(user.thetaA, user.thetaB);
      const to = Math.min(Math.max(user.thetaA, user.thetaB), from + LONGEST);
      tracePolar(engine, fn, bindings, from, to);
    } else {
      const [from, to] = row.kind === 'y' ? [xmin, xmax] : [ymin, ymax];
      traceGraph(engine, fn, bindings, row.kind === 'y' ? 'x' : 'y', {
        from,
        to,
        leastIntervals: LEAST_INTERVALS,
      });
    }
  });
}
