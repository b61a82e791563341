/**
 * The user's rows, ranges and slider values, as they are kept between visits. All windows share one record, so each
 * of them writes only what was changed in it.
 */
import type { DrawingCanvas } from '../../canvas/contract';
import { localStore } from '../../kit/storage';

const KEY = 'yc_xw_expr_v1';
/** ms */
const PAUSE = 300;

export interface ExprState {
  v: 1;
  /** the two inputs as typed */
  theta: [string, string];
  /** polar grid */
  grid: boolean;
  exprs: { src: string; color: string }[];
  params: Record<string, { v: number; min: number; max: number; step: number; touched: 0 | 1 }>;
}

export function readState(): Partial<ExprState> | null {
  try {
    const state = JSON.parse(localStore.read(KEY) ?? 'null');
    return typeof state === 'object' ? state : null;
  } catch {
    return null; // damaged: the bar starts empty
  }
}

/** The record after one window's state has changed; what other windows have written since stays. */
export function merged(stored: Partial<ExprState>, before: ExprState, now: ExprState): ExprState {
  const own = new Set([...before.exprs, ...now.exprs].map(row => row.src));
  const rows = Array.isArray(stored.exprs) ? stored.exprs : [];
  const params = Object.entries(stored.params ?? {}).filter(([name]) => !(name in before.params));
  const isSame = String(now.theta) === String(before.theta);
  return {
    v: 1,
    theta: (isSame && stored.theta) || now.theta,
    grid: (now.grid === before.grid && stored.grid) || now.grid,
    exprs: [...now.exprs, ...rows.filter(row => row && !own.has(row.src))],
    params: { ...Object.fromEntries(params), ...now.params },
  };
}

interface Keeper {
  /** from here on changes of this state count */
  start(state: () => ExprState): void;
  /** writes them after a pause */
  save(): void;
}

export function createKeeper(): Keeper {
  let current: (() => ExprState) | undefined;
  let before: ExprState | undefined;
  let waiting = 0;

  function write(): void {
    clearTimeout(waiting);
    const now = current?.();
    if (!now || !before || JSON.stringify(now) === JSON.stringify(before)) return;
    localStore.write(KEY, JSON.stringify(merged(readState() ?? {}, before, now)));
    before = now;
  }

  window.addEventListener('pagehide', write);
  return {
    start(state) {
      current = state;
      before = state();
    },
    save() {
      clearTimeout(waiting);
      waiting = window.setTimeout(write, PAUSE);
    },
  };
}

export const paramsOf = (engine: DrawingCanvas): ExprState['params'] =>
  Object.fromEntries(
    engine
      .ueParams()
      .map(({ name, value, min, max, step, touched }) => [
        name,
        { v: value, min, max, step, touched: touched ? 1 : 0 },
      ]),
  );
