/** The user's rows, ranges and slider values, as they are kept between visits. */
import type { DrawingCanvas } from '../../canvas/contract';
import { isRecord } from '../../kit/kinds-of-value';
import { localStore } from '../../kit/storage';

const KEY = 'yc_xw_expr_v1';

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

const isParameter = (value: unknown): value is SavedParameter =>
  isRecord(value) && ['v', 'min', 'max', 'step'].every(key => Number.isFinite(value[key]));

/** Whatever is stored: what can't be used counts as absent. */
function cleaned(stored: unknown): SavedExpressions {
  const { theta, grid, exprs, params } = isRecord(stored) ? stored : {};
  const [low, high] = Array.isArray(theta) ? theta : [];
  const rows = Array.isArray(exprs) ? exprs.filter(isRecord) : [];
  const parameters: SavedExpressions['params'] = {};
  for (const [name, parameter] of Object.entries(isRecord(params) ? params : {})) {
    if (isParameter(parameter)) parameters[name] = parameter;
  }
  return {
    v: 1,
    theta: [String(low ?? '0'), String(high ?? '2π')],
    grid: grid === true,
    exprs: rows.map(({ src, color }) => ({ src: String(src ?? ''), color: String(color ?? '') })),
    params: parameters,
  };
}

export function savedExpressions(): SavedExpressions {
  try {
    return cleaned(JSON.parse(localStore.read(KEY) ?? 'null'));
  } catch {
    return cleaned(null); // damaged
  }
}

export const save = (expressions: SavedExpressions): boolean =>
  localStore.write(KEY, JSON.stringify(expressions));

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
