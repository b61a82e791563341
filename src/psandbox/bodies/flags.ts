/** What a body's letters make of it: how it moves, its form of gravity, and its textbook formula. */
import { HALF, isMass, MU } from '../constants';
import { eqEmit } from '../events';
import { eqOfBody, lettersOf } from '../formulas/recognition';
import { applySideFade } from '../formulas/side-fade';
import type { Body, GravityForm, World } from '../world';

export function gravModeOf(body: Body): GravityForm {
  if (!body.hasGrav) return 'plain';
  const has = (ch: string) => lettersOf(body).some(g => g.ch === ch);
  if (has('M') && body.cCount >= 1 && body.rCount < 2) return 'schwarz';
  return has('M') && has('m') && body.rCount >= 1 ? 'well' : 'plain';
}

function recognise(world: World, body: Body): void {
  const formula = eqOfBody(body);
  if (formula && !body.eq) {
    const found = { eq: formula.id, text: formula.text };
    eqEmit(world, 'formula', body, found);
    world.log.add('assemble', found);
  }
  if (!formula !== !body.eq) body.paramSide = 0;
  body.eq = formula?.id;
  body.eqText = formula?.text;
  applySideFade(body);
}

/** Flags and counts of the members. */
export function readLetters(body: Body): void {
  const count = (ch: string) => body.mem.filter(g => g.ch === ch).length;
  const has = (ch: string) => count(ch) > 0;
  body.hasG = has('g');
  body.hasA = has('a');
  body.hasV = has('v');
  body.hasR = has('r');
  body.hasHalf = has(HALF);
  body.hasMu = has(MU);
  body.hasC = has('c');
  body.hasGrav = has('G');
  body.vCount = count('v');
  body.cCount = count('c');
  body.rCount = count('r');
  if (body.hasG || body.hasA || body.hasMu || body.hasC || body.hasGrav) body.family = 1;
  else body.family = body.hasV || body.hasR || body.hasHalf ? 2 : 0;
  body.gravMode = gravModeOf(body);
  body.isSchwarzschild = body.gravMode === 'schwarz' && body.cCount >= 2;
  body.isWell = body.gravMode === 'well';
  if (body.massG) body.mass = body.massG.ch === 'M' ? 3 : 1;
}

export function setF(world: World, body: Body): void {
  readLetters(body);
  recognise(world, body);
}

/** A lost base is replaced by the first mass, else by the first letter. */
export function repairBase(body: Body): void {
  if (body.massG && !body.massG.dead) return;
  const live = body.mem.filter(g => !g.dead);
  body.massG = live.find(g => isMass(g.ch)) ?? live[0];
}
