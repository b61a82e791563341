/** Typesets a body anew. It runs whenever a body's symbols change, never per frame. */

import { repairBase, setF } from '../bodies/flags';
import { change } from '../change';
import { HALF, isOp, ROD_LENGTH } from '../constants';
import { inTextbookOrder, lettersOf } from '../formulas/recognition';
import { ringGo } from '../glyphs/glyph';
import type { Body, Glyph, World } from '../world';
import { divSync, layoutDiv } from './division';
import { layoutFrac, layoutGrav } from './fractions';
import { layoutRun } from './runs';
import { ensureSt, isMotionFraction } from './structure';

const WEIGHT: Readonly<Record<string, number>> = { [HALF]: -1, g: 0, a: 1, v: 2 };
const wLet = ({ ch }: Glyph): number => WEIGHT[ch] ?? 3;

/** A collapsing body may still change back this long, seconds. */
const REVERSIBLE = 0.6;
const ORBIT_RADIUS = 120;

/** The symbols of a body that is no fraction, in reading order. A squared letter is written once. */
function tokenSeq(body: Body): (Glyph | undefined)[] {
  const { massG, st, family } = body;
  const all = inTextbookOrder(body, lettersOf(body)).filter(g => g !== st.sq);
  if (family === 0) return [...all, st.sq];
  if (st.open) {
    const [first, ...rest] = all.filter(g => g !== massG && !isOp(g.ch));
    return [massG, st.open, first, st.plus, ...rest, st.close];
  }
  const squared = family === 1 ? 'c' : 'v';
  const power = all.findIndex(g => g.ch === squared);
  const row = all.flatMap((g, i) => {
    if (i === power) return [g, st.sq];
    return g.ch === squared || g.ch === HALF ? [] : [g];
  });
  return [...all.filter(g => g.ch === HALF), ...row];
}

function layoutField(body: Body): void {
  body.sc = 1;
  body.frac = false;
  if (body.kind === 'T') {
    body.hw = ROD_LENGTH / 2 + 2;
    body.hh = 4;
    return;
  }
  const glyph = body.fg!;
  change(glyph, { body, sx: 0, sy: 0 });
  body.glyphs = [glyph];
  body.hw = glyph.m.w / 2 + 8;
  body.hh = (glyph.m.bot - glyph.m.top) / 2 + 4;
}

/** Lays the body out and answers what of it is shown. */
function layoutBody(world: World, body: Body): (Glyph | undefined)[] {
  body.mem.sort((a, b) => wLet(a) - wLet(b));
  divSync(body);
  ensureSt(world, body);
  if (body.hasGrav) return layoutGrav(body);
  if (body.div) return layoutDiv(body);
  const row = tokenSeq(body);
  if (isMotionFraction(body)) {
    return layoutFrac(
      body,
      row.filter(g => g?.ch !== 'r'),
    );
  }
  layoutRun(body, row);
  return row;
}

/** What the letters start or end: the orbit ring, the count-down of mc², the black hole. */
function updateEffects(world: World, body: Body): void {
  const { x, y } = body;
  if (!isMotionFraction(body)) body.orb = undefined;
  else body.orb ??= { spin: 0, age: 0, R: ORBIT_RADIUS, k: 0, e: 0, gx: x, gy: y };

  const isEnergy = body.family === 1 && body.cCount >= 2 && !body.hasGrav;
  if (isEnergy && !body.copied) body.explosion ??= { t: 0 };
  if (!isEnergy && body.explosion) {
    body.explosion = undefined;
    change(body, { infl: 1, wob: 0 });
  }

  if (body.isSchwarzschild && !body.bh) {
    body.bh = { stage: 0, r: 0, t: 0, age: 0, spin: 0 };
    ringGo(world, body);
  } else if (!body.isSchwarzschild && body.bh?.stage === 0) {
    body.bh = undefined;
    change(body, { infl: 1, wob: 0 });
  }
}

export function refresh(world: World, body: Body): void {
  if (body.kind) {
    layoutField(body);
    return;
  }
  if (body.bh && (body.bh.stage === 1 || body.bh.age > REVERSIBLE)) return;
  repairBase(body);
  setF(world, body);
  const shown = new Set(layoutBody(world, body).filter(g => g !== undefined && !g.dead) as Glyph[]);
  body.glyphs = [...shown];
  for (const glyph of shown) glyph.body = body;
  for (const glyph of [...body.mem, ...(body.massG ? [body.massG] : [])]) {
    glyph.body = body;
    glyph.el.hidden = !shown.has(glyph);
  }
  if (body.st.bar) body.st.bar.el.hidden = true; // the line is drawn on the canvas
  updateEffects(world, body);
}
