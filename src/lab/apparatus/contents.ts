/** What rises, floats and gathers in a vessel. */
import { apart } from '../picture/apart';
import { faded } from '../picture/palette';
import type { Box, Paint, Pen, Point } from '../picture/pen';
import { seeded } from '../random';
import { spanOf, type Vessel } from './glassware';

const part = (x: number): number => x - Math.floor(x);

/** Gas rising through the box. */
export function bubbles(pen: Pen, { x, y, w, h }: Box, count: number, clock: number): void {
  for (let i = 0; i < Math.min(count, 40); i++) {
    const [across, risen, r] = [
      part(0.7549 * i + 0.3),
      part(0.5698 * i + 0.25 * clock),
      1.3 + 1.8 * part(0.29 * i),
    ];
    pen.circle(x + w * across, y + h * (1 - risen), r, {
      fill: 'rgba(255,255,255,.75)',
      stroke: 'rgba(70,100,125,.85)',
      width: 0.9,
    });
  }
}

/** Fine particles that float in a liquid, or cling to a plate. */
export function grains(pen: Pen, { x, y, w, h }: Box, count: number, color: string): void {
  const next = seeded(11);
  for (let i = 0; i < count; i++)
    pen.circle(x + w * next(), y + h * next(), 0.7 + next(), { fill: color, stroke: null });
}

/** Light enough to read as white, and dark enough to be seen in white glass. */
export const WHITE_SOLID = '#EFEDE8';

interface Kind {
  color: string;
  /** 0 … 1 of the grains */
  share: number;
}

/** A heap of this height on the bottom of the vessel, ragged on top; grains of a second kind may lie in it. */
export function precipitate(
  pen: Pen,
  vessel: Vessel,
  height: number,
  color = WHITE_SOLID,
  other?: Kind,
): void {
  if (height < 0.1) return;
  const isMostlyOther = other && other.share > 0.5;
  const [ground, grain] = isMostlyOther ? [other.color, { color, share: 1 - other.share }] : [color, other];
  const { x, y, w, h } = spanOf(vessel);
  const next = seeded(13);
  const [left, base] = [x - w / 2, y + h];
  const edge = Array.from(
    { length: 23 },
    (_, i): Point => [left + (w * i) / 22, base - height + (next() - 0.5) * Math.min(7, height / 3)],
  );
  const heap: Point[] = [...edge, [left + w, base], [left, base]];
  pen.path(heap, { fill: ground, stroke: null });
  pen.inside(
    () => {
      for (const point of heap) pen.c.lineTo(...point);
    },
    () => {
      const spots: { at: Point; isOther: boolean }[] = [];
      for (let up = 1; up < height + 4; up += 3.4)
        for (let across = next() * 3; across < w; across += 3.8)
          spots.push({ at: [left + across, base - up - next()], isOther: next() < (grain?.share ?? 0) });
      const dots = (isOther: boolean, r: number, paint: Paint) =>
        pen.shape(() => {
          for (const { at } of spots.filter(spot => spot.isOther === isOther)) {
            pen.c.moveTo(at[0] + r, at[1]);
            pen.c.arc(...at, r, 0, 2 * Math.PI);
          }
        }, paint);
      dots(false, 1.5, { stroke: faded(0.08), width: 0.6 });
      if (grain) dots(true, 2.2, { fill: grain.color, stroke: null });
    },
  );
  pen.path(edge, { stroke: faded(0.55), width: 1 });
}

/** How far down a flat piece of this width sinks into the round end of a tube. */
const restIn = ({ y, w, h }: Box, width: number): number =>
  y + h - w / 2 + Math.sqrt(Math.max(0, (w / 2) ** 2 - (width / 2) ** 2));

/**
 * A strip, a nail or a rod that stands in a tube: its foot on the round end, its head leaning on the wall. `draw` sees
 * it upright, `x` as its axis. What is too short to lean lies on the bottom.
 */
export function leanIn(pen: Pen, tube: Box, piece: { w: number; h: number }, draw: (at: Box) => void): void {
  const { w, h } = piece;
  const r = tube.w / 2 - 1;
  const reach = (1.5 * r) / Math.hypot(w, h);
  const foot: Point = [tube.x - r / 2, tube.y + tube.h - 1 - r + 0.866 * r];
  const isLying = reach > 0.95;
  apart(pen.c, () => {
    if (isLying) pen.c.translate(tube.x - h / 2, restIn(tube, h));
    else pen.c.translate(...foot);
    pen.c.rotate(isLying ? Math.PI / 2 : Math.asin(reach) - Math.atan2(w, h));
    draw({ x: isLying ? -w / 2 : w / 2, y: -h, w, h });
  });
}
