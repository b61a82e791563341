/** Flames and glare. What moves follows the clock (s). */
import type { Pen, Point } from '../picture/pen';
import { seeded } from '../random';

/** A flame that stands on (x, y). */
export function flame(
  pen: Pen,
  x: number,
  y: number,
  h: number,
  color: string | CanvasGradient = 'rgba(236,152,48,.88)',
): void {
  const { c } = pen;
  const tongue = (height: number, half: number) => () => {
    c.moveTo(x, y - height);
    c.bezierCurveTo(x + half * 0.4, y - 0.7 * height, x + half * 1.6, y - 0.3 * height, x + half * 0.5, y);
    c.lineTo(x - half * 0.5, y);
    c.bezierCurveTo(x - half * 1.6, y - 0.3 * height, x - half * 0.4, y - 0.7 * height, x, y - height);
  };
  pen.shape(tongue(h, 0.28 * h), { fill: color, stroke: null });
  pen.shape(tongue(0.56 * h, 0.14 * h), { fill: 'rgba(255,232,160,.9)', stroke: null });
}

/** Rays about a bright core, slowly turning. */
export function glare(pen: Pen, [x, y]: Point, core: number, reach: number, clock: number): void {
  const stroke = 'rgba(250,214,90,.8)';
  for (let i = 0; i < 12; i++) {
    const angle = (Math.PI * i) / 6 + 0.3 * clock;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    pen.line(x + cos * core, y + sin * core, x + cos * reach, y + sin * reach, {
      stroke,
      width: i % 2 ? 1.2 : 2.2,
    });
  }
  pen.circle(x, y, core, { fill: stroke, stroke: null });
}

/** Burning particles that fly off in all directions. */
export function sparks(
  pen: Pen,
  [x, y]: Point,
  reach: number,
  count: number,
  clock: number,
  stroke = 'rgba(245,160,50,.95)',
): void {
  const next = seeded(7);
  for (let i = 0; i < count; i++) {
    const angle = 2 * Math.PI * next();
    const from = reach * (0.45 + 0.9 * ((next() + clock) % 1));
    const to = from + 10 * (0.5 + next());
    const [cos, sin] = [Math.cos(angle), 0.75 * Math.sin(angle)];
    pen.line(x + cos * from, y + sin * from, x + cos * to, y + sin * to, { stroke, width: 1.6 });
  }
}

/** Gas, fumes or a glow, thinning out towards its edge. `rgb` is a colour without opacity, such as `168,72,40`. */
export function haze(pen: Pen, [x, y]: Point, radius: number, rgb: string, opacity = 0.7): void {
  const { c } = pen;
  const shade = c.createRadialGradient(x, y, 0, x, y, radius);
  shade.addColorStop(0, `rgba(${rgb},${opacity})`);
  shade.addColorStop(0.5, `rgba(${rgb},${0.6 * opacity})`);
  shade.addColorStop(1, `rgba(${rgb},0)`);
  pen.circle(x, y, radius, { fill: shade, stroke: null });
}
