/**
 * The two text files of packaged material. `yc_corpus.txt` consists of blocks: a line `###SRC:` with the path of
 * the source file, then the text. `yc_subjects.txt` has a line `###SUBJ:` for each subject, then its points,
 * each opened by a line `知识点:`.
 */
import { paperYear } from './paper-year';

export interface Block {
  /** path of the source file */
  src: string;
  text: string;
  /** everything that a search looks into, in lower case */
  searched: string;
  /** the year of the exam paper; none for handouts */
  year: number | null;
}

const SOURCE_LINE = /^###SRC:/m;
const SUBJECT_LINE = /^###SUBJ:/m;
const POINT_LINE = /^(?=知识点:.* \| 板块:.* \| 关键词:)/m;

/** The first line of each section, and the rest of it. */
function sections(text: string, heading: RegExp): [head: string, body: string][] {
  const [, ...parts] = text
    .replace(/^\uFEFF/, '')
    .replaceAll('\r\n', '\n')
    .split(heading);
  return parts.map(part => {
    const end = part.indexOf('\n');
    return end < 0 ? [part.trim(), ''] : [part.slice(0, end).trim(), part.slice(end + 1).trimEnd()];
  });
}

export const readCorpus = (text: string): Block[] =>
  sections(text, SOURCE_LINE).map(([src, body]) => ({
    src,
    text: body,
    searched: `${src}\n${body}`.toLowerCase(),
    year: paperYear(src),
  }));

/** Each knowledge point is a block of its own, named by its subject and itself. */
export const readSubjects = (text: string): Block[] =>
  sections(text, SUBJECT_LINE).flatMap(([head, body]) => {
    const subjectName = head.split('|').slice(3).join('|');
    return body
      .split(POINT_LINE)
      .filter(point => point.startsWith('知识点:'))
      .map(point => {
        const name = point.slice('知识点:'.length, point.indexOf(' | 板块:'));
        const src = `${subjectName}/${name}`;
        return { src, text: point.trimEnd(), searched: point.toLowerCase(), year: null };
      });
  });
