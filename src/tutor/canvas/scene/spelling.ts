/** Brings formulas that an AI writes as in other languages into the canvas's spelling. */
import { isRecord } from '../../../kit/kinds-of-value';
import { type Rules, rewritten } from '../../../kit/rewritten';
import type { Raw } from './fields';

const SPELLINGS: Rules = [
  [/^\s*(?:y|r|f\(x\))\s*=/, ''],
  [/\bMath\./g, ''],
  [/\*\*/g, '^'],
  [/\b(?:log10|lg)(?=\s*\()/g, 'log'],
  [/(^|[^A-Za-z])pi(?![A-Za-z0-9])/g, '$1PI'],
  [/(^|[^\w.])(\d*\.?\d+)e([-+]?\d+)/gi, '$1($2*10^($3))'], // 1e-3
  [/(^|[^A-Za-z])e(?![A-Za-z0-9])/g, '$1E'],
  [/(^|[^A-Za-z])x\^\((-?\d)\/3\)/g, '$1cbrt(x)^$2'], // the canvas's own power has no value for x < 0
  [/\|([^|]+)\|/g, 'abs($1)'],
  [/(\d+(?:\.\d+)?) ?°/g, '($1*PI/180)'],
  [/√([\d.]+)/g, 'sqrt($1)'],
  [/√(?=\()/g, 'sqrt'],
  [/(sin|cos|tan)(?:\^2|²) ?(\((?:[^()]|\([^()]*\))*\))/g, '($1$2)^2'],
  [/(sin|cos|tan|ln) ?(\d*(?:x|u|θ|theta))(?![\w(^²³])/g, '$1($2)'],
];

const FORMULAS: readonly string[] = ['x', 'y', 't', 'r', 'fn', 'x0', 'x1', 'thetaMin', 'thetaMax'];

function respeltField(name: string, value: unknown): unknown {
  if (typeof value === 'string') return FORMULAS.includes(name) ? rewritten(value, SPELLINGS) : value;
  // texts in a list are coordinates, but in a list of points they are names
  if (Array.isArray(value)) return value.map(item => respeltField(name === 'pts' ? '' : 'x', item));
  return isRecord(value) ? respelt(value) : value;
}

export const respelt = (entry: Raw): Raw =>
  Object.fromEntries(Object.entries(entry).map(([name, value]) => [name, respeltField(name, value)]));
