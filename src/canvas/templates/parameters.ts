/** Reads what an AI or a student gives for a template's parameters; what can't be read takes the default. */
import { clamp } from '../../kit/numbers';
import { type Rules, rewritten } from '../../kit/rewritten';
import { evaluateOne } from '../language/evaluator';
import { compileExpr } from '../language/expression';

export interface Point {
  x: number;
  y: number;
}

export interface Parameter<Key extends string = string> {
  /** the key under which the value is given */
  k: Key;
  label: string;
  def: string;
}

/** Values by key: numbers or texts, for a point also a list of two. */
export type Values = Readonly<Record<string, unknown>>;

/** What the canvas's expressions write in another way. */
const SPELLINGS: Rules = [
  [/√([\d.]+)/g, 'sqrt($1)'],
  [/√(?=\()/g, 'sqrt'],
  [/pi/gi, 'PI'],
  [/(^|[^\w.])e(?!\w)/g, '$1E'],
];

/** The value of `1/3`, `√2`, `e` or `π/6`, else the number at the start of the text: `3.5kg` is 3.5. Else NaN. */
function numberFrom(value: unknown): number {
  const text = String(value).trim();
  const constant = compileExpr(rewritten(text, SPELLINGS));
  const computed = constant?.constant ? evaluateOne(constant, {}) : Number.NaN;
  return Number.isFinite(computed) ? computed : Number.parseFloat(text);
}

const numberOr = (value: unknown, fallback: number): number => {
  const read = numberFrom(value);
  return Number.isFinite(read) ? read : fallback;
};

/** Of `"x,y"` or a list of two. */
const coordinatesOf = (value: unknown): unknown[] =>
  Array.isArray(value) ? value : String(value ?? '').split(',');

export class Given<Key extends string> {
  constructor(
    private readonly parameters: readonly Parameter<Key>[],
    private readonly values: Values = {},
  ) {}

  private usual(key: Key): string {
    return this.parameters.find(parameter => parameter.k === key)!.def;
  }

  /** the same parameters with their defaults alone */
  defaults(): Given<Key> {
    return new Given(this.parameters);
  }

  text(key: Key): string {
    return String(this.values[key] ?? this.usual(key));
  }

  number(key: Key): number {
    return numberOr(this.values[key], Number(this.usual(key)));
  }

  /** For lengths and other quantities that make no sense at zero or below. */
  positive(key: Key): number {
    const read = this.number(key);
    return read > 0 ? read : Number(this.usual(key));
  }

  within(key: Key, least: number, most: number): number {
    return clamp(this.number(key), least, most);
  }

  /** A count: rounded first, then kept within its limits. */
  whole(key: Key, least: number, most: number): number {
    return clamp(Math.round(this.number(key)), least, most);
  }

  /** Each coordinate has a default of its own. */
  point(key: Key): Point {
    const [x, y] = coordinatesOf(this.values[key]);
    const [usualX, usualY] = coordinatesOf(this.usual(key)).map(Number);
    return { x: numberOr(x, usualX), y: numberOr(y, usualY) };
  }

  /** A row of numbers; NaN stands for what can't be read. */
  numbers(key: Key): number[] {
    return this.text(key).split(/[,,]/).map(numberFrom);
  }
}
