/** What a typed line means: a curve, a parameter's value, or a mistake with its reason. */
import type { Evaluator } from '../language/evaluator';
import { parseTokens } from '../language/parser';
import { mentions, namesIn, normExpr, tokenize } from '../language/tokens';
import { checkNames, checkPoint, checkSigns } from './faults';
import {
  CONSTANT_SIDES,
  inGreek,
  isNoParameter,
  isNoVariable,
  LONGEST_ROW,
  NO_LEFT_SIDE,
  NO_RADIUS,
  NO_RIGHT_SIDE,
  reservedName,
  tooLong,
  ueErrMsg,
} from './messages';
import { type Graph, type ParsedRow, type RowKind, UE_RESERVED } from './row';
import { isFunctionValue, noteOn, readTextbook } from './textbook';

export function ueParse(source: unknown): ParsedRow {
  const src = String(source ?? '');
  const row: ParsedRow = {
    ok: false,
    kind: 'error',
    src,
    lhs: '',
    rhs: '',
    err: '',
    note: '',
    params: [],
    constVal: Number.NaN,
  };
  const fail = (err: string): ParsedRow => ({ ...row, kind: 'error', err: inGreek(err) });
  if (src.length > LONGEST_ROW) return fail(tooLong(src.length));
  const line = normExpr(src).trim().replace(/\s+/g, ' ');
  const text = readTextbook(line);
  if (!text) return { ...row, kind: 'empty' };

  const [left, right] = sidesOf(text);
  row.lhs = isFunctionValue(left) ? 'y' : left;
  row.rhs = right;
  if (!right) return fail(NO_RIGHT_SIDE);
  if (left === '') return fail(NO_LEFT_SIDE);
  const constant = CONSTANT_SIDES.get(row.lhs);
  if (constant) return fail(constant);
  row.kind = kindOf(row.lhs, row.rhs);
  if (row.kind === 'param' && UE_RESERVED.includes(row.lhs)) return fail(reservedName(row.lhs));

  try {
    checkPoint(text);
    if (row.kind === 'implicit') row.fL = compile(row.lhs);
    row.fn = compile(row.rhs);
  } catch (fault) {
    return fail((fault as Error).message);
  }
  const names = (row.kind === 'implicit' ? [row.rhs, row.lhs] : [row.rhs]).flatMap(namesIn);
  row.params = [...new Set(names.filter(name => name.length === 1 && !UE_RESERVED.includes(name)))];
  return { ...row, ok: true, note: inGreek(noteOn(line)) || noteOnNames(names, row.kind) };
}

const MEANINGS_OF_T: Partial<Record<RowKind, string>> = { y: '就是 x', x: '就是 y', r: '就是 θ' };

/** x²+y²=r² would stay an empty picture, and y=x²-2tx another curve than the one that was meant. */
function noteOnNames(names: readonly string[], kind: RowKind): string {
  if (names.includes('r')) return NO_RADIUS;
  const capital = names.find(name => name === 'X' || name === 'Y');
  if (capital) return isNoVariable(capital);
  return names.includes('t') ? isNoParameter(MEANINGS_OF_T[kind] ?? '没有值') : '';
}

/** Split at the first equals sign outside parentheses; a line without one is y's value. */
function sidesOf(text: string): [string, string] {
  let depth = 0;
  for (let i = 0; i < text.length; i++) {
    if (text[i] === '(') depth++;
    else if (text[i] === ')') depth--;
    else if (text[i] === '=' && depth === 0) return [text.slice(0, i).trim(), text.slice(i + 1).trim()];
  }
  return ['y', text];
}

const CURVES: ReadonlyMap<string, RowKind> = new Map([
  ['y', 'y'],
  ['x', 'x'],
  ['r', 'r'],
  ['ρ', 'r'],
]);

function kindOf(left: string, right: string): RowKind {
  const curve = CURVES.get(left.toLowerCase());
  if (!curve) return /^[A-Za-zα-ωϕ]$/.test(left) ? 'param' : 'implicit';
  // y = xy + 1 isn't solved for y
  return curve !== 'r' && mentions(right, curve) ? 'implicit' : curve;
}

/** Throws the reason, in the student's words. */
function compile(side: string): Evaluator {
  checkSigns(side);
  const tokens = attempt(() => tokenize(side));
  checkNames(tokens);
  return attempt(() => parseTokens(tokens, true));
}

function attempt<Result>(read: () => Result): Result {
  try {
    return read();
  } catch (fault) {
    throw new Error(ueErrMsg((fault as Error).message));
  }
}

/** sin(x) = y is solved for y already: its graph is exact where an equation's curve can only be searched for. */
export function graphOf({ kind, lhs, rhs, fn, fL }: ParsedRow): Graph | undefined {
  if (kind === 'y' || kind === 'x' || kind === 'r') return fn && { kind, fn };
  if (kind !== 'implicit' || !fL || (rhs !== 'y' && rhs !== 'x')) return undefined;
  // θ reads x here, and t has no value
  const others = rhs === 'y' ? ['y', 't'] : ['x', 'theta', 't'];
  return others.some(name => mentions(lhs, name)) ? undefined : { kind: rhs, fn: fL };
}
