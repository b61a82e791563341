/** What the page shows in the element with this id; empty without it. */
export const shownText = (id: string): string => document.getElementById(id)?.textContent?.trim() ?? '';
