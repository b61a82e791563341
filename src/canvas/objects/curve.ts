import { isText } from '../../kit/kinds-of-value';
import { clamp } from '../../kit/numbers';
import { screenX, screenY, viewRect } from '../camera';
import { traceGraph } from '../drawing/graph';
import { PAL } from '../drawing/palette';
import { stroke, strokeOf } from '../drawing/pen';
import { evenly } from '../drawing/trace';
import { type Evaluator, evaluate, type Samples } from '../language/evaluator';
import { compileExpr } from '../language/expression';
import type { ObjectKind } from './kind';

interface Curve {
  fn: Evaluator;
  from: number;
  to: number;
}

const INTERVALS = 239;
const LARGEST = 1e8;
/** Of a curve so much is fitted into the view above and below where it is nearest to the axis, in widths. */
const HIGHEST = 1.5;
/** Between the places whose neighbourhood is kept free of words, px. */
const SPACING = 8;

export const curve: ObjectKind<Curve> = {
  yields: 'none',
  evaluate(entry, scene) {
    const fn = isText(entry.fn) ? compileExpr(entry.fn) : undefined;
    const [from, to] = boundsOf(scene.number(entry.x0), scene.number(entry.x1), -5, 5);
    if (!fn) return undefined;
    const values = valuesOf({ fn, from, to }, INTERVALS, scene.u);
    return values.some(value => Math.abs(value) <= LARGEST) ? { fn, from, to } : undefined;
  },
  extent(shape, box, u) {
    const values = valuesOf(shape, 119, u).filter(value => Math.abs(value) < 1e7);
    if (values.length === 0) return;
    // the outermost twentieths are left out: a pole would shrink all the rest to nothing
    values.sort();
    const cut = Math.floor(values.length * 0.05);
    // and of a steep curve all that would make its width too small to be read
    const nearest = values.reduce((near, value) => (Math.abs(value) < Math.abs(near) ? value : near));
    const reach = HIGHEST * (shape.to - shape.from);
    const height = (value: number) => clamp(value, nearest - reach, nearest + reach);
    box.include(shape.from, height(values[cut]));
    box.include(shape.to, height(values[values.length - 1 - cut]));
  },
  occupy(engine, _entry, { fn, from, to }, room) {
    const { xmin, xmax } = viewRect(engine);
    const [left, right] = [Math.max(from, xmin), Math.min(to, xmax)];
    if (!(left < right)) return;
    const x = evenly(left, right, Math.ceil(((right - left) * engine.cam.scale) / SPACING));
    const y = new Float64Array(x.length);
    evaluate(fn, { u: engine.u, x }, y);
    for (let i = 1; i < x.length; i++)
      room.addLine(
        screenX(engine, x[i - 1]),
        screenY(engine, y[i - 1]),
        screenX(engine, x[i]),
        screenY(engine, y[i]),
      );
  },
  paint(engine, entry, { fn, from, to }, clip) {
    const range = { from: Math.max(from, clip.xmin), to: Math.min(to, clip.xmax), leastIntervals: INTERVALS };
    stroke(engine.pen, strokeOf(entry, PAL.gold), () =>
      traceGraph(engine, fn, x => ({ u: engine.u, x }), 'x', range),
    );
  },
};

function valuesOf({ fn, from, to }: Curve, intervals: number, u: number): Samples {
  const x = evenly(from, to, intervals);
  const values = new Float64Array(x.length);
  evaluate(fn, { u, x }, values);
  return values;
}

/** In rising order; a bound that isn't a number takes its default. */
export function boundsOf(a: number, b: number, usualA: number, usualB: number): [number, number] {
  const from = Number.isFinite(a) ? a : usualA;
  const to = Number.isFinite(b) ? b : usualB;
  return from <= to ? [from, to] : [to, from];
}
