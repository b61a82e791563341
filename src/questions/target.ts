/** What a batch of questions is about, and how it is put into words. */
import type { Board, KnowledgeBase, KnowledgePoint } from '../kit/knowledge';
import type { LiveState } from '../kit/live-state';
import type { GateResult, QuestionTarget } from './contract';
import { type BoardLocation, rankPoints, topicsOf } from './ranking';

/** What the window knows when a batch is asked for. */
export interface TargetFacts {
  base: KnowledgeBase | undefined;
  /** the latest board location */
  location: BoardLocation | null;
  live: LiveState;
  /** the point that the page's address names */
  urlPoint: string;
}

/**
 * What a batch would be about. Editing the search text after a location drops both the picked point and the
 * board's best one: the words are ranked anew.
 */
export function resolveTarget(facts: TargetFacts, kw: string): QuestionTarget | null {
  const { base, location, live, urlPoint } = facts;
  if (kw && location?.kw === kw) {
    const { picked, pts } = location;
    const matched = pts.length;
    if (picked) return { p: picked, via: 'picked', matched, kw };
    if (matched) return { p: pts[0].p, via: 'board', matched, kw };
  }
  const hits = rankPoints(base, topicsOf(kw));
  if (hits.length) return { p: hits[0].p, via: 'ask', matched: hits.length, kw };
  const selected = findPointByName(base, live.selName || urlPoint);
  return selected ? { p: selected, via: 'sel', kw } : null;
}

const CHOSEN: readonly string[] = ['picked', 'board', 'sel'];

/**
 * True when the user chose the target's point. A point that the search words merely hit is never presented
 * as the batch's range: else any sentence would turn into a batch about some point.
 */
export const isPickedTarget = (target: QuestionTarget | null): boolean =>
  Boolean(target?.p?.name) && CHOSEN.includes(target!.via);

const NO_BASE = '先选目标:在主系统点选一个知识点,或在上面输入关键词并「定位」';
const NO_WORDS = '请输入要搜的题(例如:2026高考题),或在主界面点选知识点';

const refused = (msg: string): GateResult => ({ ok: false, t: null, byAsk: false, msg });

/** Whether a run may start, and with which target. */
export function gateRun(hasBase: boolean, target: QuestionTarget | null, searchText: string): GateResult {
  if (!hasBase) return refused(NO_BASE);
  if (target) return { ok: true, t: target, byAsk: false, msg: '' };
  const t = wordsTarget(searchText);
  return t ? { ok: true, t, byAsk: true, msg: '' } : refused(NO_WORDS);
}

/** The target that consists of the search words alone. */
export function wordsTarget(searchText: string): QuestionTarget | null {
  const kw = String(searchText ?? '').trim();
  return kw ? { p: null, via: 'ask', kw, matched: 0 } : null;
}

/** One line that says what the batch is based on. */
export function targetLabel(target: QuestionTarget | null, searchText: string): string {
  const kw = String(searchText || target?.kw || '').trim();
  const name = target?.p?.name ?? '';
  if (kw && isPickedTarget(target)) return `按你说的「${kw}」出题,偏向知识点:${name}`;
  if (kw) return `按你说的「${kw}」出题(未选知识点)`;
  return name ? `按知识点 ${name} 出题(你没写关键词)` : '未指定知识点';
}

/** Names are compared exactly, blanks and capitals included. */
const findPointByName = (base: KnowledgeBase | undefined, name: string): KnowledgePoint | null =>
  (name && base?.points.find(point => point.name === name)) || null;

export const boardNameOf = (point: KnowledgePoint, boards: readonly Board[]): string =>
  boards.findLast(board => board.id === point.board)?.name ?? point.board ?? '';
