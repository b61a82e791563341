/** Readers of single fields of a scene that an AI wrote. Each returns the accepted value or nothing. */

import { isNumber, isRecord } from '../../../kit/kinds-of-value';

export type Raw = Record<string, unknown>;
type NumberOrExpression = number | string;
export type PointRef = string | NumberOrExpression[] | { x: NumberOrExpression; y: NumberOrExpression };

export const isId = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Za-z0-9_-]{1,24}$/.test(value);

export const isExpression = (value: unknown): value is NumberOrExpression =>
  isNumber(value) || (typeof value === 'string' && value !== '' && value.length <= 160);

export const isPoint = (value: unknown): value is PointRef =>
  isId(value) ||
  (Array.isArray(value) && isExpression(value[0]) && isExpression(value[1])) ||
  (isRecord(value) && isExpression(value.x) && isExpression(value.y));

export const shortText = (value: unknown, longest: number): string | undefined =>
  typeof value === 'string' && value && value.length <= longest ? value : undefined;

/** A number, or a text that begins with one. */
export function looseNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.length <= 40 ? Number.parseFloat(value) : value;
  return isNumber(number) ? number : undefined;
}

export const numberWithin = (value: unknown, low: number, high: number): number | undefined =>
  isNumber(value) && value >= low && value <= high ? value : undefined;

const isDash = (value: unknown): boolean =>
  typeof value === 'boolean' || (Array.isArray(value) && value.length <= 6 && value.every(isNumber));

export const style = ({ color, width, dash }: Raw): Raw => ({
  color: shortText(color, 32),
  width: isNumber(width) && width > 0 ? numberWithin(width, 0, 12) : undefined,
  dash: isDash(dash) ? dash : undefined,
});

/** Fields without a value would hide the canvas's own defaults. */
export const given = (fields: Raw): Raw =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
