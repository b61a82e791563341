/** About the colour that light of a wavelength (nm) has for the eye. */
import { clamp } from '../numbers';

/** red, green and blue at these wavelengths; between them they change evenly */
const HUES: readonly [nm: number, red: number, green: number, blue: number][] = [
  [380, 1, 0, 1],
  [440, 0, 0, 1],
  [490, 0, 1, 1],
  [510, 0, 1, 0],
  [580, 1, 1, 0],
  [645, 1, 0, 0],
  [780, 1, 0, 0],
];

/** Less brightness is darker, less opacity lets the ground through. */
export function waveColor(wavelength: number, brightness = 1, opacity = 1): string {
  const nm = clamp(wavelength, 380, 780);
  const next = Math.max(
    1,
    HUES.findIndex(([end]) => nm <= end),
  );
  const [from, to] = [HUES[next - 1], HUES[next]];
  const share = (nm - from[0]) / (to[0] - from[0]);
  const channel = (i: 1 | 2 | 3) => Math.round(255 * brightness * (from[i] + (to[i] - from[i]) * share));
  return `rgba(${channel(1)},${channel(2)},${channel(3)},${opacity})`;
}

const NAMES = [
  [450, '紫'],
  [495, '蓝'],
  [570, '绿'],
  [590, '黄'],
  [620, '橙'],
] as const;

export const colourName = (nm: number): string => NAMES.find(([end]) => nm < end)?.[1] ?? '红';
