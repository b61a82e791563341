/** A dropped t turns what it meets: g·t = v, q over t is a current, v·t is a length, the plank. */
import { change } from '../change';
import { lettersOf } from '../formulas/recognition';
import { distance, nearest } from '../geometry';
import { killLetter, newGlyph, placeOf, showRing } from '../glyphs/glyph';
import { refresh } from '../typesetting/refresh';
import type { Body, Glyph, World } from '../world';
import { addBody, anchorOf, clearLetters, freeLetter } from './body';
import { has } from './letters';

const REACH = 150;

/** mg and t make mv. */
function fallIntoSpeed(world: World, body: Body): void {
  for (const g of body.members.filter(one => one.ch === 'g')) killLetter(world, g);
  body.members.push(change(newGlyph(world, 'v'), { body, state: 'member' }));
}

/** The letters that have begun a formula with the charge stay where they are. */
function becomeCurrent(world: World, body: Body): void {
  for (const g of lettersOf(body)) if (g.ch !== 'q') freeLetter(world, g, placeOf(body, g));
  clearLetters(world, body);
  change(body, { kind: 'I', sign: 1, fieldGlyph: newGlyph(world, 'I') });
}

/** A plank: a line with weight. */
function becomePlank(world: World, body: Body): void {
  clearLetters(world, body);
  change(body, { kind: 'T', letters: ['g'], family: undefined });
}

/** What a t makes of a body. */
function combinationOf(body: Body): ((world: World, body: Body) => void) | undefined {
  if (body.hole || body.formula) return undefined;
  if (body.kind === 'q' || (!body.kind && has(body, 'q'))) return becomeCurrent;
  if (body.kind === 'T') return becomePlank;
  if (body.kind) return undefined;
  if (has(body, 'g') && body.members.length <= 2 && !has(body, 'G')) return fallIntoSpeed;
  const isMoving = has(body, 'v') && !has(body, 'g') && !has(body, 'r') && !has(body, 'G');
  return isMoving && body.members.length <= 1 ? becomePlank : undefined;
}

/** Combines a t with a loose v, else with a body nearby, and answers what has come of it. */
export function combineWithTime(world: World, t: Glyph): Body | undefined {
  const speeds = world.looseGlyphs.filter(g => g.ch === 'v');
  const v = nearest(speeds, g => distance(g, t), REACH);
  const body = v
    ? addBody(world, t.x, t.y)
    : nearest(world.bodies.filter(combinationOf), b => distance(anchorOf(b), t), REACH);
  if (!body) return undefined;
  const combine = v ? becomePlank : combinationOf(body);
  combine?.(world, body);
  killLetter(world, t);
  killLetter(world, v);
  refresh(world, body);
  showRing(world, body);
  return body;
}
