/** Vessels, electrodes, and what gathers on them. Lengths are units of the scene. */
import { seeded } from '../../kit/figures';
import { COLORS, type Pen } from '../../scene/pen';

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export const SOLUTION = {
  /** dilute acids, brine, zinc sulfate */
  clear: 'rgba(190,214,230,.5)',
  /** Cu²⁺; `strength` 0 … 1 */
  copper: (strength: number) => `rgba(58,132,205,${0.12 + 0.5 * strength})`,
};
export const METALS = {
  copper: '#B4552F',
  zinc: '#AEB8BF',
  /** with its oxide film */
  dullZinc: '#8E8E86',
  iron: '#7E7F7D',
  graphite: '#4F4F4B',
};
export const CHLORINE = '#7C8A14';

export const electrode = (pen: Pen, { x, y, w, h }: Box, fill: string): void =>
  pen.box(x, y, w, h, { fill, stroke: COLORS.ink, width: 1.2 }, 1);

const part = (x: number): number => x - Math.floor(x);

/** They rise through the box, each at its own place; `clock` moves them. */
export function bubbles(pen: Pen, box: Box, clock: number, count: number, color: string): void {
  for (let i = 0; i < Math.round(count); i++) {
    const climbed = part(0.37 * i + 0.25 * clock);
    const across = part(0.61 * i + 0.13 * Math.sin(clock + i));
    const r = 1.3 + 1.8 * part(0.29 * i + 0.3);
    pen.circle(box.x + box.w * across, box.y + box.h * (1 - climbed), r, {
      ...{ fill: 'rgba(255,255,255,.6)', stroke: color, width: 1 },
    });
  }
}

/** Grains scattered over the box; the same seed scatters them alike. */
export function grains(pen: Pen, box: Box, count: number, color: string, seed = 1): void {
  const random = seeded(seed);
  for (let i = 0; i < Math.round(count); i++) {
    const [x, y] = [box.x + 2 + random() * (box.w - 4), box.y + 2 + random() * (box.h - 4)];
    pen.circle(x, y, 0.8 + random(), { fill: color });
  }
}
