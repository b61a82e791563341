/** How long the points of a subject are, and how many keywords, links and formulas they have. */
import type { KnowledgePoint, SubjectCode } from '../kit/knowledge';
import { formulasOf } from './compiler/markup';

/**
 * The keys also make the type Measure, so a misspelt name in RANGES does not compile.
 */
const MEASURES = {
  名称字数: (point: KnowledgePoint) => point.name.length,
  关键词数: (point: KnowledgePoint) => point.keywords.length,
  关联数: (point: KnowledgePoint) => point.links.length,
  正文字数: (point: KnowledgePoint) => point.content.length,
  公式数: (point: KnowledgePoint) => formulasOf(point.content).length,
};
type Measure = keyof typeof MEASURES;

/**
 * A measure that is left out is not checked, as with 公式数 for biology.
 */
type Ranges = Readonly<Partial<Record<Measure, readonly [lowest: number, highest: number]>>>;

/** For the points whose id fits. */
const RANGES: Readonly<Record<SubjectCode, readonly [ids: RegExp, ranges: Ranges][]>> = {
  math: [
    [/^/, { 名称字数: [2, 21], 关键词数: [3, 7], 关联数: [2, 13], 正文字数: [470, 2200], 公式数: [0, 86] }],
  ],
  physics: [
    [/^/, { 名称字数: [2, 17], 关键词数: [2, 5], 关联数: [1, 8], 正文字数: [1200, 2600], 公式数: [0, 66] }],
  ],
  chem: [
    [/^/, { 名称字数: [2, 26], 关键词数: [4, 8], 关联数: [2, 12], 正文字数: [640, 1650], 公式数: [0, 23] }],
  ],
  bio: [[/^/, { 名称字数: [3, 17], 关键词数: [4, 6], 关联数: [0, 9], 正文字数: [433, 797] }]],
  eng: [
    [/^eng-w-/, { 名称字数: [1, 34], 关键词数: [3, 4], 正文字数: [70, 240] }],
    [/^eng-p-/, { 名称字数: [3, 40], 关键词数: [4, 4], 正文字数: [60, 140] }],
    [/^root-/, { 名称字数: [6, 21], 关键词数: [3, 9], 正文字数: [81, 1355] }],
    [/^S/, { 名称字数: [5, 36], 关键词数: [1, 8], 正文字数: [89, 215] }],
    [/^G/, { 名称字数: [5, 25], 关键词数: [14, 14], 关联数: [0, 7], 正文字数: [371, 1002] }],
  ],
};

/** What is out of its range, each as one line for the writer. */
export function outOfRange(subject: SubjectCode, point: KnowledgePoint): string[] {
  // The first pattern that fits decides, and /^/ fits any id. A point that no pattern fits, such
  // as an English id starting with eng-u-, has no ranges and gives no lines.
  const [, ranges = {}] = RANGES[subject].find(([ids]) => ids.test(point.id)) ?? [];
  return Object.entries(ranges).flatMap(([name, [lowest, highest]]) => {
    // Object.entries gives its keys as plain strings, hence the cast.
    const figure = MEASURES[name as Measure](point);
    // Both ends belong to the range: a biology name of 3 or 17 characters passes, and one of 18
    // gives a line ending in 名称字数: 18（应在 3 到 17 之间）.
    const isWithin = figure >= lowest && figure <= highest;
    return isWithin ? [] : [`${point.id} ${name}: ${figure}（应在 ${lowest} 到 ${highest} 之间）`];
  });
}
