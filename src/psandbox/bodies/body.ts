/** Making bodies, and the ways in which a symbol joins or leaves one. */

import { clamp } from '../../kit/numbers';
import { change } from '../change';
import { B_FIELD_RANGE, DIV, E_FIELD_RANGE, isMass, SQ } from '../constants';
import { remove } from '../geometry';
import { GD, placeLetter, ringGo, slot, toStage, unbind } from '../glyphs/glyph';
import { divAssign, divTurnOn } from '../typesetting/division';
import { refresh } from '../typesetting/refresh';
import type { Body, Glyph, Point, Velocity, World } from '../world';

const REST: Velocity = { vx: 0, vy: 0 };
/** Speed at which split-off symbols part from their body, px/s, and how much it varies. */
const PARTING = 75;
const JITTER = 12;

export function newBody(x: number, y: number): Body {
  return {
    x,
    y,
    vx: 0,
    vy: 0,
    th: 0,
    sc: 1,
    fieldR: 0,
    Bz: 1,
    qsign: 1,
    Isign: 1,
    glyphs: [],
    mem: [],
    st: {},
    hw: 40,
    hh: 26,
    frac: false,
    mass: 1,
    hasG: false,
    hasA: false,
    hasV: false,
    hasR: false,
    hasHalf: false,
    hasMu: false,
    hasC: false,
    hasGrav: false,
    vCount: 0,
    cCount: 0,
    rCount: 0,
    family: 0,
    gravMode: 'plain',
    isSchwarzschild: false,
    isWell: false,
    paramSide: 0,
    reported: new Set(),
    pills: [],
    struck: {},
    pop: 0,
    infl: 1,
    wob: 0,
    shed: 0,
    shatterBlast: false,
    copied: false,
    draft: false,
    own: { vx: 0, vy: 0 },
  };
}

export function BODY(world: World, x: number, y: number): Body {
  const body = newBody(x, y);
  world.bodies.push(body);
  return body;
}

const RANGE: Readonly<Record<string, number>> = { B: B_FIELD_RANGE, E: E_FIELD_RANGE };

/** A field, a charge or a current. Only charges and currents keep some of their throw. */
export function spawnField(
  world: World,
  kind: 'B' | 'E' | 'q' | 'I',
  { x, y }: Point,
  { vx, vy }: Velocity = REST,
): Body {
  const body = BODY(world, x, y);
  const speed = Math.hypot(vx, vy);
  const kept = kind in RANGE || speed <= 20 ? 0 : clamp(1 - speed / 6000, 0.5, 1);
  change(body, { kind, fg: GD(world, kind), fieldR: RANGE[kind] ?? 0, vx: vx * kept, vy: vy * kept });
  refresh(world, body);
  ringGo(world, body);
  return body;
}

/** A plank: a line with weight. */
export function makeRod(world: World, { x, y }: Point): Body {
  const body = BODY(world, x, y);
  change(body, { kind: 'T', hasG: true });
  refresh(world, body);
  return body;
}

/** Moves the body so that its base stays where it was before the new layout. */
function keepMass(body: Body, before: { sx: number; sy: number } | undefined): void {
  if (!before || !body.massG) return;
  const dx = before.sx - body.massG.sx;
  const dy = before.sy - body.massG.sy;
  body.x += dx * Math.cos(body.th) - dy * Math.sin(body.th);
  body.y += dx * Math.sin(body.th) + dy * Math.cos(body.th);
}

const placeOfBase = ({ massG }: Body) => massG && { sx: massG.sx, sy: massG.sy };

/** Written after a c or a v, a ² stands for the letter once more. */
function readSquare({ eq, div, vCount, cCount }: Body, glyph: Glyph): void {
  if (glyph.ch !== SQ || eq || div || vCount + cCount !== 1) return;
  glyph.ch = vCount ? 'v' : 'c';
  glyph.el.textContent = glyph.ch;
}

/** A symbol joins a body. */
export function attach(world: World, body: Body, glyph: Glyph): void {
  if (body.mem.includes(glyph)) return;
  readSquare(body, glyph);
  const before = placeOfBase(body);
  remove(world.freeL, glyph);
  toStage(world, glyph);
  change(glyph, { state: 'mem', rot: 0, ray: undefined });
  if (body.div && glyph.ch !== DIV) divAssign(body, glyph);
  glyph.body = body;
  body.mem.push(glyph);
  if (!body.massG && isMass(glyph.ch)) body.massG = glyph;
  if (glyph.ch === DIV) divTurnOn(body, glyph);
  body.pop = 1;
  refresh(world, body);
  const half = Math.max(20, body.hh);
  if (body.y + half > world.groundY) {
    body.y = world.groundY - half;
    body.vy = -Math.abs(body.vy) * 0.5;
  }
  keepMass(body, before);
  ringGo(world, body);
}

/** A body around a single symbol. */
export function bodyAround(world: World, glyph: Glyph, isMember = true): Body {
  const body = BODY(world, glyph.wx, glyph.wy);
  remove(world.freeL, glyph);
  toStage(world, glyph);
  change(glyph, { body, state: 'mem', rot: 0 });
  body.massG = glyph;
  if (isMember) body.mem = [glyph];
  if (glyph.ch === DIV) divTurnOn(body, glyph);
  refresh(world, body);
  return body;
}

/** A symbol lies loose on the stage. */
export function freeLetter(world: World, glyph: Glyph, { x, y }: Point, { vx, vy } = REST): void {
  unbind(glyph);
  toStage(world, glyph);
  change(glyph, { state: 'free', wx: x, wy: y, vx, vy, fade: undefined });
  if (!world.freeL.includes(glyph)) world.freeL.push(glyph);
  placeLetter(glyph);
}

/** Where a body is touched: its base, or its middle. */
export const tAnchor = (body: Body): Point =>
  body.kind || !body.massG ? { x: body.x, y: body.y } : slot(body, body.massG);

/** A double tap takes a symbol off its body; a v² gives back its v with the r and ½ that need it. */
export function splitOne(world: World, body: Body, tapped: Glyph | undefined): void {
  const loose = body.mem.filter(g => g !== body.massG && !g.dead);
  const chosen = loose.find(g => g === tapped) ?? loose.find(g => g.ch === 'v') ?? loose.at(-1);
  if (!chosen) return;
  const leavesSquare = chosen.ch === 'v' && body.vCount >= 2;
  const taken = loose.filter(g => g === chosen || (leavesSquare && (g.ch === 'r' || g.ch === '½')));
  const before = placeOfBase(body);
  const { vx, vy } = body;
  for (const glyph of taken) unbind(glyph);
  refresh(world, body);
  keepMass(body, before);
  const direction = Math.random() * 2 * Math.PI;
  const part = { x: PARTING * Math.cos(direction), y: PARTING * Math.sin(direction) };
  const jitter = () => (Math.random() * 2 - 1) * JITTER;
  body.vx = vx + part.x;
  body.vy = vy + part.y;
  for (const glyph of taken) {
    freeLetter(world, glyph, slot(body, glyph), {
      vx: vx - part.x + jitter(),
      vy: vy - part.y + jitter(),
    });
  }
}
