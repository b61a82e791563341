/** What is drawn over what: nothing in the cloud hides by depth. */
export const DRAWN = { lines: 0, glows: 1, names: 2 };
