/** Reads the two shapes in which a materials search reports its year and its subject. */
import type { MatsResponse, SubjectReport, YearReport } from '../contract';

/** The desktop host's year report lies flat in its reply. */
interface HostYearFields {
  filtered?: number;
  strict?: number;
  otherYears?: number;
  papers?: number;
  matched?: number;
  fallback?: boolean;
  yearFrom?: number;
  yearTo?: number;
}

export type MatsReply = MatsResponse & HostYearFields & { _timeout?: boolean };

export function yearInfoOf(reply: MatsReply | null | undefined): YearReport | null {
  if (!reply?.year) return null;
  if (typeof reply.year === 'object') return reply.year;
  const strict = reply.strict || 0;
  return {
    year: reply.year,
    pool: strict,
    strict,
    candidates: reply.filtered || 0,
    otherYears: reply.otherYears || 0,
    papers: reply.papers || 0,
    names: [],
    matched: reply.matched || 0,
    fallback: Boolean(reply.fallback),
    archiveYear: 0,
    range: { from: reply.yearFrom || 0, to: reply.yearTo || 0 },
    from: 'host',
  };
}

export function subjInfoOf(reply: MatsReply | null | undefined): SubjectReport | null {
  const report = reply?.subj;
  if (!report) return null;
  const { name, blocks, from, to } = report;
  return { name: String(name ?? ''), blocks: blocks || 0, from: from || 0, to: to || 0 };
}
