/** An AI may name the kinds and fields of a scene as other drawing libraries do; the canvas has its own names. */
import type { Raw } from './fields';

const KINDS: ReadonlyMap<unknown, string> = new Map([
  ['point', 'dot'],
  ['vector', 'arrow'],
  ['function', 'curve'],
  ['label', 'text'],
]);

const OPERATIONS: ReadonlyMap<unknown, string> = new Map([
  ['point', 'fixed'],
  ['midpoint', 'mid'],
  ['intersection', 'lineIntersect'],
]);

const POSITION = ['position', 'pos', 'point', 'center'];

/** What else stands for a field that is missing; the first one counts. */
const OTHERS: Readonly<Record<string, readonly string[]>> = {
  pt: ['at', ...POSITION],
  at: ['pt', ...POSITION],
  a: ['from', 'start'],
  b: ['to', 'end'],
  c: ['center', 'pt'],
  r: ['radius'],
  pts: ['points', 'vertices'],
  fn: ['expr', 'expression'],
  x0: ['xMin', 'xmin'],
  x1: ['xMax', 'xmax'],
  text: ['content', 'label'],
  tex: ['latex'],
};

export function withOwnNames(entry: Raw): Raw {
  const { x, y, type, op } = entry;
  const fields: Raw = x === undefined || y === undefined ? { ...entry } : { center: [x, y], ...entry };
  for (const [name, others] of Object.entries(OTHERS)) {
    const other = others.find(one => one in fields);
    if (other && !(name in fields)) fields[name] = fields[other];
  }
  return { ...fields, type: KINDS.get(type) ?? type, op: OPERATIONS.get(op) ?? op };
}
