export const PAL = {
  cyan: '#4fc3f7',
  gold: '#ffd54f',
  gray: '#8fa3c0',
  red: '#ff8a80',
  white: '#eaf2ff',
} as const;

export const AXIS_COLOR = 'rgba(143,163,192,0.42)';
export const AXIS_TEXT = 'rgba(143,163,192,0.8)';
export const ORIGIN_TEXT = 'rgba(143,163,192,0.6)';
export const GRID_COLOR = 'rgba(234,242,255,0.05)';
export const POLAR_GRID = 'rgba(143,163,192,0.20)';
export const POLAR_RAY = 'rgba(143,163,192,0.32)';
export const POLAR_MAIN = 'rgba(143,163,192,0.5)';

const HEXADECIMAL = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;
const FUNCTIONAL = /^rgba?\((.*)\)$/i;

/** The same colour with another opacity; a colour written in any other way stays as it is. */
export function colToA(color: string, alpha: number): string {
  const hexadecimal = HEXADECIMAL.exec(color);
  const parts = hexadecimal
    ? hexadecimal.slice(1).map(pair => String(Number.parseInt(pair, 16)))
    : (FUNCTIONAL.exec(color)?.[1].split(',') ?? []);
  if (parts.length < 3) return color;
  const [red, green, blue] = parts.map(part => part.trim());
  return `rgba(${red},${green},${blue},${alpha})`;
}
