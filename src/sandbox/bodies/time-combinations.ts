/** A dropped t turns what it meets: g·t = v, q over t is a current, v·t is a length, the plank. */
import { change } from '../change';
import { isMass } from '../constants';
import { distance, nearest } from '../geometry';
import { killLetter, newGlyph, showRing, unbind } from '../glyphs/glyph';
import { refresh } from '../typesetting/refresh';
import { dropStructure } from '../typesetting/structure';
import type { Body, Glyph, World } from '../world';
import { anchorOf, makePlank } from './body';
import { has } from './letters';

const REACH = 150;

type TimeCombination = { kind: 'plank'; v: Glyph } | { kind: 'qt' | 'gt' | 'vt'; body: Body };

function combinationOf(body: Body): 'qt' | 'gt' | 'vt' | undefined {
  if (body.hole || body.formula) return undefined;
  if (body.kind === 'q' || (!body.kind && body.members.length === 1 && body.members[0].ch === 'q'))
    return 'qt';
  if (body.kind === 'T') return 'vt';
  if (body.kind) return undefined;
  if (has(body, 'g') && body.members.length <= 2 && !has(body, 'G')) return 'gt';
  const isMoving = has(body, 'v') && !has(body, 'g') && !has(body, 'r') && !has(body, 'G');
  return isMoving && body.members.length <= 1 ? 'vt' : undefined;
}

export function findTimeCombination(world: World, glyph: Glyph): TimeCombination | undefined {
  if (glyph.ch !== 't') return undefined;
  const at = { x: glyph.wx, y: glyph.wy };
  const loose = world.looseGlyphs.filter(g => g.ch === 'v' && g !== glyph && !g.dead);
  const v = nearest(loose, g => distance({ x: g.wx, y: g.wy }, at), REACH);
  if (v) return { kind: 'plank', v };
  const bodies = world.bodies.filter(b => b !== glyph.body && combinationOf(b));
  const body = nearest(bodies, b => distance(anchorOf(b), at), REACH);
  const kind = body && combinationOf(body);
  return body && kind && { kind, body };
}

function clearLetters(world: World, body: Body): void {
  dropStructure(world, body);
  for (const glyph of new Set([...body.glyphs, ...body.members, body.baseGlyph, body.fieldGlyph]))
    killLetter(world, glyph);
  change(body, {
    glyphs: [],
    members: [],
    baseGlyph: undefined,
    fieldGlyph: undefined,
    handwritten: undefined,
  });
}

/** mg and t make mv. */
function fallIntoSpeed(world: World, body: Body): void {
  for (const g of body.members.filter(one => one.ch === 'g')) {
    unbind(g);
    killLetter(world, g);
  }
  if (!body.baseGlyph) body.baseGlyph = body.members.find(g => isMass(g.ch));
  const v = newGlyph(world, 'v');
  change(v, { body, state: 'member' });
  body.members.push(v);
}

/** Carries a combination out and answers the body that came of it. */
export function applyTimeCombination(world: World, glyph: Glyph, found: TimeCombination): Body {
  const at = { x: glyph.wx, y: glyph.wy };
  killLetter(world, glyph);
  if (found.kind === 'plank') {
    killLetter(world, found.v);
    const plank = makePlank(world, at);
    showRing(world, plank);
    return plank;
  }
  const { kind, body } = found;
  if (kind === 'gt') {
    fallIntoSpeed(world, body);
  } else {
    clearLetters(world, body);
    if (kind === 'qt') change(body, { kind: 'I', sign: 1, fieldGlyph: newGlyph(world, 'I') });
    else change(body, { kind: 'T', letters: ['g'], family: undefined });
  }
  refresh(world, body);
  showRing(world, body);
  return body;
}
