/** Curves that are given by a function: y of x, x of y, and the distance r at an angle θ. */
import { clamp } from '../../kit/numbers';
import { screenX, screenY, viewRect } from '../camera';
import { type Bindings, type Evaluator, evaluate, type Samples } from '../language/evaluator';
import type { Engine } from '../state';
import { pathNear } from './path';
import { traceFunction } from './trace';

/** What the expression's names stand for when it is computed at these places. */
export type BindingsAt = (places: Samples) => Bindings;

/** A smaller step between neighbouring samples isn't seen as a jump, px. */
const JUMP = 6;
/** Samples are no farther apart than this, px: then straight pieces can't be told from the curve. */
const SPACING = 1.5;

/** Adds a function's graph to the pen's path; `along` is the axis of its variable. */
export function traceGraph(
  engine: Engine,
  fn: Evaluator,
  bindingsAt: BindingsAt,
  along: 'x' | 'y',
  range: { from: number; to: number; leastIntervals: number },
): void {
  const { from, to, leastIntervals } = range;
  if (!(from < to)) return;
  const { scale, stretch } = engine.cam;
  const [place, value] = along === 'x' ? [scale, scale * stretch] : [scale * stretch, scale];
  const { xmin, xmax, ymin, ymax } = viewRect(engine);
  const [lowest, highest] = along === 'x' ? [ymin, ymax] : [xmin, xmax];
  const intervals = Math.max(leastIntervals, Math.ceil(((to - from) * place) / SPACING));
  const path = pathNear(engine);
  traceFunction(
    (places, values) => evaluate(fn, bindingsAt(places), values),
    { from, to, intervals, jump: JUMP / value, lowest, highest },
    along === 'x'
      ? (x, y) => path.to(screenX(engine, x), screenY(engine, y))
      : (y, x) => path.to(screenX(engine, x), screenY(engine, y)),
    path.lift,
  );
}

/** Angles of a full turn. */
const TURN_INTERVALS = 720;

/** Adds r = f(θ) to the pen's path; where r is negative the curve lies on the origin's other side. */
export function tracePolar(
  engine: Engine,
  fn: Evaluator,
  bindingsAt: BindingsAt,
  from: number,
  to: number,
): void {
  if (!(from < to)) return;
  const intervals = clamp(Math.round((TURN_INTERVALS * (to - from)) / (2 * Math.PI)), 240, 6000);
  const path = pathNear(engine);
  traceFunction(
    (places, values) => evaluate(fn, bindingsAt(places), values),
    { from, to, intervals, jump: JUMP / engine.cam.scale },
    (angle, r) => path.to(screenX(engine, r * Math.cos(angle)), screenY(engine, r * Math.sin(angle))),
    path.lift,
  );
}
