/** Searches the exam papers and handouts, one subject's part or one year's papers at a time. */
import type { MatsRequest, MatsResponse, YearRange, YearReport } from '../contract';
import type { Block } from './blocks';
import { isPaper } from './paper-year';
import { rankBlocks, relevantBlocks } from './ranking';

/** The five subjects besides mathematics; the rest of the archive is mathematics. */
const FIVE_SUBJECTS = 'zt/五科真题/';

const HITS_AT_MOST = 8;

/** The paper itself, its full solution and regional papers, but no collections by topic. */
const WHOLE_PAPER = /卷/;
const COLLECTION = /专题|汇编|分类|讲义/;

const isWholePaper = ({ src }: Block): boolean => WHOLE_PAPER.test(src) && !COLLECTION.test(src);

export function yearsOf(blocks: readonly Block[]): YearRange {
  let [from, to] = [Number.POSITIVE_INFINITY, 0];
  for (const { year } of blocks) {
    if (year === null) continue;
    from = Math.min(from, year);
    to = Math.max(to, year);
  }
  return to ? { from, to } : { from: 0, to: 0 };
}

const partOf = (blocks: readonly Block[], subject: string): Block[] =>
  subject
    ? blocks.filter(({ src }) => src.startsWith(`${FIVE_SUBJECTS}${subject}/`))
    : blocks.filter(({ src }) => !src.startsWith(FIVE_SUBJECTS));

const paperCount = (blocks: readonly Block[]): number => new Set(blocks.map(({ src }) => src)).size;

function yearReport(
  part: readonly Block[],
  archive: readonly Block[],
  year: number,
  pool: Block[],
): YearReport {
  const named = String(year);
  const candidates = part.filter(({ src }) => isPaper(src) && src.includes(named));
  const mentions = part.filter(({ src, searched }) => !isPaper(src) && searched.includes(named));
  return {
    year,
    candidates: candidates.length,
    strict: pool.length,
    pool: pool.length,
    otherYears: candidates.filter(block => block.year !== null && block.year !== year).length,
    papers: paperCount(pool),
    matched: 0,
    fallback: !pool.length,
    archiveYear: mentions.length,
    range: yearsOf(archive),
    names: [...new Set(pool.map(({ src }) => src.split('/').at(-1)!))],
  };
}

const wholePapersFirst = (blocks: readonly Block[]): Block[] => [
  ...blocks.filter(isWholePaper),
  ...blocks.filter(block => !isWholePaper(block)),
];

/** Without material of the asked year, or without a match in it, the whole part is searched instead. */
export function searchArchive(archive: readonly Block[], request: Partial<MatsRequest>): MatsResponse {
  const { query = '', year = 0, subj = '', paperFirst } = request;
  const part = partOf(archive, subj);
  const pool = year ? part.filter(block => block.year === year) : [];
  const matched = rankBlocks(pool, query).ranked.map(({ block }) => block);
  const ofYear = paperFirst ? wholePapersFirst(matched) : matched;
  const found = ofYear.length ? ofYear : relevantBlocks(part, query);

  return {
    kind: 'matsResp',
    ok: true,
    hits: found.slice(0, HITS_AT_MOST).map(({ src, text, year }) => ({ src, text, year })),
    total: found.length,
    ...(year && { year: { ...yearReport(part, archive, year, pool), matched: ofYear.length } }),
    subj: { name: subj, blocks: part.length, ...yearsOf(part) },
  };
}
