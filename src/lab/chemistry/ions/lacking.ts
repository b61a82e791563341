/** % of an ion from which on it counts as precipitated */
export const COMPLETE = 99.5;

/** Which ion of a precipitation is in short supply; `neither` where both count as precipitated. */
export type Lacking = 'cation' | 'anion' | 'neither';

/** Both in the amounts that fit together. */
export function lackingOf(cation: number, anion: number): Lacking {
  if (100 * Math.min(cation, anion) >= COMPLETE * Math.max(cation, anion)) return 'neither';
  return cation < anion ? 'cation' : 'anion';
}
