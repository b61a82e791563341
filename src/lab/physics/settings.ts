/** What can be set in an experiment, and the settings that a caller's parameters come to. */
import type { Labels, ParamSpec } from '../contract';
import { clamp } from '../numbers';
import type { Params } from '../params';

/** A quantity that a slider sets. */
export interface Range {
  label: string;
  unit: string;
  min: number;
  max: number;
  step: number;
  value: number;
  labels?: Labels;
  /** only whole numbers */
  isWhole?: boolean;
  /** how far a caller without the slider may go */
  takes?: readonly number[];
  /** what a caller has who leaves it out, where that isn't the slider's first value */
  missing?: number;
}

/** One of several kinds; a number that isn't among them means the nearest one. */
interface Choice<Value extends number | string = number | string> {
  label: string;
  unit?: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
}

export type Table = Readonly<Record<string, Range | Choice>>;

export type Settings<Own> = {
  [Key in keyof Own]: Own[Key] extends Choice<infer Value> ? Value : number;
};

/** A slider over several kinds, numbered from 0 on. */
export const kinds = (label: string, names: readonly string[], value = 0): Range => ({
  label,
  unit: '',
  min: 0,
  max: names.length - 1,
  step: 1,
  value,
  isWhole: true,
  labels: Object.fromEntries(names.entries()),
});

function chosenOf({ options, value: standard }: Choice, given: unknown): number | string {
  if (typeof standard === 'string')
    return options.some(({ value }) => value === given) ? String(given) : standard;
  const wanted = Number.parseFloat(String(given));
  const distance = ({ value }: { value: number | string }) => Math.abs(Number(value) - wanted);
  if (!Number.isFinite(wanted)) return standard;
  return options.reduce((one, other) => (distance(other) < distance(one) ? other : one)).value;
}

function numberOf({ min, max, value, isWhole, takes, missing = value }: Range, given: unknown): number {
  const number = Number.parseFloat(String(given));
  const [least, most] = takes ?? [min, max];
  const inRange = clamp(Number.isFinite(number) ? number : missing, least, most);
  return isWhole ? Math.round(inRange) : inRange;
}

/** Every parameter as a number within its range, or as one of its choices. */
export const settingsOf = <Own extends Table>(table: Own, p: Params = {}): Settings<Own> =>
  Object.fromEntries(
    Object.entries(table).map(([key, own]) => [
      key,
      'options' in own ? chosenOf(own, p[key]) : numberOf(own, p[key]),
    ]),
  ) as Settings<Own>;

/** As the bench shows them. */
export const controlsOf = (table: Table): ParamSpec[] =>
  Object.entries(table).map(([key, own]) => {
    if ('options' in own) return { key, type: 'select', ...own };
    const { isWhole, takes, missing, ...shown } = own;
    return { key, ...shown };
  });
