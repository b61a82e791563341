/** Phones, and windows as narrow as one. */
export const NARROW = '(max-width: 768px)';

export function isNarrow(): boolean {
  try {
    return window.matchMedia(NARROW).matches;
  } catch {
    return false; // without media queries there is no phone
  }
}
