/** A formula is recognised by which letters a body holds and how many of each, never by their order. */
import { isMark } from '../constants';
import type { Body, Glyph } from '../world';
import { EQUATIONS, type FormulaEntry } from './table';

/** The canonical key of some letters: their characters, sorted. */
export const signatureOf = (toks: string): string => [...toks].sort().join('');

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

const BY_SYMBOLS: ReadonlyMap<string, FormulaEntry> = index('公式', ({ toks }) => signatureOf(toks));

/** A formula by the letters of its right side: all but the symbol on the left. */
export const BY_RIGHT_SIDE: ReadonlyMap<string, FormulaEntry> = index('右式', ({ toks, lead }) =>
  signatureOf(toks.replace(lead.charAt(0), '')),
);

/** The base and the members, each once; the base may be a member as well. */
export function lettersOf({ baseGlyph, members }: Body): Glyph[] {
  return [...new Set(baseGlyph ? [baseGlyph, ...members] : members)];
}

/** The letters of a whole formula line up as the textbook writes them; a mark that it leaves out, such as ×, stays behind its letter. */
export function inTextbookOrder({ formula }: Body, letters: Glyph[]): Glyph[] {
  if (!formula) return letters;
  let last = -1;
  const placed = letters.map(glyph => {
    const at = formula.text.indexOf(glyph.ch.charAt(0));
    if (at >= 0) last = at;
    return { glyph, last };
  });
  return placed.sort((a, b) => a.last - b.last).map(({ glyph }) => glyph);
}

export const symbolsOf = (body: Body): string =>
  lettersOf(body)
    .filter(g => !isMark(g.ch))
    .map(g => g.ch)
    .join('');

export const recognised = (body: Body): FormulaEntry | undefined =>
  body.kind ? undefined : BY_SYMBOLS.get(signatureOf(symbolsOf(body)));

export const formulaWith = (body: Body, ch: string): FormulaEntry | undefined =>
  body.kind ? undefined : BY_SYMBOLS.get(signatureOf(symbolsOf(body) + ch));

/** Letters that stand for two quantities; the tray marks the second one. */
const MARKED: Readonly<Record<string, string>> = { c: 'c比', p: 'p压', λ: 'λ熔', E: 'E能' };

/** The formula that a body would be with the marked symbol in place of the plain one. */
export function nearMiss(body: Body): { formula: FormulaEntry; missing: string } | undefined {
  const symbols = body.kind ? '' : symbolsOf(body);
  for (const [plain, missing] of Object.entries(MARKED)) {
    const formula = symbols.includes(plain) && BY_SYMBOLS.get(signatureOf(symbols.replace(plain, missing)));
    if (formula) return { formula, missing };
  }
  return undefined;
}

function contains(all: string, part: string): boolean {
  const rest = [...all];
  return [...part].every(c => {
    const at = rest.indexOf(c);
    if (at >= 0) rest.splice(at, 1);
    return at >= 0;
  });
}

/** Whether the body's letters and this symbol can still become a formula. */
export const canBecomeFormula = (body: Body, ch: string): boolean =>
  EQUATIONS.some(({ toks }) => contains(toks, symbolsOf(body) + ch));

/** The shortest formula that these letters can become. */
export function shortestWith(chars: string): FormulaEntry | undefined {
  const open = EQUATIONS.filter(({ toks }) => contains(toks, chars));
  return open.reduce<FormulaEntry | undefined>(
    (best, one) => (best && [...best.toks].length <= [...one.toks].length ? best : one),
    undefined,
  );
}
