interface Paused {
  /** after the pause; each further call begins it anew */
  soon(): void;
  now(): void;
  cancel(): void;
}

/** Work that waits until nothing has asked for it for a while: the user has paused, the window has its size. */
export function afterPause(milliseconds: number, work: () => void): Paused {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(waiting);
  const now = () => {
    cancel();
    work();
  };
  return {
    soon() {
      cancel();
      waiting = setTimeout(now, milliseconds);
    },
    now,
    cancel,
  };
}
