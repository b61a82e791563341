/** ℃; up to here nothing warms a vessel, and no flame burns below it */
export const ROOM = 30;
