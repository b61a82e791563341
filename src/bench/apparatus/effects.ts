/** Flames and glare. What moves follows the clock (s). */
import type { Pen, Point } from '../picture/pen';

/** A flame that stands on (x, y). */
export function flame(pen: Pen, x: number, y: number, h: number, color = 'rgba(236,152,48,.88)'): void {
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
