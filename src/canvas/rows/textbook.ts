/** What students write as their textbook does, in the signs and names of the formula language. */
import { MATH_FUNCTIONS } from '../language/functions';
import { isArc, isOutside } from './messages';

/** f(x) on the left side is another name for y. */
export const isFunctionValue = (left: string): boolean => /^[fgh] ?\( ?x ?\)$/.test(left);

/** y=Asinωx+√3|x| as y=A sin ωx+sqrt(3)(abs(x)). */
export const readTextbook = (text: string): string => readNames(readSigns(text));

/** What ends in an operator isn't whole: |x+|y|| begins with its inner pair. */
const BARS = /[|｜]([^|｜]*[^|｜+\-*/^( ]) ?[|｜]/g;
/** √3x is √3·x; √ax could be either. */
const ROOT = /√ ?(\d+(?:\.\d+)?|[A-Za-z](?![A-Za-z0-9^(])|(?=\())/g;

function readSigns(text: string): string {
  const inner = text.replace(BARS, '(abs($1))');
  if (inner !== text) return readSigns(inner);
  return text
    .replace(/[·⋅]/g, '*')
    .replace(/(^|[^A-Za-z])([xy]) ?\^ ?\((-?\d) ?\/ ?3\)/g, '$1(cbrt($2)^$3)') // a power has no value for x < 0
    .replace(ROOT, (_, under) => (under ? `sqrt(${under})` : 'sqrt'))
    .replace(/PI\*(?=[A-Za-z0-9(])/g, 'PI '); // all of πx belongs to sinπx
}

/** Those that a textbook writes without brackets. In logax and log3x the base comes first. */
const FUNCTION =
  'arcsin|arccos|arctan|(?:sin|cos|tan)(?!h)|cot|sec|csc|ln|lg|log2(?!\\d)|log(?=[xy]|$)|exp|sqrt|abs';
const LETTER = '(?:theta|pi|PI|[A-Za-z])';
/** Asin, xlnx, sin2x: letters before a function, a number and more behind it */
const WITH_FUNCTION = new RegExp(`^(${LETTER}{0,2}?)(${FUNCTION})(\\d*)(.*)$`);
/** ax, aθ, xy, kπ, kxe^x: letters beside a variable, π or e. Others may as well be a word. */
const PRODUCT = new RegExp(`^${LETTER}(?:x|y|theta|pi|PI|e){1,2}$`);

/** The name's parts as the language has them; a name without any stays as it is. */
export function apart(name: string): string {
  const [, letters, called, digits, rest] = WITH_FUNCTION.exec(name) ?? [];
  if (called) return [...lettersOf(letters), inLanguage(called), digits + apart(rest)].join(' ').trim();
  return (PRODUCT.test(name) ? lettersOf(name) : [inLanguage(name)]).join(' ');
}

const lettersOf = (text: string): string[] => (text.match(new RegExp(LETTER, 'g')) ?? []).map(inLanguage);
const inLanguage = (name: string): string => LANGUAGE_NAMES.get(name) ?? name;

const LANGUAGE_NAMES: ReadonlyMap<string, string> = new Map([
  ['pi', 'PI'],
  ['lg', 'log'],
  ['arcsin', 'asin'],
  ['arccos', 'acos'],
  ['arctan', 'atan'],
]);

/** 1/ax, 1/xlnx and 2^ax: nobody can tell what the product was meant to hold. But e^xsinx is e^x·sin x. */
const UNCLEAR = new RegExp(`^(?:/ ?-? ?${LETTER} |\\^ ?-? ?${LETTER} ${LETTER}(?: |$))`);

/** Beside bcos(x), asin(x) is a·sin x too; alone it is the language's arcsine. */
const COEFFICIENT = /(?:^|[^A-Za-z])[b-zA-Z](?:sin|cos|tan) ?\(/;

/** Names as the language has them. Unclear ones stay as they are, and faults.ts says how to write them. */
function readNames(text: string): string {
  const hasCoefficients = COEFFICIENT.test(text);
  return text.replace(
    /([/^] ?-? ?)?([A-Za-z][A-Za-z0-9]*)(?= ?(\(?))/g,
    (found, operator = '', name, bracket) => {
      if (bracket && MATH_FUNCTIONS.has(name) && !(hasCoefficients && ARC.test(name))) return found;
      const read = operator + apart(name);
      return UNCLEAR.test(read) ? found : read;
    },
  );
}

const ARC = /^a(?:sin|cos|tan)$/;

/** Of a line that can be read, but was perhaps meant in another way: how it was read. */
export function noteOn(line: string): string {
  const [, arc] = COEFFICIENT.test(line) ? [] : (/(?:^|[^A-Za-z])(a(?:sin|cos|tan)) ?\(/.exec(line) ?? []);
  if (arc) return isArc(arc);
  const [, base, exponent, variable] =
    /(?:^|[^\w.]|(?=[eE]))(e|E|\d+) ?\^ ?(-? ?[\d.]+) ?(x|t|theta)\b/.exec(line) ?? [];
  return base ? isOutside(`${base}^`, exponent, variable) : '';
}
