/** Typesets a body anew. It runs whenever a body's symbols change, never per frame. */
import { readFormula } from '../bodies/formula';
import { isField } from '../bodies/kinds';
import { count, has, isSchwarzschild, readLetters } from '../bodies/letters';
import { change } from '../change';
import { HALF, isMark, isMass, PLANK_LENGTH } from '../constants';
import { inTextbookOrder, lettersOf } from '../formulas/recognition';
import { showRing } from '../glyphs/glyph';
import type { Body, Glyph, World } from '../world';
import { layoutFraction, syncFraction } from './division';
import { layoutCircular, layoutGravity } from './fractions';
import { layoutRun } from './runs';
import { fillSlots, isMotionFraction } from './structure';

const WEIGHT: Readonly<Record<string, number>> = { [HALF]: -1, g: 0, a: 1, v: 2 };
const rankOf = ({ ch }: Glyph): number => WEIGHT[ch] ?? 3;

/** A collapsing body may still change back this long, seconds. */
const REVERSIBLE = 0.6;
const ORBIT_RADIUS = 120;

/** The symbols of a body that is no fraction, in reading order. A squared letter is written once. */
function readingOrder(body: Body): (Glyph | undefined)[] {
  const { baseGlyph, slots, family } = body;
  const all = inTextbookOrder(body, lettersOf(body)).filter(g => g !== slots.square);
  if (!family) return [...all, slots.square];
  if (slots.open) {
    const [first, ...rest] = all.filter(g => g !== baseGlyph && !isMark(g.ch));
    return [baseGlyph, slots.open, first, slots.plus, ...rest, slots.close];
  }
  const squared = family === 'force' ? 'c' : 'v';
  const power = all.findIndex(g => g.ch === squared);
  const row = all.flatMap((g, i) => {
    if (i === power) return [g, slots.square];
    return g.ch === squared || g.ch === HALF ? [] : [g];
  });
  return [...all.filter(g => g.ch === HALF), ...row];
}

/** A plank, or the single symbol of a field, charge or current. */
function layoutField(body: Body): void {
  body.scale = 1;
  body.isFraction = false;
  if (!isField(body)) {
    body.hw = PLANK_LENGTH / 2 + 2;
    body.hh = 4;
    return;
  }
  const glyph = body.fieldGlyph;
  change(glyph, { body, sx: 0, sy: 0 });
  body.glyphs = [glyph];
  body.hw = glyph.ink.w / 2 + 8;
  body.hh = (glyph.ink.bottom - glyph.ink.top) / 2 + 4;
}

/** Lays the body out and answers what of it is shown. */
function layoutBody(world: World, body: Body): (Glyph | undefined)[] {
  body.members.sort((a, b) => rankOf(a) - rankOf(b));
  syncFraction(body);
  fillSlots(world, body);
  if (has(body, 'G')) return layoutGravity(body);
  if (body.handwritten) return layoutFraction(body, body.handwritten);
  const row = readingOrder(body);
  if (isMotionFraction(body)) return layoutCircular(body, row);
  layoutRun(body, row);
  return row;
}

/** What the letters start or end: the orbit ring, the count-down of mc², the black hole. */
function updateEffects(world: World, body: Body): void {
  const { x, y } = body;
  if (!isMotionFraction(body)) body.orbit = undefined;
  else body.orbit ??= { spin: 0, age: 0, radius: ORBIT_RADIUS, growth: 0, opacity: 0, drawnX: x, drawnY: y };

  const isEnergy = body.family === 'force' && count(body, 'c') >= 2 && !has(body, 'G');
  if (isEnergy && !body.copied) body.fuse ??= 0;
  if (!isEnergy && body.fuse !== undefined) change(body, { fuse: undefined, swelling: 1, wobble: 0 });

  if (isSchwarzschild(body) && !body.hole) {
    body.hole = { stage: 0, r: 0, age: 0, spin: 0 };
    showRing(world, body);
  } else if (!isSchwarzschild(body) && body.hole?.stage === 0) {
    change(body, { hole: undefined, swelling: 1, wobble: 0 });
  }
}

export function refresh(world: World, body: Body): void {
  if (body.kind) {
    layoutField(body);
    return;
  }
  if (body.hole && (body.hole.stage === 1 || body.hole.age > REVERSIBLE)) return;
  body.baseGlyph ??= body.members.find(g => isMass(g.ch)) ?? body.members[0]; // the old one has been taken off
  readLetters(body);
  readFormula(world, body);
  const shown = new Set(layoutBody(world, body).filter(g => g !== undefined));
  body.glyphs = [...shown];
  for (const glyph of shown) glyph.body = body;
  for (const glyph of lettersOf(body)) {
    glyph.body = body;
    glyph.el.hidden = !shown.has(glyph);
  }
  if (body.slots.bar) body.slots.bar.el.hidden = true; // the line is drawn on the canvas
  updateEffects(world, body);
}
