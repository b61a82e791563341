/** The symbols that the typesetter adds by itself: brackets and plus, the square, the fraction line, the leading 2. */
import { count, has, isSchwarzschild } from '../bodies/letters';
import { BAR, CLOSE, OPEN, PLUS, SQ, SYMBOL_SIZE } from '../constants';
import { killLetter, newStructuralGlyph, resizeGlyph } from '../glyphs/glyph';
import type { Body, Glyph, StructuralSlots, World } from '../world';

const SMALL = 0.6;

/** m(g + a): two accelerations add up. The letters of a whole formula, or of m·c, don't. */
const isBracketed = (body: Body): boolean =>
  has(body, 'g') && has(body, 'a') && !has(body, 'G') && !body.formula && !body.handwritten;

const isSquared = (body: Body): boolean => {
  if (has(body, 'G')) return has(body, 'r') || isSchwarzschild(body); // gravity falls off with r²
  return (
    (body.family === 'motion' && count(body, 'v') >= 2) || (body.family === 'force' && count(body, 'c') >= 2)
  );
};

/** mv²/r */
export const isMotionFraction = (body: Body): boolean =>
  body.family === 'motion' && has(body, 'r') && count(body, 'v') >= 2;

const hasLine = (body: Body): boolean =>
  body.gravity === 'schwarz' ||
  isMotionFraction(body) ||
  (has(body, 'G') && has(body, 'r')) ||
  body.handwritten !== undefined;

interface Rule {
  slot: keyof StructuralSlots;
  ch: string;
  scale?: number;
  isNeeded: (body: Body) => boolean;
  /** a symbol of the player's that fills the slot */
  own?: string;
}

const RULES: readonly Rule[] = [
  { slot: 'open', ch: OPEN, isNeeded: isBracketed },
  { slot: 'plus', ch: PLUS, isNeeded: isBracketed },
  { slot: 'close', ch: CLOSE, isNeeded: isBracketed },
  { slot: 'square', ch: SQ, scale: SMALL, isNeeded: isSquared, own: SQ },
  { slot: 'bar', ch: BAR, isNeeded: hasLine },
  { slot: 'leadingTwo', ch: '2', isNeeded: body => isSchwarzschild(body) },
];

function empty(world: World, glyph: Glyph | undefined): void {
  if (glyph?.isStructural) killLetter(world, glyph);
  else if (glyph && !glyph.dead) resizeGlyph(glyph, SYMBOL_SIZE);
}

export function fillSlots(world: World, body: Body): void {
  for (const { slot, ch, scale = 1, isNeeded, own } of RULES) {
    const now = body.slots[slot];
    const players = own ? body.members.find(g => g.ch === own && !g.dead) : undefined;
    if (!isNeeded(body)) {
      empty(world, now);
      body.slots[slot] = undefined;
      continue;
    }
    if (players) {
      if (now !== players) empty(world, now);
      if (scale !== 1) resizeGlyph(players, SYMBOL_SIZE * scale);
    }
    const isFilled = now?.isStructural && !now.dead;
    const glyph = players ?? (isFilled ? now : newStructuralGlyph(world, ch, scale));
    glyph.body = body;
    body.slots[slot] = glyph;
  }
}

/** Removes everything that the typesetter added. */
export function dropStructure(world: World, body: Body): void {
  for (const glyph of Object.values(body.slots)) if (glyph?.isStructural) killLetter(world, glyph);
  body.slots = {};
}
