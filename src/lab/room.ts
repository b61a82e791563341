/** ℃; up to here nothing warms a vessel, and no flame burns below it */
export const ROOM = 30;

/** Neither warmed nor cooled. */
export const isRoom = (celsius: number): boolean => celsius > 15 && celsius <= ROOM;

/** ℃; from here on a water bath boils */
export const BOILING = 95;
