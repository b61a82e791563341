/** A body becomes a textbook formula, or stops being one, with every symbol that joins or leaves. */
import { isMass } from '../constants';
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

/** A lost base is replaced by the first mass, else by the first letter. */
export function repairBase(body: Body): void {
  if (body.baseGlyph && !body.baseGlyph.dead) return;
  const live = body.members.filter(g => !g.dead);
  body.baseGlyph = live.find(g => isMass(g.ch)) ?? live[0];
}
