/** Which way an equilibrium has moved, for the pictures and for the tables. */
import type { ColumnSpec } from '../../contract';

export type Shift = 'forward' | 'none' | 'reverse';

/** `ratio`: product now to product before; a smaller change than `least` can't be seen. */
export const shiftOf = (ratio: number, least: number): Shift =>
  ratio > 1 + least ? 'forward' : ratio < 1 - least ? 'reverse' : 'none';

export const SHIFTS = { forward: '正向 (+1)', none: '几乎不变 (0)', reverse: '逆向 (−1)' };

/** as a measure */
export const DIRECTIONS = { forward: 1, none: 0, reverse: -1 };
export const SHIFT_COLUMN: ColumnSpec = {
  key: 'shift',
  label: '平衡移动方向（+1 正 / −1 逆 / 0 不变）',
  unit: '',
  labels: { 1: '正向', 0: '几乎不移动', '-1': '逆向' },
};
