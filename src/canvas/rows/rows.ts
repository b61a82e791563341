/** The student's rows and their parameters. */
import { isNumber, isRecord, isText } from '../../kit/kinds-of-value';
import { clamp } from '../../kit/numbers';
import { redraw } from '../clock';
import { invalidateGeom } from '../evaluation';
import { evaluateOne } from '../language/evaluator';
import { calcVal } from '../language/expression';
import { normExpr } from '../language/tokens';
import type { Engine } from '../state';
import { nextColor } from './colors';
import { needsNumber } from './messages';
import { graphOf, ueParse } from './parse';
import { type Parameter, type ParameterRange, type ParsedRow, type Row, type UserRows, ueVars } from './row';
import { readTextbook } from './textbook';

export interface RowSnapshot extends Omit<ParsedRow, 'fn' | 'fL' | 'constVal'> {
  id: string;
  color: string;
  constVal: number | null;
}

export interface ParameterSnapshot extends ParameterRange {
  name: string;
  value: number;
  touched: boolean;
}

const USUAL_RANGE: ParameterRange = { min: -5, max: 5, step: 0.1 };
/** What parameters start with where it isn't 1: to a student e is a number. */
const STARTS: ReadonlyMap<string, { v: number; step: number }> = new Map([
  ['e', { v: Number(Math.E.toFixed(3)), step: 0.001 }],
]);

/** Replaces all rows. Each element is a text, or a record with `src` and perhaps `id` and `color`. */
export function ueSet(engine: Engine, list: unknown): RowSnapshot[] {
  const { user } = engine;
  const before = user.rows;
  user.rows = (Array.isArray(list) ? list : []).map(item => rowOf(user, item));
  // a row that stays as it was needn't be drawn from scratch
  for (const row of user.rows) row.trace = before.find(old => old.src === row.src)?.trace;
  syncParameters(user);
  for (const row of user.rows) if (row.ok && row.kind === 'param') define(engine, row);
  showChange(engine);
  return ueList(engine);
}

function rowOf(user: UserRows, item: unknown): Row {
  const { id, src, color } = isRecord(item) ? item : { id: '', src: item, color: '' };
  const parsed = ueParse(isText(src) ? src : '');
  return {
    ...parsed,
    graph: graphOf(parsed),
    id: isText(id) && id ? id : `ue${++user.counter}`,
    color: isText(color) && color ? color : nextColor(user),
  };
}

function showChange(engine: Engine): void {
  invalidateGeom(engine);
  redraw(engine);
}

/** A parameter lives as long as a row uses it. */
function syncParameters({ rows, params, ranges }: UserRows): void {
  const used = new Set(rows.flatMap(row => row.params));
  for (const name of params.keys()) if (!used.has(name)) params.delete(name);
  for (const name of used) {
    const { v, step } = STARTS.get(name) ?? { v: 1, step: USUAL_RANGE.step };
    const parameter = params.get(name) ?? { v, touched: false };
    const range = ranges.get(name) ?? { ...USUAL_RANGE, step };
    params.set(name, limited(parameter, range));
    ranges.set(name, range);
  }
}

const limited = (parameter: Parameter, { min, max }: ParameterRange): Parameter => ({
  ...parameter,
  v: clamp(isNumber(parameter.v) ? parameter.v : 1, min, max),
});

/** The row a = 2 sets its parameter, unless the student has moved the slider since. */
function define(engine: Engine, row: Row): void {
  const { params } = engine.user;
  const vars = ueVars(engine.user);
  // a = a + 1 would grow with every keystroke
  vars.delete(row.lhs);
  const value = evaluateOne(row.fn!, { u: engine.u, vars });
  if (!isNumber(value)) {
    Object.assign(row, { ok: false, kind: 'error', err: needsNumber(row.lhs) });
    return;
  }
  row.constVal = value;
  const parameter = params.get(row.lhs);
  if (parameter && !parameter.touched) parameter.v = value;
}

export const ueList = ({ user }: Engine): RowSnapshot[] =>
  user.rows.map(({ id, src, color, kind, ok, err, note, lhs, rhs, params, constVal }) => ({
    id,
    src,
    color,
    kind,
    ok,
    err,
    note,
    lhs,
    rhs,
    params: [...params],
    constVal: isNumber(constVal) ? constVal : null,
  }));

export const ueParams = ({ user }: Engine): ParameterSnapshot[] =>
  [...user.params.keys()].sort().map(name => {
    const { v, touched } = user.params.get(name)!;
    return { name, value: v, ...(user.ranges.get(name) ?? USUAL_RANGE), touched };
  });

/** A number, or a text that is one. */
function numberFrom(value: unknown): number | undefined {
  const number = isText(value) && value.trim() ? Number(value) : value;
  return isNumber(number) ? number : undefined;
}

export function ueSetParam(engine: Engine, name: unknown, value: unknown): boolean {
  const { params, ranges } = engine.user;
  const key = String(name);
  const wanted = numberFrom(value);
  if (!params.has(key) || wanted === undefined) return false;
  params.set(key, limited({ v: wanted, touched: true }, ranges.get(key) ?? USUAL_RANGE));
  showChange(engine);
  return true;
}

/** Bounds that aren't numbers stay as they are. */
export function ueSetParamRange(
  engine: Engine,
  name: unknown,
  min: unknown,
  max: unknown,
  step: unknown,
): boolean {
  const { params, ranges } = engine.user;
  const key = String(name);
  const parameter = params.get(key);
  if (!parameter) return false;
  const before = ranges.get(key) ?? USUAL_RANGE;
  const wantedStep = numberFrom(step) ?? 0;
  const range = {
    min: numberFrom(min) ?? before.min,
    max: numberFrom(max) ?? before.max,
    step: wantedStep > 0 ? wantedStep : before.step,
  };
  if (!(range.max > range.min)) range.max = range.min + range.step;
  ranges.set(key, range);
  const changed = limited(parameter, range);
  params.set(key, changed);
  if (changed.v !== parameter.v) showChange(engine);
  return true;
}

export const ueTheta = ({ user }: Engine): { a: number; b: number } => ({ a: user.thetaA, b: user.thetaB });

/** The angles over which polar rows are drawn. */
export function ueSetTheta(engine: Engine, a: unknown, b: unknown): { a: number; b: number } {
  const { user } = engine;
  user.thetaA = numberFrom(a) ?? user.thetaA;
  user.thetaB = numberFrom(b) ?? user.thetaB;
  showChange(engine);
  return ueTheta(engine);
}

/** The value of a text without parameters, such as 2π or 2pi; NaN when it has none. */
export const calcConst = (engine: Engine, text: unknown): number =>
  calcVal(readTextbook(normExpr(text)), { u: engine.u });
