/** What students write as their textbook does: what can be read is, and the rest is told how to write it here. */
import { MATH_FUNCTIONS } from '../language/functions';
import type { Token } from '../language/tokens';
import { needsBrackets, unknownFunction, unknownName, writeInstead, writeItOut } from './messages';

/** Names with a meaning of their own; they are never parameters. */
export const UE_RESERVED: readonly string[] = ['x', 'y', 'r', 't', 'theta', 'u', 'PI', 'E'];

/** f(x) on the left side is another name for y. */
export const isFunctionValue = (left: string): boolean => /^[fgh] ?\( ?x ?\)$/.test(left);

/** ax, by and aθ are products. */
const PRODUCT = /^([A-Za-z])(x|y|theta)$/;

/** Names as the language has them; in 2^ax and 1/ax nobody can tell what the product was meant to hold. */
export const readNames = (text: string): string =>
  text.replace(/([/^] ?-? ?)?([A-Za-z][A-Za-z0-9]*)/g, (found, operator = '', name) => {
    if (name === 'pi') return `${operator}PI`;
    return operator ? found : name.replace(PRODUCT, '$1 $2');
  });

const SIGNS: readonly [RegExp, written: string, here: string][] = [
  [/[|｜]/, '|x|', 'abs(x)'],
  [/√/, '√x', 'sqrt(x)'],
  [/log ?[_₀-₉]/, 'logₐx', 'ln(x)/ln(a)'],
];

const NAMES: Readonly<Record<string, [written: string, here: string]>> = {
  lg: ['lg(x)', 'log(x)'],
  arcsin: ['arcsin(x)', 'asin(x)'],
  arccos: ['arccos(x)', 'acos(x)'],
  arctan: ['arctan(x)', 'atan(x)'],
  cot: ['cot(x)', '1/tan(x)'],
  sec: ['sec(x)', '1/cos(x)'],
  csc: ['csc(x)', '1/sin(x)'],
};

/** Throws the way to write a sign that the language doesn't know. */
export function checkSigns(text: string): void {
  for (const [sign, written, here] of SIGNS)
    if (sign.test(text)) throw new Error(writeInstead(written, here));
}

/** To the language an unknown name is only one without a value; a student should hear of it. */
export function checkNames(tokens: readonly Token[]): void {
  tokens.forEach((token, i) => {
    if (token.k !== 'id') return;
    const fault = faultOf(token.s, tokens.slice(i + 1));
    if (fault) throw new Error(fault);
  });
}

function faultOf(name: string, [next, power]: readonly Token[]): string | undefined {
  const follows = (sign: string): boolean => next?.k === 'op' && next.s === sign;
  const isCalled = follows('(');
  if (name.length === 1) return isCalled && 'fgh'.includes(name) ? writeItOut(name) : undefined;
  if (UE_RESERVED.includes(name) || (isCalled && MATH_FUNCTIONS.has(name))) return undefined;

  const known = [...MATH_FUNCTIONS.keys(), ...Object.keys(NAMES)];
  // sinx is sin without its brackets, but sinh(x) is another function
  // and log2x begins with log too
  const meant = known.find(one => one === name) ?? known.findLast(one => !isCalled && name.startsWith(one));
  if (meant && Object.hasOwn(NAMES, meant)) return writeInstead(...NAMES[meant]);
  if (meant) return needsBrackets(meant, follows('^') && power?.k === 'num' ? `^${power.v}` : '');
  const product = PRODUCT.exec(name);
  if (product) return writeInstead(name, `(${product[1]}*${product[2]})`);
  return isCalled ? unknownFunction(name) : unknownName(name);
}
