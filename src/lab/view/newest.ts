/** Keeps the newest record in sight as it comes; at all other times the table stays where it was scrolled to. */
export function createFollower(wrap: HTMLElement) {
  let shown: object | null = null;
  let count = 0;
  return (session: { rows: readonly unknown[] } | null): void => {
    const rows = session?.rows.length ?? 0;
    const isNew = session !== shown || rows > count;
    shown = session;
    count = rows;
    const newest = [...wrap.querySelectorAll('tr')].at(-1);
    if (isNew && newest)
      wrap.scrollTop += newest.getBoundingClientRect().top - wrap.getBoundingClientRect().top;
  };
}
