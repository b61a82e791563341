/** Finds knowledge points by search words. */
import type { Board, KnowledgeBase, KnowledgePoint } from '../kit/knowledge';
import { wordsOf } from '../kit/words';

const SEPARATORS = /[\s,，、;；.。·]+/;

/** Words of one character count: 力 or 圆 means something. */
export const tokenize = (text: string | null | undefined): string[] => wordsOf(text ?? '', SEPARATORS);

export interface PointHit {
  p: KnowledgePoint;
  /** how many of the search words the point holds, at least 1 */
  cnt: number;
}

/** A point's text never changes once it exists, so its lower-case form is made once. */
const texts = new WeakMap<KnowledgePoint, string>();

function textOf(point: KnowledgePoint): string {
  let text = texts.get(point);
  if (text === undefined) {
    text = [point.name, (point.keywords ?? []).join(' '), point.content ?? ''].join(' ').toLowerCase();
    texts.set(point, text);
  }
  return text;
}

const countIn = (text: string, words: readonly string[]): number =>
  words.filter(word => text.includes(word)).length;

/** Points that hold any of the words: most words first, then the more important, then the more relevant. */
export function rankPoints(
  base: KnowledgeBase | undefined,
  words: readonly string[],
  boardId?: string,
): PointHit[] {
  if (!words.length) return [];
  return (base?.points ?? [])
    .filter(point => boardId === undefined || point.board === boardId)
    .map(point => ({ p: point, cnt: countIn(textOf(point), words) }))
    .filter(hit => hit.cnt > 0)
    .sort((a, b) => b.cnt - a.cnt || b.p.importance - a.p.importance || b.p.core - a.p.core);
}

export interface BoardLocation {
  /** the search text */
  kw: string;
  b: Board;
  /** best first */
  pts: PointHit[];
}

/** The board that the words name, else the one with the most points that hold them. */
export function locateBoard(base: KnowledgeBase | undefined, kw: string): BoardLocation | null {
  const words = tokenize(kw);
  const [best] = (base?.boards ?? [])
    .map(board => ({
      board,
      named: countIn(board.name.toLowerCase(), words),
      hits: rankPoints(base, words, board.id),
    }))
    .sort((a, b) => b.named - a.named || b.hits.length - a.hits.length);
  if (!best || (!best.named && !best.hits.length)) return null;
  const whole = () => base!.points.filter(p => p.board === best.board.id).map(p => ({ p, cnt: 1 }));
  return { kw, b: best.board, pts: best.hits.length ? best.hits : whole() };
}
