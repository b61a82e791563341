/** Reads one side of an equation: its substances with their coefficients. */
import { type Atoms, add, atomsOf, chargeOf } from './formula';
import type { Term } from './result';

const ELECTRON = /^[eE]\d?[+-]?$/;
/** after a minus sign: electrons, and then a plus or nothing */
const SUBTRACTED_ELECTRONS = /^\s*\d{0,2}\s*[eE]\s*[+-]?\s*(\+|$)/;

interface Piece {
  text: string;
  sign: 1 | -1;
}

function piecesOf(side: string): Piece[] {
  const pieces: Piece[] = [];
  let [depth, start] = [0, 0];
  let sign: 1 | -1 = 1;
  const cut = (end: number, next: 1 | -1) => {
    pieces.push({ text: side.slice(start, end), sign });
    start = end + 1;
    sign = next;
  };
  for (let i = 0; i < side.length; i++) {
    const [letter, before, after] = [side[i], side[i - 1] ?? ' ', side.slice(i + 1)];
    if ('([{'.includes(letter)) depth++;
    else if (')]}'.includes(letter)) depth = Math.max(0, depth - 1);
    if (depth) continue;
    // a plus that touches a formula may be its charge
    if (letter === '+' && (/[\s+-]/.test(before) || /^\s*[A-Za-z0-9([]/.test(after))) cut(i, 1);
    else if (letter === '-' && SUBTRACTED_ELECTRONS.test(after)) cut(i, -1);
  }
  pieces.push({ text: side.slice(start), sign });
  return pieces.filter(piece => piece.text.trim());
}

function termOf({ text, sign }: Piece): Term {
  const term: Term = { text: text.trim(), coef: sign, formula: '', charge: 0, els: {}, electron: false };
  const bare = term.text.replace(/\((s|l|g|aq\.?)\)$/i, '').trim();
  const coefficient = /^\d+(\.\d+)?/.exec(bare)?.[0] ?? '';
  term.coef = sign * Number(coefficient || 1);
  const body = bare
    .slice(coefficient.length)
    .trim()
    .replace(/^[nmx](?=[A-Z([])/, '') // a polymer's degree counts once
    .replace(/[=≡#]|-(?=[A-Za-z([])/g, ''); // bonds
  if (ELECTRON.test(body)) {
    const count = Number(/\d/.exec(body)?.[0] ?? 1);
    return {
      ...term,
      formula: 'e',
      charge: (body.endsWith('+') ? 1 : -1) * count * term.coef,
      electron: true,
    };
  }
  const { formula, charge } = chargeOf(body);
  return { ...term, formula, charge: charge * term.coef };
}

export interface Side {
  terms: Term[];
  atoms: Atoms;
  charge: number;
  /** empty when the side could be read */
  error: string;
}

export function readSide(text: string): Side {
  const side: Side = { terms: [], atoms: {}, charge: 0, error: '' };
  const pieces = piecesOf(text);
  if (!pieces.length) side.error = '这一侧没有物质';
  for (const piece of pieces) {
    const term = termOf(piece);
    side.terms.push(term);
    try {
      if (!term.formula) throw new Error('缺少化学式');
      if (!term.electron) term.els = atomsOf(term.formula);
    } catch (fault) {
      side.error = `「${term.text}」${(fault as Error).message}`;
      return side;
    }
    add(side.atoms, term.els, term.coef);
    side.charge += term.charge;
  }
  return side;
}
