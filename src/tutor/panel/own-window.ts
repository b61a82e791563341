/** The tutor's window of its own, as the main page opens it. */
let own: Window | null = null;

/** This page is that window. */
export const isOwnWindow = (): boolean => window.__xiwangStandalone === true;

/** Loads the tutor anew, also where its window is open already. False when the browser refuses the window. */
export function openOwnWindow(): boolean {
  own = window.open('xiwang.html', 'yc_xiwang');
  own?.focus?.();
  return Boolean(own);
}

/**
 * Brings a live window to the front: opening it again would end its conversation. An iPad leaves it behind this page,
 * so there the panel has to open too. Only iPads and iPhones know the property.
 */
export function showOwnWindow(): boolean {
  if (!own || own.closed) return openOwnWindow();
  own.focus?.();
  return !CSS.supports('-webkit-touch-callout', 'none');
}
