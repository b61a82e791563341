/** Scenes come from an AI too: every value of theirs is tested before it is used. */
export const isNum = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);
export const isStr = (value: unknown): value is string => typeof value === 'string';
