import type { MaterialHit, SourceNames } from './contract';

const SHOWN_AT_MOST = 3;
const UNKNOWN = '(来源未知)';

const fileName = (path: string): string => path.split(/[/\\]/).at(-1) || path || UNKNOWN;

/** The file names of these materials, each once, in the order of their first hit. */
export function srcNames(hits: readonly MaterialHit[], max = 0): SourceNames {
  const distinct = [...new Set(hits.map(hit => fileName(String(hit.src ?? ''))))];
  const names = distinct.slice(0, max > 0 ? max : SHOWN_AT_MOST);
  return { names, more: distinct.length - names.length, total: hits.length };
}
