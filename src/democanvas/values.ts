/** Scenes come from an AI too: every value of theirs is tested before it is used. */
export const isNum = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);
export const isStr = (value: unknown): value is string => typeof value === 'string';
export { isRecord as isObj } from '../kit/is-record';

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));
