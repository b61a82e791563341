/**
 * The user's rows, ranges and slider values, as they are kept between visits. All windows share one record, so each
 * of them writes only what was changed in it.
 */
import type { DrawingCanvas } from '../../canvas/contract';
import { isRecord } from '../../kit/is-record';
import { localStore } from '../../kit/storage';
import { afterPause } from './after-pause';

const KEY = 'yc_xw_expr_v1';
/** ms */
const PAUSE = 300;

interface SavedParameter {
  v: number;
  min: number;
  max: number;
  step: number;
  /** 1: the user has set the value; else its definition decides */
  touched: 0 | 1;
}

export interface SavedExpressions {
  v: 1;
  /** the two inputs as typed */
  theta: [string, string];
  /** polar grid */
  grid: boolean;
  exprs: { src: string; color: string }[];
  params: Record<string, SavedParameter>;
}

function parameterOf({ v, min, max, step, touched }: Record<string, unknown>): SavedParameter {
  return { v: Number(v), min: Number(min), max: Number(max), step: Number(step), touched: touched ? 1 : 0 };
}

/** Whatever is stored: what can't be used counts as absent. */
function cleaned(stored: unknown): SavedExpressions {
  const { theta, grid, exprs, params } = isRecord(stored) ? stored : {};
  const [low, high] = Array.isArray(theta) ? theta : [];
  const rows = Array.isArray(exprs) ? exprs.filter(isRecord) : [];
  const parameters = Object.entries(isRecord(params) ? params : {});
  return {
    v: 1,
    theta: [String(low ?? '0'), String(high ?? '2π')],
    grid: grid === true,
    exprs: rows.map(({ src, color }) => ({ src: String(src ?? ''), color: String(color ?? '') })),
    params: Object.fromEntries(
      parameters.flatMap(([name, parameter]) =>
        isRecord(parameter) ? [[name, parameterOf(parameter)]] : [],
      ),
    ),
  };
}

export function savedExpressions(): SavedExpressions {
  try {
    return cleaned(JSON.parse(localStore.read(KEY) ?? 'null'));
  } catch {
    return cleaned(null); // damaged
  }
}

/** The record after one window's state has changed; what other windows have written since stays. */
export function merged(
  stored: SavedExpressions,
  before: SavedExpressions,
  now: SavedExpressions,
): SavedExpressions {
  const own = new Set([...before.exprs, ...now.exprs].map(row => row.src));
  const params = Object.entries(stored.params).filter(([name]) => !(name in before.params));
  return {
    v: 1,
    theta: String(now.theta) === String(before.theta) ? stored.theta : now.theta,
    grid: now.grid === before.grid ? stored.grid : now.grid,
    exprs: [...now.exprs, ...stored.exprs.filter(row => !own.has(row.src))],
    params: { ...Object.fromEntries(params), ...now.params },
  };
}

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
    localStore.write(KEY, JSON.stringify(merged(savedExpressions(), before, now)));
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

export const parametersOf = (engine: DrawingCanvas): SavedExpressions['params'] =>
  Object.fromEntries(
    engine
      .ueParams()
      .map(({ name, value, min, max, step, touched }) => [
        name,
        { v: value, min, max, step, touched: touched ? 1 : 0 },
      ]),
  );

/** The expressions that use the parameters must have been read. */
export function restoreParameters(engine: DrawingCanvas, params: SavedExpressions['params']): void {
  for (const [name, { v, min, max, step, touched }] of Object.entries(params)) {
    engine.ueSetParamRange(name, min, max, step);
    if (touched) engine.ueSetParam(name, v);
  }
}
