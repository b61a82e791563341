/** Rows with the settings that they were taken with. */
import { SETTINGS } from '../hidden';
import { fixed } from '../numbers';

export type Taken<Row, Setup> = Row & { readonly [SETTINGS]: Setup };

export const taken = <Row extends object, Setup>(row: Row, settings: Setup): Taken<Row, Setup> =>
  Object.assign(row, { [SETTINGS]: settings });

/** Whether one of these settings was changed between the rows. */
export const varied = <Setup>(rows: readonly Taken<unknown, Setup>[], ...keys: (keyof Setup)[]): boolean =>
  keys.some(key => rows.some(row => row[SETTINGS][key] !== rows[0][SETTINGS][key]));

/** A setting, or so many times it, where a sentence speaks of all rows: 30, or 30~44 when it was changed between them. */
export function settingText<Setup>(
  rows: readonly Taken<unknown, Setup>[],
  key: keyof Setup,
  decimals: number,
  times = 1,
): string {
  const values = rows.map(row => times * Number(row[SETTINGS][key]));
  const [least, most] = [Math.min(...values), Math.max(...values)].map(value => fixed(value, decimals));
  return least === most ? least : `${least}~${most}`;
}
