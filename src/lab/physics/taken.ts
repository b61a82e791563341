/** Rows with the settings that they were taken with, and how a conclusion ends where these don't make one line. */
import { pointsOf, type Rows } from '../fits';
import { SETTINGS } from '../hidden';

export type Taken<Row, Setup> = Row & { readonly [SETTINGS]: Setup };

export const taken = <Row extends object, Setup>(row: Row, settings: Setup): Taken<Row, Setup> =>
  Object.assign(row, { [SETTINGS]: settings });

/** Whether one of these settings was changed between the rows. */
export const varied = <Setup>(rows: readonly Taken<unknown, Setup>[], ...keys: (keyof Setup)[]): boolean =>
  keys.some(key => rows.some(row => row[SETTINGS][key] !== rows[0][SETTINGS][key]));

/** After rows that were taken under different conditions; `cure` says how to measure anew. */
export const mixed = (data: string, line: string, cure: string): string =>
  `注意：表中有${data}，各点不在同一条 ${line}上。请清空数据，${cure}。`;

/** largest by smallest value on the x axis, up to which reading errors tilt the line too much */
const ALIKE = 1.5;

/** After points that lie too close together; `quantity` is what to change next. */
export function alike<Key extends string>(rows: Rows<Key>, x: Key, quantity: string): string {
  const sizes = pointsOf(rows, x, x).map(point => Math.abs(point.x));
  return Math.max(...sizes) > ALIKE * Math.min(...sizes)
    ? ''
    : `注意：各点的横坐标相差不大，由它们画出的直线还不可靠。请改变${quantity}再测几组。`;
}
