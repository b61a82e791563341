/** The symbols that the typesetter adds by itself: brackets and plus, the square, the fraction line, the leading 2. */
import { BAR, CLOSE, F, OPEN, PLUS, SQ } from '../constants';
import { killLetter, resizeGlyph, stGD } from '../glyphs/glyph';
import type { Body, Glyph, StructuralSlots, World } from '../world';

const SMALL = 0.6;

/** m(g + a): two accelerations add up. The letters of a whole formula, or of m·c, don't. */
const isBracketed = (body: Body): boolean => body.hasG && body.hasA && !body.hasGrav && !body.eq && !body.div;

const isSquared = (body: Body): boolean => {
  if (body.hasGrav) return body.hasR || body.isSchwarzschild; // gravity falls off with r²
  return (body.family === 2 && body.vCount >= 2) || (body.family === 1 && body.cCount >= 2);
};

/** mv²/r */
export const isMotionFraction = (body: Body): boolean => body.family === 2 && body.hasR && body.vCount >= 2;

const hasLine = (body: Body): boolean =>
  body.gravMode === 'schwarz' ||
  isMotionFraction(body) ||
  (body.hasGrav && body.hasR) ||
  body.div !== undefined;

interface Rule {
  slot: keyof StructuralSlots;
  ch: string;
  sc?: number;
  isNeeded: (body: Body) => boolean;
  /** a symbol of the player's that fills the slot */
  own?: string;
}

const RULES: readonly Rule[] = [
  { slot: 'open', ch: OPEN, isNeeded: isBracketed },
  { slot: 'plus', ch: PLUS, isNeeded: isBracketed },
  { slot: 'close', ch: CLOSE, isNeeded: isBracketed },
  { slot: 'sq', ch: SQ, sc: SMALL, isNeeded: isSquared, own: SQ },
  { slot: 'bar', ch: BAR, isNeeded: hasLine },
  { slot: 'h2', ch: '2', isNeeded: body => body.isSchwarzschild },
];

function empty(world: World, glyph: Glyph | undefined): void {
  if (glyph?.isStructural) killLetter(world, glyph);
  else if (glyph && !glyph.dead) resizeGlyph(glyph, F);
}

export function ensureSt(world: World, body: Body): void {
  for (const { slot, ch, sc = 1, isNeeded, own } of RULES) {
    const now = body.st[slot];
    const players = own ? body.mem.find(g => g.ch === own && !g.dead) : undefined;
    if (!isNeeded(body)) {
      empty(world, now);
      body.st[slot] = undefined;
      continue;
    }
    if (players) {
      if (now !== players) empty(world, now);
      if (sc !== 1) resizeGlyph(players, F * sc);
      body.st[slot] = players;
    } else if (!now || now.dead || !now.isStructural) {
      body.st[slot] = stGD(world, ch, sc);
    }
    body.st[slot]!.body = body;
  }
}

/** Removes everything that the typesetter added. */
export function dropStructure(world: World, body: Body): void {
  for (const glyph of Object.values(body.st)) if (glyph?.isStructural) killLetter(world, glyph);
  body.st = {};
}
