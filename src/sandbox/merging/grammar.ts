/**
 * Which symbol may join which body. The rules keep a body a sensible piece of physics writing
 * while every textbook formula can be put together letter by letter, in any order.
 */
import { count, has } from '../bodies/letters';
import { ARROW, DIV, EQ, HALF, isFieldSymbol, isMark, isMass, MU } from '../constants';
import { canBecomeFormula, formulaWith, lettersOf, symbolsOf } from '../formulas/recognition';
import type { Body, Glyph } from '../world';

/** Most characters that a handwritten fraction takes. */
const LONGEST_FRACTION = 12;

const isForce = (ch: string) => ch === 'g' || ch === 'a' || ch === MU;

const holds = (body: Body, ch: string) => lettersOf(body).some(g => g.ch === ch);

function mergesMark(body: Body, ch: string): boolean {
  if (ch === EQ && body.formula) return false; // there it turns the formula round
  return ch === DIV || !has(body, ch);
}

/** A t only ever finishes a formula; by g and by v it makes something else of the body. */
function mergesTime(body: Body): boolean {
  if (has(body, 'g') || (has(body, 'v') && !has(body, 'r'))) return false;
  return formulaWith(body, 't') !== undefined;
}

function mergesMass(body: Body, ch: string): boolean {
  if (holds(body, ch)) return false;
  return !has(body, 'G') || (count(body, 'c') === 0 && body.members.length < 5);
}

function mergesLightSpeed(body: Body): boolean {
  if (count(body, 'c') >= 2 || has(body, 'v') || has(body, 'r') || has(body, HALF)) return false;
  if (has(body, 'G')) return body.members.length < 4;
  return body.members.length < 2;
}

function mergesGravity(body: Body): boolean {
  if (has(body, 'G') || body.family === 'motion') return false;
  if (has(body, 'c')) return holds(body, 'M'); // on the way to 2GM/c²
  return lettersOf(body).some(g => isMass(g.ch)) || body.members.length < 2;
}

function mergesRadiusOrHalf(body: Body, ch: string, isContained: boolean): boolean {
  if (body.handwritten) return !has(body, ch);
  if (isContained) return ch !== HALF || !has(body, HALF);
  if (ch === 'r' && has(body, 'G')) return count(body, 'r') < 2 && body.members.length < 5;
  if (has(body, ch)) return false;
  return count(body, 'v') >= 2 && body.members.filter(g => g !== body.baseGlyph).length < 4;
}

function mergesLetter(body: Body, ch: string, isContained: boolean): boolean {
  if (!body.handwritten && !isContained) return false;
  if (ch === 'Q') return lettersOf(body).filter(g => g.ch === 'Q').length < 2;
  if (holds(body, ch)) return false;
  return !body.handwritten || (symbolsOf(body) + ch).length <= LONGEST_FRACTION;
}

export function canMerge(body: Body, { ch }: Glyph): boolean {
  if (body.kind || body.hole || ch === ARROW) return false;
  const isContained = canBecomeFormula(body, ch);
  if (isFieldSymbol(ch)) return isContained;
  if (isMark(ch)) return mergesMark(body, ch);
  if (ch === 't') return mergesTime(body);
  if (isMass(ch)) return mergesMass(body, ch);
  if (ch === 'c') return mergesLightSpeed(body);
  if (ch === 'G') return mergesGravity(body);

  const isForeign = body.family === (isForce(ch) ? 'motion' : 'force');
  if (isForeign && !body.handwritten && !has(body, 'G') && !isContained) return false;
  if (ch === 'r' || ch === HALF) return mergesRadiusOrHalf(body, ch, isContained);
  if (ch === 'v') return count(body, 'v') < 2 && (body.handwritten !== undefined || body.members.length < 4);
  return mergesLetter(body, ch, isContained);
}
