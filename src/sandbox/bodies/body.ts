/** Making bodies, and the ways in which a symbol joins or leaves one. */
import { clamp } from '../../kit/numbers';
import { change, remove } from '../change';
import { DIV, isMass, SQ } from '../constants';
import { lettersOf } from '../formulas/recognition';
import { killLetter, newGlyph, placeLetter, placeOf, showRing, toStage, unbind } from '../glyphs/glyph';
import { inReach } from '../motion/edges';
import { assignRow, startFraction } from '../typesetting/division';
import { refresh } from '../typesetting/refresh';
import { dropStructure } from '../typesetting/structure';
import type { Body, Glyph, Point, Velocity, World } from '../world';
import { count } from './letters';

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
    turn: 0,
    scale: 1,
    sign: 1,
    glyphs: [],
    members: [],
    slots: {},
    hw: 40,
    hh: 26,
    isFraction: false,
    letters: [],
    mass: 1,
    gravity: 'plain',
    shownSide: 0,
    justSet: new Set(),
    reported: new Set(),
    pills: [],
    struck: {},
    pop: 0,
    swelling: 1,
    wobble: 0,
    shed: 0,
    shatterBlast: false,
    copied: false,
    draft: false,
    isCovered: false,
  };
}

export function addBody(world: World, x: number, y: number): Body {
  const body = newBody(x, y);
  world.bodies.push(body);
  return body;
}

/** A field, a charge or a current. Only charges and currents keep some of their throw. */
export function spawnField(
  world: World,
  kind: 'B' | 'E' | 'q' | 'I',
  at: Point,
  { vx, vy }: Velocity = REST,
): Body {
  const { x, y } = inReach(world, at);
  const body = addBody(world, x, y);
  const speed = Math.hypot(vx, vy);
  const isStill = kind === 'B' || kind === 'E' || speed <= 20;
  const kept = isStill ? 0 : clamp(1 - speed / 6000, 0.5, 1);
  change(body, { kind, fieldGlyph: newGlyph(world, kind), vx: vx * kept, vy: vy * kept });
  refresh(world, body);
  showRing(world, body);
  return body;
}

/** Moves the body so that its base stays where it was before the new layout. */
function keepBase(body: Body, before: { sx: number; sy: number } | undefined): void {
  if (!before || !body.baseGlyph) return;
  const dx = before.sx - body.baseGlyph.sx;
  const dy = before.sy - body.baseGlyph.sy;
  body.x += dx * Math.cos(body.turn) - dy * Math.sin(body.turn);
  body.y += dx * Math.sin(body.turn) + dy * Math.cos(body.turn);
}

const placeOfBase = ({ baseGlyph }: Body) => baseGlyph && { sx: baseGlyph.sx, sy: baseGlyph.sy };

/** Written after a c or a v, a ² stands for the letter once more. */
function readSquare(body: Body, glyph: Glyph): void {
  if (glyph.ch !== SQ || body.formula || body.handwritten) return;
  const [squared, ...more] = body.letters.filter(ch => ch === 'v' || ch === 'c');
  if (!squared || more.length) return;
  glyph.ch = squared;
  glyph.el.textContent = glyph.ch;
}

/** A symbol joins a body. */
export function attach(world: World, body: Body, glyph: Glyph): void {
  if (body.members.includes(glyph)) return;
  readSquare(body, glyph);
  const before = placeOfBase(body);
  remove(world.looseGlyphs, glyph);
  toStage(world, glyph);
  change(glyph, { state: 'member', turn: 0, ray: undefined });
  if (body.handwritten && glyph.ch !== DIV) assignRow(body, glyph);
  glyph.body = body;
  body.members.push(glyph);
  if (!body.baseGlyph && isMass(glyph.ch)) body.baseGlyph = glyph;
  if (glyph.ch === DIV) startFraction(body, glyph);
  body.pop = 1;
  refresh(world, body);
  const half = Math.max(20, body.hh);
  if (body.y + half > world.groundY) {
    body.y = world.groundY - half;
    body.vy = -Math.abs(body.vy) * 0.5;
  }
  keepBase(body, before);
  showRing(world, body);
}

/** A body around a single symbol. */
export function bodyAround(world: World, glyph: Glyph, isMember = true): Body {
  const body = addBody(world, glyph.x, glyph.y);
  remove(world.looseGlyphs, glyph);
  toStage(world, glyph);
  change(glyph, { body, state: 'member', turn: 0 });
  body.baseGlyph = glyph;
  if (isMember) body.members = [glyph];
  if (glyph.ch === DIV) startFraction(body, glyph);
  refresh(world, body);
  return body;
}

/** A symbol lies loose on the stage. */
export function freeLetter(world: World, glyph: Glyph, { x, y }: Point, { vx, vy } = REST): void {
  unbind(glyph);
  toStage(world, glyph);
  change(glyph, { state: 'free', x, y, vx, vy, fade: undefined });
  if (!world.looseGlyphs.includes(glyph)) world.looseGlyphs.push(glyph);
  placeLetter(glyph);
}

/** Destroys all symbols of a body, the typesetter's as well. */
export function clearLetters(world: World, body: Body): void {
  dropStructure(world, body);
  for (const glyph of new Set([...body.glyphs, ...lettersOf(body), body.fieldGlyph]))
    killLetter(world, glyph);
  change(body, { fieldGlyph: undefined, handwritten: undefined });
}

/** Where a body is touched: its base, or its middle. */
export const anchorOf = (body: Body): Point =>
  body.kind || !body.baseGlyph ? body : placeOf(body, body.baseGlyph);

/** A double tap takes a symbol off its body; a v² gives back its v with the r and ½ that need it. */
export function splitOne(world: World, body: Body, tapped: Glyph | undefined): void {
  const loose = body.members.filter(g => g !== body.baseGlyph);
  const chosen = loose.find(g => g === tapped) ?? loose.find(g => g.ch === 'v') ?? loose.at(-1);
  if (!chosen) return;
  const leavesSquare = chosen.ch === 'v' && count(body, 'v') >= 2;
  const taken = loose.filter(g => g === chosen || (leavesSquare && (g.ch === 'r' || g.ch === '½')));
  const before = placeOfBase(body);
  const { vx, vy } = body;
  for (const glyph of taken) unbind(glyph);
  refresh(world, body);
  keepBase(body, before);
  const direction = Math.random() * 2 * Math.PI;
  const part = { x: PARTING * Math.cos(direction), y: PARTING * Math.sin(direction) };
  const jitter = () => (Math.random() * 2 - 1) * JITTER;
  body.vx = vx + part.x;
  body.vy = vy + part.y;
  for (const glyph of taken) {
    freeLetter(world, glyph, placeOf(body, glyph), {
      vx: vx - part.x + jitter(),
      vy: vy - part.y + jitter(),
    });
  }
}
