/**
 * Expressions are computed operation by operation for a whole run of samples, because a picture needs hundreds
 * of values of one formula. The loops are short and allocate nothing, so a curve costs little more than the same
 * formula written as a function.
 *
 * A sample without a value is NaN or infinite, and no operation makes a finite number of it.
 */
import type { MathFunction } from './functions';

export type Samples = Float64Array;
/** One value for all samples, or one for each. */
type Binding = number | Samples;

/** What the names of an expression stand for. */
export interface Bindings {
  /** phase of the animation */
  u?: number;
  x?: Binding;
  y?: Binding;
  /** reads x where it is missing, so that a polar curve may be written in either */
  theta?: Binding;
  /** parameters; they can't hide the names above */
  vars?: ReadonlyMap<string, Binding>;
}

interface Run {
  bindings: Bindings;
  /** the first sample of this run, and how many it has */
  from: number;
  count: number;
}

export interface Evaluator {
  /** Leaves its values in the register of this number, and may use those above it. */
  compute(run: Run, register: number): void;
  /** the same value wherever and whenever it is computed */
  constant?: boolean;
}

const RUN_LENGTH = 256;
const registers: Samples[] = [];
const registerAt = (number: number): Samples => {
  registers[number] ??= new Float64Array(RUN_LENGTH);
  return registers[number];
};

/** Fills `out` with one value for each of its samples. */
export function evaluate(evaluator: Evaluator, bindings: Bindings, out: Samples): void {
  for (let from = 0; from < out.length; from += RUN_LENGTH) {
    const count = Math.min(RUN_LENGTH, out.length - from);
    evaluator.compute({ bindings, from, count }, 0);
    out.set(registers[0].subarray(0, count), from);
  }
}

export function evaluateOne(evaluator: Evaluator, bindings: Bindings): number {
  evaluator.compute({ bindings, from: 0, count: 1 }, 0);
  return registers[0][0];
}

/** For the usual short runs faster than the arrays' own `fill`. */
function fill(values: Samples, value: number, count: number): void {
  for (let i = 0; i < count; i++) values[i] = value;
}

export const literal = (value: number): Evaluator => ({
  constant: true,
  compute: (run, register) => fill(registerAt(register), value, run.count),
});

const CONSTANTS = new Map([
  ['PI', Math.PI],
  ['E', Math.E],
]);
const VARIABLES = new Map<string, (bindings: Bindings) => Binding | undefined>([
  ['u', ({ u }) => u],
  ['x', ({ x }) => x],
  ['y', ({ y }) => y],
  ['theta', ({ theta, x }) => theta ?? x],
]);

export function named(name: string): Evaluator {
  const constant = CONSTANTS.get(name);
  if (constant !== undefined) return literal(constant);
  const variable = VARIABLES.get(name);
  const find = variable
    ? (bindings: Bindings) => variable(bindings) ?? 0
    : (bindings: Bindings) => bindings.vars?.get(name) ?? Number.NaN;
  return {
    compute(run, register) {
      const found = find(run.bindings);
      const values = registerAt(register);
      if (typeof found === 'number') fill(values, found, run.count);
      else for (let i = 0; i < run.count; i++) values[i] = found[run.from + i];
    },
  };
}

/** An operation on constants is computed once. */
const folded = (operation: Evaluator, ...operands: Evaluator[]): Evaluator =>
  operands.every(operand => operand.constant) ? literal(evaluateOne(operation, {})) : operation;

/** Changes the values in place. */
type Change = (values: Samples, count: number) => void;

const changed = (change: Change, operand: Evaluator): Evaluator =>
  folded(
    {
      compute(run, register) {
        operand.compute(run, register);
        change(registers[register], run.count);
      },
    },
    operand,
  );

/** Leaves its result in `a`. */
type Join = (a: Samples, b: Samples, count: number) => void;

const joined = (join: Join, left: Evaluator, right: Evaluator): Evaluator =>
  folded(
    {
      compute(run, register) {
        left.compute(run, register);
        right.compute(run, register + 1);
        join(registers[register], registers[register + 1], run.count);
      },
    },
    left,
    right,
  );

const applied =
  (apply: (a: number, b: number) => number): Join =>
  (a, b, count) => {
    for (let i = 0; i < count; i++)
      a[i] = Number.isFinite(a[i]) && Number.isFinite(b[i]) ? apply(a[i], b[i]) : Number.NaN;
  };

const ARITHMETIC: Record<string, Join> = {
  '+': (a, b, count) => {
    for (let i = 0; i < count; i++) a[i] += b[i];
  },
  '-': (a, b, count) => {
    for (let i = 0; i < count; i++) a[i] -= b[i];
  },
  '*': (a, b, count) => {
    for (let i = 0; i < count; i++) a[i] *= b[i];
  },
  '/': (a, b, count) => {
    for (let i = 0; i < count; i++) a[i] = Number.isFinite(b[i]) ? a[i] / b[i] : Number.NaN;
  },
  '^': applied(Math.pow),
};

/** By multiplication, many times faster than the general power. */
const SMALL_POWERS: ReadonlyMap<number, Change> = new Map([
  [
    2,
    (values, count) => {
      for (let i = 0; i < count; i++) values[i] *= values[i];
    },
  ],
  [
    3,
    (values, count) => {
      for (let i = 0; i < count; i++) values[i] = values[i] * values[i] * values[i];
    },
  ],
]);

export function arithmetic(operator: string, left: Evaluator, right: Evaluator): Evaluator {
  const power = operator === '^' && right.constant && SMALL_POWERS.get(evaluateOne(right, {}));
  return power ? changed(power, left) : joined(ARITHMETIC[operator], left, right);
}

const negate: Change = (values, count) => {
  for (let i = 0; i < count; i++) values[i] = -values[i];
};
export const negated = (operand: Evaluator): Evaluator => changed(negate, operand);

/** The functions of almost every moving formula, in loops of their own: that halves their cost. */
const SWIFT: ReadonlyMap<unknown, Change> = new Map([
  [
    Math.sin,
    (values, count) => {
      for (let i = 0; i < count; i++) values[i] = Math.sin(values[i]);
    },
  ],
  [
    Math.cos,
    (values, count) => {
      for (let i = 0; i < count; i++) values[i] = Math.cos(values[i]);
    },
  ],
]);

const appliedToEach =
  (apply: (value: number) => number): Change =>
  (values, count) => {
    for (let i = 0; i < count; i++) values[i] = Number.isFinite(values[i]) ? apply(values[i]) : Number.NaN;
  };

export function called(callee: MathFunction, operands: Evaluator[]): Evaluator {
  if (callee.arity === 1) {
    return changed(SWIFT.get(callee.apply) ?? appliedToEach(callee.apply), operands[0]);
  }
  const join = applied(callee.apply);
  return operands.reduce((sofar, next) => joined(join, sofar, next));
}
