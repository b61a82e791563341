/**
 * Which symbol may join which body. The rules keep a body a sensible piece of physics writing
 * while every textbook formula can be put together letter by letter, in any order.
 */
import { ARROW, DIV, EQ, HALF, isFieldSymbol, isMass, isOp } from '../constants';
import { eqAccepts, eqCompletes, lettersOf, toksOfBody } from '../formulas/recognition';
import type { Body, Glyph } from '../world';

/** Most characters that a handwritten fraction takes. */
const DIV_MAXL = 12;

const FAMILY_OF: Readonly<Record<string, 1 | 2>> = { g: 1, a: 1, μ: 1 };

const has = (body: Body, ch: string) => body.mem.some(g => g.ch === ch);
const holds = (body: Body, ch: string) => lettersOf(body).some(g => g.ch === ch);

function mergesMark(body: Body, ch: string): boolean {
  if (ch === EQ && body.eq) return false; // there it turns the formula round
  return ch === DIV || !has(body, ch);
}

/** A t only ever finishes a formula; by g and by v it makes something else of the body. */
function mergesTime(body: Body): boolean {
  if (body.hasG || (body.hasV && !body.hasR)) return false;
  return eqCompletes(body, 't') !== undefined;
}

function mergesMass(body: Body, ch: string): boolean {
  if (holds(body, ch)) return false;
  return !body.hasGrav || (body.cCount === 0 && body.mem.length < 5);
}

function mergesLightSpeed(body: Body): boolean {
  if (body.cCount >= 2 || body.hasV || body.hasR || body.hasHalf) return false;
  if (body.hasGrav) return body.mem.length < 4;
  return body.mem.filter(g => g !== body.massG).length < 2;
}

function mergesGravity(body: Body): boolean {
  if (body.hasGrav || body.family === 2) return false;
  if (body.hasC) return holds(body, 'M'); // on the way to 2GM/c²
  return lettersOf(body).some(g => isMass(g.ch)) || body.mem.length < 2;
}

function mergesRadiusOrHalf(body: Body, ch: string, isContained: boolean): boolean {
  if (body.div) return !has(body, ch);
  if (isContained) return ch !== HALF || !has(body, HALF);
  if (ch === 'r' && body.hasGrav) return body.rCount < 2 && body.mem.length < 5;
  if (has(body, ch)) return false;
  return body.vCount >= 2 && body.mem.filter(g => g !== body.massG).length < 4;
}

function mergesLetter(body: Body, ch: string, isContained: boolean): boolean {
  if (!body.div && !isContained) return false;
  if (ch === 'Q') return lettersOf(body).filter(g => g.ch === 'Q').length < 2;
  if (holds(body, ch)) return false;
  return !body.div || (toksOfBody(body) + ch).length <= DIV_MAXL;
}

export function canMerge(body: Body, { ch }: Glyph): boolean {
  if (body.kind || body.bh || ch === ARROW) return false;
  const isContained = eqAccepts(body, ch);
  if (isFieldSymbol(ch)) return isContained;
  if (isOp(ch)) return mergesMark(body, ch);
  if (ch === 't') return mergesTime(body);
  if (isMass(ch)) return mergesMass(body, ch);
  if (ch === 'c') return mergesLightSpeed(body);
  if (ch === 'G') return mergesGravity(body);

  const family = FAMILY_OF[ch] ?? 2;
  const isForeign = body.family !== 0 && body.family !== family;
  if (isForeign && !body.div && !body.hasGrav && !isContained) return false;
  if (ch === 'r' || ch === HALF) return mergesRadiusOrHalf(body, ch, isContained);
  if (ch === 'v') return body.vCount < 2 && (body.div !== undefined || body.mem.length < 4);
  return mergesLetter(body, ch, isContained);
}
