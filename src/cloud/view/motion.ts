/** From 0 to 1, slow at both ends. */
export const easeInOutCubic = (t: number): number => (t < 0.5 ? 4 * t ** 3 : 1 - (2 - 2 * t) ** 3 / 2);

/** Whether the system is set to less motion: what would fly or slide is at its goal at once. */
export const prefersStill = (): boolean => window.matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Points and camera take this long to gather around a selected point, s. */
export const gatheringTime = (): number => (prefersStill() ? 0 : 1.1);
