/** A small graph beside the apparatus: the line that the law gives, and the points measured so far. */
import type { ChemistryPen } from '../../contract';
import type { Caption } from '../../kit/captions';
import { faded } from '../../kit/lines';

type Pair = readonly [x: number, y: number];

interface Plot {
  x: number;
  y: number;
  w: number;
  h: number;
  xLabel: string;
  yLabel: string;
  law: readonly Pair[];
  measured: readonly Pair[];
  /** the present setting on the x axis */
  now: { at: number; label: string };
  /** the axes meet at zero, not at the smallest values */
  fromZero?: boolean;
}

const RED = 'rgba(170,50,40,.9)';

function scale(values: readonly number[], fromZero: boolean, start: number, length: number) {
  const low = fromZero ? 0 : Math.min(...values);
  const span = Math.max(...values) - low || 1;
  const margin = fromZero ? 0 : 0.08;
  return (value: number) => start + length * (margin + (0.94 - margin) * ((value - low) / span));
}

export function drawPlot(g: ChemistryPen, caption: Caption, plot: Plot): void {
  const { x, y, w, h, law, measured, now, fromZero = false } = plot;
  const all = [...law, ...measured];
  const px = scale([now.at, ...all.map(([value]) => value)], fromZero, x, w);
  const py = scale(
    all.map(([, value]) => value),
    fromZero,
    y + h,
    -h,
  );
  g.line(x, y, x, y + h, faded(0.7), 1.4);
  g.line(x, y + h, x + w, y + h, faded(0.7), 1.4);
  g.line(px(now.at), y, px(now.at), y + h, faded(0.35), 1, [4, 4]);
  law.slice(1).forEach(([x1, y1], i) => {
    const [x0, y0] = law[i]!;
    g.line(px(x0), py(y0), px(x1), py(y1), faded(0.4), 1.6);
  });
  for (const [at, value] of measured) g.circle(px(at), py(value), 3.4, RED, true);
  caption(plot.yLabel, x - 4, y - 10);
  caption(plot.xLabel, x + w, y + h + 20, { align: 'right' });
  caption(now.label, px(now.at), y + h + 42, { align: 'center', color: RED });
}
