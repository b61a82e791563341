/** The user's rows, ranges and slider values, as they are kept between visits. */
import type { DrawingCanvas } from '../../democanvas/contract';
import { localStore, sessionStore } from '../../kit/storage';

const KEY = 'yc_xw_expr_v1';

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
    const state = JSON.parse(sessionStore.read(KEY) ?? localStore.read(KEY) ?? 'null');
    return typeof state === 'object' ? state : null;
  } catch {
    return null; // damaged: the bar starts empty
  }
}

/** This tab's own copy comes first: two tutor windows share the other one. */
export const writeState = (state: ExprState): boolean =>
  [sessionStore, localStore].every(store => store.write(KEY, JSON.stringify(state)));

export const paramsOf = (engine: DrawingCanvas): ExprState['params'] =>
  Object.fromEntries(
    engine
      .ueParams()
      .map(({ name, value, min, max, step, touched }) => [
        name,
        { v: value, min, max, step, touched: touched ? 1 : 0 },
      ]),
  );
