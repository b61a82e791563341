/** Finds knowledge points by search words. */
import type { Board, KnowledgeBase, KnowledgePoint } from '../kit/knowledge';
import { wordsOf } from '../kit/words';

const SEPARATORS = /[\s,，、;；.。·]+/;

/** Words of one character count: 力 or 圆 means something. */
export const tokenize = (text: string | null | undefined): string[] => wordsOf(text ?? '', SEPARATORS);

/** A year is no topic, though some points hold its number: i^2026. */
const YEAR = /^(?:19|20)\d\d年?$/;

export const topicsOf = (text: string): string[] => tokenize(text).filter(word => !YEAR.test(word));

interface PointHit {
  p: KnowledgePoint;
  /** how many of the search words the point holds, at least 1 */
  cnt: number;
  /** the search words are its name */
  isNamed: boolean;
  /** how many of them stand in its name: what only mentions 双曲线 isn't about it */
  inName: number;
}

interface Searched {
  /** the name's words */
  name: string;
  text: string;
}

/** A point never changes once it exists, so its lower-case texts are made once. */
const made = new WeakMap<KnowledgePoint, Searched>();

function searchedTexts(point: KnowledgePoint): Searched {
  let texts = made.get(point);
  if (!texts) {
    const text = [point.name, (point.keywords ?? []).join(' '), point.content ?? ''].join(' ').toLowerCase();
    texts = { name: tokenize(point.name).join(' '), text };
    made.set(point, texts);
  }
  return texts;
}

const countIn = (text: string, words: readonly string[]): number =>
  words.filter(word => text.includes(word)).length;

/**
 * Points that hold any of the words: the one of just this name first, then those with most words, then with most of
 * them in their name, then the more important, then the more relevant.
 */
export function rankPoints(
  base: KnowledgeBase | undefined,
  words: readonly string[],
  boardId?: string,
): PointHit[] {
  if (!words.length) return [];
  const name = words.join(' ');
  return (base?.points ?? [])
    .filter(point => boardId === undefined || point.board === boardId)
    .map(point => {
      const searched = searchedTexts(point);
      return {
        p: point,
        cnt: countIn(searched.text, words),
        isNamed: searched.name === name,
        inName: countIn(searched.name, words),
      };
    })
    .filter(hit => hit.cnt > 0)
    .sort(
      (a, b) =>
        Number(b.isNamed) - Number(a.isNamed) ||
        b.cnt - a.cnt ||
        b.inName - a.inName ||
        b.p.importance - a.p.importance ||
        b.p.core - a.p.core,
    );
}

export interface BoardLocation {
  /** the search text */
  kw: string;
  b: Board;
  /** best first */
  pts: PointHit[];
  /** the one of them that the user has chosen */
  picked?: KnowledgePoint;
}

/** The words name a point, else a board; else the board with the most points that hold them is meant. */
export function locateBoard(base: KnowledgeBase | undefined, kw: string): BoardLocation | null {
  const words = topicsOf(kw);
  const [best] = (base?.boards ?? [])
    .map(board => {
      const hits = rankPoints(base, words, board.id);
      const holdsPoint = Number(Boolean(hits[0]?.isNamed));
      const inName = hits[0]?.inName ?? 0;
      // 必修第一册 also stands in 选择性必修第一册
      const isWhole = Number(words.includes(board.name.toLowerCase()));
      return { board, hits, holdsPoint, inName, isWhole, named: countIn(board.name.toLowerCase(), words) };
    })
    .sort(
      (a, b) =>
        b.holdsPoint - a.holdsPoint ||
        b.named - a.named ||
        b.inName - a.inName ||
        b.isWhole - a.isWhole ||
        b.hits.length - a.hits.length,
    );
  if (!best || (!best.named && !best.hits.length)) return null;
  const whole = () => {
    const points = base!.points.filter(point => point.board === best.board.id);
    return points.map(p => ({ p, cnt: 1, isNamed: false, inName: 0 }));
  };
  return { kw, b: best.board, pts: best.hits.length ? best.hits : whole() };
}
