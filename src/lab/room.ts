/** ℃; up to here nothing warms a vessel, and no flame burns below it */
export const ROOM = 30;

/** ℃; from here on a water bath boils */
export const BOILING = 95;
