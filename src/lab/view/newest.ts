/** Keeps the newest record in sight as it comes; at all other times the table stays where it was scrolled to. */
import type { ShownSession } from './bench';

export function createFollower(wrap: HTMLElement) {
  let shown: ShownSession | null = null;
  let count = 0;
  return (session: ShownSession | null): void => {
    const rows = session?.rows.length ?? 0;
    const isNew = session !== shown || rows > count;
    shown = session;
    count = rows;
    const newest = [...wrap.querySelectorAll('tr')].at(-1);
    if (isNew && newest) wrap.scrollTop = newest.offsetTop;
  };
}
