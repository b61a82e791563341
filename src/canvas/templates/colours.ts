const RGB = {
  cyan: [79, 195, 247],
  gold: [255, 213, 79],
  red: [255, 138, 128],
  gray: [143, 163, 192],
  white: [234, 242, 255],
  teal: [77, 182, 172],
} as const;

type ColourName = keyof typeof RGB;

const opaque = (name: ColourName): string =>
  `#${RGB[name].map(part => part.toString(16).padStart(2, '0')).join('')}`;

export const CYAN = opaque('cyan');
export const GOLD = opaque('gold');
export const RED = opaque('red');
export const GRAY = opaque('gray');
export const WHITE = opaque('white');
export const TEAL = opaque('teal');
export const TRANSPARENT = 'rgba(0,0,0,0)';

/** The opacity is a text, so that it stands as written. */
export const faint = (name: ColourName, opacity: string): string => `rgba(${RGB[name].join(',')},${opacity})`;
