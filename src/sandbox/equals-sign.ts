/**
 * The equals sign turns a formula round: it shows the symbol on the left in full, or the right
 * side. Letters that are only a right side, such as I and R, get their left symbol: U = IR.
 */
import { attach } from './bodies/body';
import { change } from './change';
import { formulaStateOf, worthOf } from './dynamics/state';
import { report } from './events';
import { BY_RIGHT_SIDE, lettersOf, signatureOf, symbolsOf } from './formulas/recognition';
import { applySideFade } from './formulas/side-fade';
import type { FormulaEntry } from './formulas/table';
import { distance, nearest } from './geometry';
import { newGlyph, showRing } from './glyphs/glyph';
import type { Body, Glyph, World } from './world';

const REACH = 160;

const formulaOf = (body: Body): FormulaEntry | undefined =>
  body.formula ?? BY_RIGHT_SIDE.get(signatureOf(symbolsOf(body)));

export function formulaNear(world: World, equals: Glyph): Body | undefined {
  const bodies = world.bodies.filter(b => !b.kind && !b.hole && formulaOf(b));
  return nearest(bodies, b => distance(b, equals), REACH);
}

export function turnRound(world: World, body: Body): boolean {
  const formula = formulaOf(body);
  if (!formula) return false;
  body.formula = formula;
  body.shownSide = body.shownSide === 1 ? 0 : 1;
  formulaStateOf(body);
  const value = worthOf(body);
  const kept = { before: value, after: value, d: 0 }; // both sides are the same quantity
  report(world, 'transform', body, { eq: formula.id, ...kept, side: body.shownSide });
  world.log.add('transform', kept);
  world.say(`${formula.text} 两侧互换（数值守恒，差 ${kept.d}）`);

  if (!lettersOf(body).some(g => g.ch === formula.lead)) {
    const lead = newGlyph(world, formula.lead);
    change(lead, { x: body.x - body.hw, y: body.y }); // beside a fraction, not in it
    attach(world, body, lead);
    return true;
  }
  applySideFade(body);
  body.pop = 1;
  showRing(world, body);
  return true;
}
