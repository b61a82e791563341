/** Takes the figures of a finished or planned knowledge base. */
import type { KnowledgeBase, KnowledgePoint } from '../../kit/knowledge';
import { HEADING_SEQUENCES, type SectionedSubject } from '../compiler/headings';
import { formulasOf } from '../compiler/markup';
import type { Figures, PointFigure } from './compare';

/** How often each value occurs. */
export function tally(values: Iterable<string | number>): Record<string, number> {
  // Numbers become text keys, so the levels 5, 4, 5 give { 4: 1, 5: 2 }. Values that do not occur
  // have no row.
  const counts: Record<string, number> = {};
  for (const value of values) counts[value] = (counts[value] ?? 0) + 1;
  return counts;
}

export function median(values: readonly number[]): number {
  // Sorts a copy, since sort would otherwise reorder the caller's list.
  const sorted = [...values].sort((a, b) => a - b);
  // For an even count this is the upper of the two middle values, with no averaging: 1, 2, 3, 4
  // gives 3. An empty list gives 0.
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}

const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

/** Each linked pair once, whichever side names it. */
function edgesOf(points: readonly KnowledgePoint[]): [KnowledgePoint, KnowledgePoint][] {
  const byId = new Map(points.map(point => [point.id, point]));
  const edges = new Map<string, [KnowledgePoint, KnowledgePoint]>();
  for (const point of points) {
    // The two ids are sorted in the key, so a link written on both sides lands on the same entry.
    // Each id must belong to a point of the base, because outline reads the board and chapter of
    // both ends.
    for (const id of point.links) edges.set([point.id, id].sort().join('|'), [point, byId.get(id)!]);
  }
  return [...edges.values()];
}

/** Sizes of the connected groups, each with the number of groups of that size. */
function connectedGroups(points: readonly KnowledgePoint[]): Record<string, number> {
  // Follows links only in the direction in which they are written, so the sizes are sure only when
  // links are mutual. If a names b but b does not name a, starting at a gives a group of 2, while
  // starting at b gives two groups of 1.
  const byId = new Map(points.map(point => [point.id, point]));
  const seen = new Set<string>();
  const sizes: number[] = [];
  for (const start of points) {
    if (seen.has(start.id)) continue;
    const group = [start];
    seen.add(start.id);
    // The group grows while it is being walked: for...of also reaches the points pushed below, so
    // the list serves as its own queue.
    for (const point of group) {
      for (const id of point.links) {
        if (seen.has(id)) continue;
        // Marked when added and not when visited, so that a point with two neighbours in the group
        // is not added twice.
        seen.add(id);
        group.push(byId.get(id)!);
      }
    }
    sizes.push(group.length);
  }
  return tally(sizes);
}

/**
 * Lengths are those of JavaScript strings, and the text counts with its heading marks and formula
 * signs.
 */
export const pointFigures = (point: KnowledgePoint): Record<PointFigure, number> => ({
  名称字数: point.name.length,
  关键词数: point.keywords.length,
  关联数: point.links.length,
  正文字数: point.content.length,
  公式数: formulasOf(point.content).length,
});

