/**
 * The equals sign turns a formula round: it shows the symbol on the left in full, or the right
 * side. Letters that are only a right side, such as I and R, get their left symbol: U = IR.
 */

import { attach } from './bodies/body';
import { change } from './change';
import { eqInitState, eqValueOf } from './dynamics/state';
import { eqEmit } from './events';
import { lettersOf, PARAMS_BY_SIG, sigOfToks, toksOfBody } from './formulas/recognition';
import { applySideFade } from './formulas/side-fade';
import { FORMULA, type FormulaEntry } from './formulas/table';
import { distance, nearest } from './geometry';
import { GD, ringGo } from './glyphs/glyph';
import type { Body, Glyph, World } from './world';

const REACH = 160;

const formulaOf = (body: Body): FormulaEntry | undefined =>
  FORMULA.get(body.eq ?? '') ?? PARAMS_BY_SIG.get(sigOfToks(toksOfBody(body)));

export function findFormulaBodyNear(world: World, { wx, wy }: Glyph): Body | undefined {
  const bodies = world.bodies.filter(b => !b.kind && !b.bh && formulaOf(b));
  return nearest(bodies, b => distance(b, { x: wx, y: wy }), REACH);
}

export function transformBody(world: World, body: Body): boolean {
  const formula = formulaOf(body);
  if (!formula) return false;
  body.eq = formula.id;
  body.eqText = formula.text;
  body.paramSide = body.paramSide === 1 ? 0 : 1;
  eqInitState(body);
  const value = eqValueOf(body);
  const kept = { before: value, after: value, d: 0 }; // both sides are the same quantity
  eqEmit(world, 'transform', body, { eq: formula.id, ...kept, side: body.paramSide });
  world.log.add('transform', kept);
  world.say(`${formula.text} 两侧互换（数值守恒，差 ${kept.d}）`);

  if (!lettersOf(body).some(g => g.ch === formula.lead)) {
    const lead = GD(world, formula.lead);
    change(lead, { wx: body.x, wy: body.y });
    attach(world, body, lead);
    return true;
  }
  applySideFade(body);
  body.pop = 1;
  ringGo(world, body);
  return true;
}
