/** Scenes come from an AI too: every value of theirs is tested before it is used. */
export const isNum = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);
export const isStr = (value: unknown): value is string => typeof value === 'string';
export const isObj = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));
