/** Which letters a body holds, as it was last typeset, and what they make of it without a textbook formula. */
import { HALF, MU } from '../constants';
import { lettersOf } from '../formulas/recognition';
import type { Body, GravityForm } from '../world';

export const has = ({ letters }: Body, ch: string): boolean => letters.includes(ch);

export const count = ({ letters }: Body, ch: string): number => letters.filter(one => one === ch).length;

/** GMm/r² pulls, and 2GM/c² is the radius within which nothing escapes. */
function gravityOf(body: Body): GravityForm {
  if (!has(body, 'G')) return 'plain';
  const holds = (ch: string) => lettersOf(body).some(g => g.ch === ch);
  if (holds('M') && has(body, 'c') && count(body, 'r') < 2) return 'schwarz';
  return holds('M') && holds('m') && has(body, 'r') ? 'well' : 'plain';
}

export const isSchwarzschild = (body: Body): boolean => body.gravity === 'schwarz' && count(body, 'c') >= 2;

export const isWell = (body: Body): boolean => body.gravity === 'well';

const FAMILIES = [
  ['force', ['g', 'a', MU, 'c', 'G']],
  ['motion', ['v', 'r', HALF]],
] as const;

export function readLetters(body: Body): void {
  body.letters = body.members.map(g => g.ch);
  body.family = FAMILIES.find(([, letters]) => letters.some(ch => has(body, ch)))?.[0];
  body.gravity = gravityOf(body);
  if (body.baseGlyph) body.mass = body.baseGlyph.ch === 'M' ? 3 : 1;
}
