import type { Board } from '../../kit/knowledge';
import type { CloudPoint } from '../network/network';

/** A cloud with more points than this is a large one: seated by rule, named only on demand. */
export const HEAVY_LIMIT = 900;

/** A board that holds more than this part of a large cloud is its word layer. */
const LAYER_SHARE = 0.4;

/** The board of word roots, around which a large cloud gathers the words. */
export const rootBoard = (boards: readonly Board[]): Board | undefined =>
  boards.find(board => /root|词根|词缀/i.test(`${board.id ?? ''} ${board.name ?? ''}`));

/** The board that is hidden at first because it holds most of a large cloud's points. */
export function layerBoard(boards: readonly Board[], points: readonly CloudPoint[]): Board | undefined {
  if (points.length <= HEAVY_LIMIT) return undefined;
  const marked = boards.find(board => board.layer === true);
  if (marked) return marked;
  const sizes = new Map<string, number>();
  for (const { entry } of points) sizes.set(entry.board, (sizes.get(entry.board) ?? 0) + 1);
  const sizeOf = (board: Board) => sizes.get(board.id) ?? 0;
  const largest = Math.max(...boards.map(sizeOf));
  return largest > LAYER_SHARE * points.length ? boards.find(board => sizeOf(board) === largest) : undefined;
}
