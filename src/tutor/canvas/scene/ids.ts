/** Gives every entry of a scene a valid id of its own, and takes the references along. */
import { isRecord } from '../../../kit/kinds-of-value';
import type { Raw } from './fields';

const LONGEST = 24;
const REFERENCES = ['pt', 'a', 'b', 'line', 'l1', 'l2', 'c', 'rPt', 'at'];

const sanitizeId = (id: string): string => id.replace(/[^A-Za-z0-9_-]/g, '').slice(0, LONGEST);

function freeId(base: string, taken: ReadonlySet<string>): string {
  for (let number = 2, id = base; ; number++) {
    if (!taken.has(id)) return id;
    const ending = `_${number}`;
    id = base.slice(0, LONGEST - ending.length) + ending;
  }
}

interface Renamed {
  defs: unknown[];
  objects: unknown[];
  /** entries whose id has changed */
  idFixed: number;
}

export function withValidIds(defs: readonly unknown[], objects: readonly unknown[]): Renamed {
  const taken = new Set<string>();
  const names = new Map<string, string>();
  let [unnamed, idFixed] = [0, 0];

  const ids = [...defs, ...objects].map(entry => {
    const old = isRecord(entry) && entry.id != null ? String(entry.id) : '';
    const id = freeId(sanitizeId(old) || `x${++unnamed}`, taken);
    taken.add(id);
    if (!names.has(old)) names.set(old, id); // a repeated id names the first that had it
    if (id !== old) idFixed++;
    return id;
  });

  const renamed = (reference: unknown) =>
    (typeof reference === 'string' && names.get(reference)) || reference;
  const rename = (entry: unknown, id: string): unknown => {
    if (!isRecord(entry)) return entry;
    const copy: Raw = { ...entry, id };
    for (const key of REFERENCES) if (key in copy) copy[key] = renamed(copy[key]);
    if (Array.isArray(copy.pts)) copy.pts = copy.pts.map(renamed);
    return copy;
  };
  return {
    defs: defs.map((entry, i) => rename(entry, ids[i])),
    objects: objects.map((entry, i) => rename(entry, ids[defs.length + i])),
    idFixed,
  };
}
