/** What a batch searches for, in the packaged material and on the web. */
import type { KnowledgePoint } from '../../kit/knowledge';
import type { YearMode } from '../contract';
import { yearAskMode } from '../year-tier';

export interface SearchQuery {
  mode: YearMode;
  query: string;
  topic: string;
  year: number | null;
  word: string;
}

/** The search words decide; the point counts only without them, and never beside a year. */
export function buildQuery(searchWords: string, pointText: string): SearchQuery {
  const tier = yearAskMode(searchWords);
  if (tier.mode !== 'none') {
    const { mode, query, topic, year, word } = tier;
    return { mode, query, topic, year, word };
  }
  const query = searchWords.trim() || pointText.trim();
  return { mode: 'none', query, topic: query, year: null, word: '' };
}

const nameAndKeywords = ({ name, keywords }: KnowledgePoint) => [name, ...(keywords ?? [])].join(' ');

export const pointTextOf = (point: KnowledgePoint | null): string =>
  point ? `${nameAndKeywords(point)} ${point.board}` : '';

const SEPARATORS = /[\s,，、;；]+/;
const SHORTEST_TERM = 2;

/** A point's own words when nothing was typed; `terms` pick the passages of the found pages. */
export function webSearch(
  subjectName: string,
  point: KnowledgePoint | null,
  searchWords: string,
  { mode, query, topic }: SearchQuery,
): { query: string; terms: string[] } {
  const ofPoint = mode === 'none' && !searchWords && point ? nameAndKeywords(point) : '';
  const sought = ofPoint ? `高考真题 ${ofPoint}` : mode === 'none' ? query : topic;
  const terms = (ofPoint || query).split(SEPARATORS).filter(term => term.length >= SHORTEST_TERM);
  return { query: `${subjectName} ${sought}`, terms };
}

const ARCHIVE_SUBJECTS = ['语文', '英语', '物理', '化学', '生物'];

/** The subject's part of the archive; empty for mathematics, which is what lies outside these parts. */
export const subjFilterOf = (subjectName: string): string =>
  ARCHIVE_SUBJECTS.find(subject => String(subjectName ?? '').includes(subject)) ?? '';
