import type { Line, Point } from './state';

/** What an entry may ask of the rest of its scene. */
export interface References {
  point(value: unknown): Point | undefined;
  line(value: unknown): Line | undefined;
  /** of a number or an expression text; else NaN */
  number(value: unknown): number;
  /** phase of the animation */
  u: number;
}

/** Square of the distance at which two points count as one. */
export const NEAR = 1e-18;

export const length2 = ({ dx, dy }: Line): number => dx * dx + dy * dy;

/** The line through two points that are not the same. */
export function lineThrough(a: unknown, b: unknown, scene: References): Line | undefined {
  const line = scene.line({ a, b });
  return line && length2(line) > NEAR ? line : undefined;
}
