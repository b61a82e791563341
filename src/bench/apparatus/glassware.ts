/**
 * Glass in cross-section, and what is in it. Every vessel stands about the axis `x` with its mouth at `y`;
 * whatever `fill` paints stays inside.
 */
import { GLASS, GREY, INK, WATER } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';

type Fill = () => void;

/** Traces the inside, fills it, and draws the wall on top. */
function vessel(pen: Pen, trace: () => void, fill: Fill, wall = trace): void {
  const { c } = pen;
  pen.inside(trace, () => {
    c.fillStyle = GLASS;
    c.fill();
    fill();
  });
  pen.shape(wall, { width: 1.8 });
}

export function testTube(pen: Pen, { x, y, w, h }: Box, fill: Fill = () => {}): void {
  const { c } = pen;
  const r = w / 2;
  const inside = (lip: number) => () => {
    c.moveTo(x - r - lip, y - lip / 2);
    c.lineTo(x - r, y + lip);
    c.arc(x, y + h - r, r, Math.PI, 0, true);
    c.lineTo(x + r, y + lip);
    c.lineTo(x + r + lip, y - lip / 2);
  };
  vessel(pen, inside(0), fill, inside(4));
}

/** With a spout on the left. */
export function beaker(pen: Pen, { x, y, w, h }: Box, fill?: Fill): void {
  const [left, right] = [x - w / 2, x + w / 2];
  outlined(
    pen,
    [
      [left, y],
      [left, y + h],
      [right, y + h],
      [right, y],
    ],
    fill,
    [[left - 6, y - 4]],
  );
}

/** A conical flask. */
export function conicalFlask(pen: Pen, { x, y, w, h }: Box, fill?: Fill): void {
  const [neck, half] = [0.13 * w, w / 2];
  outlined(
    pen,
    [
      [x - neck, y],
      [x - neck, y + 0.24 * h],
      [x - half, y + h - 6],
      [x - half + 6, y + h],
      [x + half - 6, y + h],
      [x + half, y + h - 6],
      [x + neck, y + 0.24 * h],
      [x + neck, y],
    ],
    fill,
  );
}

function outlined(
  pen: Pen,
  outline: readonly Point[],
  fill: Fill = () => {},
  spout: readonly Point[] = [],
): void {
  const trace = (points: readonly Point[]) => () => {
    for (const point of points) pen.c.lineTo(...point);
  };
  vessel(pen, trace(outline), fill, trace([...spout, ...outline]));
}

/** Its tip ends 60 below. With a tap, or with a rubber tube and a bead for bases. */
export function burette(pen: Pen, { x, y, w, h }: Box, filled: number, color: string, hasTap: boolean): void {
  const bottom = y + h;
  const surface = y + 8 + (h - 8) * (1 - filled);
  pen.box(x - w / 2, surface, w, bottom - surface, { fill: color, stroke: null });
  for (let mark = y + 14; mark < bottom - 8; mark += 18)
    pen.line(x - w / 2, mark, x - w / 2 + 8, mark, { width: 0.8 });
  for (const side of [-1, 1]) {
    const wall: Point[] = [
      [w / 2, y],
      [w / 2, bottom],
      [3, bottom + 8],
      [3, bottom + 60],
    ];
    pen.path(
      wall.map(([across, height]) => [x + side * across, height]),
      { width: 1.8 },
    );
  }
  if (hasTap) pen.box(x - 14, bottom + 20, 28, 8, { fill: INK });
  else pen.circle(x, bottom + 24, 6, { fill: GREY });
}

/** Where the surface stands when this share of the vessel is full. */
export const surfaceOf = ({ y, h }: Box, share: number): number => y + h * (1 - share);

/** From its surface down to the bottom, or to what it floats on. */
export function liquid(pen: Pen, { x, y, w, h }: Box, surface: number, color = WATER, bottom = y + h): void {
  pen.box(x - w / 2, surface, w, bottom - surface, { fill: color, stroke: null });
  pen.line(x - w / 2, surface, x + w / 2, surface, { stroke: 'rgba(38,34,28,.5)', width: 1.2 });
}

/** Glass tubing that gas is led through. */
export function tubing(pen: Pen, path: readonly Point[], fill = '#FBFBF8', width = 7): void {
  pen.path(path, { width });
  pen.path(path, { width: width - 3, stroke: fill });
}
