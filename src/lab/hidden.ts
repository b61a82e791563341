/**
 * The settings that a row was taken with. Copies of the row keep them, and who reads or lists its fields doesn't meet
 * them. All scripts of a page share this key.
 */
export const SETTINGS: unique symbol = Symbol.for('settings');
