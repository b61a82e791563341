/** Ranks blocks by the words that they hold. Rare words count for more, and so does the query's first one. */
import { wordsOf } from '../../kit/words';
import type { Block } from './blocks';

const SEPARATORS = /[\s,，、;；.。:：!！?？()（）「」《》"']+/;
/** enough for any question, and a bound for the search through a large corpus */
const WORDS_AT_MOST = 12;
/** a point's name, or what the user thought of first */
const FIRST_WORD_WEIGHT = 3;

const LATIN = /^[a-z]+$/;
const PIECE_LENGTHS = [4, 3, 2];
/** Chinese, without the small words that join others */
const PIECE = /^(?:(?![的与和])\p{Script=Han}){2,}$/u;

interface Ranked {
  block: Block;
  weight: number;
}

interface Ranking {
  /** every block that holds one of the words, best first; equal ones stay in their order */
  ranked: Ranked[];
  /** of a block that would hold every word */
  fullWeight: number;
}

function holdersOf(blocks: readonly Block[], word: string): Block[] {
  const holders = blocks.filter(({ searched }) => searched.includes(word));
  if (!LATIN.test(word)) return holders;
  const wholeWord = new RegExp(`(?:^|[^a-z])${word}(?![a-z])`);
  return holders.filter(({ searched }) => wholeWord.test(searched));
}

/** Chinese has no blanks: the longest pieces of a text that occur at all, 函数 and 单调性 of 函数单调性. */
function piecesOf(blocks: readonly Block[], text: string): string[] {
  const pieces: string[] = [];
  for (let start = 0; start < text.length; ) {
    const piece = PIECE_LENGTHS.map(length => text.slice(start, start + length)).find(
      candidate => PIECE.test(candidate) && blocks.some(({ searched }) => searched.includes(candidate)),
    );
    if (piece) pieces.push(piece);
    start += piece?.length ?? 1;
  }
  return pieces;
}

export function rankBlocks(blocks: readonly Block[], query: string): Ranking {
  const weights = new Map<Block, number>();
  let fullWeight = 0;
  const count = (holders: readonly Block[], factor: number) => {
    const weight = factor * Math.log(1 + blocks.length / Math.max(1, holders.length));
    fullWeight += weight;
    for (const block of holders) weights.set(block, (weights.get(block) ?? 0) + weight);
  };

  const words = [...new Set(wordsOf(query, SEPARATORS))].slice(0, WORDS_AT_MOST);
  for (const [position, word] of words.entries()) {
    const factor = position ? 1 : FIRST_WORD_WEIGHT;
    const holders = holdersOf(blocks, word);
    const pieces = holders.length || LATIN.test(word) ? [] : piecesOf(blocks, word);
    if (pieces.length) for (const piece of pieces) count(holdersOf(blocks, piece), factor / pieces.length);
    else count(holders, factor);
  }
  const ranked = blocks
    .filter(block => weights.has(block))
    .map(block => ({ block, weight: weights.get(block)! }))
    .sort((a, b) => b.weight - a.weight);
  return { ranked, fullWeight };
}

const SHARE_OF_QUERY = 0.25;
const SHARE_OF_BEST = 0.5;

/** A block that only shares a common word with the query is no material for it. */
export function relevantBlocks(blocks: readonly Block[], query: string): Block[] {
  const { ranked, fullWeight } = rankBlocks(blocks, query);
  const least = Math.max(fullWeight * SHARE_OF_QUERY, (ranked[0]?.weight ?? 0) * SHARE_OF_BEST);
  return ranked.filter(({ weight }) => weight >= least).map(({ block }) => block);
}
