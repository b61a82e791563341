/** Rows with the settings that they were taken with, and how a conclusion ends where these don't make one line. */
import type { FitResult } from '../contract';
import { pointsOf, type Rows } from '../fits';
import { SETTINGS } from '../hidden';
import { fixed } from '../numbers';

export { mixed } from '../mixed';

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

/** What the line through such rows gives, without the law that it would show; `mixture` says why it means nothing. */
export const forcedLine = (
  rows: readonly unknown[],
  { r2 }: FitResult,
  result: string,
  mixture: string,
): string => `${rows.length} 组数据若硬作一条直线（r² = ${fixed(r2, 4)}），${result}。${mixture}`;

/** largest by smallest value on the x axis, up to which reading errors tilt the line too much */
const ALIKE = 1.5;

/** After points that lie too close together; `quantity` is what to change next. */
export function alike<Key extends string>(rows: Rows<Key>, x: Key, quantity: string): string {
  const sizes = pointsOf(rows, x, x).map(point => Math.abs(point.x));
  return Math.max(...sizes) > ALIKE * Math.min(...sizes)
    ? ''
    : `注意：各点的横坐标相差不大，由它们画出的直线还不可靠。请改变${quantity}再测几组。`;
}
