/** A dropped t turns what it meets: g·t = v, q over t is a current, v·t is a length, the plank. */
import { change } from '../change';
import { isMass } from '../constants';
import { distance, nearest } from '../geometry';
import { GD, killLetter, ringGo, unbind } from '../glyphs/glyph';
import { refresh } from '../typesetting/refresh';
import { dropStructure } from '../typesetting/structure';
import type { Body, Glyph, World } from '../world';
import { makeRod, tAnchor } from './body';

const REACH = 150;

export type TimeCombination = { kind: 'rod'; v: Glyph } | { kind: 'qt' | 'gt' | 'vt'; body: Body };

function combinationOf(body: Body): 'qt' | 'gt' | 'vt' | undefined {
  if (body.bh || body.eq) return undefined;
  if (body.kind === 'q' || (!body.kind && body.mem.length === 1 && body.mem[0]!.ch === 'q')) return 'qt';
  if (body.kind === 'T') return 'vt';
  if (body.kind) return undefined;
  if (body.hasG && body.mem.length <= 2 && !body.hasGrav) return 'gt';
  const isMoving = body.hasV && !body.hasG && !body.hasR && !body.hasGrav;
  return isMoving && body.mem.length <= 1 ? 'vt' : undefined;
}

export function findTComboTarget(world: World, glyph: Glyph): TimeCombination | undefined {
  if (glyph.ch !== 't') return undefined;
  const at = { x: glyph.wx, y: glyph.wy };
  const loose = world.freeL.filter(g => g.ch === 'v' && g !== glyph && !g.dead);
  const v = nearest(loose, g => distance({ x: g.wx, y: g.wy }, at), REACH);
  if (v) return { kind: 'rod', v };
  const bodies = world.bodies.filter(b => b !== glyph.body && combinationOf(b));
  const body = nearest(bodies, b => distance(tAnchor(b), at), REACH);
  return body && { kind: combinationOf(body)!, body };
}

function clearLetters(world: World, body: Body): void {
  dropStructure(world, body);
  for (const glyph of new Set([...body.glyphs, ...body.mem, body.massG, body.fg])) killLetter(world, glyph);
  change(body, { glyphs: [], mem: [], massG: undefined, fg: undefined, div: undefined });
}

/** mg and t make mv. */
function fallIntoSpeed(world: World, body: Body): void {
  for (const g of body.mem.filter(one => one.ch === 'g')) {
    unbind(g);
    killLetter(world, g);
  }
  if (!body.massG) body.massG = body.mem.find(g => isMass(g.ch));
  const v = GD(world, 'v');
  change(v, { body, state: 'mem' });
  body.mem.push(v);
}

/** Carries a combination out and answers the body that came of it. */
export function applyTCombo(world: World, glyph: Glyph, found: TimeCombination): Body {
  const at = { x: glyph.wx, y: glyph.wy };
  killLetter(world, glyph);
  if (found.kind === 'rod') {
    killLetter(world, found.v);
    const rod = makeRod(world, at);
    ringGo(world, rod);
    return rod;
  }
  const { kind, body } = found;
  if (kind === 'gt') {
    fallIntoSpeed(world, body);
  } else {
    clearLetters(world, body);
    if (kind === 'qt') change(body, { kind: 'I', Isign: 1, fg: GD(world, 'I') });
    else change(body, { kind: 'T', hasG: true, hasV: false, family: 0 });
  }
  refresh(world, body);
  ringGo(world, body);
  return body;
}
