/** Numbers in captions, as a textbook writes them. */
import { powerText, rounded } from '../../kit/numbers';
import { plainNum } from './numerals';
import type { Point } from './parameters';

/** Numbers outside these limits are written with a power of ten, and rounding errors not at all. */
const LARGEST_PLAIN = 1e9;
const SMALLEST_PLAIN = 1e-4;
const NOTHING = 1e-12;

const isWhole = (n: number): boolean => Math.abs(n - Math.round(n)) < 1e-9 * Math.max(1, Math.abs(n));

/** Of the fractions that a textbook writes. */
const DENOMINATORS = Array.from({ length: 12 }, (_, i) => i + 1);
const over = (top: string, q: number): string => (q === 1 ? top : `${top}/${q}`);
const LARGEST_SQUARE = 1e4;
const LARGEST_RADICAND = 100;

/** `2√3` for the root of 12; nothing for one that says less than its decimals. */
function rootText(square: number): string | undefined {
  let factor = Math.floor(Math.sqrt(square));
  while (square % (factor * factor) !== 0) factor--;
  const radicand = square / (factor * factor);
  return radicand < LARGEST_RADICAND ? `${factor === 1 ? '' : factor}√${radicand}` : undefined;
}

/** A positive number without rounding, if a textbook has a way to write it: 0.25, 1/3, 2π/3, e, √3/2. */
function exactText(n: number): string | undefined {
  if (isWhole(n * 1e4)) return plainNum(rounded(n, 4));
  if (isWhole(n / Math.E)) return n < 3 ? 'e' : `${Math.round(n / Math.E)}e`;
  for (const q of DENOMINATORS) if (isWhole(n * q)) return over(String(Math.round(n * q)), q);
  for (const q of DENOMINATORS) {
    const turns = (n * q) / Math.PI;
    if (isWhole(turns)) return over(`${Math.round(turns) === 1 ? '' : Math.round(turns)}π`, q);
  }
  for (const q of DENOMINATORS) {
    const square = (n * q) ** 2;
    const root = square < LARGEST_SQUARE && isWhole(square) && rootText(Math.round(square));
    if (root) return over(root, q);
  }
  return undefined;
}

const decimal = (n: number, places: number): string => plainNum(rounded(n, places));
const signed = (n: number, size: string): string => (n < 0 ? `−${size}` : size);

/** A number in a caption, as a textbook writes it. */
export function shown(n: number, places = 3): string {
  const size = Math.abs(n);
  if (size < NOTHING || !Number.isFinite(n)) return '0';
  const isPlain = size >= SMALLEST_PLAIN && size < LARGEST_PLAIN;
  return signed(n, isPlain ? (exactText(size) ?? decimal(size, places)) : powerText(size, 1));
}

/** What a quantity is worth: `= 4`, `≈ 2.795`, or `= 2√3 ≈ 3.464` for a number that nobody sees before them. */
export function worth(n: number, places = 3): string {
  const text = shown(n, places);
  const size = Math.abs(n);
  if (size >= NOTHING && exactText(size) === undefined) return `≈ ${text}`;
  return /[√πe]/.test(text) ? `= ${text} ≈ ${signed(n, decimal(size, places))}` : `= ${text}`;
}

/** `1 − √2` where neither the whole nor a decimal says it as well. */
export function sumOf(a: number, b: number): string {
  const isExact = (n: number) => n !== 0 && exactText(Math.abs(n)) !== undefined;
  if (isExact(a + b) || !isExact(a) || !isExact(b)) return shown(a + b);
  return `${shown(a)} ${b < 0 ? '−' : '+'} ${shown(Math.abs(b))}`;
}

export const shownPoint = ({ x, y }: Point): string => `(${shown(x)}, ${shown(y)})`;

/** A factor before a letter: `2x`, `(1/3)x`, `√3·x`. */
function coefficient(size: number): string {
  const text = shown(size);
  if (text === '1') return '';
  if (text.includes('/')) return `(${text})`;
  return text.includes('√') ? `${text}·` : text;
}

/** A sum as a textbook writes it, for captions: `2x² − x + 3`. A term is a coefficient and what it stands before. */
export function sumText(terms: readonly (readonly [coefficient: number, body: string])[]): string {
  const written = terms.filter(([factor]) => factor !== 0);
  const parts = written.map(([factor, body], i) => {
    const size = Math.abs(factor);
    const sign = i === 0 ? (factor < 0 ? '−' : '') : factor < 0 ? ' − ' : ' + ';
    return sign + (body ? coefficient(size) + body : shown(size));
  });
  return parts.join('') || '0';
}
