/** Sees the page's events before anything on the page does. */
export const watch = <Type extends keyof WindowEventMap>(
  type: Type,
  act: (event: WindowEventMap[Type]) => void,
): void => window.addEventListener(type, act, { capture: true });
