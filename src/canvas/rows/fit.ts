import { Extent } from '../camera';
import { evenly } from '../drawing/trace';
import { evaluate } from '../language/evaluator';
import { syncSize } from '../size';
import type { Engine } from '../state';
import { setView } from '../view';
import { bindingsFor } from './draw';

/** Values beyond this would make the rest of the picture too small. */
const LARGEST_FITTED = 30;

/** Shows the student's curves and the origin. */
export function ueFit(engine: Engine): void {
  if (engine.cssW <= 0 && !syncSize(engine)) return;
  const { user } = engine;
  const box = new Extent();
  for (const row of user.rows) {
    // an equation's curve may reach anywhere
    if (!row.ok || !row.graph || row.kind === 'implicit') continue;
    const { fn } = row.graph;
    const places = row.kind === 'r' ? evenly(user.thetaA, user.thetaB, 320) : evenly(-10, 10, 160);
    const values = new Float64Array(places.length);
    evaluate(fn, bindingsFor(engine, row.graph)(places), values);
    places.forEach((place, i) => {
      const value = values[i];
      if (!(Math.abs(value) <= LARGEST_FITTED)) return;
      if (row.kind === 'y') box.include(place, value);
      else if (row.kind === 'x') box.include(value, place);
      else box.include(value * Math.cos(place), value * Math.sin(place));
    });
  }
  engine.cam.stretch = 1;
  setView(engine, box.view(engine.cssW, engine.cssH));
}
