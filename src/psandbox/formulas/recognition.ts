/** A formula is recognised by which letters a body holds and how many of each, never by their order. */
import { isOp } from '../constants';
import type { Body, Glyph } from '../world';
import { EQUATIONS, type FormulaEntry } from './table';

/** The canonical key of some letters: their characters, sorted. */
export const sigOfToks = (toks: string): string => [...toks].sort().join('');

function index(clash: string, keyOf: (formula: FormulaEntry) => string): Map<string, FormulaEntry> {
  const found = new Map<string, FormulaEntry>();
  for (const formula of EQUATIONS) {
    const key = keyOf(formula);
    const other = found.get(key);
    if (other) throw new Error(`psandbox: ${clash}签名冲突 ${formula.id} vs ${other.id}`);
    found.set(key, formula);
  }
  return found;
}

export const EQ_BY_SIG: ReadonlyMap<string, FormulaEntry> = index('公式', ({ toks }) => sigOfToks(toks));

/** A formula by the letters of its right side: all but the symbol on the left. */
export const PARAMS_BY_SIG: ReadonlyMap<string, FormulaEntry> = index('右式', ({ toks, lead }) =>
  sigOfToks(toks.replace(lead.charAt(0), '')),
);

/** The base and the members, each once; the base may be a member as well. */
export function lettersOf({ massG, mem }: Pick<Body, 'massG' | 'mem'>): Glyph[] {
  return [...new Set(massG ? [massG, ...mem] : mem)].filter(g => !g.dead);
}

/** The letters of a whole formula line up as the textbook writes them; others stay as they are. */
export function inTextbookOrder({ eqText }: Body, letters: Glyph[]): Glyph[] {
  if (!eqText) return letters;
  const place = ({ ch }: Glyph) => eqText.indexOf(ch.charAt(0));
  return letters.sort((a, b) => place(a) - place(b));
}

export const toksOfBody = (body: Pick<Body, 'massG' | 'mem'>): string =>
  lettersOf(body)
    .filter(g => !isOp(g.ch))
    .map(g => g.ch)
    .join('');

export const eqOfBody = (body: Body): FormulaEntry | undefined =>
  body.kind ? undefined : EQ_BY_SIG.get(sigOfToks(toksOfBody(body)));

export const eqCompletes = (body: Body, ch: string): FormulaEntry | undefined =>
  body.kind ? undefined : EQ_BY_SIG.get(sigOfToks(toksOfBody(body) + ch));

function contains(all: string, part: string): boolean {
  const rest = [...all];
  return [...part].every(c => {
    const at = rest.indexOf(c);
    if (at >= 0) rest.splice(at, 1);
    return at >= 0;
  });
}

/** Whether the body's letters and this symbol can still become a formula. */
export const eqAccepts = (body: Body, ch: string): boolean =>
  EQUATIONS.some(({ toks }) => contains(toks, toksOfBody(body) + ch));

/** The shortest formula that these letters can become. */
export function eqGroupFor(chars: string): FormulaEntry | undefined {
  const open = EQUATIONS.filter(({ toks }) => contains(toks, chars));
  return open.reduce<FormulaEntry | undefined>(
    (best, one) => (best && [...best.toks].length <= [...one.toks].length ? best : one),
    undefined,
  );
}
