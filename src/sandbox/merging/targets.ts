/** What a released symbol joins: the nearest that will take it. */
import { attach, bodyAround, newBody } from '../bodies/body';
import { isField } from '../bodies/kinds';
import { readLetters } from '../bodies/letters';
import { change } from '../change';
import { isFieldSymbol, isMark, isMass } from '../constants';
import { formulaWith, shortestWith } from '../formulas/recognition';
import { distance, nearest } from '../geometry';
import type { Body, FieldBody, Glyph, World } from '../world';
import { canMerge } from './grammar';

/** A released symbol joins a body this near; farther away only when that completes a formula. */
const MERGE_REACH = 80;
const COMPLETING_REACH = 160;
const MASS_REACH = 200;
const FIELD_REACH = 160;

/** Distance to a body's box; 0 on it. */
function distanceToBox(body: Body, { x, y }: Glyph): number {
  return Math.hypot(Math.max(0, Math.abs(x - body.x) - body.hw), Math.max(0, Math.abs(y - body.y) - body.hh));
}

/** The distance of a symbol, if a body takes it from there: from farther away when it completes a formula. */
const takenFrom = (d: number, completes: unknown): number | undefined =>
  d < (completes ? COMPLETING_REACH : MERGE_REACH) ? d : undefined;

export function findMergeTarget(world: World, glyph: Glyph): Body | undefined {
  const reach = (body: Body) => {
    if (body === glyph.body || !canMerge(body, glyph)) return undefined;
    return takenFrom(distanceToBox(body, glyph), formulaWith(body, glyph.ch));
  };
  return nearest(world.bodies, reach, COMPLETING_REACH);
}

/** What the grammar says of a body around this loose symbol, which stays loose. */
function wouldTake(loose: Glyph, glyph: Glyph): Body | undefined {
  const body = change(newBody(loose.x, loose.y), { baseGlyph: loose, members: [loose] });
  readLetters(body);
  return canMerge(body, glyph) ? body : undefined;
}

/** The nearest loose symbol that takes the dropped one; the two become a body. */
function joinLoose(
  world: World,
  glyph: Glyph,
  reach: (d: number, body: Body, loose: Glyph) => number | undefined,
): Body | undefined {
  const toLoose = (g: Glyph) => {
    const body = g !== glyph && g.state === 'free' ? wouldTake(g, glyph) : undefined;
    return body ? reach(distance(g, glyph), body, g) : undefined;
  };
  const loose = nearest(world.looseGlyphs, toLoose, MASS_REACH);
  if (!loose) return undefined;
  const body = bodyAround(world, loose);
  attach(world, body, glyph);
  return body;
}

export const joinFreeFormula = (world: World, glyph: Glyph): Body | undefined =>
  joinLoose(world, glyph, (d, body) => takenFrom(d, formulaWith(body, glyph.ch)));

export const joinFreeMass = (world: World, glyph: Glyph): Body | undefined =>
  joinLoose(world, glyph, (d, _, { ch }) => (isMass(ch) ? d : undefined));

/**
 * A field, charge or current whose symbol starts a formula with the dropped one. Among themselves
 * they don't dissolve: a charge let go in a field is there to feel it. Next to its symbol both do,
 * and a writing mark as well: E = F/q begins with E and =.
 */
export function findDissolveTarget(world: World, glyph: Glyph): FieldBody | undefined {
  const { ch } = glyph;
  const fields = world.bodies.filter(isField).filter(b => isMark(ch) || shortestWith(b.fieldGlyph.ch + ch));
  const reach = isFieldSymbol(ch) || isMark(ch) ? MERGE_REACH : FIELD_REACH;
  return nearest(fields, b => distance(b, glyph), reach);
}

/** The field becomes an ordinary letter, and the dropped symbol joins it. */
export function dissolveField(world: World, body: FieldBody, glyph: Glyph): Body {
  const symbol = change(body.fieldGlyph, { state: 'member', body });
  change(body, {
    kind: undefined,
    fieldGlyph: undefined,
    turn: 0,
    baseGlyph: symbol,
    members: [symbol],
  });
  attach(world, body, glyph);
  return body;
}

/** The loose symbol nearby that makes a formula of a body: a t, for one, joins nothing before. */
export function findLastSymbol(world: World, body: Body): Glyph | undefined {
  if (body.formula) return undefined;
  const loose = world.looseGlyphs.filter(g => canMerge(body, g) && formulaWith(body, g.ch));
  return nearest(loose, g => distanceToBox(body, g), COMPLETING_REACH);
}

/** A body that is let go takes a loose symbol that lies near it. */
export function findFreeLetterTarget(world: World, body: Body): Glyph | undefined {
  const loose = world.looseGlyphs.filter(g => canMerge(body, g));
  return nearest(loose, g => distance(g, body), MASS_REACH);
}
