/** Numbers as the benches show them. No value is written as a dash. */
import { isNumber } from '../kit/kinds-of-value';
import { clamp, lowered, powerText, rounded } from '../kit/numbers';
import type { ColumnSpec, Labels } from './contract';

export { clamp, niceStep, powerText, rounded } from '../kit/numbers';

const withoutZeros = (text: string): string => (text.includes('.') ? text.replace(/\.?0+$/, '') : text);

/** for the cells, readouts and axes of the page; in sentences, `formula.ts` prints the sign */
const withMinus = (text: string): string => text.replace(/^-/, '−');

/** A reading, 2.50: with exactly these decimals; halves go up as in tables, below zero down; a rounded zero has no sign */
export function fixed(x: unknown, decimals: number): string {
  if (!isNumber(x)) return '—';
  const size = rounded(Math.abs(x), decimals);
  return (x < 0 && size ? '-' : '') + size.toFixed(decimals);
}

/** A value for a table with this many significant figures: a small concentration doesn't become 0. */
export function significant(x: number, count: number): number {
  if (x === 0) return 0;
  const power = 10 ** (count - 1 - Math.floor(Math.log10(Math.abs(x))));
  return Number((rounded(x * power, 0) / power).toPrecision(12)); // without the power's own rounding error
}

/** Inside a sentence, 2.5: without needless zeros */
export const short = (x: unknown, decimals = 2): string => (isNumber(x) ? String(rounded(x, decimals)) : '—');

/** `x` is a percentage already. */
export const percent = (x: unknown, decimals = 1): string => (isNumber(x) ? `${short(x, decimals)}%` : '—');

/** About how much of the whole, from 0 to 1: a small part isn't written as nothing */
export const partText = (part: number): string =>
  part > 0 && part < 0.01 ? '不到 1%' : `约 ${percent(100 * part, 0)}`;

/** How far a result in per cent lies above or below, +0.3% */
export const deviation = (x: number, decimals = 1): string => `${x >= 0 ? '+' : ''}${fixed(x, decimals)}%`;

/** An amount, 0.0100 or 7.50×10⁻⁶: with these significant figures */
export function figures(x: unknown, count: number): string {
  if (!isNumber(x) || x === 0) return isNumber(x) ? '0' : '—';
  const value = significant(x, count); // 100, where 99.99 becomes it
  if (Math.abs(x) >= 1e5 || Math.abs(value) < 1e-3) return powerText(value, count - 1);
  const places = Math.floor(Math.log10(Math.abs(value)));
  return fixed(x, clamp(count - 1 - places, 0, 8));
}

/** Table cells, parameters, conclusions and fits: four decimals; a dash for no value; other texts as they are. */
export function fmtNum(value: unknown): string {
  if (value == null || value === '') return '—';
  if (typeof value === 'string') return value;
  const number = Number(value);
  if (!Number.isFinite(number) || number === 0) return String(number);
  const size = Math.abs(number);
  return withMinus(size >= 1e5 || size < 1e-3 ? powerText(number, 3) : withoutZeros(fixed(number, 4)));
}

/** What a number stands for, if it is one of those that do; 0.9 and the text "0.90" are the same. */
export const labelOf = (labels: Labels | undefined, value: unknown): string | undefined =>
  Object.entries(labels ?? {}).find(([number]) => Number(number) === value)?.[1];

type Column = Omit<ColumnSpec, 'key'>;

/** A value in its column of a table. */
export function cellText(value: unknown, { decimals, figures: count, labels }: Column): string {
  const label = labelOf(labels, value);
  if (label) return label;
  if (typeof value !== 'number') return fmtNum(value);
  if (count !== undefined) return withMinus(figures(value, count));
  return decimals === undefined ? fmtNum(value) : withMinus(fixed(value, decimals));
}

/** The same with its unit. A power of ten in the unit belongs to the number, which never has two of them. */
export function measured(value: unknown, column: Column): string {
  const text = cellText(value, column);
  const { unit, figures: count = 3, labels } = column;
  if (!unit || text === '—' || labelOf(labels, value)) return text;
  const [, power, rest] = /^10([⁻⁰¹²³⁴⁵⁶⁷⁸⁹]+)(.*)/.exec(unit) ?? [];
  if (!power) return `${text} ${unit}`;
  if (text !== '0' && !text.includes('×10')) return `${text}×${unit}`;
  return figures(Number(value) * 10 ** lowered(power), count) + rest;
}

/** A number on an axis, with as many decimals as the step from one to the next needs. */
export function tickText(value: number, step: number): string {
  const places = (x: number) => Math.floor(Math.log10(Math.abs(x)) + 1e-9);
  if (Math.abs(value) < step / 2) return '0';
  const isLong = Math.abs(value) >= 1e5 || step < 1e-4;
  return withMinus(
    isLong ? powerText(value, places(value) - places(step)) : fixed(value, Math.max(0, -places(step))),
  );
}

export const radians = (degrees: number): number => (degrees * Math.PI) / 180;
export const degrees = (radians: number): number => (radians * 180) / Math.PI;
