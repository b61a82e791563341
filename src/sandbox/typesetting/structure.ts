/** The symbols that the typesetter adds by itself: brackets and plus, the square, the fraction line, the leading 2. */
import { count, has, isSchwarzschild } from '../bodies/letters';
import { change } from '../change';
import { BAR, CLOSE, OPEN, PLUS, SQ, SYMBOL_SIZE } from '../constants';
import { killLetter, newGlyph, resizeGlyph } from '../glyphs/glyph';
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
  { slot: 'leadingTwo', ch: '2', isNeeded: isSchwarzschild },
];

function empty(world: World, glyph: Glyph | undefined): void {
  if (glyph?.isStructural) killLetter(world, glyph);
  else if (glyph) resizeGlyph(glyph, SYMBOL_SIZE);
}

/** What is to stand in a slot: the player's own symbol, the one that is there, or a new one. */
function symbolFor(world: World, body: Body, { slot, ch, isNeeded, own }: Rule): Glyph | undefined {
  if (!isNeeded(body)) return undefined;
  const players = own && body.members.find(g => g.ch === own);
  if (players) return players;
  const now = body.slots[slot];
  return now?.isStructural ? now : change(newGlyph(world, ch), { isStructural: true });
}

export function fillSlots(world: World, body: Body): void {
  for (const rule of RULES) {
    const now = body.slots[rule.slot];
    const glyph = symbolFor(world, body, rule);
    if (now !== glyph) empty(world, now);
    body.slots[rule.slot] = glyph;
    if (!glyph) continue;
    glyph.body = body;
    resizeGlyph(glyph, SYMBOL_SIZE * (rule.scale ?? 1));
  }
}

/** Removes everything that the typesetter added. */
export function dropStructure(world: World, body: Body): void {
  for (const glyph of Object.values(body.slots)) if (glyph?.isStructural) killLetter(world, glyph);
  body.slots = {};
}
