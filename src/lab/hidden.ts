/**
 * What the laboratories' own records carry beside their fields: copies of a record keep it, and who reads or lists its
 * fields doesn't meet it. The scripts of a page share these keys.
 */

/** the settings that a row was taken with */
export const SETTINGS: unique symbol = Symbol.for('settings');
/** conditions at an equation's sign, such as 催化剂，△; what follows the comma stands below it */
export const OVER: unique symbol = Symbol.for('over');
/** the equation of what happened, where a record's own stays that of the reaction studied */
export const SHOWN: unique symbol = Symbol.for('shown');
/** set where a record's conditions are what the reaction needs, and this run may have had others */
export const NEEDED: unique symbol = Symbol.for('needed');
/** in the measuring context: what the observation before this one has measured */
export const BEFORE: unique symbol = Symbol.for('before');
