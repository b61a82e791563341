/** What becomes of a symbol that is let go on the stage: the first of these that applies. */
import { attachArrow, detachArrow, findHost } from './arrow/host';
import { withRay } from './arrow/ray';
import { attach, bodyAround, spawnField } from './bodies/body';
import { combineWithTime } from './bodies/time-combinations';
import { change } from './change';
import { ARROW, DIV, EQ, isFieldSymbol, isMass } from './constants';
import { formulaNear, turnRound } from './equals-sign';
import { nearMiss } from './formulas/recognition';
import { distance } from './geometry';
import { killLetter, placeLetter, showRing } from './glyphs/glyph';
import { nameOf } from './glyphs/symbols';
import { canMerge } from './merging/grammar';
import {
  dissolveField,
  findDissolveTarget,
  findLastSymbol,
  findMergeTarget,
  joinFreeFormula,
  joinFreeMass,
} from './merging/targets';
import type { Body, Glyph, Velocity, World } from './world';

/** A field symbol that opens a formula gathers what lies this near. */
const GATHER = 160;

function lieFree(world: World, glyph: Glyph): void {
  change(glyph, { state: 'free', body: null, vx: 0, vy: 0 });
  if (!world.looseGlyphs.includes(glyph)) world.looseGlyphs.push(glyph);
  placeLetter(glyph);
}

function dropArrow(world: World, glyph: Glyph): void {
  const arrow = withRay(glyph);
  arrow.turn = 0;
  lieFree(world, arrow);
  const host = findHost(world, arrow);
  if (host) attachArrow(world, arrow, host);
  else detachArrow(arrow);
}

/** Starts a formula with a field symbol, which would else become a field. */
export function openFormula(world: World, glyph: Glyph): Body {
  const body = bodyAround(world, glyph);
  for (const other of [...world.looseGlyphs].reverse()) {
    const isNear = distance(other, body) <= GATHER;
    if (isNear && canMerge(body, other)) attach(world, body, other);
  }
  showRing(world, body);
  return body;
}

function joinBody(world: World, glyph: Glyph): Body | undefined {
  const body = findMergeTarget(world, glyph);
  if (body) attach(world, body, glyph);
  return body;
}

function joinField(world: World, glyph: Glyph): Body | undefined {
  const field = findDissolveTarget(world, glyph);
  return field && dissolveField(world, field, glyph);
}

/** c is the speed of light: with it Q = cmΔT would stay unfinished without a word. */
function advise(world: World, body: Body): void {
  const near = body.formula ? undefined : nearMiss(body);
  if (near) world.say(`${near.formula.text} 要用托盘里的「${near.missing}」（${nameOf(near.missing)}）`);
}

/** Answers the body that the drop acted on; none when the symbol lies free. */
export function dropLetter(world: World, glyph: Glyph, thrown?: Velocity): Body | undefined {
  const { ch } = glyph;
  if (ch === ARROW) {
    dropArrow(world, glyph);
    return undefined;
  }
  const formula = ch === EQ ? formulaNear(world, glyph) : undefined;
  if (formula) {
    killLetter(world, glyph);
    turnRound(world, formula);
    return formula;
  }
  const combined = ch === 't' ? combineWithTime(world, glyph) : undefined;
  if (combined) return combined;

  const joined = joinBody(world, glyph) ?? joinFreeFormula(world, glyph) ?? joinField(world, glyph);
  if (joined) {
    const last = findLastSymbol(world, joined);
    if (last) attach(world, joined, last);
    advise(world, joined);
    return joined;
  }
  if (isFieldSymbol(ch)) {
    killLetter(world, glyph);
    return spawnField(world, ch, glyph, thrown);
  }
  const withMass = joinFreeMass(world, glyph);
  if (withMass) return withMass;
  if (isMass(ch) || ch === 'G' || ch === DIV) {
    const body = bodyAround(world, glyph, !isMass(ch));
    showRing(world, body);
    return body;
  }
  lieFree(world, glyph);
  return undefined;
}