/** Figures that any base has, from the heads of its points alone. */
export function outline(base: KnowledgeBase): Figures {
  const { boards, points } = base;
  const edges = edgesOf(points);
  // A board without points would give 'Infinity 到 -Infinity'.
  const span = (levels: number[]) => `${Math.min(...levels)} 到 ${Math.max(...levels)}`;
  const levelsOf = (board: string) => points.filter(p => p.board === board).map(p => p.importance);
  // The book is part of the key, so chapters of the same name in two books count as two.
  const chapters = new Set(points.map(point => `${point.book} · ${point.ch}`));
  // 标识开头 takes the id up to its first hyphen, or to the second after `bio-`: mo-a counts under
  // `mo-`. 列表里的板块段数 counts the places where the board changes from one point to the next, so
  // points listed in several rounds raise it above the number of boards.
  return {
    知识点: points.length,
    关联: edges.length,
    跨板块的关联: edges.filter(([a, b]) => a.board !== b.board).length,
    同章的关联: edges.filter(([a, b]) => a.book === b.book && a.ch === b.ch).length,
    板块: Object.fromEntries(boards.map((b, i) => [b.id, `第 ${i + 1} ${b.name} ${b.kind} ${b.color}`])),
    标识开头: tally(points.map(point => `${point.board} ${/^(bio-)?\w+-/.exec(point.id)?.[0]}`)),
    重要度: tally(points.map(point => point.importance)),
    核心度: tally(points.map(point => point.core)),
    两度相等: points.filter(point => point.core === point.importance).length,
    两度相差二: points.filter(point => Math.abs(point.core - point.importance) === 2).length,
    核心度较低: points.filter(point => point.core < point.importance).length,
    板块的重要度: Object.fromEntries(boards.map(board => [board.id, span(levelsOf(board.id))])),
    连通组: connectedGroups(points),
    册: tally(points.map(point => point.book)),
    章: chapters.size,
    不是章的标签: tally(points.map(point => point.ch).filter(ch => !ch.startsWith('第'))),
    带括号说明的章名: [...chapters].filter(ch => /第.*[(（]/.test(ch)).length,
    列表里的板块段数: points.filter((point, i) => point.board !== points[i - 1]?.board).length,
    编注: points.filter(point => point.note).length,
    关键词合计: sum(points.map(point => point.keywords.length)),
    不同的关键词: new Set(points.flatMap(point => point.keywords)).size,
    名称在关键词里: points.filter(point => point.keywords.includes(point.name)).length,
    关联数中位: median(points.map(point => point.links.length)),
  };
}

/**
 * The keys are the same four characters that the pattern in headingsIn accepts after a heading, so
 * the lookup there finds a name for each match.
 */
const STYLE_NAMES: Readonly<Record<string, string>> = {
  ':': '冒号',
  '：': '全角冒号',
  ' ': '空格',
  '\n': '独行',
};

/** The section headings of a text in their order, each with what follows it. */
function headingsIn(content: string, known: ReadonlySet<string>): { heading: string; style: string }[] {
  // A heading counts at the start of the text, after a line break, or after a lead that ends in a
  // colon on the first line. Bold words elsewhere in a line do not match, and those that stand
  // like a heading are dropped unless they are in `known`.
  return [...content.matchAll(/(?:^|\n|^[^*\n]+:)\*\*([^*\n]+)\*\*([:： \n])/g)]
    .map(([, heading = '', after = '']) => ({ heading, style: STYLE_NAMES[after] }))
    .filter(({ heading }) => known.has(heading));
}

/** Figures of the texts. They mean something only when all texts are written. */
export function texts(base: KnowledgeBase): Figures {
  const { points } = base;
  // The cast holds because `measured` sends the English base another way; that subject is not
  // among the sectioned ones.
  const sequences = HEADING_SEQUENCES[base.subject as SectionedSubject];
  const known = new Set(sequences.flatMap(sequence => sequence.headings));
  const headings = points.map(point => ({ point, found: headingsIn(point.content, known) }));
  const formulas = points.map(point => formulasOf(point.content));
  const lengths = points.map(point => point.content.length);
  // The rows of 小节次序 are named by board and headings joined with spaces, the form that
  // expectedSequences below also writes. A text that mixes two heading styles counts under both
  // names, such as 冒号加独行.
  return {
    小节次序: tally(
      headings.map(({ point, found }) => `${point.board} ${found.map(h => h.heading).join(' ')}`),
    ),
    标题写法: tally(headings.map(({ found }) => [...new Set(found.map(h => h.style))].sort().join('加'))),
    有引题: points.filter(point => !point.content.startsWith('**')).length,
    每点行数: tally(points.map(point => point.content.split('\n').length)),
    正文合计: sum(lengths),
    正文中位: median(lengths),
    有公式的知识点: formulas.filter(list => list.length).length,
    公式数中位: median(formulas.map(list => list.length)),
    独立公式: sum(formulas.map(list => list.filter(formula => formula.display).length)),
  };
}

/** The sequences as `texts` counts them. */
export const expectedSequences = (subject: SectionedSubject): Figures =>
  Object.fromEntries(
    HEADING_SEQUENCES[subject].flatMap(({ headings, points }) =>
      Object.entries(points).map(([board, count]) => [`${board} ${headings.join(' ')}`, count]),
    ),
  );
