import { wordsOf } from '../../kit/words';
import type { ShownPoint } from '../custom-points/record';

const SEPARATORS = /[\s,，、;；/|]+/;

/** What is searched never changes once a point exists, so its lower-case form is made once. */
const searchTexts = new WeakMap<ShownPoint, string>();

function searchText(point: ShownPoint, boardName: (id: string) => string): string {
  let text = searchTexts.get(point);
  if (text === undefined) {
    const parts = [point.name, (point.keywords ?? []).join(' '), point.content ?? '', boardName(point.board)];
    text = parts.join(' ').toLowerCase();
    searchTexts.set(point, text);
  }
  return text;
}

/** Makes ready what the first search would otherwise wait for. */
export function prepareSearch(points: readonly ShownPoint[], boardName: (id: string) => string): void {
  for (const point of points) searchText(point, boardName);
}

/** The points that hold every word of the query, in their own order. A query of separators alone finds all. */
export function findPoints(
  points: readonly ShownPoint[],
  query: string,
  boardName: (id: string) => string,
): ShownPoint[] {
  const words = wordsOf(query, SEPARATORS);
  return points.filter(point => {
    const text = searchText(point, boardName);
    return words.every(word => text.includes(word));
  });
}

/** The more important points first, and of these the more relevant ones. */
export const rankHits = (hits: readonly ShownPoint[]): ShownPoint[] =>
  [...hits].sort((a, b) => b.importance - a.importance || b.core - a.core);
