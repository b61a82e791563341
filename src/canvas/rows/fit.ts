import { DEFAULT_VIEW, Extent } from '../camera';
import { evenly } from '../drawing/trace';
import { evaluate } from '../language/evaluator';
import { syncSize } from '../size';
import { DEFAULT_SCALE, type Engine, type View } from '../state';
import { setView } from '../view';
import { bindingsFor } from './draw';
import { loopWithin } from './implicit';
import type { Graph, Row } from './row';

/** Values beyond this would make the rest of the picture too small. */
const LARGEST_FITTED = 30;
/** For curves that have no smaller ones, such as y = 100 − 2x. */
const LARGEST = 3000;

/** Shows the student's curves and the origin. */
export function ueFit(engine: Engine): void {
  if (engine.cssW <= 0 && !syncSize(engine)) return;
  const near = viewOf(engine, LARGEST_FITTED);
  engine.cam.stretch = 1;
  setView(engine, near === DEFAULT_VIEW ? viewOf(engine, LARGEST) : near);
}

function viewOf(engine: Engine, largest: number): View {
  const box = new Extent();
  for (const row of engine.user.rows) {
    if (row.kind === 'implicit') includeLoop(engine, row, largest, box);
    else if (row.graph) includeGraph(engine, row.graph, largest, box);
  }
  return box.view(engine.cssW, engine.cssH);
}

function includeGraph(engine: Engine, graph: Graph, largest: number, box: Extent): void {
  const { kind, fn } = graph;
  const { thetaA, thetaB } = engine.user;
  const places = kind === 'r' ? evenly(thetaA, thetaB, 320) : evenly(-10, 10, 160);
  const values = new Float64Array(places.length);
  evaluate(fn, bindingsFor(engine, graph)(places), values);
  places.forEach((place, i) => {
    const value = values[i];
    if (!(Math.abs(value) <= largest)) return;
    if (kind === 'y') box.include(place, value);
    else if (kind === 'x') box.include(value, place);
    else box.include(value * Math.cos(place), value * Math.sin(place));
  });
}

/** An equation's curve may reach anywhere: only a circle or an ellipse that the usual view would cut off counts. */
function includeLoop(engine: Engine, row: Row, largest: number, box: Extent): void {
  const spots = loopWithin(engine, row, largest);
  const [halfWidth, halfHeight] = [engine.cssW, engine.cssH].map(size => size / 2 / DEFAULT_SCALE);
  const isCut = spots.some(({ x, y }) => Math.abs(x) > halfWidth || Math.abs(y) > halfHeight);
  if (isCut) for (const { x, y } of spots) box.include(x, y);
}
