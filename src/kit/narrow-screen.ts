/** Phones, and windows as narrow as one. */
const NARROW = '(max-width: 768px)';

/** Tutor and laboratories stand one part above the other. */
export const STACKED = '(max-width: 900px)';

export function isNarrow(): boolean {
  try {
    return window.matchMedia(NARROW).matches;
  } catch {
    return false; // without media queries there is no phone
  }
}

/** Phones, whichever way they are held, and windows as small as one. */
export const isSmall = (): boolean => isNarrow() || window.innerHeight <= 520;

/** Phones and tablets, whichever way they are held. */
export const usesFingers = (): boolean => window.matchMedia('(pointer: coarse)').matches;
