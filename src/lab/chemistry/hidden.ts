/** What the records of observations carry beside their fields; `../hidden.ts` says why it is kept out of them. */

/** conditions at an equation's sign, such as 催化剂，△; what follows the comma stands below it */
export const OVER: unique symbol = Symbol.for('over');
/** the equation of what happened, where a record's own stays that of the reaction studied */
export const SHOWN: unique symbol = Symbol.for('shown');
/** set where a record's conditions are what the reaction needs, and this run may have had others */
export const NEEDED: unique symbol = Symbol.for('needed');
/** in the measuring context: what the observation before this one has measured */
export const BEFORE: unique symbol = Symbol.for('before');
