import { type Rules, rewritten } from '../../kit/rewritten';

export type Token =
  | { k: 'num'; v: number }
  | { k: 'id'; s: string }
  /** one of + - * / ^ ( ) , */
  | { k: 'op'; s: string };

/** What people and an AI type besides ASCII, and what it means. */
const SPELLINGS: Rules = [
  [/[θΘ]/g, 'theta'],
  [/[πΠ]/g, 'PI'],
  // cos²2x isn't cos^22x
  [/[¹²³](?=\d)/g, '$& '],
  [/²/g, '^2'],
  [/³/g, '^3'],
  [/¹/g, '^1'],
  [/（/g, '('],
  [/）/g, ')'],
  [/，/g, ','],
  [/＝/g, '='],
  [/＋/g, '+'],
  [/[－—−]/g, '-'],
  [/[×＊]/g, '*'],
  [/[÷／]/g, '/'],
  [/\bpi\b/g, 'PI'],
  // 2πθ is a product, not a name
  [/PI(?=[A-Za-z0-9(])/g, 'PI*'],
];

/** The text in the ASCII spelling that the language reads; a text in pure ASCII stays as it is. */
export function normExpr(source: unknown): string {
  const text = String(source ?? '');
  // biome-ignore lint/suspicious/noControlCharactersInRegex: the range is all of ASCII
  if (/^[\x00-\x7f]*$/.test(text)) return text;
  return rewritten(text, SPELLINGS);
}

/** A Greek letter is a name by itself: ωx is a product. */
const NEXT = /[ \t\n\r]*(?:([0-9.]+)|([A-Za-z][A-Za-z0-9]*|[α-ωϕ])|([-+*/^(),])|$)/y;

export function tokenize(text: string): Token[] {
  const tokens: Token[] = [];
  NEXT.lastIndex = 0;
  while (NEXT.lastIndex < text.length) {
    const found = NEXT.exec(text);
    if (!found) throw new Error('unexpected char');
    const [, digits, name, operator] = found;
    if (digits) tokens.push({ k: 'num', v: readNumber(digits) });
    else if (name) tokens.push({ k: 'id', s: name });
    else if (operator) tokens.push({ k: 'op', s: operator });
  }
  return tokens;
}

/** Every name in a text that can be read, as often as it occurs. */
export const namesIn = (text: string): string[] =>
  tokenize(text).flatMap(token => (token.k === 'id' ? [token.s] : []));

/** Whether the name occurs, in a text that perhaps can't be read. */
export const mentions = (text: string, name: string): boolean =>
  new RegExp(`(^|[^A-Za-z])${name}(?![A-Za-z0-9])`).test(text);

function readNumber(digits: string): number {
  if (!/^\d*\.?\d+$/.test(digits)) throw new Error('bad number');
  return Number(digits);
}
