/** Finds explanations that go with a knowledge point, in the knowledge bases that the page already holds. */
import type { KnowledgeBase } from '../../kit/knowledge';
import type { MatsResponse } from '../contract';
import type { Block } from './blocks';
import { pointText } from './point-text';
import { relevantBlocks } from './ranking';

const HITS_AT_MOST = 3;

/** Points of the same subject that speak of this one. Its own text is left out: whoever asks has it. */
export function searchExplanations(bases: readonly KnowledgeBase[], pointName: string): MatsResponse {
  const name = pointName.trim();
  const base = bases.find(({ points }) => points.some(point => point.name === name));
  const others = base?.points.filter(point => point.name !== name) ?? [];
  const blocks = others.map((point): Block => {
    const text = pointText(point);
    return {
      src: `${base!.subjectName}/${point.name}`,
      text,
      searched: text.toLowerCase(),
      topics: '',
      year: null,
    };
  });
  const found = relevantBlocks(blocks, name);
  return {
    kind: 'matsResp',
    ok: true,
    hits: found.slice(0, HITS_AT_MOST).map(({ src, text }) => ({ src, text, year: null })),
    total: found.length,
  };
}
