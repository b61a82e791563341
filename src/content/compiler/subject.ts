/** Makes the knowledge base of a subject from its board files. */
import type { KnowledgeBase, KnowledgePoint } from '../../kit/knowledge';
import { subjectOf } from '../../kit/subjects';
import { type BoardSource, type PointSource, readBoard } from './board-file';
import type { Fault, SourceFile } from './fault';
import { type SectionedSubject, sequencesOf } from './headings';
import { linkFaults, mutualLinks } from './links';
import { repeatFaults } from './repeats';
import { contentOf, textFaults } from './study-text';

/**
 * The base is filled in even when there are faults, and it then lacks the points whose id is empty
 * or already taken.
 */
export interface Compiled {
  base: KnowledgeBase;
  faults: Fault[];
}

const VERSIONS: Readonly<Record<SectionedSubject, string>> = {
  math: '0.1',
  physics: '1.0',
  chem: '1.0',
  bio: '1.0',
};

/** Adds a fault to every item whose value an earlier item has already taken. */
function repeats<T extends { file: string; line: number }>(
  items: readonly T[],
  read: (item: T) => string,
  what: string,
): Map<T, Fault> {
  // Keeps the first holder of a value, so a third item with the same value is reported against the
  // first and not the second.
  const first = new Map<string, T>();
  const faults = new Map<T, Fault>();
  for (const item of items) {
    const value = read(item);
    const earlier = first.get(value);
    // An empty value is stored like any other, but the test below passes over later empty ones.
    // Two points that both lack an id are thus not called repeats of each other.
    if (!earlier) first.set(value, item);
    else if (value) {
      const reason = `${what}「${value}」已经用在 ${earlier.file}:${earlier.line}`;
      faults.set(item, { file: item.file, line: item.line, reason });
    }
  }
  return faults;
}

function boardFaults(boards: readonly BoardSource[]): Fault[] {
  // Compares direct neighbours only: in the order major, minor, major, major the third board is
  // reported and the fourth is not.
  const late = boards.filter(
    (source, index) => source.board.kind === 'major' && boards[index - 1]?.board.kind === 'minor',
  );
  return [
    ...boards.flatMap(source => source.faults),
    ...repeats(boards, source => source.board.id, '板块标识').values(),
    ...repeats(boards, source => source.board.color, '颜色').values(),
    ...late.map(({ file, line }) => ({ file, line, reason: '主板块要排在小板块前面（改文件名的序号）' })),
  ];
}

/** The boards' first rounds of points, then their second rounds, and so on. */
function inListOrder(boards: readonly BoardSource[]): { source: BoardSource; point: PointSource }[] {
  const all = boards.flatMap(source => source.points.map(point => ({ source, point })));
  // The sort is stable, so within a round the points keep the order of the files and of their
  // places in them. It works on the new array from flatMap and leaves the boards' own lists alone.
  return all.sort((a, b) => a.point.round - b.point.round);
}

export function compileSubject(subject: SectionedSubject, files: readonly SourceFile[]): Compiled {
  const boards = files.map(readBoard);
  // The repeats below are judged in this list order: a second-round point loses its id to a
  // first-round point with the same id, even one in a later file.
  const listed = inListOrder(boards);
  const points = listed.map(({ point }) => point);
  const sameId = repeats(points, point => point.id, '标识');
  const sameName = repeats(points, point => point.name, '名称');

  const faultsOf = ({ source, point }: (typeof listed)[number]): Fault[] => [
    ...point.faults,
    ...[sameId.get(point), sameName.get(point)].filter(fault => fault !== undefined),
    ...(point.sections.length
      ? textFaults(subject, sequencesOf(subject, source.board.id), point)
      : [{ file: point.file, line: point.line, reason: `「${point.name}」还没有正文` }]),
  ];
  // Links are looked up by id, so a point with an empty or repeated id must stay out. A repeated
  // name is a fault too, but its point stays in the base.
  const placed = listed.filter(({ point }) => point.id && !sameId.has(point));
  // The board's id is added because links to points of the same board come first.
  const links = mutualLinks(placed.map(({ source, point }) => ({ ...point, board: source.board.id })));
  // The link and repeat checks at the end get all points, also those left out of the base.
  return {
    base: {
      version: VERSIONS[subject],
      subject,
      subjectName: subjectOf(subject)!.longName,
      boards: boards.map(source => source.board),
      points: placed.map(
        ({ source, point }): KnowledgePoint => ({
          id: point.id,
          name: point.name,
          board: source.board.id,
          importance: point.importance,
          core: point.core,
          keywords: point.keywords,
          content: contentOf(point, source.spaced),
          links: links.get(point.id)!,
          ...(point.note && { note: point.note }),
          book: point.book,
          ch: point.ch,
        }),
      ),
    },
    faults: [
      ...boardFaults(boards),
      ...listed.flatMap(faultsOf),
      ...linkFaults(points),
      ...repeatFaults(points),
    ],
  };
}
