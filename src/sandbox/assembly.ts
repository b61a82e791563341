/** Puts a body together from characters by the same drops as a player's hand. */
import { clamp } from '../kit/numbers';
import { addBody, attach, freeLetter } from './bodies/body';
import { isSource } from './bodies/kinds';
import { change } from './change';
import { ARROW, EQ, isFieldSymbol, isMass } from './constants';
import { dropLetter, openFormula } from './drop';
import { shortestWith } from './formulas/recognition';
import { killLetter, newGlyph } from './glyphs/glyph';
import { refresh } from './typesetting/refresh';
import type { Body, Glyph, Point, World } from './world';

export interface AssemblyOptions {
  x?: number;
  y?: number;
  spread?: number;
  vx?: number;
  vy?: number;
  turn?: number;
}

/** Room that an assembled body gets beside others, and how often it is moved for that. */
const ROOM = 16;
const TRIES = 24;

const spreadFor = (n: number): number => (n <= 1 ? 24 : clamp(Math.round(96 / n), 12, 24));

/** A single mass is put down first; the others keep their order. */
function dropOrder(chars: readonly string[]): number[] {
  const order = chars.map((_, i) => i);
  const masses = order.filter(i => isMass(chars[i]));
  return masses.length === 1 ? [masses[0], ...order.filter(i => i !== masses[0])] : order;
}

/** Whether the group's formula begins with this field symbol, so that it starts a body. */
function opensFormula(ch: string, chars: readonly string[]): boolean {
  if (chars.length < 2 || (ch === 'q' && chars.includes('t'))) return false;
  return shortestWith(chars.join(''))?.toks.startsWith(ch) ?? false;
}

/** The first letter's body stands where the group begins, even if the letter comes later in it. */
function putFirst(world: World, glyph: Glyph, start: Point, chars: readonly string[]): Body | undefined {
  const { ch } = glyph;
  if (isFieldSymbol(ch) && opensFormula(ch, chars)) return openFormula(world, glyph);
  if (isFieldSymbol(ch) || ch === ARROW || ch === EQ) return dropLetter(world, glyph);
  const body = addBody(world, start.x, start.y);
  attach(world, body, glyph);
  return body;
}

/** Moves the body up, or to the right at the top, until it stands clear of the others. */
function separate(world: World, body: Body): void {
  const isInWay = (other: Body) =>
    other !== body &&
    !isSource(other) &&
    !other.draft &&
    Math.abs(other.x - body.x) < other.hw + body.hw + ROOM &&
    Math.abs(other.y - body.y) < other.hh + body.hh + ROOM;
  for (let i = 0; i < TRIES; i++) {
    const other = world.bodies.find(isInWay);
    if (!other) return;
    body.y -= other.hh + body.hh + 20;
    if (body.y >= body.hh + 20) continue;
    body.y = other.y;
    body.x += other.hw + body.hw + 22;
  }
}

export function assemble(
  world: World,
  letters: string | readonly string[] | undefined,
  options: AssemblyOptions = {},
): Body | null {
  const chars = [...(letters ?? [])];
  const spread = options.spread || spreadFor(chars.length);
  const x = options.x ?? Math.round(world.width / 2 - ((chars.length - 1) * spread) / 2);
  const y = options.y ?? Math.round(0.34 * world.height);
  const glyphs: Glyph[] = [];
  let result: Body | undefined;
  for (const [turn, i] of dropOrder(chars).entries()) {
    const glyph = newGlyph(world, chars[i]);
    freeLetter(world, glyph, { x: x + i * spread, y });
    glyphs.push(glyph);
    const dropped = turn === 0 ? putFirst(world, glyph, { x, y }, chars) : dropLetter(world, glyph);
    result = [glyph.body, dropped, result].find(b => b && world.bodies.includes(b)) ?? undefined;
  }
  for (const glyph of glyphs) if (!glyph.body && glyph.ch !== ARROW) killLetter(world, glyph);
  if (!result) return null;
  const { vx = result.vx, vy = result.vy, turn = result.turn } = options;
  change(result, { vx, vy, turn });
  if (!result.draft) separate(world, result);
  result.draft = true;
  refresh(world, result);
  return result;
}
