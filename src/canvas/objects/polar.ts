import { isText } from '../../kit/kinds-of-value';
import { tracePolar } from '../drawing/graph';
import { PAL } from '../drawing/palette';
import { stroke, strokeOf } from '../drawing/pen';
import { evenly } from '../drawing/trace';
import { type Evaluator, evaluate } from '../language/evaluator';
import { compileExpr } from '../language/expression';
import { boundsOf } from './curve';
import type { ObjectKind } from './kind';

interface Polar {
  fn: Evaluator;
  from: number;
  to: number;
}

/** More turns than these can't be told apart. */
const LONGEST = 200 * Math.PI;
const LARGEST = 1e8;

export const polar: ObjectKind<Polar> = {
  yields: 'none',
  evaluate(entry, scene) {
    const fn = isText(entry.r) ? compileExpr(entry.r) : undefined;
    const bounds = [scene.number(entry.thetaMin), scene.number(entry.thetaMax)] as const;
    const [from, end] = boundsOf(...bounds, 0, 2 * Math.PI);
    const to = Math.min(end, from + LONGEST);
    if (!fn || !(from < to)) return undefined;
    const found = distances({ fn, from, to }, 239, scene.u).some(({ r }) => Math.abs(r) <= LARGEST);
    return found ? { fn, from, to } : undefined;
  },
  extent(shape, box, u) {
    for (const { angle, r } of distances(shape, 240, u))
      if (Math.abs(r) < 1e6) box.include(r * Math.cos(angle), r * Math.sin(angle));
  },
  paint(engine, entry, { fn, from, to }) {
    stroke(engine.pen, strokeOf(entry, PAL.gold, 1.8), () =>
      tracePolar(engine, fn, theta => ({ u: engine.u, x: theta, theta }), from, to),
    );
  },
};

function distances({ fn, from, to }: Polar, intervals: number, u: number): { angle: number; r: number }[] {
  const theta = evenly(from, to, intervals);
  const values = new Float64Array(theta.length);
  evaluate(fn, { u, x: theta, theta }, values);
  return Array.from(theta, (angle, i) => ({ angle, r: values[i] }));
}
