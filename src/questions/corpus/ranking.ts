/** Ranks blocks by the words that they hold. Rare words count for more, and so does the query's topic. */
import { wordsOf } from '../../kit/words';
import type { Block } from './blocks';

const SEPARATORS = /[\s,，、;；.。:：!！?？()（）「」《》"']+/;
/** enough for any question, and a bound for the search through a large corpus */
const WORDS_AT_MOST = 12;
/** a point's name, or the user's topic */
const TOPIC_WEIGHT = 3;
/** for an exercise about a word, not one that only mentions it */
const ABOUT_WEIGHT = 2;

const LATIN = /^[a-z]+$/;
const PIECE_LENGTHS = [4, 3, 2];
/** Chinese, without the small words that join others */
const PIECE = /^(?:(?![的与和])\p{Script=Han}){2,}$/u;
/** a subject, a year of school or a kind of question */
const NO_TOPIC = /^(?:数学|英语|物理|化学|生物|高[一二三]|..题)$/;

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

/**
 * Chinese has no blanks: the longest pieces of a text that name a topic, 函数 and 单调性 of 函数单调性, else the
 * longest that occur at all.
 */
function piecesOf(blocks: readonly Block[], text: string): string[] {
  const pieces: string[] = [];
  for (let start = 0; start < text.length; ) {
    const candidates = PIECE_LENGTHS.map(length => text.slice(start, start + length)).filter(
      candidate => PIECE.test(candidate) && !NO_TOPIC.test(candidate),
    );
    const piece =
      candidates.find(candidate => blocks.some(({ topics }) => topics.includes(candidate))) ??
      candidates.find(candidate => blocks.some(({ searched }) => searched.includes(candidate)));
    if (piece) pieces.push(piece);
    start += piece?.length ?? 1;
  }
  return pieces;
}

/** The first word that the archive knows: 集合 of 「高一必修一 集合」, 弹簧 of 「弹簧 实验」. */
function topicOf(blocks: readonly Block[], words: readonly string[]): string | undefined {
  if (LATIN.test(words[0])) return words[0]; // no exercise on another English word will do
  const isTopic = (word: string) => word.length > 1 && !NO_TOPIC.test(word);
  const isKnown = (word: string) => holdersOf(blocks, word).length || piecesOf(blocks, word).length;
  return words.find(word => isTopic(word) && isKnown(word)) ?? words[0];
}

export function rankBlocks(blocks: readonly Block[], query: string): Ranking {
  const weights = new Map<Block, number>();
  let fullWeight = 0;
  const count = (word: string, factor: number) => {
    const holders = holdersOf(blocks, word);
    const weight = factor * Math.log(1 + blocks.length / Math.max(1, holders.length));
    fullWeight += weight;
    for (const block of holders) {
      // 力学 stands in 热力学 too, but there is a whole file of this name
      const isNamed = block.topics.includes(word) || block.src.includes(`·${word}.`);
      // past papers needn't state their topics
      const isAbout = isNamed || (block.year && !block.topics);
      weights.set(block, (weights.get(block) ?? 0) + weight * (isAbout ? ABOUT_WEIGHT : 1));
    }
  };

  const words = [...new Set(wordsOf(query, SEPARATORS))].slice(0, WORDS_AT_MOST);
  const topic = topicOf(blocks, words);
  for (const word of words) {
    const factor = word === topic ? TOPIC_WEIGHT : 1;
    const isWhole = LATIN.test(word) || holdersOf(blocks, word).length;
    const pieces = isWhole ? [] : piecesOf(blocks, word);
    if (pieces.length) for (const piece of pieces) count(piece, factor / pieces.length);
    else count(word, factor);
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
