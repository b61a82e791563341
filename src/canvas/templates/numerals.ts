/** Writes numbers the way the canvas's expressions read them: plain decimals, never an exponent. */
import { rounded } from '../../kit/numbers';

/** Six decimals are finer than a pixel at every zoom. */
const DECIMALS = 1e6;
/** Below this, six decimals would round a number away. */
const SMALLEST_ROUNDED = 5e-7;
/** From here on a double has no decimals worth rounding. */
const LARGEST_ROUNDED = 1e15;

/** The shortest decimal text that reads back as the same number. */
function plainNum(n: number): string {
  const text = String(n);
  const parts = /^(-?)(\d)(?:\.(\d+))?e([+-]\d+)$/.exec(text);
  if (!parts) return text;
  const [, sign, whole, fraction = '', exponent] = parts;
  const digits = whole + fraction;
  const point = 1 + Number(exponent);
  if (point <= 0) return `${sign}0.${'0'.repeat(-point)}${digits}`;
  if (point >= digits.length) return sign + digits + '0'.repeat(point - digits.length);
  return `${sign}${digits.slice(0, point)}.${digits.slice(point)}`;
}

/** A number as an expression's literal, and as captions show it. */
export function fmt(n: number): string {
  if (!Number.isFinite(n) || n === 0) return '0';
  const size = Math.abs(n);
  if (size < SMALLEST_ROUNDED || size >= LARGEST_ROUNDED) return plainNum(n);
  return plainNum(Math.round(n * DECIMALS) / DECIMALS || n);
}

/** Rounded, for captions. */
export const fixed = (n: number, places: number): string => fmt(rounded(n, places));
