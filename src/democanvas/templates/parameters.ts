/** Reads what an AI or a student gives for a parameter; what can't be read takes the default. */

import { isRecord } from '../../kit/is-record';
import { calcVal } from '../language/expression';

/** Values by key: numbers or texts, for a point also a list of two. */
export type Parameters = Readonly<Record<string, unknown>>;

export interface Point {
  x: number;
  y: number;
}

/** The value of `1/3` or `π/6`, else the number at the start of the text: `3.5kg` is 3.5. */
export function num(value: unknown, fallback: number): number {
  const text = String(value).trim();
  const read = calcVal(text, {});
  if (Number.isFinite(read)) return read;
  const start = Number.parseFloat(text);
  return Number.isFinite(start) ? start : fallback;
}

/** `"x,y"`, `"(x,y)"`, a list of two or an object; each coordinate has a default of its own. */
export function pt2(value: unknown, x: number, y: number): Point {
  if (isRecord(value)) return { x: num(value.x, x), y: num(value.y, y) };
  const plain = String(value ?? '').replace(/^\s*[((]([\s\S]*)[))]\s*$/, '$1');
  const parts = Array.isArray(value) ? value : plain.split(/[,,]/);
  return { x: num(parts[0], x), y: num(parts[1], y) };
}

export const clampNum = (value: unknown, lo: number, hi: number, fallback: number): number =>
  Math.min(Math.max(num(value, fallback), lo), hi);

/** For lengths and other quantities that make no sense at zero or below. */
export function posNum(value: unknown, fallback: number): number {
  const read = num(value, fallback);
  return read > 0 ? read : fallback;
}

/** A count: rounded first, then kept within its limits. */
export const wholeNum = (value: unknown, lo: number, hi: number, fallback: number): number =>
  clampNum(Math.round(num(value, fallback)), lo, hi, fallback);
