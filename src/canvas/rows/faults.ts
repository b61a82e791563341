/** What the language couldn't explain to a student: each throws the way to write what was meant. */
import { MATH_FUNCTIONS } from '../language/functions';
import type { Token } from '../language/tokens';
import {
  asCircle,
  NO_DERIVATIVE,
  NO_INEQUALITY,
  ONE_EQUALS_SIGN,
  unknownFunction,
  unknownName,
  writeInstead,
  writeItOut,
} from './messages';
import { UE_RESERVED } from './row';
import { apart } from './textbook';

const SIGNS: readonly [RegExp, string][] = [
  [/[<>≤≥≠∈]/, NO_INEQUALITY],
  [/=/, ONE_EQUALS_SIGN],
  [/['′’]/, NO_DERIVATIVE],
  [/^ ?\^3 ?(?:√|sqrt)|∛/, writeInstead('³√x', 'cbrt(x)')],
  [/√/, writeInstead('√x', 'sqrt(x)')],
  [/[|｜]/, writeInstead('|x|', 'abs(x)')],
  [/log(?:[_₀-₉ₐ013-9A-Za-z]|2\d)/, writeInstead('logₐx', 'ln(x)/ln(a)')],
  [/°/, writeInstead('30°', 'π/6')],
  [/[⁰⁴-⁹⁻ⁿˣ]/, writeInstead('x⁴', 'x^4')],
  [/[[\]【】]/, writeInstead('[x]', 'floor(x)(只当括号用时写 (x))')],
  [/[{}]/, writeInstead('{ }', '( )')],
];

/** (1,2), A(1,2) and A=(1,2) */
const POINT = /^(?:[A-Z] ?=? ?)?\(([^(),]+),([^(),]+)\)$/;

export function checkPoint(line: string): void {
  const [, x, y] = POINT.exec(line) ?? [];
  if (x) throw new Error(asCircle(x.trim(), y.trim()));
}

export function checkSigns(side: string): void {
  for (const [sign, fault] of SIGNS) if (sign.test(side)) throw new Error(fault);
}

/** To the language an unknown name is only one without a value. */
export function checkNames(tokens: readonly Token[]): void {
  tokens.forEach((token, i) => {
    const next = tokens[i + 1];
    const fault = token.k === 'id' && faultOf(token.s, next?.k === 'op' && next.s === '(');
    if (fault) throw new Error(fault);
  });
}

const INSTEAD: ReadonlyMap<string, string> = new Map([
  ['cot', '1/tan(x)'],
  ['sec', '1/cos(x)'],
  ['csc', '1/sin(x)'],
]);

function faultOf(name: string, isCalled: boolean): string | undefined {
  if (name.length === 1) return isCalled && 'fgh'.includes(name) ? writeItOut(name) : undefined;
  if (UE_RESERVED.includes(name) || MATH_FUNCTIONS.has(name)) return undefined;
  const instead = INSTEAD.get(name);
  if (instead) return writeInstead(`${name}(x)`, instead);
  if (/^[A-Za-z]\d+$/.test(name)) return writeInstead(name, name.replace(/\d/, '^$&'));
  if (apart(name) !== name) return writeInstead(name, `(${name})`);
  return isCalled ? unknownFunction(name) : unknownName(name);
}
