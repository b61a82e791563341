/** Reading conditions, and numbers as the pictures and texts of a reaction show them. */
import { powerText as powerOfTen } from '../../bench/numbers';

export const isNumber = (x: unknown): x is number => typeof x === 'number' && Number.isFinite(x);

/** A real 0 stays 0; absent, empty, yes/no and unreadable values take the fallback. */
export function numberOr(value: unknown, fallback: number): number {
  if (value == null || value === '' || typeof value === 'boolean') return fallback;
  const number = Number(value);
  return Number.isFinite(number) ? number : fallback;
}

/** Halves are rounded upwards. */
export const wholeOr = (value: unknown, fallback: number): number => Math.round(numberOr(value, fallback));

/** What is no number gives the lower end. */
export const clamp = (x: number, low: number, high: number): number => (x > low ? Math.min(x, high) : low);

export function rounded(x: unknown, decimals = 3): number | null {
  if (!isNumber(x)) return null;
  const power = 10 ** decimals;
  return Math.round(x * power) / power;
}

const exponentOf = (x: number): number => Math.floor(Math.log10(Math.abs(x)));

/** Rounded to significant figures, so that a small concentration doesn't become 0. */
export function significant(x: unknown, figures: number): number | null {
  if (!isNumber(x)) return null;
  if (x === 0) return 0;
  const power = 10 ** (figures - 1 - exponentOf(x));
  return Number((Math.round(x * power) / power).toPrecision(12)); // without the power's own rounding error
}

/** 1.8×10⁻¹⁰; a dash for no value */
export function powerText(x: unknown, figures = 2): string {
  if (!isNumber(x)) return '—';
  if (x === 0) return '0';
  return powerOfTen(x, Math.max(0, figures - 1));
}

/** With its trailing zeros (0.100); as a power of ten outside 10⁻³ … 10⁵; a dash for no value */
export function figuresText(x: unknown, figures: number): string {
  if (!isNumber(x)) return '—';
  if (x === 0) return '0';
  const size = Math.abs(x);
  if (size >= 1e5 || size < 1e-3) return powerText(x, figures);
  return x.toFixed(clamp(figures - 1 - exponentOf(x), 0, 8));
}

/** `x` is a percentage already. */
export const percentText = (x: unknown, decimals = 1): string =>
  isNumber(x) ? `${rounded(x, decimals)}%` : '—';

/** Without needless zeros; a dash for no value */
export const plainText = (x: unknown, decimals = 0): string => String(rounded(x, decimals) ?? '—');

export const lg = (x: number): number | null => (x > 0 ? Math.log10(x) : null);

const MODULUS = 2147483647;

/** Numbers in [0, 1), the same ones for the same seed: a picture drawn again looks the same. */
export function seeded(seed: unknown): () => number {
  let state = Math.floor(Math.abs(numberOr(seed, 1))) % MODULUS || 1;
  return () => {
    state = (state * 48271) % MODULUS;
    return (state - 1) / (MODULUS - 1);
  };
}
