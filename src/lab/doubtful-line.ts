/** How a conclusion speaks of points that make no line to rely on. */
import { pointsOf, type Rows } from './fits';

/**
 * After rows that were taken under different conditions; `cure` says how to measure anew. By its first word the card
 * knows a warning.
 */
export const mixed = (data: string, line: string, cure: string): string =>
  `注意：表中有${data}，各点不在同一条 ${line}上。请清空数据，${cure}。`;

/** What the line through such rows gives, without the law that it would show; `mixture` says why it means nothing. */
export const forcedLine = (rows: readonly unknown[], result: string, mixture: string): string =>
  `${rows.length} 组数据若硬作一条直线，${result}。${mixture}`;

/** largest by smallest value on the x axis, up to which reading errors tilt the line too much */
const ALIKE = 1.5;

export function areAlike<Key extends string>(rows: Rows<Key>, x: Key): boolean {
  const sizes = pointsOf(rows, x, x).map(point => Math.abs(point.x));
  return Math.max(...sizes) <= ALIKE * Math.min(...sizes);
}

/** After points that lie too close together; `quantity` is what to change next. */
export const alike = <Key extends string>(rows: Rows<Key>, x: Key, quantity: string): string =>
  areAlike(rows, x)
    ? `注意：各点的横坐标相差不大，由它们画出的直线还不可靠。请改变${quantity}再测几组。`
    : '';
