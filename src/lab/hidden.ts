/**
 * What records of the laboratories carry beside their fields: copies of a record keep it, and who reads or lists its
 * fields doesn't meet it. All scripts of a page share these keys.
 */

/** the settings that a row was taken with */
export const SETTINGS: unique symbol = Symbol.for('settings');
/** the part of a conclusion's text that says why its rows, mixed or too few, give no meaningful value */
export const MIXTURE: unique symbol = Symbol.for('mixture');
