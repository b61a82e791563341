/** The three heights of the bottom sheet, in % of the window's, and what a drag on its head, in px, does to them. */
export const SHEET_HEIGHTS = [55, 62, 70] as const;
export type SheetLevel = 0 | 1 | 2;
export const DEFAULT_LEVEL: SheetLevel = 1;

/** a drag longer than this moves one level */
const LEVEL_STEP = 40;
const SHORTEST_CLOSING_DRAG = 90;
const LARGEST_LIFT = 48;

/** The level that a rendered height stands for, given its share of the window's height. */
export const levelOfShare = (share: number): SheetLevel => (share < 0.585 ? 0 : share > 0.655 ? 2 : 1);

/** How far the sheet follows a finger that has moved `dy` down (up when negative). */
export const followed = (dy: number): number => (dy >= 0 ? dy : -Math.min(-dy / 3, LARGEST_LIFT));

/** Where a drag by `dy` leaves a sheet of this height. */
export function released(dy: number, level: SheetLevel, height: number): SheetLevel | 'closed' {
  if (dy > Math.max(SHORTEST_CLOSING_DRAG, height / 4)) return 'closed';
  if (dy < -LEVEL_STEP) return Math.min(level + 1, 2) as SheetLevel;
  if (dy > LEVEL_STEP) return Math.max(level - 1, 0) as SheetLevel;
  return level;
}
