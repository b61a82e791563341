/** The conditions that a student sets, in short. */
import type { ParamSpec } from '../../bench/contract';

/** A choice among named values. */
export const select = (
  key: string,
  label: string,
  value: string,
  options: Readonly<Record<string, string>>,
): ParamSpec => ({
  ...{ key, label, type: 'select', value },
  options: Object.entries(options).map(([option, name]) => ({ value: option, label: name })),
});

/** A quantity with its range. */
export const quantity = (
  key: string,
  label: string,
  unit: string,
  [min, max, step]: readonly [number, number, number],
  value: number,
): ParamSpec => ({ key, label, unit, min, max, step, value });
