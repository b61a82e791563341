/** Describes the conditions that a student sets, and reads them. */
import { numberFrom } from '../../kit/kinds-of-value';
import type { ParamSpec } from '../contract';
import { clamp } from '../numbers';
import type { Conditions } from './lesson';

/** A choice among the keys of a table; `nameOf` says what an entry is called, unless it is its name. */
export const select = <Entry>(
  key: string,
  label: string,
  value: string,
  options: Readonly<Record<string, Entry>>,
  nameOf: (entry: Entry) => string = String,
): ParamSpec => ({
  key,
  label,
  type: 'select',
  value,
  options: Object.entries(options).map(([option, entry]) => ({ value: option, label: nameOf(entry) })),
});

/** A quantity with its range. */
export const quantity = (
  key: string,
  label: string,
  unit: string,
  [min, max, step]: readonly [min: number, max: number, step: number],
  value: number,
): ParamSpec => ({ key, label, unit, min, max, step, value });

/** The option that was chosen. */
export const choiceOf = (p: Conditions, key: string, standard: string): string =>
  String(p[key] ?? '') || standard;

/** The same, as a key of the table that it is looked up in; a value that isn't there counts as `other`. */
export function keyIn<Key extends string>(
  table: Readonly<Record<Key, unknown>>,
  p: Conditions,
  key: string,
  standard: NoInfer<Key>,
  other: NoInfer<Key> = standard,
): Key {
  const chosen = choiceOf(p, key, standard);
  return Object.hasOwn(table, chosen) ? (chosen as Key) : other;
}

/** A real 0 stays 0; what is absent, empty or no number takes the standard value. */
export function numberOf(p: Conditions, key: string, standard: number): number {
  const value = p[key];
  return typeof value === 'boolean' ? standard : (numberFrom(value) ?? standard);
}

/** The same, held within the bounds in which a model is valid. */
export const numberWithin = (
  p: Conditions,
  key: string,
  standard: number,
  low: number,
  high: number,
): number => clamp(numberOf(p, key, standard), low, high);
