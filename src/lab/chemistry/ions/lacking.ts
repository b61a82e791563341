/** % of an ion from which on it counts as precipitated */
export const COMPLETE = 99.5;

/** Which ion of a precipitation is in short supply; `neither` where they match within 2 % and no cation is left. */
type Lacking = 'cation' | 'anion' | 'neither';

/** Both in the amounts that fit together. */
export function lackingOf(cation: number, anion: number): Lacking {
  if (anion < (COMPLETE / 100) * cation) return 'anion';
  return anion - cation <= 0.02 * anion ? 'neither' : 'cation';
}
