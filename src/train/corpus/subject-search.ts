/** Searches the subjects' own explanations by the name of a knowledge point. */
import type { MatsResponse } from '../contract';
import type { Block } from './blocks';
import { relevantBlocks } from './ranking';

const HITS_AT_MOST = 3;

/** The point itself first, then points that speak of it, of the same subject only. */
export function searchSubjects(points: readonly Block[], query: string): MatsResponse {
  const name = query.trim();
  const subjectOf = ({ src }: Block) => src.slice(0, src.indexOf('/'));
  const itself = points.filter(point => point.src === `${subjectOf(point)}/${name}`);
  const related = relevantBlocks(points, query);
  const first = itself[0] ?? related[0];
  const found = [...new Set([...itself, ...related])].filter(point => subjectOf(point) === subjectOf(first));
  return {
    kind: 'matsResp',
    ok: true,
    hits: found.slice(0, HITS_AT_MOST).map(({ src, text }) => ({ src, text, year: null })),
    total: found.length,
  };
}
