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
 * What becomes of points that have no text yet:
 * - `refuse`: each is a fault; the finished base is made this way
 * - `leave out`: they get no place in the base, and neither do points with faults, so that a page can be
 *   built while others are writing
 * - `keep`: they stand in the base with an empty text, to check a plan before its texts exist
 */
export type Unfinished = 'refuse' | 'leave out' | 'keep';

export interface Compiled {
  base: KnowledgeBase;
  faults: Fault[];
  unfinished: { file: string; id: string }[];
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
  const first = new Map<string, T>();
  const faults = new Map<T, Fault>();
  for (const item of items) {
    const value = read(item);
    const earlier = first.get(value);
    if (!earlier) first.set(value, item);
    else if (value) {
      const reason = `${what}「${value}」已经用在 ${earlier.file}:${earlier.line}`;
      faults.set(item, { file: item.file, line: item.line, reason });
    }
  }
  return faults;
}

function boardFaults(boards: readonly BoardSource[]): Fault[] {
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
  return all.sort((a, b) => a.point.round - b.point.round);
}

export function compileSubject(
  subject: SectionedSubject,
  files: readonly SourceFile[],
  unfinishedPoints: Unfinished,
): Compiled {
  const boards = files.map(readBoard);
  const listed = inListOrder(boards);
  const points = listed.map(({ point }) => point);
  const sameId = repeats(points, point => point.id, '标识');
  const sameName = repeats(points, point => point.name, '名称');

  const faultsOf = ({ source, point }: (typeof listed)[number]): Fault[] => [
    ...point.faults,
    ...[sameId.get(point), sameName.get(point)].filter(fault => fault !== undefined),
    ...(point.sections.length ? textFaults(subject, sequencesOf(subject, source.board.id), point) : []),
  ];
  const checked = listed.map(entry => ({ ...entry, faults: faultsOf(entry) }));
  const unfinished = points.filter(point => point.sections.length === 0);

  const placed = checked.filter(
    ({ point, faults }) =>
      point.id &&
      !sameId.has(point) &&
      (unfinishedPoints === 'keep' || (faults.length === 0 && point.sections.length > 0)),
  );
  const links = mutualLinks(placed.map(({ source, point }) => ({ ...point, board: source.board.id })));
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
      ...checked.flatMap(({ faults }) => faults),
      ...linkFaults(points),
      ...repeatFaults(points),
      ...(unfinishedPoints === 'refuse'
        ? unfinished.map(({ file, line, name }) => ({ file, line, reason: `「${name}」还没有正文` }))
        : []),
    ],
    unfinished,
  };
}
