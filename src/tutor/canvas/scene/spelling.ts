/** Brings formulas that an AI writes as in other languages into the canvas's spelling. */
import { isRecord } from '../../../kit/kinds-of-value';

const SPELLINGS: readonly [RegExp, string][] = [
  [/^\s*(?:y|r|f\(x\))\s*=/, ''],
  [/\bMath\./g, ''],
  [/\*\*/g, '^'],
  [/\b(?:log10|lg)(?=\s*\()/g, 'log'],
  [/(^|[^A-Za-z])pi(?![A-Za-z0-9])/g, '$1PI'],
  [/(\d)e(?=[-+]?\d)/g, '$1*10^'],
  [/(^|[^A-Za-z])e(?![A-Za-z0-9])/g, '$1E'],
];

const FORMULAS: readonly string[] = ['x', 'y', 't', 'r', 'fn', 'x0', 'x1', 'thetaMin', 'thetaMax'];
/** Lists whose texts are names; in any other list they are coordinates. */
const NAMES: readonly string[] = ['pts', 'defs', 'objects'];

export function respelt<Value>(value: Value, field = ''): Value {
  const change = (): unknown => {
    if (typeof value === 'string' && FORMULAS.includes(field))
      return SPELLINGS.reduce((text, [pattern, meaning]) => text.replace(pattern, meaning), value as string);
    if (Array.isArray(value)) return value.map(item => respelt(item, NAMES.includes(field) ? '' : 'x'));
    if (isRecord(value))
      return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, respelt(part, name)]));
    return value;
  };
  return change() as Value;
}
