/** A burette over a conical flask, as a titration needs them. */
import type { ChemistryPen } from '../../contract';
import { insideOutline, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Point } from '../../kit/effects';
import { faded } from '../../kit/lines';

interface Titration {
  x: number;
  y: number;
  /** of the standard solution, and how much of the burette it fills */
  standard: string;
  filled: number;
  flask: string;
  /** a rubber tube with a bead for bases, a glass tap for the others */
  hasTap: boolean;
  names: { burette: string; flask: string };
}

const W = 22;
const LENGTH = 210;

export function titration(g: ChemistryPen, caption: Caption, { x, y, ...t }: Titration): void {
  const [left, right, end] = [x - W / 2, x + W / 2, y + LENGTH];
  const level = y + 14 + (LENGTH - 24) * (1 - t.filled);
  g.rect(left, level, W, end - level, t.standard, true);
  for (let mark = y + 14; mark < end - 8; mark += 18) g.line(left, mark, left + 8, mark, faded(0.5), 1);
  vessel(g, [
    [left, y],
    [left, end],
    [x - 3, end + 8],
    [x - 3, end + 52],
  ]);
  vessel(g, [
    [right, y],
    [right, end],
    [x + 3, end + 8],
    [x + 3, end + 52],
  ]);
  if (t.hasTap) g.rect(x - 14, end + 18, 28, 8, faded(0.75), true);
  else g.circle(x, end + 22, 6, faded(0.6), true);

  const neck = end + 62;
  const outline: Point[] = [
    [x - 14, neck],
    [x - 14, neck + 26],
    [x - 56, neck + 108],
    [x + 56, neck + 108],
    [x + 14, neck + 26],
    [x + 14, neck],
  ];
  insideOutline(g, outline, () => g.liquid(x - 60, neck + 66, 120, 60, t.flask));
  vessel(g, outline);
  caption(t.names.burette, x + 30, y + 60);
  caption(t.names.flask, x + 66, neck + 96);
}

/** What the apparatus covers below and beside its (x, y). */
export const TITRATION_HEIGHT = LENGTH + 62 + 108;
