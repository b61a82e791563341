/** A small graph beside the apparatus: the theoretical curve, and what has been measured on it. */
import type { ChemistryPen } from '../contract';
import type { Caption } from './captions';
import { faded } from './lines';

export interface Curve {
  x: number;
  y: number;
  w: number;
  h: number;
  /** largest values on the axes; both begin at 0 */
  xMax: number;
  yMax: number;
  xLabel: string;
  yLabel: string;
  theory: readonly (readonly [number, number])[];
  measured: readonly (readonly [number, number])[];
  /** a value on the x axis that is marked */
  mark: { at: number; label: string };
}

const RED = 'rgba(170,50,40,.9)';

export function drawCurve(g: ChemistryPen, caption: Caption, curve: Curve): void {
  const { x, y, w, h, xMax, yMax, mark } = curve;
  const px = (value: number) => x + w * Math.min(1, value / xMax);
  const py = (value: number) => y + h * (1 - Math.min(1, value / yMax));
  const path = (points: Curve['theory'], color: string, width: number) =>
    points.slice(1).forEach(([x1, y1], i) => {
      const [x0, y0] = points[i]!;
      g.line(px(x0), py(y0), px(x1), py(y1), color, width);
    });
  g.line(x, y, x, y + h, faded(0.7), 1.4);
  g.line(x, y + h, x + w, y + h, faded(0.7), 1.4);
  g.line(px(mark.at), y, px(mark.at), y + h, faded(0.35), 1, [4, 4]);
  path(curve.theory, faded(0.35), 1.6);
  path(curve.measured, RED, 2);
  for (const [at, value] of curve.measured) g.circle(px(at), py(value), 2.6, RED, true);
  caption(curve.yLabel, x - 4, y - 10);
  caption(curve.xLabel, x + w, y + h + 20, { align: 'right' });
  caption(mark.label, px(mark.at), y + h + 40, { align: 'center', color: RED });
}

/** The measured points that a table holds under two columns. */
export const pointsOf = (
  rows: readonly { measures: Record<string, unknown> }[],
  xKey: string,
  yKey: string,
): [number, number][] =>
  rows.flatMap(({ measures: { [xKey]: x, [yKey]: y } }) =>
    typeof x === 'number' && typeof y === 'number' ? [[x, y]] : [],
  );
