import { PAL } from '../drawing/palette';
import type { Engine } from '../state';
import type { UserRows } from './row';

/** Colours of the student's curves, in the order in which they are given out. */
const PAL_LIST: readonly string[] = [
  PAL.cyan,
  PAL.gold,
  PAL.red,
  '#7ee787',
  '#c792ea',
  '#ffab40',
  '#4dd0e1',
  '#f06292',
  '#aed581',
  '#9575cd',
];

export function nextColor(user: UserRows): string {
  const color = PAL_LIST[user.colorIndex];
  user.colorIndex = (user.colorIndex + 1) % PAL_LIST.length;
  return color;
}

/** The next colour that isn't in use, or the next one when all are. */
export function ueNextColor({ user }: Engine, used: unknown): string {
  const taken: unknown[] = Array.isArray(used) ? used : [];
  for (let i = 0; i < PAL_LIST.length; i++) {
    const color = nextColor(user);
    if (!taken.includes(color)) return color;
  }
  // once round the list the index is where it was
  return nextColor(user);
}
