/** Magnets and coils. North poles are red, south poles blue. */
import { BLUE, COPPER, RED, WHITE } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';

export const NORTH = RED;
export const SOUTH = BLUE;

const poleColor = (isNorth: boolean): string => (isNorth ? NORTH : SOUTH);

/** One pole, with its letter; `opacity` below 1 lets what is behind it show. */
export function pole(pen: Pen, { x, y, w, h }: Box, isNorth: boolean, opacity = 1): void {
  pen.c.globalAlpha = opacity;
  pen.box(x, y, w, h, { fill: poleColor(isNorth), stroke: null });
  pen.c.globalAlpha = 1;
  pen.box(x, y, w, h);
}

/** In the middle of a pole. */
export const poleLetter = (pen: Pen, x: number, y: number, isNorth: boolean): void =>
  pen.text(isNorth ? 'N' : 'S', x, y, {
    align: 'center',
    bold: true,
    color: WHITE,
    size: 14,
    isOnDark: true,
  });

/** Upright about the axis x, its lower end at `foot`. */
export function barMagnet(pen: Pen, x: number, foot: number, isNorthDown: boolean): void {
  const [w, half] = [34, 46];
  for (const isLower of [false, true]) {
    const y = foot - (isLower ? half : 2 * half);
    const isNorth = isLower === isNorthDown;
    pole(pen, { x: x - w / 2, y, w, h: half }, isNorth);
    poleLetter(pen, x, y + half / 2, isNorth);
  }
  pen.solid(x - w / 2, foot - 2 * half, w, 2 * half);
}

/** The turns in front of a coil or of a limb of a core; answers the ends of the first and the last one. */
export function winding(pen: Pen, { x, y, w, h }: Box, count: number, color = COPPER) {
  const pitch = h / count;
  const turns = Array.from({ length: count }, (_, i) => ({
    left: [x, y + i * pitch] as Point,
    right: [x + w, y + (i + 0.5) * pitch] as Point,
  }));
  for (const { left, right } of turns)
    pen.path([left, right], { stroke: color, width: Math.min(3, 0.5 * pitch) });
  return [turns[0], turns.at(-1)!] as const;
}
