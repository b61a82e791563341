/** Which ion of a precipitation is in short supply; `neither` where both are used up. */
export type Lacking = 'cation' | 'anion' | 'neither';

/** Both in the amounts that fit together. */
export function lackingOf(cation: number, anion: number): Lacking {
  if (Math.abs(cation - anion) <= 0.02 * Math.max(cation, anion)) return 'neither';
  return cation < anion ? 'cation' : 'anion';
}

/** % of an ion from which on it counts as precipitated */
export const COMPLETE = 99.5;
