/** Draws the student's curves. */
import { viewRect } from '../camera';
import { type BindingsAt, traceGraph, tracePolar } from '../drawing/graph';
import { stroke } from '../drawing/pen';
import type { Samples } from '../language/evaluator';
import type { Engine } from '../state';
import { implicitPath } from './implicit';
import { type Graph, type Row, ueVars } from './row';

const WIDTH = 2;
const LEAST_INTERVALS = 520;
/** Longer spirals can't be told apart. */
const LONGEST = 100 * Math.PI;

export function ueDrawAll(engine: Engine): void {
  for (const row of engine.user.rows) {
    if (!row.ok || row.kind === 'param') continue;
    try {
      drawRow(engine, row);
    } catch {
      // the other rows are drawn
    }
  }
}

function drawRow(engine: Engine, row: Row): void {
  const { pen } = engine;
  const { graph } = row;
  const style = { color: row.color, width: WIDTH };
  if (graph) {
    stroke(pen, style, () => trace(engine, graph));
    return;
  }
  const path = implicitPath(engine, row);
  // its many short pieces meet without notches
  pen.lineCap = 'round';
  stroke(pen, style, path);
  pen.lineCap = 'butt';
}

function trace(engine: Engine, graph: Graph): void {
  const bindings = bindingsFor(engine, graph);
  const { thetaA, thetaB } = engine.user;
  const { xmin, xmax, ymin, ymax } = viewRect(engine, 0.1);
  if (graph.kind === 'r') {
    const from = Math.min(thetaA, thetaB);
    tracePolar(engine, graph.fn, bindings, from, Math.min(Math.max(thetaA, thetaB), from + LONGEST));
  } else if (graph.kind === 'y') {
    traceGraph(engine, graph.fn, bindings, 'x', { from: xmin, to: xmax, leastIntervals: LEAST_INTERVALS });
  } else {
    traceGraph(engine, graph.fn, bindings, 'y', { from: ymin, to: ymax, leastIntervals: LEAST_INTERVALS });
  }
}

/** What x, y and θ stand for along each kind of graph. */
const VARIABLES: Record<Graph['kind'], BindingsAt> = {
  y: x => ({ x, theta: x }),
  x: y => ({ x: 0, y, theta: y }),
  r: theta => ({ x: theta, theta }),
};

export function bindingsFor({ user, u }: Engine, { kind }: Graph): BindingsAt {
  const parameters = [...ueVars(user)];
  return samples => ({
    ...VARIABLES[kind](samples),
    u,
    vars: new Map<string, number | Samples>([...parameters, ['t', samples]]),
  });
}
