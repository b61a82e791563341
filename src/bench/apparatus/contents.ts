/** What rises, floats and gathers in a vessel. */
import { WHITE } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';
import { seeded } from '../random';

const part = (x: number): number => x - Math.floor(x);

/** Gas rising through the box. */
export function bubbles(pen: Pen, { x, y, w, h }: Box, count: number, clock: number): void {
  for (let i = 0; i < Math.min(count, 40); i++) {
    const [across, risen, r] = [
      part(0.618 * i + 0.3),
      part(0.37 * i + 0.25 * clock),
      1.3 + 1.8 * part(0.29 * i),
    ];
    pen.circle(x + w * across, y + h * (1 - risen), r, {
      ...{ fill: 'rgba(255,255,255,.75)', stroke: 'rgba(70,100,125,.85)', width: 0.9 },
    });
  }
}

/** Fine particles that float in a liquid, or cling to a plate. */
export function grains(pen: Pen, { x, y, w, h }: Box, count: number, color: string): void {
  const next = seeded(11);
  for (let i = 0; i < count; i++)
    pen.circle(x + w * next(), y + h * next(), 0.7 + next(), { fill: color, stroke: null });
}

/** A heap of this height on the bottom of the vessel, ragged on top. */
export function precipitate(pen: Pen, { x, y, w, h }: Box, height: number, color: string): void {
  if (height < 0.1) return;
  const next = seeded(13);
  const [left, base] = [x - w / 2, y + h];
  const edge = Array.from(
    { length: 23 },
    (_, i): Point => [left + (w * i) / 22, base - height + (next() - 0.5) * Math.min(7, height / 3)],
  );
  pen.path([...edge, [left + w, base], [left, base]], { fill: color, stroke: null });
  pen.path(edge, { stroke: 'rgba(38,34,28,.25)', width: 0.8 });
  grains(pen, { x: left, y: base - 1.3 * height, w, h: height }, 12, color || WHITE);
}
