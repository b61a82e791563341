/** All windows share one record of expressions, so each of them writes only what was changed in it. */
import { afterPause } from '../../kit/after-pause';
import { merged, type SavedExpressions, save, savedExpressions } from './record';

/** ms */
const PAUSE = 300;

interface Keeper {
  /** from here on changes of this state count */
  start(state: () => SavedExpressions): void;
  /** writes them after a pause */
  save(): void;
}

export function createKeeper(): Keeper {
  let current: (() => SavedExpressions) | undefined;
  let before: SavedExpressions | undefined;

  const writing = afterPause(PAUSE, () => {
    const now = current?.();
    if (!now || !before || JSON.stringify(now) === JSON.stringify(before)) return;
    save(merged(savedExpressions(), before, now));
    before = now;
  });

  window.addEventListener('pagehide', writing.now);
  return {
    start(state) {
      current = state;
      before = state();
    },
    save: writing.soon,
  };
}
