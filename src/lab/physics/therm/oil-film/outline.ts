/** The film's uneven outline, and the cells of the grid paper that count as inside it. */

/** waves around the outline: how many, how high (share of the radius), where they begin */
const WAVES = [
  [3, 0.055, 1.1],
  [5, 0.04, 2.3],
  [7, 0.028, 0.7],
] as const;
/** keeps the area that of a disc with the mean radius */
const EVEN = Math.sqrt(1 + WAVES.reduce((sum, [, height]) => sum + height ** 2 / 2, 0));

/** Distance of the outline from the middle at this angle, for a film of unit mean radius. */
export const outline = (angle: number): number =>
  (1 + WAVES.reduce((sum, [count, height, start]) => sum + height * Math.cos(count * angle + start), 0)) /
  EVEN;

export interface Run {
  /** cells counted from the middle of the paper: the first of the run, and how many */
  column: number;
  row: number;
  length: number;
}

/**
 * The `count` cells that lie deepest inside a film of this mean radius (in cells), as runs along the rows:
 * those with more than half of their area inside.
 */
export function countedCells(radius: number, count: number): Run[] {
  const reach = Math.ceil(1.15 * radius) + 1;
  const cells: { column: number; row: number; depth: number }[] = [];
  for (let row = -reach; row < reach; row++)
    for (let column = -reach; column < reach; column++) {
      const [x, y] = [column + 0.5, row + 0.5];
      cells.push({ column, row, depth: Math.hypot(x, y) / outline(Math.atan2(y, x)) });
    }
  const counted = cells
    .sort((one, other) => one.depth - other.depth)
    .slice(0, count)
    .sort((one, other) => one.row - other.row || one.column - other.column);
  const runs: Run[] = [];
  for (const { column, row } of counted) {
    const run = runs.at(-1);
    if (run?.row === row && run.column + run.length === column) run.length++;
    else runs.push({ column, row, length: 1 });
  }
  return runs;
}
