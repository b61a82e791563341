/** A body becomes a textbook formula, or stops being one, with every symbol that joins or leaves. */
import { report } from '../events';
import { recognised } from '../formulas/recognition';
import { applySideFade } from '../formulas/side-fade';
import type { Body, World } from '../world';

export function readFormula(world: World, body: Body): void {
  const formula = recognised(body);
  if (formula && !body.formula) {
    const found = { eq: formula.id, text: formula.text };
    report(world, 'formula', body, found);
    world.log.add('assemble', found);
  }
  if (!formula !== !body.formula) body.shownSide = 0;
  body.formula = formula;
  applySideFade(body);
}
