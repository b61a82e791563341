interface Paused {
  /** after the pause; each further call begins it anew */
  soon(): void;
  now(): void;
}

/** Work that waits until the user has paused. */
export function afterPause(milliseconds: number, work: () => void): Paused {
  let waiting = 0;
  const now = () => {
    clearTimeout(waiting);
    work();
  };
  return {
    now,
    soon() {
      clearTimeout(waiting);
      waiting = window.setTimeout(now, milliseconds);
    },
  };
}
