/** Importance, 1 to 5, decides a point's height and size. Lengths in scene units. */

const Y_MIN = 1.5;
export const Y_MAX = 34;
export const LEVELS = [1, 2, 3, 4, 5];

export const heightOf = (importance: number) => Y_MIN + ((Y_MAX - Y_MIN) * (importance - 1)) / 4;

/** of the coloured glow; every least distance between points follows from it */
export const glowRadius = (importance: number) => 1.05 + 0.22 * importance;
